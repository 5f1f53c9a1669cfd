import { GAME_EVENTS } from '#task-framework/core/constants';
import { Emitter } from '#task-framework/core/emitter';
import { showPoints } from '#task-framework/game/show-points';
import { Clock } from './clock';
import type { Game } from './game';
import { Machinery } from './machinery';
import { layOut } from './layout';
import { Pot, SLIDE_MS } from './pot';
import { QuestionPanel } from './question-panel';
import { Refill } from './refill';
import {
  type Candy,
  type CandyTrial,
  FLAVOURS,
  KINDS,
  MOST_POTS,
  type Round,
  askQuestion,
  fillPot,
  flavourOf,
  judgeAnswer,
  judgeRefill,
  newRound,
  toggleMark,
} from './rules';
import { FactoryCandy } from './factory-candy';
import { SKINS, type Skin } from './skins';

/** Points show so far above the pots' mouths, clear of their radio buttons. */
const OVER_MOUTH = 190;

/** What happens on the board. Those of the factory lead the tutorial. */
interface CandyEvents {
  'factory:show_sign': void;
  'factory:onShowPotTimerFinished': void;
  'factory:pressedShape': void;
  'factory:droppedShape': void;
  'factory:showQuestion': void;
  'factory:radiobuttonPressed': void;
  'factory:buttonPressed': void;
  'factory:hide_sign': void;
  'trial:half': { answers: boolean[] };
  'trial:complete': { answers: boolean[] };
  [GAME_EVENTS]: { key: `half${1 | 2}Trial${'Correct' | 'Wrong'}` };
}

/**
 * The board runs the trials: the pots show their candies, the player fills them from the factory, and says at last
 * which pot shows its own candy again.
 */
export class Factory extends Emitter<CandyEvents> {
  readonly clock: Clock;
  readonly pots: readonly Pot[];
  readonly candies: readonly FactoryCandy[];
  readonly refill: Refill;
  readonly panel: QuestionPanel;
  private readonly skin: Skin;
  private readonly machinery?: Machinery;
  private round!: Round;
  /** Seconds. */
  private answerTime!: number;

  constructor(private readonly task: Game) {
    super();
    const { scene } = task;
    const skin = (this.skin = SKINS[task.skin]);

    // From back to front.
    if (skin.hasMachines) this.machinery = new Machinery(scene);
    this.pots = Array.from({ length: MOST_POTS }, (_, i) => new Pot(task, skin, i));
    this.clock = new Clock(task, 'clock', skin.clocks.clock);
    const group = scene.add.container();
    this.candies = Array.from(
      { length: KINDS * FLAVOURS },
      (_, candy) => new FactoryCandy(task, skin, group, candy),
    );
    this.panel = new QuestionPanel(task, skin, () => this.endQuestion());

    this.refill = new Refill(task, this.candies, this.pots, {
      onPressed: () => this.emit('factory:pressedShape'),
      onDropped: (candy, pot) => this.drop(candy, pot),
    });
    for (const pot of this.pots) {
      for (const target of pot.targets) {
        target.on('pointerdown', () => this.markPot(pot));
      }
    }
  }

  startTrial(trial: CandyTrial): void {
    const { task, clock, candies } = this;
    const isTutorial = task.isTutorial();
    // A tutorial may have broken off the last trial.
    clock.stop();
    this.panel.hide();
    this.refill.reset();
    for (const pot of this.pots) pot.clear();

    const round = (this.round = newRound(trial, isTutorial));
    this.answerTime = trial.answerTime;
    for (const candy of candies) candy.reset(round.inPlay.includes(candy.id));
    this.place();
    for (const pot of this.potsInPlay) pot.place();

    clock.group.setVisible(true);
    this.present(round.wanted, () => this.emit('factory:show_sign'));
    clock.start(trial.memorisingTime, () => this.startRefill());
  }

  /** One step of play. */
  updateTrial(): void {
    this.refill.update();
  }

  /** Fits it to the page, one pixel of which shows so many `pixels` of the board. */
  layOut(pixels: number): void {
    this.place();
    this.panel.layOut(this.task.game!.world, pixels);
  }

  /** The candy of the factory that belongs into a pot. */
  candyFor(pot: number): FactoryCandy {
    return this.candies[this.round.wanted[pot]];
  }

  /** Points rise or sink over the middle of the pots. */
  showGain(points: number): void {
    showPoints(this.task, points, this.clock.group.x, this.pots[0].mouth.y - OVER_MOUTH);
  }

  /** Lets the player mark pots. */
  openPots(isOpen: boolean): void {
    for (const pot of this.potsInPlay) pot.takesInput = isOpen;
  }

  private place(): void {
    const { clock, pots, candies, machinery } = this;
    const layout = layOut(this.task.game!.world, this.round?.wanted.length ?? MOST_POTS);
    clock.group.copyPosition(layout.clock);
    layout.pots.forEach(({ x, y }, i) => pots[i].group.setPosition(x, y));
    for (const candy of candies) candy.layOut(layout.shifts[flavourOf(candy.id)]);
    machinery?.layOut(layout);
  }

  private get potsInPlay(): readonly Pot[] {
    return this.pots.slice(0, this.round.wanted.length);
  }

  /** The pots show these candies, as soon as their signs stand. */
  private present(candies: readonly Candy[], onShown?: () => void): void {
    candies.forEach((candy, i) => this.pots[i].raiseSign(candy));
    this.task.trial.after(this.skin.hasSigns ? SLIDE_MS : 0, () => {
      candies.forEach((candy, i) => this.pots[i].showCandy(candy));
      onShown?.();
    });
  }

  private startRefill(): void {
    this.clock.group.setVisible(this.skin.keepsClock);
    for (const pot of this.potsInPlay) {
      pot.hideCandy();
      pot.lowerSign();
    }
    // The tutorial offers one candy after the other.
    if (!this.task.isTutorial()) this.refill.offer(this.candies);
    this.emit('factory:onShowPotTimerFinished');
  }

  private drop(candy: FactoryCandy, pot: Pot): void {
    fillPot(this.round, pot.index, candy.id);
    pot.fill(candy.id);
    candy.fallInto(pot, () => {
      // By now the tutorial waits for it, even if the candy was taken and thrown between two frames.
      this.emit('factory:droppedShape');
      this.endRefill();
    });
    this.task.soundCandyPlaced.play();
  }

  private endRefill(): void {
    const answers = judgeRefill(this.round);
    if (!answers) return;
    this.refill.offer([]);
    answers.forEach((isRight, i) => {
      this.pots[i].notify(isRight);
      this.emit(GAME_EVENTS, { key: isRight ? 'half1TrialCorrect' : 'half1TrialWrong' });
    });
    this.emit('trial:half', { answers });
    this.task.trial.after(500, () => this.showQuestion());
  }

  private showQuestion(): void {
    const { task, panel } = this;
    const isTutorial = task.isTutorial();
    const question = askQuestion(this.round, isTutorial);
    task.soundCurtainDown.play();
    for (const pot of this.potsInPlay) {
      pot.hideNotifier();
      pot.setRadio(false);
      pot.show(!this.skin.showsContents);
    }
    this.present(question.shown);
    // The tutorial gives all the time there is, and opens pots and button itself.
    panel.clock.start(this.answerTime, () => !isTutorial && this.endQuestion());
    panel.takesInput = !isTutorial;
    panel.slideDown(() => {
      if (!isTutorial && !question.isAnswered) this.openPots(true);
    });
    this.emit('factory:showQuestion');
  }

  private markPot(pot: Pot): void {
    const { question } = this.round;
    if (!question || question.isAnswered) return;
    const isMarked = toggleMark(question, pot.index);
    pot.setRadio(isMarked);
    if (this.skin.showsContents) pot.show(isMarked);
    this.task.soundCheckBox.play();
    this.emit('factory:radiobuttonPressed');
  }

  private endQuestion(): void {
    const { task, panel } = this;
    const { question } = this.round;
    const verdict = question && judgeAnswer(question);
    if (!verdict) return;
    panel.slideUp();
    this.openPots(false);
    task.soundSignIn.play();
    for (const [i, isRight] of verdict.marks) {
      this.pots[i].notify(isRight);
      this.emit(GAME_EVENTS, { key: isRight ? 'half2TrialCorrect' : 'half2TrialWrong' });
    }
    const correctPot = this.pots[question.correctPot];
    if (!verdict.marks.has(correctPot.index)) this.emit(GAME_EVENTS, { key: 'half2TrialWrong' });
    correctPot.setRadio(true);
    for (const pot of this.potsInPlay) pot.isDimmed = pot !== correctPot;
    if (this.skin.hasSigns) task.trial.after(500, () => this.removeSigns());

    if (task.isTutorial()) this.emit('factory:buttonPressed');
    else this.emit('trial:complete', { answers: [verdict.isRight] });
  }

  private removeSigns(): void {
    for (const pot of this.potsInPlay) {
      pot.hideCandy();
      pot.lowerSign();
      this.emit('factory:hide_sign');
    }
  }
}
