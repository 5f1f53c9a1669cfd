import { DeviceDetector } from '#task-framework/core/device-detector';
import { Emitter } from '#task-framework/core/emitter';
import type { Timed } from '#task-framework/core/engine-clock';
import { SeededDraws } from '#task-framework/core/random';
import type { TrialBoard } from '#task-framework/game/trial-board';
import { Button } from '#task-framework/widgets/button';
import { slideOut } from '#task-framework/widgets/hud';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { createSwipeHint } from '#task-framework/widgets/swipe-hint';
import type { TouchHint } from '#task-framework/widgets/touch';
import type { Game } from './game';
import { css } from './hint-button.css';
import { type PuzzleTrial, hintPath } from './rules';
import type { SkyColour } from './sky';

addStyleSheet('puzzle-3d', css + slideOut('hint-level', 'right', '50% 50%'));

const GRADIENTS: readonly { top: SkyColour; bottom: SkyColour }[] = [
  { top: [200, 245, 215], bottom: [240, 240, 220] },
  { top: [245, 205, 190], bottom: [245, 245, 205] },
  { top: [240, 200, 220], bottom: [240, 225, 205] },
  { top: [170, 230, 225], bottom: [220, 250, 255] },
];
const POPUPS_AFTER_MS = 2000;
/** From here on training offers no hint. */
const FIRST_LEVEL_WITHOUT_HINT = 6;
const HINT_SIZE = 60;
/** The longer side of a screen that shows the hint button at its full size. */
const FULL_SIZE_PX = 1100;

/** What the popups explain when it changes. */
type Rules = Pick<PuzzleTrial, 'type' | 'show_all'> & { isInverted: boolean };

interface FigureSave {
  /** Solved figures. */
  p: number[];
  /** Whether the level menu was showing. */
  s: boolean;
}

/** They lead the tutorial. */
interface FactoryEvents {
  /** The figure is there. */
  'factory:start': void;
  /** It is time to say what has changed. */
  'factory:popups': void;
  'factory:solved': { index: number };
}

/** The game's board. */
export class Factory extends Emitter<FactoryEvents> implements TrialBoard {
  levelOptions!: PuzzleTrial;
  hint_ui!: Button;
  slide_touch!: TouchHint;
  /** One sequence for the whole run. */
  readonly draws = new SeededDraws(0);
  private oldLevelOptions?: Rules;
  private start_timeout?: Timed;

  constructor(private readonly task: Game) {
    super();
  }

  get save_data(): FigureSave {
    const { done_figures, is_freemode_screen } = this.task;
    return { p: [...done_figures], s: Boolean(is_freemode_screen) };
  }

  fromSaveData(save?: Partial<FigureSave>): void {
    this.task.done_figures = new Set(save?.p);
  }

  create(): void {
    const { task } = this;
    const pictures = task.urlOf('img');
    this.hint_ui = new Button(task, {
      theme: 'black',
      id: 'hint-level',
      className: 'hid',
      anchor: { x: 1, y: 0 },
      size: { width: HINT_SIZE, height: HINT_SIZE },
      icon: { default: 'hint', basePath: pictures },
      label: 'KEY_HINT',
      onMouseDown: () => {
        if (!task.isTutorial()) this.help();
      },
    });
    this.slide_touch = createSwipeHint(task);
  }

  startTrial(): void {
    const { task, levelOptions: trial } = this;
    const { puzzle } = task;
    this.cancelPopups();
    const rules: Rules = {
      type: trial.type,
      show_all: trial.show_all,
      isInverted: Boolean(task.currentSettings.level.invert_controls),
    };
    const hasNewRules = !isSame(rules, this.oldLevelOptions);
    this.oldLevelOptions = rules;

    this.slide_touch.hide();
    this.offerHint(this.hasHint());
    puzzle.startTrial(trial);
    const { top, bottom } = this.draws.pick(GRADIENTS);
    puzzle.setGradientBackground(top, bottom);
    task._setPaddings();
    this.emit('factory:start');
    if (!hasNewRules) return;
    this.start_timeout = task.trial.after(POPUPS_AFTER_MS, () => this.emit('factory:popups'));
  }

  /** Shows the drag that brings the picture back, once for each figure. */
  help(): void {
    const { slide_touch: hand, levelOptions } = this;
    const vector = this.task.puzzle.figure.solution_vector();
    hand.show();
    hand.setSpeed(0.5);
    hand.setCurve(hintPath(vector, levelOptions.controls));
    hand.reset();
    this.hint_ui.disable();
  }

  /** The figure is solved, or the screen is needed for something else. */
  hideHelp(): void {
    this.slide_touch.hide();
    this.hint_ui.hide();
  }

  cancelPopups(): void {
    this.task.trial.remove(this.start_timeout);
  }

  updateTrial(seconds: number): void {
    this.slide_touch.update(seconds);
  }

  resize(): void {
    const { task } = this;
    if (!task.has_init_game) return;
    const { clientWidth, clientHeight } = task.getHTMLContainer()!;
    const { top, right } = task.paddings;
    const margin = DeviceDetector.isMobile() ? 5 : 15;
    this.hint_ui
      .setPosition(`100% - ${margin + right}px`, 15 + top)
      // Not by the width alone: it would be too small for a finger on a screen held upright.
      .resize(Math.min(Math.max(clientWidth, clientHeight) / FULL_SIZE_PX, 1))
      .recalc();
    task._setPaddings();
  }

  private hasHint(): boolean {
    const { task } = this;
    if (task.is_freemode_screen) return false;
    return task.isFreeMode
      ? this.levelOptions.type !== 'random'
      : task.levels.getLevel() < FIRST_LEVEL_WITHOUT_HINT;
  }

  private offerHint(isOffered: boolean): void {
    this.hint_ui.disable(!isOffered);
    if (isOffered) this.hint_ui.show();
    else this.hint_ui.hide();
  }
}

const isSame = (a: Rules, b?: Rules): boolean =>
  a.type === b?.type && a.show_all === b?.show_all && a.isInverted === b?.isInverted;
