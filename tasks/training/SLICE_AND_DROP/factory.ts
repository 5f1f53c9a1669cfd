import { GAME_EVENTS } from '#task-framework/core/constants';
import { Emitter } from '#task-framework/core/emitter';
import type { GameBoard } from '#task-framework/game/game-task';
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
import { SliceDots, TUTORIAL_FAKE_GAME_SCENARIO_NUMBER } from './slice-dots';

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
/** Smaller ones are hard to press. */
const SMALLEST_BUTTONS = 0.8;

/** Leads from attempt to attempt, and tells of what happens in them. */
export class Factory extends Emitter implements GameBoard {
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
    this.reload_ui = this.addButton('reload', () => this.reloadScenario());
    this.hint_ui = this.addButton('hint', () => {
      this.hint_ui.disable();
      task.onHintButtonClick();
    });
    this.slices = new ScissorsCounter(task);
    this.dots = new SliceDots(task, this);
    this.canvas = new SliceController(task, this);
    this.layOut();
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
    this.send('scenario:reloaded');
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

  /** Places the buttons for the present size of the page. */
  layOut(): void {
    const scale = Math.max(hudScale(this.task), SMALLEST_BUTTONS);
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
    this.layOut();
  }

  send(name: string, detail?: object): void {
    this.dispatchEvent(new CustomEvent(name, { detail }));
  }

  sendGameEvent(key: string): void {
    this.send(GAME_EVENTS, { key });
  }

  private reallyStartTrial(): void {
    const { task, slices, levelOptions } = this;
    const { level, scenario: number } = levelOptions;
    // Only now the scene before is gone.
    task.displayBackground(level);
    this.scenario = new Scenario(task, number, new Puzzle(SCENARIOS[number], levelOptions));
    this.canvas.restart(this.scenario);
    this.reload_ui.show();
    this.offerHint();
    slices.restart(levelOptions.slices);
    task.trial.after(START_MS, () => {
      slices.show();
      this.send('factory:start');
    });
  }

  private addButton(name: string, onPressed: () => void): Button {
    const { task } = this;
    return new Button(task, {
      id: `${name}-level`,
      theme: 'white',
      className: 'hid',
      position: { x: `100% - ${BUTTON_EDGE}px`, y: BUTTON_EDGE },
      anchor: { x: 1, y: 0 },
      size: { width: BUTTON_SIZE, height: BUTTON_SIZE },
      icon: { default: name, basePath: task.urlOf('img') },
      onMouseDown: () => {
        if (!task.isTutorial() && !task.isPaused) onPressed();
      },
    });
  }
}
