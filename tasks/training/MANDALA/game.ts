import type { MandalaGame } from '#host-contract/mandala';
import { Canvas2DTask } from '#task-framework/classic/canvas-2d-task';
import { bindMethods } from '#task-framework/core/bind-methods';
import {
  GAME_FINISHED,
  SUBLEVEL_UP,
  TARGET_SCORE_REACHED,
  TIME_IS_UP,
} from '#task-framework/core/constants';
import type { Timed } from '#task-framework/core/engine-clock';
import type { InitValues } from '#task-framework/core/entry';
import { PageTimers } from '#task-framework/core/page-timers';
import { NO_INSETS } from '#task-framework/game/phaser/fit';
import { Levels } from '#task-framework/levels/classic-levels';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory, type LevelOptions } from './board';
import type { levelsConfig } from './levels';
import { Notification } from './notification';
import { Tutorial } from './tutorial';

const REPORT_MS = 100;
const NOTICE_DELAY_MS = 100;
const LOOK_MS = 50;
const LONGEST_WAIT_MS = 2000;

/** Notices by the numbers of their levels. */
const NOTICES: Readonly<Record<number, string>> = {
  5: 'LEVEL_5-6_TEXT_1',
  6: 'LEVEL_5-6_TEXT_1',
  7: 'LEVEL_7-8_TEXT_1',
  8: 'LEVEL_7-8_TEXT_1',
  9: 'LEVEL_9-10_TEXT_1',
  10: 'LEVEL_9-10_TEXT_1',
  11: 'LEVEL_11-12_TEXT_1',
  12: 'LEVEL_11-12_TEXT_1',
  13: 'LEVEL_7-8_TEXT_1',
};

/**
 * Mandalas to colour. There are no points: a run ends on time. The relaxation section plays it as a colouring
 * book, chooses the mandala by itself and keeps the colours.
 */
export class Game extends Canvas2DTask implements MandalaGame {
  static override defaultSkin = 'kids';

  declare game: NonNullable<Canvas2DTask['game']> & MandalaGame['game'];
  factory!: Factory;
  levels!: Levels;
  tutorial!: Tutorial;
  notifier!: Notification;
  currentSettings!: LevelSettings<typeof levelsConfig>;
  targetScore = 100;
  /** Milliseconds since the epoch, from the end of the tutorial on. */
  startTimestamp?: number;
  private readonly timers = new PageTimers();
  private reports?: Timed;
  private stopLooking?: () => void;

  constructor(...values: InitValues) {
    super(...values);
    bindMethods<Game>(this, ['newLevel', 'onTrialCompleted', 'checkGameState']);
  }

  override onCreate(): void {
    const { scene, connections } = this;
    const { level, sublevel } = connections.state;
    scene.scene.setVisible(true);
    this.factory = new Factory(this);
    this.tutorial = new Tutorial(this);
    this.tutorial.on('tutorial:finished', () => this.onTutorialFinished());
    this.levels = new Levels(scene.cache.xml.get('levels'), Number(level) - 1, Number(sublevel));
    this.notifier = new Notification(this);
    connections.loadingFinishedFunction();
    this.startUpSounds();
    this.newLevel();
    this.reports = this.engineClock.every(REPORT_MS, () => this.notifyStateChange());
  }

  override onDestroy(): void {
    this.timers.end();
    this.factory?.destroy();
  }

  /** Starts the present position. The board before it must be gone. */
  newLevel(): void {
    this.currentSettings = this.levels.getCurrentLevelSettings() as typeof this.currentSettings;
    const { level, sublevel } = this.currentSettings;
    if (level.id === 1 && sublevel.id === 0) {
      this.tutorial.start();
    } else {
      // Pauses before the start don't lengthen the run.
      this.startTimestamp ??= Date.now() - this.pausedTime;
    }
    this.engineClock.after(NOTICE_DELAY_MS, () => this.showNotificationIfNeeded());
    this.startTrialWhenPlaced();
  }

  /** Clears the mandala. */
  onTrialCompleted(): void {
    const { state } = this.connections;
    this.connections.updateState({ score: Math.max(Number(state.score), 0) });
    this.checkGameState();
  }

  /** Goes on at the position that the levels have moved to. */
  checkGameState(event?: string): void {
    if (event === GAME_FINISHED) {
      this.finished(GAME_FINISHED);
      return;
    }
    const { level, sublevel } = this.levels.getCurrentLevelSettings();
    this.connections.updateState({ level: Number(level['id']), sublevel: Number(sublevel['id']) });
    this.factory.reset();
    this.newLevel();
  }

  onTutorialFinished(): void {
    this.levels.update(SUBLEVEL_UP, this.checkGameState);
  }

  notifyStateChange(): void {
    const { connections } = this;
    const timeLeft = Math.max(connections.gameTime - this.playedMs / 1000, 0);
    connections.notifyStateChange({ timeLeft });
    if (Number(connections.state.score) >= this.targetScore) this.finished(TARGET_SCORE_REACHED);
    else if (timeLeft === 0) this.finished(TIME_IS_UP);
  }

  showNotificationIfNeeded(): void {
    const { id } = this.currentSettings.level;
    if (id >= 2 && id <= 4) this.notifier.showLevel2();
    else if (NOTICES[id]) this.notifier.show(NOTICES[id]);
  }

  private finished(reason: string): void {
    if (!this.engineClock.has(this.reports)) return;
    this.engineClock.remove(this.reports);
    this.stage?.blockInput();
    this.connections.updateState({ timePlayed: this.playedMs });
    this.end(reason, this.connections.state);
  }

  /** The host tells how much room it needs for itself; one that says nothing needs none. */
  private startTrialWhenPlaced(waitedMs = 0): void {
    this.stopLooking?.();
    this.stopLooking = this.timers.after(LOOK_MS, () => {
      const { factory } = this;
      const waited = waitedMs + LOOK_MS;
      if (!factory.padding && waited < LONGEST_WAIT_MS) {
        this.startTrialWhenPlaced(waited);
        return;
      }
      factory.padding ??= NO_INSETS;
      factory.startTrial(this.levelOptions);
    });
  }

  private get levelOptions(): LevelOptions {
    const { level, sublevel } = this.currentSettings;
    return {
      level: level.id,
      subLevel: sublevel.id,
      displayCorrectMandala: Boolean(level.timemandaladisplay),
      invertColors: Boolean(level.colorinvert),
      neutralStimuli: Boolean(level.neutralstimuli),
      palette: level.palette,
      paletteInvert: level.paletteinvert,
      timeMandalaDisplay: sublevel.timemandaladisplay,
      numberOfDifferences: sublevel.numberofdifferences,
    };
  }

  private get playedMs(): number {
    if (this.startTimestamp === undefined) return 0;
    return Date.now() - this.startTimestamp - this.pausedTime;
  }
}
