import { NativeBridge } from '../../core/device/native-bridge';
import { withTimeLimit } from '../../core/time-limit';
import { noConnection } from './error-record';

/** A request as it leaves the app. */
export interface SentRequest {
  method: string;
  url: string;
  headers: Record<string, string>;
  body?: string;
}

export interface RawAnswer {
  status: number;
  statusText: string;
  text: string;
}

export const answerLimitMs = 60_000;

export async function sendThroughWebView(request: SentRequest): Promise<RawAnswer> {
  const { url, ...init } = request;
  try {
    const response = await fetch(url, { ...init, signal: AbortSignal.timeout(answerLimitMs) });
    return {
      status: response.status,
      statusText: response.statusText,
      text: await response.text(),
    };
  } catch {
    // The browser's own error may hold the address.
    throw noConnection();
  }
}

/** The native layer checks the servers' certificates against the ones it knows. */
export async function sendThroughPlugin(
  plugin: NonNullable<NativeBridge['http']>,
  { method, url, headers, body }: SentRequest,
): Promise<RawAnswer> {
  try {
    const answer = await withTimeLimit(plugin.request(method, url, headers, body), answerLimitMs);
    return { status: answer.status, statusText: '', text: answer.body };
  } catch (error) {
    throw noConnection((error as { status?: number } | undefined)?.status === 3 ? 3 : undefined);
  }
}
