import { GAME_EVENTS } from '#task-framework/core/constants';
import { Emitter } from '#task-framework/core/emitter';
import type { Point } from '#task-framework/core/screen-points';
import type { GameBoard } from '#task-framework/game/game-task';
import { type Parts, isUpright, placeParts } from '#task-framework/game/phaser/fit';
import { Button } from '#task-framework/widgets/button';
import { hudScale, slideOut } from '#task-framework/widgets/hud';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { css } from './custom.css';
import type { Game } from './game';
import { Puzzle, type PuzzleOptions } from './puzzle';
import { Scenario } from './scenario';
import { SCENARIOS } from './scenarios';
import { ScissorsCounter } from './scissors-counter';
import { SliceController } from './slice-controller';
import { type SliceDetail, SliceDots, TUTORIAL_FAKE_GAME_SCENARIO_NUMBER } from './slice-dots';

addStyleSheet(
  'custom',
  css + slideOut('reload-level', 'right', '100% 0') + slideOut('hint-level', 'right', '100% 0'),
);

export interface TrialOptions extends PuzzleOptions {
  level: number;
  scenario: number;
  slices: number;
  hasVideo: boolean;
}

const START_MS = 500;
const BUTTON_SIZE = 55;
const BUTTON_EDGE = 10;
const BUTTON_GAP = 5;
/** What both buttons take of the page's width. */
const BUTTONS_ROOM = 2 * (BUTTON_SIZE + BUTTON_EDGE) + BUTTON_GAP;
/** Smaller ones are hard to press. */
const SMALLEST_BUTTONS = 48 / BUTTON_SIZE;

/** On a page held upright: scissors and buttons above the scene, which takes the rest. */
export const UPRIGHT: Parts = {
  board: { width: 1000, height: 1000 },
  panel: { width: 1000, height: 160 },
  panelIsAbove: true,
  boardGrows: true,
};
/** Beside the things of a scene there, for strokes that begin and end next to them. */
const STROKE_ROOM = 90;

interface SceneEvents {
  /** These lead the tutorial. */
  'factory:start': void;
  'factory:slice_tutorial': SliceDetail;
  'factory:completed': { isCorrect: boolean };
  /** `x` is that of the mark, on the scene. */
  'scenario:birdDropped': { x: number };
  'scenario:reloaded': void;
  [GAME_EVENTS]: { key: 'birdDropped' | 'birdHitCat' };
}

/** Leads from attempt to attempt, and tells of what happens in them. */
export class Factory extends Emitter<SceneEvents> implements GameBoard {
  /** Holds the scene, and all that is drawn on it. */
  readonly table: Phaser.GameObjects.Container;
  readonly reload_ui: Button;
  readonly hint_ui: Button;
  readonly slices: ScissorsCounter;
  readonly dots: SliceDots;
  levelOptions!: TrialOptions;
  scenario?: Scenario;
  /** The solution can be seen once in a run. */
  hintButtonUsed = false;
  private readonly canvas: SliceController;

  constructor(private readonly task: Game) {
    super();
    this.table = task.scene.add.container();
    this.reload_ui = this.addButton('reload', 'TEXT_TOOLTIP_RESET', () => this.reloadScenario());
    this.hint_ui = this.addButton('hint', 'TEXT_TOOLTIP_HELP', () => {
      this.hint_ui.disable();
      task.onHintButtonClick();
    });
    this.slices = new ScissorsCounter(task);
    this.dots = new SliceDots(task, this);
    this.canvas = new SliceController(task, this);
  }

  /** The scene before fades out first; if it was doing so already, it goes at once. */
  startTrial(options: TrialOptions): void {
    const { task, scenario } = this;
    this.levelOptions = options;
    task.trial.removeAll();
    this.canvas.endStroke();
    this.slices.hide();
    if (scenario && !scenario.destroying) {
      scenario.destroy(() => this.reallyStartTrial());
    } else {
      scenario?.remove();
      this.reallyStartTrial();
    }
  }

  /** Starts the same attempt again. */
  reloadScenario(): void {
    if (!this.scenario) return;
    this.emit('scenario:reloaded');
    const scenario = this.task.isTutorial()
      ? TUTORIAL_FAKE_GAME_SCENARIO_NUMBER
      : this.levelOptions.scenario;
    this.startTrial({ ...this.levelOptions, scenario });
  }

  /** One step of play. */
  updateTrial(): void {
    const { canvas, scenario } = this;
    if (!scenario || scenario.destroying) return;
    canvas.onUpdate();
    if (!scenario.destroying) scenario.onUpdate();
  }

  layOut(): void {
    this.placeButtons();
    this.slices.layOut(isUpright(this.task.game!.world));
    if (this.scenario) this.placeScene(this.scenario);
    // The finger lies on another part of the scene now, and would cut where nobody meant to.
    this.canvas.endStroke();
    this.dots.layOut();
  }

  /** The part of the scene's plane that the page shows. */
  get shown(): { left: number; right: number; bottom: number } {
    const { table, task } = this;
    const { width, height } = task.game!.world;
    return {
      left: -table.x / table.scaleX,
      right: (width - table.x) / table.scaleX,
      bottom: (height - table.y) / table.scaleY,
    };
  }

  /** A pointer's place on the scene. */
  placeOf({ x, y }: Phaser.Input.Pointer): Point {
    return this.table.getLocalPoint(x, y);
  }

  /** On a page held upright a scene is as wide as its things, and they fall on to the lower edge of the page. */
  private placeScene({ puzzle, sides }: Scenario): void {
    const { table, task } = this;
    const { world } = task.game!;
    if (isUpright(world)) {
      const { board } = placeParts(world, UPRIGHT);
      const { height } = task.designSize;
      const width = sides.right - sides.left + 2 * STROKE_ROOM;
      const scale = Math.min(board.width / width, board.height / height, 1);
      const middle = (sides.left + sides.right) / 2;
      table
        .setScale(scale)
        .setPosition(
          world.width / 2 - middle * scale,
          board.y + (board.height - height * scale) / 2,
        );
    } else {
      table.setScale(this.lyingWidth, 1).setPosition(0, 0);
    }
    const { right, bottom } = this.shown;
    puzzle.bottom = bottom;
    puzzle.right = Math.max(right, task.designSize.width);
  }

  /** The part of a lying page's width that the scene takes: on a low one it leaves the buttons room at the right. */
  private get lyingWidth(): number {
    const { task } = this;
    const free = 1 - BUTTONS_ROOM / task.getHTMLContainer()!.clientWidth;
    // It gets no narrower than it was drawn.
    return Math.min(Math.max(free, task.view!.ratio), 1);
  }

  private placeButtons(): void {
    const scale = hudScale(this.task, SMALLEST_BUTTONS);
    const isAlone = this.hint_ui.element().classList.contains('hid');
    const beside = isAlone ? 0 : BUTTON_SIZE * scale + BUTTON_GAP;
    this.hint_ui.resize(scale);
    this.reload_ui
      .resize(scale)
      .setPosition(`100% - ${BUTTON_EDGE + beside}px`, BUTTON_EDGE)
      .recalc();
  }

  /** The tutorial shows the button, too, to point at it. */
  offerHint(): void {
    const isShown = this.task.isTutorial() || (this.levelOptions.hasVideo && !this.hintButtonUsed);
    this.hint_ui.disable(!isShown);
    if (isShown) this.hint_ui.show();
    else this.hint_ui.hide();
    this.placeButtons();
  }

  private reallyStartTrial(): void {
    const { task, slices, levelOptions } = this;
    const { level, scenario: number } = levelOptions;
    // Only now the scene before is gone.
    task.displayBackground(level);
    this.scenario = new Scenario(task, number, new Puzzle(SCENARIOS[number], levelOptions));
    this.layOut();
    this.canvas.restart(this.scenario);
    this.reload_ui.show();
    this.offerHint();
    slices.restart(levelOptions.slices);
    task.trial.after(START_MS, () => {
      slices.show();
      this.emit('factory:start');
    });
  }

  private addButton(name: string, label: string, onPressed: () => void): Button {
    const { task } = this;
    return new Button(task, {
      id: `${name}-level`,
      theme: 'white',
      className: 'hid',
      position: { x: `100% - ${BUTTON_EDGE}px`, y: BUTTON_EDGE },
      anchor: { x: 1, y: 0 },
      size: { width: BUTTON_SIZE, height: BUTTON_SIZE },
      icon: { default: name, basePath: task.urlOf('img') },
      label,
      onMouseDown: () => {
        if (!task.isTutorial() && !task.isPaused) onPressed();
      },
    });
  }
}
