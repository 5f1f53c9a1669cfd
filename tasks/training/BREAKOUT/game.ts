import { getRandom } from '#task-framework/core/random';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTaskV3 } from '#task-framework/game/canvas-2d-task-v3';
import type { GameSound } from '#task-framework/game/game-sound';
import type { TaskCompletedDetail } from '#task-framework/game/task-completed';
import { showPoints } from '#task-framework/game/show-points';
import { XMLUtils } from '#task-framework/levels/level-file';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { BreakoutScene } from './board';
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
    fit: 'envelop',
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
  private missions!: MissionRecord[];

  override onCreate(): void {
    const factory = (this.factory = new BreakoutScene(this));
    this.tutorial = new Tutorial(this);
    const tellOf = (name: string) => () => factory.dispatchEvent(new CustomEvent(name));
    const container = this.getHTMLContainer()!;
    const { endSignal: signal } = this;
    container.addEventListener('mouseleave', tellOf('factory:window_blur'), { signal });
    container.addEventListener('mouseenter', tellOf('factory:window_focus'), { signal });
    factory.addEventListener('factory:brickDestroyed', () => this.score('brickDestroyed', 1));
    factory.addEventListener<{ isCorrect: boolean }>('factory:completed', ({ detail }) =>
      this.onGameCompleted(detail.isCorrect),
    );
    void this.parseMissions().then((missions) => {
      this.missions = missions;
      if (!this.destroyed) super.onCreate();
    });
  }

  /** A field keeps its place during a trial: the next one takes the new shape of the container. */
  override onViewChange(): void {
    this.factory?.forgetLayout();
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
    const blocks = file?.querySelectorAll('missions > * > blocks') ?? [];
    return [...blocks].map(
      (element) => XMLUtils.getAttributes(element) as unknown as MissionRecord,
    );
  }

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
    this.score('failure', -LIFE_COSTS);
  }

  private onGameCompleted(isCorrect: boolean): void {
    const { id } = this.currentSettings.level;
    this.showPoints(isCorrect ? id : -id, 0.5);
    if (isCorrect) this.score('game_win', id, 'SUBLEVEL_UP');
    else this.score('game_lost', -id, 'SUBLEVEL_DOWN');
  }

  /** `height` is a share of the canvas, from above. */
  private showPoints(points: number, height: number): void {
    const { designSize } = this;
    if (!this.isTutorial()) {
      showPoints(this, points, designSize.width / 2, height * designSize.height, { size: 64 });
    }
  }

  /** With an operation the trial is over. The board has played the sound already. */
  private score(key: string, score: number, operation?: 'SUBLEVEL_UP' | 'SUBLEVEL_DOWN'): void {
    const trial = { complete: operation !== undefined, operation };
    const detail: TaskCompletedDetail = { key, score, no_sound: true, extra_time: false, trial };
    this.onTaskCompleted(new CustomEvent('task:completed', { detail }));
  }
}
