import type { Position } from '../levels/positions';
import {
  ASK_FINISH_PAUSE,
  GAME_EVENTS_DEFAULTS,
  GAME_EVENTS_MODE_INFINITE,
  GAME_EVENTS_MODE_WITHDRAWAL,
  NEGATIVE_EVENTS,
  POSITIVE_EVENTS,
} from './constants';
import {
  type GameEventsConfig,
  type GrowingTarget,
  growthOf,
  readGameEvents,
} from './game-events-config';
import type { LogLevel } from './logger';

/** One scored happening. */
export interface GameEventRecord {
  key: string;
  value: number;
  /** Milliseconds since the epoch, moved on by every pause since. */
  date: number;
}

/** What the scored happenings use of their task. */
export interface GameEventsTask {
  readonly options: { readonly clock: 'stack' | 'single' };
  readonly destroyed: boolean;
  /** Gone once the task has ended. */
  readonly levels?: {
    getGameEventsMode(): string | undefined;
    getLevel(): number;
    getSublevel(): number;
    calculateLevelsBetween(from: Position, to: Position): { sublevels: number };
  };
  readonly timer?: { getPlayedTime(): number };
  readonly connections?: { askFinishFunction(reason: string): void };
  getConfig(): Promise<Document | undefined>;
  startTicking(periodMs: number, run: (count: number) => void): number | undefined;
  stopTicking(handle: number): void;
  resume(reason: string): void;
  finish(reason: string): void;
  log(message: string, mode?: LogLevel, sender?: string): void;
}

/**
 * Scores what happens in play, and decides with it whether play goes on. Only a host that names a
 * mode gets this; without one a task simply ends on target or time.
 */
export class GameEvents {
  private mode?: string;
  /** There once the level file has been read, and only with a mode. */
  private config?: GameEventsConfig;
  private records: GameEventRecord[] = [];
  /** Where the player was at the last check of endless play. */
  private lastPlace?: Position;
  private interval?: number;

  constructor(private readonly task: GameEventsTask) {
    this.mode = task.levels?.getGameEventsMode();
    if (this.mode === undefined) {
      this.log('Game events mode has been disabled', 'debug');
    } else {
      this.log(`Game events mode has been set to ${this.mode}`, 'debug');
      void this.readConfig();
    }
  }

  getMode(): string | undefined {
    return this.mode;
  }

  /** A player who is asked whether to finish may choose to go on without end, and back. */
  setMode(mode: string): void {
    const change = `from ${this.mode ?? null} to ${mode}`;
    if (this.mode === GAME_EVENTS_MODE_INFINITE && mode === GAME_EVENTS_MODE_WITHDRAWAL) {
      this.log(`Changed mode ${change}, interval stopped`, 'info');
      this.mode = mode;
      this.stopInterval();
    } else if (this.mode === GAME_EVENTS_MODE_WITHDRAWAL && mode === GAME_EVENTS_MODE_INFINITE) {
      this.log(`Changed mode ${change}, interval started`, 'info');
      this.mode = mode;
      this.task.resume(ASK_FINISH_PAUSE[this.task.options.clock]);
      this.startInterval();
    } else {
      this.log(`Unable to change mode ${change}`, 'error');
    }
  }

  /** Without a value, or with 0, the happening counts what the level file gives for it. */
  store(key: string, value?: number): void {
    if (!this.config) {
      if (this.mode === undefined) {
        this.log(`Unable to store event (${key}) feature has been disabled`, 'debug');
      } else {
        this.log(`Unable to store event (${key}) config has not been loaded`, 'warn');
      }
      return;
    }
    const record = this.create(key, value);
    if (!record) return;

    const event = `event (${key}) with (${record.value}) score`;
    const { warmup } = this.config.withdrawal;
    const isWarm = (this.task.timer?.getPlayedTime() ?? 0) > warmup * 1000;
    if (!isWarm) {
      this.log(`Avoiding to store ${event} due to warmup time of (${warmup}) seconds`, 'debug');
      return;
    }
    this.records.push(record);
    this.log(`Stored ${event}`, 'debug');
    if (this.mode === GAME_EVENTS_MODE_WITHDRAWAL && record.value < 0) this.check();
  }

  create(key: string, value?: number): GameEventRecord | undefined {
    const events = this.config?.events ?? {};
    if (!Object.hasOwn(events, key)) {
      this.log(`Unable to find event with key: ${key}`, 'error');
      return undefined;
    }
    return { key, value: value || events[key].value, date: Date.now() };
  }

  clear(): void {
    this.records = [];
  }

  /** All since the list was last emptied. */
  getEvents(): GameEventRecord[] {
    return this.records;
  }

  getScore(): number {
    return this.records.reduce((sum, { value }) => sum + value, 0);
  }

  check(): void {
    if (this.mode === GAME_EVENTS_MODE_WITHDRAWAL) this.checkWithdrawal();
    else if (this.mode === GAME_EVENTS_MODE_INFINITE) this.checkInfinite();
    else this.log(`Unable to check with mode (${this.mode ?? null})`, 'error');
  }

  /** Players of the higher levels know what they do: nobody asks them. */
  isWithdrawalByGameEventsEnabled(): boolean {
    const { levels } = this.task;
    if (this.mode === undefined || !levels) return false;
    const disable = this.config?.withdrawal.disable ?? GAME_EVENTS_DEFAULTS.WITHDRAWAL.DISABLE;
    return disable < 1 || parseFloat(`${levels.getLevel()}.${levels.getSublevel()}`) < disable;
  }

  /** A player who does badly may want to stop: the host asks. */
  checkWithdrawal(): void {
    if (this.mode === undefined) {
      this.log('Check withdrawal has been disabled, Game Events mode is nulll', 'debug');
      return;
    }
    if (!this.config) return;
    const { target, disable } = this.config.withdrawal;
    if (!this.isWithdrawalByGameEventsEnabled()) {
      const place = `user is over level ${disable}`;
      this.log(`Withdrawal by game events has been disabled, ${place}`, 'debug');
      return;
    }
    const score = this.getScore();
    const withdrawal = `withdrawal (${NEGATIVE_EVENTS})`;
    if (score >= target) {
      this.log(`score (${score}) did not went under (${target}), ${withdrawal} avoided`);
      return;
    }
    this.log(`score (${score}) went under (${target}), ${withdrawal} executed`, 'info');
    this.clear();
    this.task.connections?.askFinishFunction(NEGATIVE_EVENTS);
  }

  /** Endless play ends when the player falls back, or neither moves up nor does well. */
  checkInfinite(): void {
    if (this.mode === undefined) {
      this.log('Check infinite has been disabled, Game Events mode is nulll', 'debug');
      return;
    }
    const { levels } = this.task;
    if (!this.config || !levels) return;
    const { sublevels, events } = this.config.infinite;
    const place = { level: levels.getLevel(), sublevel: levels.getSublevel() };
    const moved = levels.calculateLevelsBetween(this.lastPlace ?? place, place).sublevels;
    this.lastPlace = place;

    const steps = `sublevels difference (${moved}`;
    if (moved >= sublevels.target) {
      this.log(`${steps}) at least (${sublevels.target}), continue playing`, 'debug');
      return;
    }
    const finish = `finish (${POSITIVE_EVENTS}) executed`;
    if (moved < 0) {
      this.log(`${steps}) went under (${sublevels.target}), ${finish}`, 'info');
      this.task.finish(POSITIVE_EVENTS);
      return;
    }
    this.log(`${steps} is between 0 and (${sublevels.target}), evaluating events...`, 'debug');
    const score = this.getScore();
    if (score >= events.target) {
      this.log(`score (${score}) is over (${events.target}), continue playing`, 'debug');
      return;
    }
    this.log(`score (${score}) went under (${events.target}), ${finish}`, 'info');
    this.task.finish(POSITIVE_EVENTS);
  }

  /** Checks endless play again and again, each time against higher targets. */
  startInterval(): void {
    if (!this.config) return;
    const { interval, sublevels, events } = this.config.infinite;
    const raises = [sublevels, events].map((target) => this.raiseOf(target));
    this.interval = this.task.startTicking(interval * 1000, (count) => {
      for (const raise of raises) raise(count);
      this.check();
      this.clear();
    });
  }

  stopInterval(): void {
    if (this.interval !== undefined) this.task.stopTicking(this.interval);
    this.interval = undefined;
  }

  /** Target or time is reached, and would end a task without a mode. */
  onLimit(reason: 'TARGET_SCORE_REACHED' | 'TIME_IS_UP'): void {
    const detected = `Finish by ${reason} detected`;
    switch (this.mode) {
      case undefined:
        this.log(`${detected}, calling finish()`, 'info', 'GamesLib');
        this.task.finish(reason);
        break;
      case GAME_EVENTS_MODE_WITHDRAWAL:
        this.log(`${detected}, calling container`, 'info', 'GamesLib');
        this.task.connections?.askFinishFunction(reason);
        break;
      case GAME_EVENTS_MODE_INFINITE:
        this.log(`Ignoring finish by ${reason}, ${this.mode} detected`, 'western_spy', 'GamesLib');
        break;
      default:
        this.log(`Unknown game events mode (${this.mode})`, 'error', 'GamesLib');
    }
  }

  log(message: string, level: LogLevel = 'western_spy', sender = 'GameEvents'): void {
    this.task.log(message, level, sender);
  }

  private async readConfig(): Promise<void> {
    const file = await this.task.getConfig().catch(() => undefined);
    if (this.task.destroyed) return;
    const unable = 'GameEvents was unable to';
    this.config =
      file &&
      readGameEvents(file, (attribute, usual) => {
        const missing = `find ${attribute} param on events node`;
        this.log(`${unable} ${missing}, defaulting to ${String(usual)}`, 'warn');
      });
    if (this.config) {
      this.log(`GameEvents init: \n${JSON.stringify(this.config, null, 2)}`, 'debug');
    } else {
      this.mode = undefined;
      this.log(`${unable} init, unable to find events node on config`, 'warn');
    }
  }

  private raiseOf(growing: GrowingTarget): (count: number) => void {
    const growth = growthOf(growing);
    if (!growth) this.log(`Unable to find progression ${growing.progression}`, 'error');
    return (count) => {
      if (growth) growing.target = growth(count);
    };
  }
}
