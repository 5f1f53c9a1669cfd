import { inject, Injectable } from '@angular/core';
import { nativeBridge } from './device/native-bridge';
import { SETTINGS } from './settings';

type Level = 'JOURNEY' | 'LOG' | 'WARNING' | 'ERROR' | 'DEBUG';

const longestText = 2000;
/** Browsers allow few requests at a time: a silent log server must not hold them all. */
const answerLimitMs = 10_000;
/** Browsers refuse more than 64 KiB of requests that may outlive the page, and vendors' scripts send some, too. */
const mostBytesToOutlivePage = 32 * 1024;
const platformMarks = { ios: 'iOS', android: 'Android', browser: 'Web' };

/**
 * Sends one line per call to the cloud log. A line that can't be sent is dropped.
 * Hand it error records, not a library's error objects: those may hold addresses and tokens.
 */
@Injectable({ providedIn: 'root' })
export class CloudLogService {
  private readonly settings = inject(SETTINGS);
  private userId?: string;
  private bytesToOutlivePage = 0;

  /** Without a user nothing is sent, and nothing is kept for later. */
  setUserId(userId: string): void {
    this.userId = userId === '_NO_SESSION_' ? undefined : userId;
  }

  logUserJourney(text: unknown): void {
    this.log('JOURNEY', text);
  }

  logMessage(text: unknown): void {
    this.log('LOG', text);
  }

  logWarning(text: unknown): void {
    this.log('WARNING', text);
  }

  logError(text: unknown): void {
    this.log('ERROR', text);
  }

  logDebugMessage(text: unknown): void {
    if (!this.settings.production) this.log('DEBUG', text);
  }

  private log(level: Level, value: unknown): void {
    if (this.userId === undefined) return;

    const start = `u${this.userId}: ${platformMarks[nativeBridge().platformId]} [${level}]`;
    const text = toText(value);
    if (text.length <= longestText) return void this.send(`${start} ${text}`);

    for (let i = 0; i * longestText < text.length; i++) {
      const piece = text.slice(i * longestText, (i + 1) * longestText);
      void this.send(`${start} [${i + 1}] ${piece}`);
    }
  }

  private async send(line: string): Promise<void> {
    const body = JSON.stringify({ token: this.settings.cloudLogToken, line });
    const { size } = new Blob([body]);
    const keepalive = this.bytesToOutlivePage + size <= mostBytesToOutlivePage;
    if (keepalive) this.bytesToOutlivePage += size;
    // Plain text needs no preflight from a page of another origin.
    await fetch(this.settings.cloudLogUrl, {
      method: 'POST',
      headers: { 'Content-Type': 'text/plain' },
      body,
      keepalive,
      signal: AbortSignal.timeout(answerLimitMs),
    }).catch(() => undefined);
    if (keepalive) this.bytesToOutlivePage -= size;
  }
}

function toText(value: unknown): string {
  if (typeof value === 'string') return value;
  try {
    // As JSON an error would be an empty record.
    return value instanceof Error ? String(value) : (JSON.stringify(value) ?? String(value));
  } catch {
    return Object.prototype.toString.call(value);
  }
}
