import { inject, Injectable } from '@angular/core';
import { withTimeLimit } from '../core/time-limit';
import { StoredDocument, storeErrorAsJson } from './document-store';
import { HalvernService } from './halvern.service';
import { ErrorRecord } from './http/error-record';
import { LocalDatabaseService } from './local-database.service';
import { endOfRange, storageKey } from './storage-keys';

/** A user who signs out waits no longer for the server. */
const patienceMs = 3000;

/** Holds an access token: never log it. */
type SignOut = StoredDocument & { accessToken: string };

/** Ends access tokens at the server. Those of sign-outs without a connection follow with the next one. */
@Injectable({ providedIn: 'root' })
export class SignOuts {
  private readonly store = inject(LocalDatabaseService).store;
  private readonly halvern = inject(HalvernService);

  constructor() {
    void this.endLeft();
    window.addEventListener('online', () => void this.endLeft());
  }

  async end(accessToken: string): Promise<void> {
    const hasEnded = withTimeLimit(this.hasEnded(accessToken), patienceMs);
    if (await hasEnded.catch(() => false)) return;
    const signOut: SignOut = { _id: storageKey('signOut', Math.random()), accessToken };
    await this.store.put(signOut).catch(warn);
  }

  private async endLeft(): Promise<void> {
    const key = storageKey('signOut');
    try {
      for (const { _id, accessToken } of await this.store.range<SignOut>(key, key + endOfRange)) {
        if (await this.hasEnded(accessToken)) await this.store.delete(_id);
      }
    } catch (error) {
      warn(error);
    }
  }

  /** A token that the server refuses has ended, too. */
  private hasEnded(accessToken: string): Promise<boolean> {
    return this.halvern.logout(accessToken).then(
      () => true,
      ({ status }: ErrorRecord) => status >= 200 && status < 500,
    );
  }
}

const warn = (error: unknown) =>
  console.warn('A sign-out could not be kept for later:', storeErrorAsJson(error));
