import { Injectable, inject } from '@angular/core';
import { computeVersionCodeWithVersionString } from '../../core/device/device-facts';
import { SETTINGS } from '../../core/settings';
import { AppHttp } from '../../data/http/app-http.service';

/** Oldest version still allowed. */
export interface MinimumVersion {
  readonly text: string | undefined;
  /** 10000 stands for "no minimum". */
  readonly code: number;
}

/** Asks the brand's server which versions of the app are too old. */
@Injectable({ providedIn: 'root' })
export class AppVersionApiService {
  private readonly http = inject(AppHttp);
  private readonly baseUrl = inject(SETTINGS).brandApiBaseUrl;

  async fetchMinimumAppVersionCode(): Promise<[phone: MinimumVersion, tablet: MinimumVersion]> {
    const answer = await this.http.request<unknown>({
      method: 'GET',
      url: `${this.baseUrl}/description/versions/minimum-device-versions`,
    });
    return minimumVersions(answer, navigator.userAgent);
  }
}

export function minimumVersions(
  answer: unknown,
  userAgent: string,
): [phone: MinimumVersion, tablet: MinimumVersion] {
  const system = /iphone|ipad/i.test(userAgent) ? 'ios' : 'android';
  const minimumFor = (device: string): MinimumVersion => {
    const text = (Array.isArray(answer) ? answer : []).findLast(
      (row) =>
        String(row?.os).toLowerCase() === system &&
        String(row?.device_type).toLowerCase() === device &&
        typeof row.minimum_version === 'string',
    )?.minimum_version;
    return { text, code: computeVersionCodeWithVersionString(text) };
  };
  return [minimumFor('phone'), minimumFor('tablet')];
}
