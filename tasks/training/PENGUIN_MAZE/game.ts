import { GAME_SIZE } from '#host-contract/task-keys';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTaskV3 } from '#task-framework/game/canvas-2d-task-v3';
import type { FontEntry } from '#task-framework/game/game-page';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory, type TrialOptions } from './board';
import type { levelsConfig } from './levels';
import { Tutorial } from './tutorial';

/** The least that a page held upright shows. */
const UPRIGHT = { width: 1080, height: 1080 };

/** A penguin slides over a frozen pond until something stops it, and clears away the snow on its way. */
export class Game extends Canvas2DTaskV3 {
  static override options: TaskOptions = { designSize: GAME_SIZE, fit: 'cover', upright: UPRIGHT };

  declare factory?: Factory;
  declare tutorial: Tutorial;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare slidePenguin: GameSound;
  declare falling_hole: GameSound;
  declare hole: GameSound;
  declare hitting_wall: GameSound;
  declare soundBonus: GameSound;
  declare snowflakes: GameSound;
  /** Of the present attempt. */
  attemptPoints!: number;

  override onCreate(): void {
    this.attemptPoints = 0;
    const factory = (this.factory = new Factory(this));
    this.tutorial = new Tutorial(this);
    factory.on('factory:clean', ({ left }) => this.onClean(left));
    factory.on('factory:bonus', () => this.bonus());
    factory.on('factory:reload', () => this.reload());
    super.onCreate();
  }

  override trialObject(): TrialOptions {
    const { mazesize, seed, arrows, portals, numbermovements, time } =
      this.currentSettings.sublevel;
    const [mazeWidth, mazeHeight] = mazesize.split(',').map(Number);
    return {
      mazeWidth,
      mazeHeight,
      seed,
      directioner: arrows ?? false,
      teleports: portals ?? false,
      numbermovements: numbermovements ?? false,
      time: time ?? false,
    };
  }

  /** The canvas lies under the host's bars; the camera makes room for them. */
  override _setPaddings(): void {}

  /** A window can change while the host's bars stay as they are. */
  override onViewChange(): void {
    this.stage!.fitCamera();
    this.factory!.resize();
  }

  override onPreloadFonts(): FontEntry[] {
    return [];
  }

  private onClean(left: number): void {
    // A maze that is being taken back earns nothing more.
    if (this.isTutorial() || this.factory!.isChangingPonds) return;
    this.attemptPoints++;
    if (left > 0) {
      this.report('clean', 1);
      return;
    }
    this.factory!.leavePond(() =>
      this.report('clean', 1, { operation: 'SUBLEVEL_UP', extraTime: true }),
    );
  }

  private bonus(): void {
    if (this.factory!.isChangingPonds) return;
    const points = 2 * this.levels.getLevel() + 1;
    this.attemptPoints += points;
    this.levels.addScore(points);
  }

  private reload(): void {
    this.report('reload', -this.attemptPoints);
  }
}
