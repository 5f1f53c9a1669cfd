/*
 * Lets tests run the real clients without a network or a device. ServerDouble looks up the answer
 * by path and keeps every request for later checks, CloudLogDouble gathers log lines, and
 * browserProviders puts settings, device and log in place of the real services. A test stubs the
 * global fetch with the double's own.
 */
import { Provider } from '@angular/core';
import { CloudLogService } from '../../core/cloud-log.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { SETTINGS } from '../../core/settings';

export interface SeenRequest {
  method: string;
  /** What follows the API's own path. */
  path: string;
  authorization?: string;
  body: Record<string, unknown>;
}

interface Answer {
  status?: number;
  /** A text goes out as it stands. */
  body?: unknown;
}

/** Plays both servers in place of `fetch`; a request without an answer fails like a dead connection. */
export class ServerDouble {
  readonly requests: SeenRequest[] = [];

  constructor(
    private readonly answers: Record<string, (request: SeenRequest) => Answer | Promise<Answer>>,
  ) {}

  /**
   * An arrow function, so that it keeps its `this` when it is handed over as the global fetch.
   */
  readonly fetch = async (url: string, init: RequestInit): Promise<Response> => {
    const headers = new Headers(init.headers);
    // The path loses everything up to the API's name: '…/solvaro-shopify-api/user/logout' becomes
    // 'user/logout', the form in which answers are keyed.
    const request: SeenRequest = {
      method: init.method ?? 'GET',
      path: url.replace(/^.*(solvaro-shopify-api|KVRRestService)\//, ''),
      authorization: headers.get('Authorization') ?? undefined,
      body: JSON.parse(String(init.body ?? '{}')),
    };
    // Noted before the answer is looked up, so failed requests are listed, too.
    this.requests.push(request);

    const answer = this.answers[request.path];
    if (!answer) throw new TypeError(`Failed to fetch ${url}`);
    // An answer of {} means status 200 with an empty object. A promise that never settles plays a
    // silent server.
    const { status = 200, body = {} } = await answer(request);
    return new Response(typeof body === 'string' ? body : JSON.stringify(body), { status });
  };

  /** The requests to one path. */
  to(path: string): SeenRequest[] {
    return this.requests.filter((request) => request.path === path);
  }
}

export class CloudLogDouble {
  readonly lines: string[] = [];
  private userId?: string;

  setUserId(userId: string): void {
    this.userId = userId;
  }

  /**
   * Lines carry the user known at that moment, as in '7: logout'. The two fields below share this
   * function and must come after it.
   */
  logUserJourney = (text: string) => this.lines.push(`${this.userId}: ${text}`);
  logMessage = this.logUserJourney;
  logError = this.logUserJourney;
}

/** A browser, with the settings that the clients read. */
export function browserProviders(cloudLog = new CloudLogDouble()): Provider[] {
  const settings = {
    production: true,
    brandApiBaseUrl: 'https://brand.test',
    scoringServerBaseUrl: 'https://scores.test',
    scoringServerTokenKey: btoa('k'.repeat(32)),
  };
  const device = { isDevice: false, isAndroid: false, isiOS: false, isTablet: false };
  return [
    { provide: SETTINGS, useValue: settings },
    { provide: MobileDeviceService, useValue: device },
    { provide: CloudLogService, useValue: cloudLog },
  ];
}
