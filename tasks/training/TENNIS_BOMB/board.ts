/*
 * Links the trial flow to the court and to the counter of throws left. `levelOptions` has to be
 * set before `startTrial`, which fits the view, starts the play and the scenery, and then tells
 * listeners. `updateTrial` copies the number of throws from the running game into the page. In
 * free play the coins pass through `save_data` and `fromSaveData`.
 */
import { Emitter } from '#task-framework/core/emitter';
import type { TrialBoard } from '#task-framework/game/trial-board';
import { createElement } from '#task-framework/widgets/elements';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import type { Ball } from './ball';
import { FREE_CARDS } from './free-cards';
import type { Game } from './game';
import { css } from './hud.css';
import type { Trial } from './trials';
import { showCourt } from './view';

addStyleSheet('tennis-bomb', css);

/**
 * 999 is still shown as a number; from 1000 on the counter shows ∞.
 */
const MOST_SHOWN = 999;

/** They lead the tutorial. */
interface FactoryEvents {
  'factory:ready': void;
  /** The rings of this trial hide, or change, their colors. */
  'factory:hide': void;
  'factory:change': void;
  'factory:balls_throw': { ball: Ball };
  'factory:balls_backplane': { ball: Ball };
  'factory:correct_ball': { ball: Ball };
  'factory:life:take': void;
}

/** The game's board: it starts trials, and shows how many throws are left. */
export class Factory extends Emitter<FactoryEvents> implements TrialBoard {
  levelOptions!: Trial;
  /** Coins by the cards of free play. */
  freemode_bonus: number[] = FREE_CARDS.map(() => 0);
  readonly left2Throw: HTMLElement;
  private readonly count: HTMLElement;

  constructor(private readonly task: Game) {
    super();
    this.left2Throw = createElement('div', 'tennis-left', task.getHTMLContainer()!);
    createElement('i', '', this.left2Throw);
    this.count = createElement('span', '', this.left2Throw);
    this.left2Throw.hidden = true;
  }

  get save_data(): { bonus: number[] } {
    return { bonus: this.freemode_bonus };
  }

  /**
   * Outside free play, or without saved coins, the zeros from the start stay.
   */
  fromSaveData(save?: { bonus?: number[] }): void {
    if (this.task.isFreeMode && save?.bonus) this.freemode_bonus = save.bonus;
  }

  startTrial(): void {
    const { task, levelOptions } = this;
    this.resize();
    this.left2Throw.hidden = false;
    task.tennis.startTrial(levelOptions);
    task.scenery.startTrial();
    // Events come last, after play and scenery have been started for this trial.
    this.emit('factory:ready');
    // At most one of the two is sent: a trial that both hides and changes colors counts as hiding.
    if (levelOptions.hide > 0) this.emit('factory:hide');
    else if (levelOptions.perc_change > 0) this.emit('factory:change');
  }

  /** Free play goes back to its cards. */
  destroy(): void {
    this.task.tennis.end();
    this.left2Throw.hidden = true;
  }

  updateTrial(): void {
    const { left2Throw } = this.task.tennis;
    const text = left2Throw > MOST_SHOWN ? '∞' : String(left2Throw);
    // Touches the page only when the text differs, so calling this often costs little.
    if (this.count.textContent !== text) this.count.textContent = text;
  }

  resize(): void {
    showCourt(this.task);
  }
}
