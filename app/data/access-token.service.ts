import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { SETTINGS } from '../core/settings';
import { CurrentUser } from './current-user';
import { AppHttp, AppRequest, SignedRequest } from './http/app-http.service';
import { errorRecord } from './http/error-record';
import { userApiUrl } from './http/server-urls';

/** Header by which a request asks for the access token. */
export const halvernAccessTokenRequired = 'halvernAccessTokenRequired';

/** Also takes an expired token, and answers with a new one. */
export const renewalPath = 'user?nopersonal=true&initSession=1';

/** Holds the access token of the open session and renews it when the user-account API refuses it. */
@Injectable({ providedIn: 'root' })
export class AccessTokenService {
  private readonly http = inject(AppHttp);
  private readonly settings = inject(SETTINGS);
  private readonly user = inject(CurrentUser);
  private readonly renewed = new Subject<string>();

  /** Each new token of the same session. */
  readonly renewed$ = this.renewed.asObservable();

  private token = '';
  private renewal?: Promise<boolean>;

  constructor() {
    this.http.register(halvernAccessTokenRequired, (request) => this.sign(request));
  }

  setToken(token: string): void {
    this.token = token;
    this.renewal = undefined;
  }

  forgetToken(): void {
    this.setToken('');
  }

  authorization(): Record<string, string> {
    return { Authorization: `Bearer ${this.token}` };
  }

  /** Takes the new token that an answer to `userId`'s request brings along. */
  takeRenewed(token: unknown, userId: string): void {
    if (typeof token !== 'string' || !token || this.user.id !== userId) return;

    this.token = token;
    this.renewed.next(token);
  }

  private sign(request: AppRequest): SignedRequest {
    const usedToken = this.token;
    if (!usedToken) throw errorRecord(401, 'Unauthorized');

    return {
      request: { ...request, headers: { ...request.headers, ...this.authorization() } },
      // With an error code the API means something else than an expired token.
      renew: async ({ error }) =>
        error === null && (this.token !== usedToken || (await this.renew())),
    };
  }

  /** Requests that fail at the same time share one renewal. */
  private async renew(): Promise<boolean> {
    const renewal = (this.renewal ??= this.requestNewToken());
    const isRenewed = await renewal;
    if (this.renewal === renewal) this.renewal = undefined;
    return isRenewed;
  }

  /** The server may prolong the old token instead of giving another. */
  private async requestNewToken(): Promise<boolean> {
    const userId = this.user.id;
    try {
      const answer = await this.http.request<{ accessToken?: unknown } | undefined>({
        method: 'GET',
        url: userApiUrl(this.settings, renewalPath),
        headers: this.authorization(),
      });
      this.takeRenewed(answer?.accessToken, userId);
      return Boolean(answer?.accessToken);
    } catch {
      return false; // The requests that wait for the token fail with their own 401.
    }
  }
}
