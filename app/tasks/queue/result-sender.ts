import { inject, Injectable } from '@angular/core';
import { Observable, Subject } from 'rxjs';
import { StoredDocument } from '../../data/document-store';
import { connectionFailed, ErrorRecord } from '../../data/http/error-record';
import { LocalDatabaseService } from '../../data/local-database.service';
import { UserSessionService } from '../../data/user-session.service';
import { LossWarning } from './loss-warning';

/** How one kind of result gets from the device to the server. */
export interface Road<T> {
  readonly kind: 'assessment' | 'training session' | 'game';
  /** Answers the results that wait, and keeps other flushes from sending them, too. */
  take(): Promise<T[]>;
  send(item: T): Promise<unknown>;
  whenAccepted?(item: T): Promise<void>;
}

/** Without a connection, a session or a working server no other result would get through either. */
const noWayThrough = [3, connectionFailed, 401, 502, 503, 504];

/** Sends results, and takes off the device what the server has accepted. */
@Injectable({ providedIn: 'root' })
export class ResultSender {
  /** Of all results that the server has accepted since the app was started. */
  readonly acceptedIds = new Set<string>();

  private readonly database = inject(LocalDatabaseService);
  private readonly userSession = inject(UserSessionService);
  private readonly lossWarning = inject(LossWarning);
  private readonly running = new Map<Promise<void>, Road<never>['kind']>();

  /**
   * Runs to its end whoever listens. The stream tells of each accepted result and completes, or fails
   * with the first error.
   */
  flush<T extends StoredDocument>(road: Road<T>): Observable<true> {
    const accepted = new Subject<true>();
    const others = [...this.running].filter(([, kind]) => kind === road.kind);
    this.run(road, () => accepted.next(true)).then(
      () => accepted.complete(),
      (error) => accepted.error(error),
    );
    // It has passed by what others are sending. When they fail, that goes out after all.
    const repeat = () => this.run(road).catch(() => undefined);
    others.forEach(([other]) => other.catch(repeat));
    return accepted.asObservable();
  }

  private async run<T extends StoredDocument>(
    road: Road<T>,
    onAccepted: () => void = () => undefined,
  ): Promise<void> {
    const sending = this.sendInOrder(road, onAccepted);
    this.running.set(sending, road.kind);
    const hasFailed = await sending.then(
      () => false,
      () => true,
    );
    if (!(await this.database.hasUnstoredResults())) this.lossWarning.hide();
    else if (hasFailed) this.lossWarning.show();
    this.running.delete(sending);
    return sending;
  }

  private async sendInOrder<T extends StoredDocument>(
    { take, send, whenAccepted }: Road<T>,
    onAccepted: () => void,
  ): Promise<void> {
    const { userId } = this.userSession;
    const isSameUser = () => this.userSession.userId === userId;
    const items = await take().catch((error) => {
      console.error('flush error in database');
      throw error;
    });

    let refusal: unknown;
    while (items.length > 0 && isSameUser()) {
      const [item] = items;
      try {
        await send(item);
      } catch (error) {
        if (noWayThrough.includes((error as ErrorRecord).status)) {
          await this.putBack(items);
          throw error;
        }
        // One result that the server never takes must not hold back those behind it.
        refusal ??= error;
        await this.putBack(items.splice(0, 1));
        continue;
      }
      if (!isSameUser()) break;
      this.acceptedIds.add(item._id);
      await whenAccepted?.(item);
      await this.database.markItemAsSynced(item);
      items.shift();
      onAccepted();
    }
    // What is left belongs to a user who has signed out, and waits for their return.
    if (items.length > 0) return this.putBack(items);
    if (refusal) throw refusal;
  }

  private async putBack(items: readonly StoredDocument[]): Promise<void> {
    await Promise.all(items.map((item) => this.database.markItemAsNotSynced(item)));
  }
}
