import type { Position } from '#host-contract/task-actions';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, Observable, Subject } from 'rxjs';
import { fromResultDate } from '../core/dates';
import { TrainingTaskResult } from '../core/records/training-task-result';
import { isAbove, TrainingTaskState } from '../core/records/training-task-state';
import { DataLoads, Load } from './data-load';
import { EngineService } from './engine.service';
import { LocalDatabaseService } from './local-database.service';
import { PendingTrainingResult } from './pending-results';
import { Dated } from './statistics';
import { storageKey } from './storage-keys';

interface GameStream {
  readonly values$: Subject<Dated<TrainingTaskState>>;
  request?: { load: Load; ended: Promise<void> };
}

/** Where the user stands in each game: at once by this device, then by the server. */
@Injectable({ providedIn: 'root' })
export class GameStates {
  private readonly loads = inject(DataLoads);
  private readonly engine = inject(EngineService);
  private readonly database = inject(LocalDatabaseService);
  private readonly games = new Map<string, GameStream>();

  getTrainingTaskStateWithKey(key: string): Observable<Dated<TrainingTaskState>> {
    const game: GameStream = this.games.get(key) ?? { values$: new Subject() };
    this.games.set(key, game);
    void this.load(key, game);
    return game.values$;
  }

  /**
   * For a result that is about to be sent. The server takes the newest one as the user's level, so a run
   * that began from a guess must not end below what the server knows.
   */
  async confirmLevel(result: PendingTrainingResult): Promise<void> {
    if (result.isStartConfirmed) return;
    const known = await firstValueFrom(this.engine.getTrainingTaskState(result.taskKey));
    Object.assign(result, notBelow(known, result), { isStartConfirmed: true });
    await this.database.updateItem(result);
  }

  /** What the server has accepted is where the user stands, also when the next game starts offline. */
  async rememberAccepted(result: TrainingTaskResult): Promise<void> {
    const { taskKey, level, sublevel, score, timestamp } = result;
    const state = new TrainingTaskState(taskKey, level, sublevel, score, timestamp);
    await this.storeState(this.loads.begin().userId, state);
  }

  private async load(key: string, game: GameStream): Promise<void> {
    const load = this.loads.begin();
    const copy = await this.storedState(load.userId, key);
    await this.deliver(game, load, copy ?? [new Date(0), new TrainingTaskState(key)]);
    if (game.request?.load.isCurrent) return;

    game.request = { load, ended: this.askServer(key, game, load, copy) };
    await game.request.ended;
    if (game.request?.load === load) game.request = undefined;
  }

  private async askServer(
    key: string,
    game: GameStream,
    load: Load,
    earlier?: Dated<TrainingTaskState>,
  ): Promise<void> {
    try {
      const answer = await firstValueFrom(this.engine.getTrainingTaskState(key));
      if (!load.isCurrent) return;

      const copy = await this.storedState(load.userId, key);
      // The server has accepted a result since it was asked.
      const isOutdated = copy && copy[0].getTime() !== earlier?.[0].getTime();
      if (!isOutdated) await this.storeState(load.userId, answer);
      await this.deliver(game, load, isOutdated ? copy : [new Date(), answer], true);
    } catch (error) {
      console.warn(`The state of ${key} is the one known on this device`, error);
    }
  }

  private async deliver(
    game: GameStream,
    load: Load,
    known: Dated<TrainingTaskState>,
    isConfirmed = false,
  ): Promise<void> {
    const [date, state] = await this.withNewestResult(known);
    if (load.isCurrent) game.values$.next([date, Object.assign(state, { isConfirmed })]);
  }

  /** The server doesn't know yet what waits on this device, however late it was asked. */
  private async withNewestResult(
    known: Dated<TrainingTaskState>,
  ): Promise<Dated<TrainingTaskState>> {
    const [, state] = known;
    const { key, lastSessionTimestamp } = state;
    const result = await this.database.getNewestTrainingTaskResult(key).catch(() => undefined);
    // A game that has never been played may come without a date.
    const knownDate = fromResultDate(lastSessionTimestamp) ?? new Date(0);
    if (!result || fromResultDate(result.timestamp)! <= knownDate) return known;

    const { level, sublevel } = result.isStartConfirmed ? result : notBelow(state, result);
    const { score, timestamp, $timestamp } = result;
    return [new Date($timestamp), new TrainingTaskState(key, level, sublevel, score, timestamp)];
  }

  private async storedState(
    userId: string,
    key: string,
  ): Promise<Dated<TrainingTaskState> | undefined> {
    const id = storageKey('TrainingTaskState', userId, key);
    const copy = await this.database.getCopy<TrainingTaskState>(id).catch(() => undefined);
    if (!copy) return undefined;

    const { level, sublevel, score, lastSessionTimestamp } = copy.value;
    return [copy.date, new TrainingTaskState(key, level, sublevel, score, lastSessionTimestamp)];
  }

  private async storeState(userId: string, state: TrainingTaskState): Promise<void> {
    const { key, level, sublevel, score, lastSessionTimestamp } = state;
    await this.database
      .storeCopy(storageKey('TrainingTaskState', userId, key), {
        level,
        sublevel,
        score,
        lastSessionTimestamp,
      })
      .catch((error: unknown) => console.warn(`The state of ${key} was not stored`, error));
  }
}

function notBelow(known: Position, reached: Position): Position {
  const { level, sublevel } = isAbove(known, reached) ? known : reached;
  return { level, sublevel };
}
