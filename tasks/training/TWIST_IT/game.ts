import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import type { Size } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import { showPoints } from '#task-framework/game/show-points';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory } from './factory';
import type { GridItem } from './items';
import { type Layout, layoutFor } from './layout';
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
    for (const name of ['trial:implosion', 'factory:explosion']) {
      factory.addEventListener<{ items: GridItem[] }>(name, ({ detail }) =>
        this.onRemoved(detail.items),
      );
    }
    factory.addEventListener<{ items: GridItem[] }>('trial:created', ({ detail }) =>
      factory.board.hints.use(detail.items),
    );
    factory.addEventListener('factory:hint', () => this.score(-this.currentSettings.level.id));
    factory.addEventListener('factory:chain', () => this.onChainCompleted());
    factory.addEventListener<{ isCorrect: boolean }>('factory:completed', ({ detail }) =>
      this.onTrialCompleted(detail.isCorrect),
    );
    this.onViewChange();
    super.onCreate();
  }

  override worldFor(page: Size): Size {
    return layoutFor(page).world;
  }

  override onViewChange(): void {
    const { corner, panel } = this.layout;
    this.getCamera()?.setScroll(corner.x, corner.y);
    this.factory?.panelGroup.setPosition(panel.x, panel.y);
  }

  /** `true` asks for a new board for the same targets. */
  override setupLevel(request?: object | boolean): void {
    super.setupLevel();
    this.factory?.startTrial(this.trialObject(), request === true);
  }

  override trialObject(): TrialOptions {
    return this.currentSettings.sublevel;
  }

  private get layout(): Layout {
    const { clientWidth: width, clientHeight: height } = this.getHTMLContainer()!;
    return layoutFor({ width, height });
  }

  private onRemoved(items: readonly GridItem[]): void {
    const { board, panel, target } = this.factory!;
    const { level } = this.currentSettings;
    board.hints.use(items);
    board.cumulativeSeconds += 1000 * Math.floor(items.length / level.extraTimeDivider);

    const points = pointsOf(items, target.currentTarget, level.id);
    if (points > 0 && !this.isTutorial()) {
      this.score(points);
      const { x, y } = middleOf(items.map((item) => board.getPosition(item.x, item.y)));
      showPoints(this, points, x, y, { atlas: 'atlas_ui' });
    }
    panel.update(items);
    if (target.isFinished) this.decide(true);
  }

  private onChainCompleted(): void {
    const { board, panel, target } = this.factory!;
    if (this.isTutorial() || target.isFinished) return;
    panel.countdown.addTime(board.cumulativeSeconds);
    board.cumulativeSeconds = 0;
    if (!board.hints.remainingHints) this.factory!.dimHintButton();
  }

  /** The level moves at once, since the run may end before the board is at rest. */
  private decide(isCorrect: boolean): void {
    const { board } = this.factory!;
    if (this.isTutorial() || board.verdict !== undefined) return;
    board.verdict = isCorrect;
    this.levels.update(isCorrect ? 'SUBLEVEL_UP' : 'SUBLEVEL_DOWN');
  }

  private onTrialCompleted(isCorrect: boolean): void {
    if (this.isTutorial()) return;
    const { board } = this.factory!;
    const { level, sublevel } = this.currentSettings;
    this.factory!.uiBlocked = true;
    this.decide(isCorrect);
    this.score(isCorrect ? level.id : -level.id);
    this.addExtraTime(sublevel.extraTimeLevel);
    board.unmarkAll();
    board.whenAtRest(() => this.checkGameState());
  }

  private score(points: number): void {
    this.levels.setScore(this.levels.getScore() + points);
  }
}

function middleOf(points: readonly { x: number; y: number }[]) {
  const mean = (axis: 'x' | 'y') =>
    points.reduce((sum, point) => sum + point[axis], 0) / points.length;
  return { x: mean('x'), y: mean('y') };
}
