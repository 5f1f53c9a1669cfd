/*
 * Serves each kind of statistics in the same steps: read the copy of the current user, send it
 * out, and ask the engine if the copy is missing or too old. A load remembers the user it began
 * for, and after each wait its results are dropped if that user is no longer the current one.
 * Streak and statistics share one long-lived subject per kind, while score points get a stream of
 * their own for each call, which ends.
 */
import { inject, Injectable } from '@angular/core';
import { concat, firstValueFrom, from, map, Observable, ReplaySubject, Subject } from 'rxjs';
import { UserStats } from '../core/records/user-stats';
import { WeeklyStreak } from '../core/records/weekly-streak';
import { DataLoads, isOlderThan, Load } from './data-load';
import { EngineService, ScorePoint } from './engine.service';
import { LocalDatabaseService } from './local-database.service';
import { storageKey, StoredKind } from './storage-keys';

export type Dated<T> = [date: Date, value: T];

/** How one kind of statistics is asked for, stored and read. */
interface Source<T> {
  readonly kind: StoredKind;
  /**
   * Doesn't replay: whoever subscribes gets what comes after that.
   */
  readonly values$: Subject<Dated<T>>;
  initDefault(): T;
  /**
   * Stored copies are plain JSON; this gives them back their class.
   */
  revive(stored: never): T;
  ask(): Observable<T>;
}

const freshSeconds = 60;
const freshScorePointsSeconds = 300;
/**
 * A subscriber who comes later than this after a value no longer gets it, just the end of the
 * stream.
 */
const scorePointsReplayMs = 2000;

/** Statistics, streak and score points: the copy on this device first, the server's answer behind it. */
@Injectable({ providedIn: 'root' })
export class Statistics {
  private readonly loads = inject(DataLoads);
  private readonly engine = inject(EngineService);
  private readonly database = inject(LocalDatabaseService);

  private readonly streak: Source<WeeklyStreak> = {
    kind: 'WeeklyStreakResult',
    values$: new Subject(),
    initDefault: () => WeeklyStreak.initDefault(),
    revive: (stored) => WeeklyStreak.initFromDeserializedObject(stored),
    ask: () => this.engine.getWeeklyStreak().pipe(map(WeeklyStreak.initByRestResponse)),
  };

  private readonly stats: Source<UserStats> = {
    kind: 'UserStatsResult',
    values$: new Subject(),
    initDefault: () => UserStats.initDefault(),
    revive: (stored) => UserStats.initFromDeserializedObject(stored),
    ask: () => this.engine.getUserStats(),
  };

  getWeeklyStreak(): Observable<Dated<WeeklyStreak>> {
    // The load waits for the database before it sends anything, so a caller who subscribes at once
    // misses nothing.
    void this.load(this.streak);
    return this.streak.values$;
  }

  /** With `force` the stream begins with a fresh answer, and fails when there is none. */
  getUserStats(force = false): Observable<Dated<UserStats>> {
    if (!force) {
      void this.load(this.stats);
      return this.stats.values$;
    }

    const answer = this.askServer(this.stats, this.loads.begin());
    answer.catch(() => undefined); // The caller may come to listen later, or never.
    // The answer also goes out on values$, but concat listens there only once the promise is
    // through, so the caller doesn't get it twice.
    return concat(from(answer), this.stats.values$);
  }

  getUserScoreEvolution(numberOfPoints: number): Observable<ScorePoint[]> {
    const points$ = new ReplaySubject<ScorePoint[]>(1, scorePointsReplayMs);
    void this.loadScorePoints(points$, numberOfPoints);
    return points$;
  }

  async appendToUserScoreEvolution(score: unknown): Promise<void> {
    // Takes unknown input and ignores what isn't a finite number, since JSON would turn NaN into
    // null.
    if (typeof score !== 'number' || !Number.isFinite(score)) return;

    const id = storageKey('UserScoreEvolution', this.loads.begin().userId);
    try {
      const points = ((await this.database.getCopy(id))?.value ?? []) as ScorePoint[];
      // The newest point goes first, with an id above all others: after ids 3 and 5 comes 6, in an
      // empty list 1.
      const point: ScorePoint = {
        id: Math.max(0, ...points.map((each) => each.id)) + 1,
        value: score,
        date: new Date().toISOString(),
      };
      await this.database.storeCopy(id, [point, ...points]);
    } catch (error) {
      console.warn('The new score point was not stored', error);
    }
  }

  private async load<T>(source: Source<T>): Promise<void> {
    const load = this.loads.begin();
    const copy = await this.readCopy(source.kind, load);
    // Another user may have signed in during the read; this copy must not reach their screen.
    if (!load.isCurrent) return;

    source.values$.next(
      copy ? [copy.date, source.revive(copy.value as never)] : [new Date(), source.initDefault()],
    );
    // A copy 45 seconds old ends the load here, one of 90 seconds is followed by the server's
    // answer. The default is never good enough.
    if (copy && !isOlderThan(copy.date, freshSeconds)) return;
    await this.askServer(source, load).catch(() => undefined); // The copy stands.
  }

  private async askServer<T>(source: Source<T>, load: Load): Promise<Dated<T>> {
    const value = await firstValueFrom(source.ask());
    // Thrown rather than skipped, so that a forced request fails instead of handing over another
    // user's numbers.
    if (!load.isCurrent) throw new Error('Another user has signed in');

    const dated: Dated<T> = [new Date(), value];
    source.values$.next(dated);
    // Not awaited: listeners needn't wait for the database, and storeCopy reports a failed write
    // itself.
    void this.storeCopy(source.kind, load, value);
    return dated;
  }

  private async loadScorePoints(points$: Subject<ScorePoint[]>, count: number): Promise<void> {
    const kind = 'UserScoreEvolution' as const;
    const load = this.loads.begin();
    const copy = await this.readCopy(kind, load);
    if (copy && load.isCurrent) points$.next(copy.value as ScorePoint[]);

    if (!copy || isOlderThan(copy.date, freshScorePointsSeconds)) {
      try {
        const points = await firstValueFrom(this.engine.getScoreEvolution(count));
        if (load.isCurrent) {
          // Stored before it is sent, so that a score appended by a listener lands on top of the
          // new list and isn't overwritten by it.
          await this.storeCopy(kind, load, points);
          points$.next(points);
        }
      } catch (error) {
        // With a copy already sent, a failed request just ends the stream. After an error the
        // complete() below has no effect.
        if (!copy) points$.error(error);
      }
    }
    points$.complete();
  }

  /** A store that can't be read is as good as an empty one: the server has it all. */
  private async readCopy(kind: StoredKind, load: Load) {
    return this.database.getCopy(storageKey(kind, load.userId)).catch(() => undefined);
  }

  private async storeCopy(kind: StoredKind, load: Load, value: unknown): Promise<void> {
    // The round trip through JSON strips classes and turns dates into text, which is the form that
    // revive has to read.
    const plain = JSON.parse(JSON.stringify(value));
    await this.database
      .storeCopy(storageKey(kind, load.userId), plain)
      .catch((error: unknown) => console.warn(`${kind} was not stored`, error));
  }
}
