import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import { type Size, placeParts } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import { showPoints } from '#task-framework/game/show-points';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory } from './board';
import type { GridItem } from './items';
import { partsOn } from './layout';
import type { levelsConfig } from './levels';
import { pointsOf } from './targets';
import type { TrialOptions } from './trial';
import { Tutorial } from './tutorial';

/** Flowers change places until three or more stand in a line. Each sublevel wants some of them removed in time. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = { frameTweens: true };

  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundOk: GameSound;
  declare soundFail: GameSound;
  declare soundLevelUp: GameSound;
  declare soundSublevelUp: GameSound;
  declare soundClick: GameSound;
  declare soundOver: GameSound;
  declare soundFall: GameSound;
  declare soundHint: GameSound;
  declare soundPower: GameSound;
  declare soundHyper: GameSound;
  declare soundExplode: GameSound;
  declare soundImplode: GameSound;
  declare soundImplodeGroup: GameSound;
  declare soundFlip: GameSound;
  declare soundTwistFail: GameSound;

  override onCreate(): void {
    this.tutorial = new Tutorial(this);
    const factory = (this.factory = new Factory(this));
    factory.on('trial:implosion', ({ items }) => this.onRemoved(items));
    factory.on('factory:explosion', ({ items }) => this.onRemoved(items));
    factory.on('trial:created', ({ items }) => factory.bed.hints.use(items));
    factory.on('factory:hint', () => this.levels.addScore(-this.currentSettings.level.id));
    factory.on('factory:chain', () => this.onChainCompleted());
    factory.on('factory:completed', ({ isCorrect }) => this.onTrialCompleted(isCorrect));
    super.onCreate();
  }

  override worldFor(page: Size): Size {
    return placeParts(page, partsOn(page)).world;
  }

  override onViewChange(): void {
    this.factory?.layOut();
  }

  /** `true` asks for a new board for the same targets. */
  override setupLevel(request?: object | boolean): void {
    super.setupLevel();
    this.factory?.startTrial(this.trialObject(), request === true);
  }

  override trialObject(): TrialOptions {
    return this.currentSettings.sublevel;
  }

  private onRemoved(items: readonly GridItem[]): void {
    const { bed, panel, target } = this.factory!;
    const { level } = this.currentSettings;
    bed.hints.use(items);
    bed.cumulativeSeconds += 1000 * Math.floor(items.length / level.extraTimeDivider);

    const points = pointsOf(items, target.currentTarget, level.id);
    panel.update(items);
    if (target.isFinished) this.decide(true);
    if (points === 0 || this.isTutorial()) return;
    const { x, y } = middleOf(items.map((item) => bed.getPosition(item.x, item.y)));
    showPoints(this, points, x, y, { atlas: 'atlas_ui', parent: bed.group });
    // Last, since the host may end the task when it hears of them.
    this.levels.addScore(points);
  }

  private onChainCompleted(): void {
    const { bed, panel, target } = this.factory!;
    if (this.isTutorial() || target.isFinished) return;
    panel.countdown.addTime(bed.cumulativeSeconds);
    bed.cumulativeSeconds = 0;
    if (!bed.hints.remainingHints) this.factory!.dimHintButton();
  }

  /** The level moves at once, since the run may end before the board is at rest. */
  private decide(isCorrect: boolean): void {
    const { bed } = this.factory!;
    if (this.isTutorial() || bed.verdict !== undefined) return;
    bed.verdict = isCorrect;
    this.levels.follow(isCorrect);
  }

  private onTrialCompleted(isCorrect: boolean): void {
    if (this.isTutorial()) return;
    const { bed } = this.factory!;
    const { level, sublevel } = this.currentSettings;
    this.factory!.uiBlocked = true;
    this.decide(isCorrect);
    if (!isCorrect) this.soundFail.play();
    this.addExtraTime(sublevel.extraTimeLevel);
    bed.unmarkAll();
    this.levels.addScore(isCorrect ? level.id : -level.id);
    if (!this.destroyed) bed.whenAtRest(() => this.checkGameState());
  }
}

function middleOf(points: readonly { x: number; y: number }[]) {
  const mean = (axis: 'x' | 'y') =>
    points.reduce((sum, point) => sum + point[axis], 0) / points.length;
  return { x: mean('x'), y: mean('y') };
}
