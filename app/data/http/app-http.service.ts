import { inject, Injectable } from '@angular/core';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { nativeBridge } from '../../core/device/native-bridge';
import { withTimeLimit } from '../../core/time-limit';
import { CurrentUser } from '../current-user';
import {
  connectionFailed,
  ErrorRecord,
  errorRecord,
  noConnection,
  toldError,
} from './error-record';
import { answerLimitMs, RawAnswer, sendThroughPlugin, sendThroughWebView } from './transport';

export interface AppRequest {
  method: 'GET' | 'POST' | 'PUT' | 'DELETE';
  url: string;
  headers?: Record<string, string>;
  /** A text goes out as it stands, anything else as JSON. */
  body?: unknown;
}

export interface SignedRequest {
  request: AppRequest;
  /** After a 401: sees to fresh credentials and answers whether to send the request once more. */
  renew: (failure: ErrorRecord) => boolean | Promise<boolean>;
}

/** Puts credentials into a request, or fails with an error record when there are none. */
export type Signer = (request: AppRequest) => SignedRequest | Promise<SignedRequest>;

/** The one client for all servers: JSON in and out, and every failure an `ErrorRecord`. */
@Injectable({ providedIn: 'root' })
export class AppHttp {
  private readonly device = inject(MobileDeviceService);
  private readonly user = inject(CurrentUser);
  private readonly signers = new Map<string, Signer>();

  /**
   * Requests with the header `marker` get their credentials from `signer`; the marker itself stays
   * here. Signers send requests of their own, so they come to this service and not the other way.
   */
  register(marker: string, signer: Signer): void {
    this.signers.set(marker, signer);
  }

  /** An empty answer is `undefined`. */
  async request<T>(request: AppRequest): Promise<T> {
    const userId = this.user.id;
    const { signer, unmarked } = this.takeOffMarker(request);
    if (!signer) return this.send<T>(request);

    const signed = await this.sign(unmarked, signer, userId);
    try {
      return await this.send<T>(signed.request);
    } catch (error) {
      const failure = error as ErrorRecord;
      const mayRepeat = failure.status === 401 && this.user.id === userId;
      if (!mayRepeat || !(await signed.renew(failure))) throw failure;
    }
    const { request: signedAnew } = await this.sign(unmarked, signer, userId);
    return this.send<T>(signedAnew);
  }

  private takeOffMarker(request: AppRequest) {
    const headers = { ...request.headers };
    const marker = Object.keys(headers).find((name) => this.signers.has(name));
    if (marker) delete headers[marker];
    return { signer: marker && this.signers.get(marker), unmarked: { ...request, headers } };
  }

  /** Another user may have signed in meanwhile, whose credentials don't belong to this request. */
  private async sign(request: AppRequest, signer: Signer, userId: string): Promise<SignedRequest> {
    const signed = await signer(request);
    if (this.user.id !== userId) throw errorRecord(401, 'Unauthorized');
    return signed;
  }

  private async send<T>(request: AppRequest): Promise<T> {
    const { status, statusText, text } = await this.exchange(request);
    const answer = parseAnswer(text);
    if (status < 200 || status > 299) {
      throw toldError(answer, status, statusText) ?? errorRecord(status, statusText);
    }
    if (answer === notJson) {
      // A hotspot's sign-in page, for one: the server itself was never reached.
      throw errorRecord(connectionFailed, '', 'The answer came from somewhere else');
    }
    return answer as T;
  }

  private async exchange({ method, url, headers, body }: AppRequest): Promise<RawAnswer> {
    const hasBody = body !== undefined;
    const request = {
      method,
      url,
      // Servers refuse an empty body that is announced as JSON.
      headers: { ...(hasBody && { 'Content-Type': 'application/json' }), ...headers },
      ...(hasBody && { body: typeof body === 'string' ? body : JSON.stringify(body) }),
    };
    const isOutside = new URL(url, document.baseURI).host !== location.host;
    if (!this.device.isDevice || !isOutside) return sendThroughWebView(request);

    await withTimeLimit(this.device.bridgeReady, answerLimitMs).catch(() => {
      throw noConnection();
    });
    const plugin = nativeBridge().http;
    return plugin ? sendThroughPlugin(plugin, request) : sendThroughWebView(request);
  }
}

const notJson = Symbol('not JSON');

function parseAnswer(text: string): unknown {
  if (text.trim() === '') return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return notJson;
  }
}
