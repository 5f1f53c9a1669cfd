/*
 * Signs requests that carry the header below: it registers a handler with AppHttp, which adds an
 * encrypted session id to the body. The first such request starts a session and measures how far
 * the server's clock is off, later ones reuse both. A change of user, a failure or a renewal drops
 * the session, and the next request starts anew.
 */
import { inject, Injectable } from '@angular/core';
import { SETTINGS } from '../core/settings';
import { HalvernService } from './halvern.service';
import { AppHttp, AppRequest, SignedRequest } from './http/app-http.service';
import { errorRecord } from './http/error-record';
import { scoringServerUrl } from './http/server-urls';
import { makeSessionIdToken } from './session-id-token';
import { noSession } from './storage-keys';
import { UserSessionService } from './user-session.service';

/** Header by which a request asks for a session-id token in its body. */
export const quorVaneSessionIdRequired = 'quorVaneSessionIdRequired';

/** Lets the scoring server know the user, and keeps its clock. Tokens and session ids are never logged. */
@Injectable({ providedIn: 'root' })
export class TokensService {
  private readonly http = inject(AppHttp);
  private readonly settings = inject(SETTINGS);
  private readonly halvern = inject(HalvernService);
  private readonly userSession = inject(UserSessionService);

  /**
   * Server time minus device time: positive when the server is ahead, 0 until measured.
   */
  private driftMs = 0;
  /**
   * Holds the promise, not the id, so that requests made at the same time share one start.
   */
  private sessionId?: Promise<string>;

  constructor() {
    this.http.register(quorVaneSessionIdRequired, (request) => this.sign(request));
    this.userSession.userId$.subscribe(() => (this.sessionId = undefined));
  }

  /** Now, by the server's clock. */
  get date(): Date {
    return new Date(Date.now() + this.driftMs);
  }

  private async sign(request: AppRequest): Promise<SignedRequest> {
    if (this.userSession.userId === noSession) throw errorRecord(401, 'Unauthorized');

    const session = (this.sessionId ??= this.startSession());
    const forget = () => {
      // A late failure of an old session must not throw away the newer one that has taken its
      // place.
      if (this.sessionId === session) this.sessionId = undefined;
    };
    try {
      const key = this.settings.scoringServerTokenKey;
      // The wait for the session comes before `this.date` is read, so the first token already has
      // the corrected time.
      const sessionId = await makeSessionIdToken(await session, this.date, key);
      return {
        request: { ...request, body: { ...(request.body as object), sessionId } },
        renew: () => {
          forget();
          return true;
        },
      };
    } catch (error) {
      forget();
      throw error;
    }
  }

  private async startSession(): Promise<string> {
    // Only the authentication can fail the start; measureDrift catches its own errors.
    const [sessionId] = await Promise.all([
      this.halvern.authenticateForScoringServer(),
      this.measureDrift(),
    ]);
    return sessionId;
  }

  private async measureDrift(): Promise<void> {
    const sent = Date.now();
    try {
      // Goes out without the header: signing it would wait for the very session that waits for
      // this answer.
      const answer = await this.http.request<{ serverTime?: unknown } | undefined>({
        method: 'POST',
        url: scoringServerUrl(this.settings, '/getServerTime'),
        body: {},
      });
      const serverTime = answer?.serverTime;
      // Takes the server's time as that of the middle of the trip. Sent at 1000 and answered at
      // 1200, a server time of 5100 gives a drift of 4000.
      if (typeof serverTime === 'number') this.driftMs = serverTime - (sent + Date.now()) / 2;
    } catch {
      // The last drift is good enough to go on with.
    }
  }
}
