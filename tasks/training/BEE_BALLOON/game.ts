import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import { ExplodePlugin } from '#task-framework/game/explode-plugin';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelConfig } from '#task-framework/levels/level-file';
import { movePosition, settingsAt } from '#task-framework/levels/positions';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory, type Trial, UPRIGHT } from './board';
import type { levelsConfig } from './levels';
import type { Points } from './points-tracker';
import type { Color } from './rules';
import { Tutorial } from './tutorial';

/** So many balloons at one go bring extra time. */
const POINTS_EXTRA_TIME = 6;

/** A bee follows the pointer, pops balloons, and keeps away from all that is red. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = { keepPicture: true, upright: UPRIGHT };

  declare factory?: Factory;
  declare tutorial: Tutorial;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare balloonExplosion: GameSound;
  declare beeKilled: GameSound;
  declare bombExplosion: GameSound;
  declare buttonClick: GameSound;
  declare buttonOver: GameSound;
  /** Only computers on the web have the strength for it. */
  explode?: ExplodePlugin;

  override onCreate(): void {
    if (this.game?.useDesktopRules) {
      this.explode = new ExplodePlugin(this.game);
      this.explode.init();
    }
    this.tutorial = new Tutorial(this);
    const factory = (this.factory = new Factory(this));
    factory.on('trial:points', ({ points }) => this.onTrialPoints(points));
    factory.on('factory:cleared', () => this.onCleared());
    factory.on('factory:completed', () => this.onTrialCompleted());
    super.onCreate();
  }

  override onViewChange(): void {
    this.factory?.layOut();
  }

  override setupLevel(): void {
    super.setupLevel();
    void this.factory?.startTrial(this.trialObject());
  }

  override trialObject(): Trial {
    const { level, sublevel } = this.currentSettings;
    return {
      levelId: level.id,
      subLevelId: sublevel.id,
      colors: level.colors.split(',') as Color[],
      useColors: level.useColors,
      changeColors: level.changeColors,
      resetBalloons: level.resetBalloons,
      lives: level.lifes,
      graphics: sublevel.graphics,
      next: this.nextGraphics,
    };
  }

  /** Points of a group of balloons, or what a lost life takes back. */
  private onTrialPoints(points: Points): void {
    if (this.isTutorial()) return;
    const gain = points === 'level' ? -this.currentSettings.level.id : points;
    if (gain >= POINTS_EXTRA_TIME) this.addExtraTime();
    this.levels.addScore(gain);
  }

  /** The level moves at once, since the run may end before the next field. */
  private onCleared(): void {
    if (!this.isTutorial()) this.levels.update('SUBLEVEL_UP');
  }

  private onTrialCompleted(): void {
    // The tutorial goes on by itself.
    if (this.isTutorial()) return;
    const { id } = this.currentSettings.level;
    this.checkGameState();
    if (this.destroyed) return;
    this.addExtraTime();
    this.levels.addScore(id);
  }

  /** Of the field that comes next: there is always one, since the last level repeats. */
  private get nextGraphics(): number {
    const levels = this.levels.getLevels() as LevelConfig;
    const { to } = movePosition(levels, this.levels, 'SUBLEVEL_UP')!;
    return Number(settingsAt(levels, to).sublevel['graphics']);
  }
}
