/*
 * Joins the brick game to the task framework. `onCreate` builds the scene and the tutorial,
 * listens to the scene's events and lets the framework go on only after the side quests have been
 * read from the config. The settings of a level go out through `trialObject`; what happens in play
 * comes back as events or through `onLifeLost` and is turned into shown points and reports.
 */
import { getRandom } from '#task-framework/core/random';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTaskV3 } from '#task-framework/game/canvas-2d-task-v3';
import type { GameSound } from '#task-framework/game/game-sound';
import { NO_INSETS, type Size } from '#task-framework/game/phaser/fit';
import { showPoints } from '#task-framework/game/show-points';
import { XMLUtils } from '#task-framework/levels/level-file';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { BreakoutScene } from './board';
import { worldFor } from './layout';
import type { levelsConfig } from './levels';
import type { TrialOptions } from './round';
import { Tutorial } from './tutorial';
import type { MissionRecord } from './wall';

const LIFE_COSTS = 2;

/** A ball breaks walls of bricks. Each wall leads up or down the levels. */
export class Game extends Canvas2DTaskV3 {
  static override options: TaskOptions = {
    gameModes: false,
    gameEvents: true,
    tutorial: 'direct',
    fit: 'width',
    designSize: { width: 1024, height: 768 },
  };

  declare factory?: BreakoutScene;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundWinMission: GameSound;
  declare soundFailMission: GameSound;
  declare soundFail: GameSound;
  declare soundOk: GameSound;
  declare soundTransparentBrick: GameSound;
  declare soundUnbreakableBrick: GameSound;
  declare soundColorBrick: GameSound;
  declare soundHardBrick: GameSound;
  declare soundRemoveBrick: GameSound;
  declare soundShoot: GameSound;
  declare soundHitPad: GameSound;
  declare soundExplosion: GameSound;
  declare soundPill: GameSound;
  declare soundTimerMission: GameSound;
  declare soundStartMission: GameSound;
  declare soundBallsCollision: GameSound;
  /**
   * Filled before `super.onCreate` runs, because `trialObject` draws from it.
   */
  private missions!: MissionRecord[];

  override onCreate(): void {
    const factory = (this.factory = new BreakoutScene(this));
    this.tutorial = new Tutorial(this);
    const container = this.getHTMLContainer()!;
    // Aborting this signal takes both listeners off the container again.
    const { endSignal: signal } = this;
    container.addEventListener('mouseleave', () => factory.emit('factory:window_blur'), { signal });
    container.addEventListener('mouseenter', () => factory.emit('factory:window_focus'), {
      signal,
    });
    factory.on('factory:brickDestroyed', () => this.report('brickDestroyed', 1));
    factory.on('factory:completed', ({ isCorrect }) => this.onGameCompleted(isCorrect));
    void this.parseMissions().then((missions) => {
      this.missions = missions;
      // The task may have been destroyed while the config was loading; then it isn't started.
      if (!this.destroyed) super.onCreate();
    });
  }

  override worldFor(page: Size): Size | undefined {
    // The first canvas is fitted before the host's insets are known.
    return worldFor(page, this.paddings ?? NO_INSETS);
  }

  override onViewChange(): void {
    // There is no scene to lay out before `onCreate` has made one.
    this.factory?.layOut();
  }

  /** The camera shows the whole canvas, whatever part of it the container shows. */
  override onResize(): void {}

  /** The field keeps clear of the insets by itself. */
  override _setPaddings(): void {}

  override setTutorialScoreBar(): void {
    this.levels.setForceScoreBar(false);
  }

  override setPointsScoreBar(): void {
    this.levels.setForceScoreBar(true);
  }

  /** The side quests stand beside the levels. */
  async parseMissions(): Promise<MissionRecord[]> {
    const file = await this.getConfig();
    // Without a config file the list stays empty. The records are the bare attributes of each
    // element; the cast below checks nothing.
    const blocks = file?.querySelectorAll('missions > * > blocks') ?? [];
    return [...blocks].map(
      (element) => XMLUtils.getAttributes(element) as unknown as MissionRecord,
    );
  }

  /**
   * Gives the level's fields the names that the round uses. The `mission` flag becomes one side
   * quest drawn at random, or an empty string when the level has none.
   */
  override trialObject(): TrialOptions {
    const { padSize, blocks, mission, ...sublevel } = this.currentSettings.sublevel;
    return {
      ...sublevel,
      paddleSize: padSize,
      bricks: blocks,
      mission: (mission && getRandom(this.missions)) || '',
    };
  }

  /** No ball is left in play. */
  onLifeLost(): void {
    this.showPoints(-LIFE_COSTS, 0.62);
    this.report('failure', -LIFE_COSTS);
  }

  private onGameCompleted(isCorrect: boolean): void {
    // The level's number is the stake: level 7 brings 7 points when won and costs 7 when lost.
    const { id } = this.currentSettings.level;
    this.showPoints(isCorrect ? id : -id, 0.5);
    if (isCorrect) this.report('game_win', id, { operation: 'SUBLEVEL_UP' });
    else this.report('game_lost', -id, { operation: 'SUBLEVEL_DOWN' });
  }

  /** Comes before they are counted. `height` is a share of the canvas, from above. */
  private showPoints(points: number, height: number): void {
    // With a score of 1 a lost life shows -1 instead of -2, and with a score of 0 it shows
    // nothing. Gains pass unchanged, as they lie above the negated score.
    const { world } = this.game!;
    // The score never falls below 0.
    const change = Math.max(points, -this.levels.getScore());
    if (!this.isTutorial() && change !== 0) {
      showPoints(this, change, world.width / 2, height * world.height, { size: 64 });
    }
  }
}
