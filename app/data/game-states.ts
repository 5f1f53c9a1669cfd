import { inject, Injectable } from '@angular/core';
import { firstValueFrom, Observable, Subject } from 'rxjs';
import { fromResultDate } from '../core/dates';
import { TrainingTaskState } from '../tasks/records/training-task-state';
import { DataLoads, Load } from './data-load';
import { EngineService } from './engine.service';
import { LocalDatabaseService } from './local-database.service';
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

  private async load(key: string, game: GameStream): Promise<void> {
    const load = this.loads.begin();
    await this.deliverLocalState(key, game, load);
    if (game.request?.load.isCurrent) return;

    game.request = { load, ended: this.askServer(key, game, load) };
    await game.request.ended;
    if (game.request?.load === load) game.request = undefined;
  }

  private async askServer(key: string, game: GameStream, load: Load): Promise<void> {
    try {
      const { level, sublevel, score, lastSessionTimestamp } = await firstValueFrom(
        this.engine.getTrainingTaskState(key),
      );
      if (!load.isCurrent) return;
      await this.database.storeCopy(storageKey('TrainingTaskState', load.userId, key), {
        level,
        sublevel,
        score,
        lastSessionTimestamp,
      });
      await this.deliverLocalState(key, game, load);
    } catch (error) {
      console.warn(`The state of ${key} is the one known on this device`, error);
    }
  }

  private async deliverLocalState(key: string, game: GameStream, load: Load): Promise<void> {
    const state = await this.localState(key, load);
    if (load.isCurrent) game.values$.next(state);
  }

  private async localState(key: string, load: Load): Promise<Dated<TrainingTaskState>> {
    const [copy, result] = await Promise.all([
      this.database
        .getCopy(storageKey('TrainingTaskState', load.userId, key))
        .catch(() => undefined),
      this.database.getNewestTrainingTaskResult(key).catch(() => undefined),
    ]);
    const stored = copy?.value as TrainingTaskState | undefined;
    // The server's state is older than a result that hasn't reached it, however late it was asked.
    const stateDate = fromResultDate(stored?.lastSessionTimestamp) ?? copy?.date;
    if (result && (!stateDate || fromResultDate(result.timestamp)! > stateDate)) {
      const { level, sublevel, score, timestamp } = result;
      const state = new TrainingTaskState(key, level, sublevel, score, timestamp);
      return [new Date(result.$timestamp), state];
    }
    if (!copy || !stored) return [new Date(0), new TrainingTaskState(key)];

    const { level, sublevel, score, lastSessionTimestamp } = stored;
    return [copy.date, new TrainingTaskState(key, level, sublevel, score, lastSessionTimestamp)];
  }
}
