import { GAME_EVENTS } from '#task-framework/core/constants';
import { Emitter } from '#task-framework/core/emitter';
import { SeededDraws, randomBelow } from '#task-framework/core/random';
import type { View } from '#task-framework/game/phaser/fit';
import { showPoints } from '#task-framework/game/show-points';
import { Button } from '#task-framework/widgets/button';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { css } from './buttons.css';
import { Distractor } from './distractor';
import type { Game } from './game';
import { Lily } from './lily';
import { MIDDLE, STARS_POSITIONS, viewPond } from './pond';
import {
  type LiliesTrial,
  type Round,
  type Settings,
  judgeAnswer,
  newRound,
  withDefaults,
} from './rules';

addStyleSheet('water-lilies', css);

const SEEDS = 999999;
/** One lily after the other comes into view. */
const APPEAR_MS = 100;
/** From light to light, in shares of the time that a lily is lit. */
const PACE = 1.2;
const TAP_LIGHT_MS = 750;
const CHAIN_SOUNDS = 12;

/** Those of the factory lead the tutorial, and the notices in play. */
interface PondEvents {
  'factory:start': void;
  'factory:computer:start': void;
  'factory:computer_turn': void;
  'factory:distract:start': void;
  'factory:distract:finish': void;
  'factory:computer:finish': void;
  /** Whoever hears it lets the player in. */
  'factory:user_order': { repeat: boolean; reverse: boolean };
  'factory:user_start': void;
  'factory:clicked': { element: Lily };
  'factory:completed': { isCorrect: boolean };
  /** The answer was neither right nor wrong. */
  'factory:repeat_level': void;
  'trial:completed': { isCorrect: boolean | null };
  [GAME_EVENTS]: { key: 'replay' | 'success' | 'failure' };
}

/**
 * The pond: the computer lights a sequence of lilies, something may drift by, and the player repeats the sequence.
 */
export class Factory extends Emitter<PondEvents> {
  readonly reload_ui: Button;
  readonly next_ui: Button;
  round!: Round<Lily>;
  /** A seed for the next trial, instead of a new one; 0 for none. */
  private _level_seed_saved = 0;
  private readonly draws = new SeededDraws(0);
  private settings!: Settings;
  private readonly starSprites: Lily[];
  private readonly distractor: Distractor;
  /** All that swims on the pond, around its middle. */
  private readonly sprites: Phaser.GameObjects.Container;

  constructor(private readonly task: Game) {
    super();
    const { scene, trial, isR2L } = task;
    this.reload_ui = new Button(task, {
      id: 'reload-level',
      className: 'hid',
      theme: 'white',
      icon: { default: 'reload', basePath: task.urlOf('img') },
      label: 'TEXT_INTERACTIVE_TUTORIAL_04',
      size: { width: 48, height: 48 },
      position: { x: isR2L ? '100% - 30px' : '30px', y: '98%' },
      anchor: { x: isR2L ? 1 : 0, y: 1 },
      onMouseDown: () => {
        if (!task.isTutorial()) this.run(true);
      },
    });
    this.next_ui = new Button(task, {
      id: 'next-level',
      className: 'hid',
      text: 'TEXT_NEXT',
      // On phones it must fit between two lilies.
      size: { width: 'min(150px, 27vh)', height: 30 },
      position: { x: '50%', y: '95%' },
      anchor: { x: 0.5, y: 1 },
      onMouseDown: () => this.finish(),
    });

    this.sprites = scene.add.container(MIDDLE.x, MIDDLE.y);
    this.starSprites = STARS_POSITIONS.map(
      (_, k) => new Lily(this.sprites, trial, k, (lily) => this.onLilyClicked(lily)),
    );
    this.distractor = new Distractor(this.sprites, trial);
    this.deactivateInteraction();
    // They slide in.
    this.reload_ui.show();
    this.next_ui.show();
  }

  layOut(pixels: View['pixels']): void {
    const view = viewPond(pixels);
    this.sprites.setScale(view.scaleX, view.scaleY);
    for (const lily of this.starSprites) lily.layOut(view);
    this.distractor.layOut(view);
  }

  startTrial(trial: LiliesTrial): void {
    const { draws, starSprites } = this;
    this.settings = withDefaults(trial);
    this.distractor.hide();
    for (const lily of starSprites) lily.leave();

    draws.seed = this._level_seed_saved || 1 + randomBelow(SEEDS);
    draws.counter = 0;
    this._level_seed_saved = 0;
    this.round = newRound(starSprites, this.settings, draws);
    this.round.shown.forEach((lily, index) => lily.appear(APPEAR_MS * index));

    this.emit('factory:start');
    this.run();
  }

  /** Lets the next trial use the seed of this one. */
  saveDraw(): void {
    this._level_seed_saved = this.draws.seed;
  }

  /** The player can tap and confirm, and see the sequence once more. */
  activateInteraction(replayUsed = false): void {
    this.next_ui.disable(false);
    this.reload_ui.disable(replayUsed);
    for (const lily of this.round.shown) lily.takesInput = true;
  }

  deactivateInteraction(): void {
    this.next_ui.disable();
    this.reload_ui.disable();
    for (const lily of this.starSprites) lily.takesInput = false;
  }

  /** Points rise or sink in the middle of the pond. */
  showGain(points: number): void {
    showPoints(this.task, points, 0, 0, { size: 130, parent: this.sprites });
  }

  /** The computer's turn, and then the player's. `isReplay` is the player's wish to see it again. */
  private run(isReplay = false): void {
    this.emit('factory:computer:start');
    this.computerTurn(() => {
      if (this.settings.distract) {
        this.emit('factory:distract:start');
        this.distractor.cross(() => {
          this.emit('factory:distract:finish');
          this.userTurn(isReplay);
        });
      } else {
        this.userTurn(isReplay);
      }
    });
  }

  private computerTurn(onEnd: () => void): void {
    const { task, round } = this;
    this.deactivateInteraction();
    this.emit('factory:computer_turn');
    const lightMs = 1000 * this.settings.speed;
    round.correct.forEach((lily, n) => {
      task.trial.after(PACE * lightMs * (n + 1), () => this.light(lily, n, lightMs));
    });
    task.trial.after((PACE * round.correct.length + 1) * lightMs, onEnd);
  }

  private userTurn(repeat: boolean): void {
    this.emit('factory:computer:finish');
    this.emit('factory:user_order', { repeat, reverse: this.settings.reverse });
    this.round.order = [];
    this.emit('factory:user_start');
  }

  private onLilyClicked(lily: Lily): void {
    const { order } = this.round;
    // The steps open the lilies one by one.
    if (this.task.isTutorial()) lily.takesInput = false;
    this.emit('factory:clicked', { element: lily });
    this.light(lily, order.length, TAP_LIGHT_MS);
    order.push(lily);
  }

  /** The nth light of a turn has the nth note, so the right order sounds as before. */
  private light(lily: Lily, n: number, ms: number): void {
    lily.light(ms);
    this.task[`soundCorrectChain${n % CHAIN_SOUNDS}`].play();
  }

  private finish(): void {
    const { task, round, settings } = this;
    this.deactivateInteraction();
    const { isCorrect, ...judgement } = judgeAnswer(round, settings);
    const { minAccuracy, maxAccuracy } = settings;
    const [order, correct] = [round.order, round.correct].map((row) => row.map(({ name }) => name));
    const result = { ...judgement, maxAccuracy, minAccuracy, order, correct };
    task.log(`Finish result: \n${JSON.stringify(result, null, 2)}`, 'debug');

    if (task.isTutorial()) {
      this.emit('factory:completed', { isCorrect: isCorrect === true });
      return;
    }
    // The next trial begins in here, or the task ends.
    this.emit('trial:completed', { isCorrect });
    const key = isCorrect === null ? 'replay' : isCorrect ? 'success' : 'failure';
    this.emit(GAME_EVENTS, { key });
  }
}
