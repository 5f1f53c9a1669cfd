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
  decisivePot,
  fillPot,
  flavourOf,
  judgeAnswer,
  judgeRefill,
  newRound,
  toggleMark,
} from './rules';
import { Shape } from './shape';
import { SKINS, type Skin } from './skins';

/** Points show over the pots' mouths, or beside the pot's radio button. */
const OVER_MOUTH = 86;
const BESIDE_RADIO = 180;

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
  readonly shapes: readonly Shape[];
  readonly panel: QuestionPanel;
  private readonly skin: Skin;
  private readonly machinery?: Machinery;
  private readonly refill: Refill;
  private round!: Round;
  /** Seconds. */
  private answerTime!: number;

  constructor(
    private readonly task: Game,
    private readonly onHalfTrial: (answers: boolean[]) => void,
  ) {
    super();
    const { scene } = task;
    const skin = (this.skin = SKINS[task.skin]);

    // From back to front.
    if (skin.hasMachines) this.machinery = new Machinery(scene);
    this.pots = Array.from({ length: MOST_POTS }, (_, i) => new Pot(task, skin, i));
    const { hasShine, memorisingColour: colour, ...clockLook } = skin.clock;
    this.clock = new Clock(task, {
      ...clockLook,
      name: 'clock',
      colour,
      shine: hasShine ? { x: 17.2, y: -16.2 } : undefined,
    });
    const shapeGroup = scene.add.container();
    this.shapes = Array.from(
      { length: KINDS * FLAVOURS },
      (_, candy) => new Shape(task, skin, shapeGroup, candy),
    );
    this.panel = new QuestionPanel(task, skin, () => this.checkAnswers());

    this.refill = new Refill(task, this.shapes, this.pots, {
      onPressed: () => this.emit('factory:pressedShape'),
      onDropped: (shape, pot) => this.dropShape(shape, pot),
    });
    for (const pot of this.pots) {
      for (const target of pot.targets) {
        target.on('pointerdown', () => this.onBoxRadioDown(pot));
      }
    }
  }

  startTrial(trial: CandyTrial): void {
    const { task, clock, shapes } = this;
    const isTutorial = task.isTutorial();
    // A tutorial may have broken off the last trial.
    clock.stop();
    this.panel.hide();
    this.refill.reset();
    for (const pot of this.pots) pot.clear();

    const round = (this.round = newRound(trial, isTutorial));
    this.answerTime = trial.answerTime;
    for (const shape of shapes) shape.reset(round.inPlay.includes(shape.candy));
    this.place();
    for (const pot of this.potsInPlay) pot.place();

    clock.group.setVisible(true);
    this.present(round.wanted, () => this.emit('factory:show_sign'));
    clock.rotateClock(trial.shapesTime, () => this.hideShapesInsideBoxes());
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
  shapeFor(pot: number): Shape {
    return this.shapes[this.round.wanted[pot]];
  }

  /** What the pots have brought, or the answer to the question. */
  showGains(points: readonly number[]): void {
    const { question } = this.round;
    points.forEach((value, i) => {
      const { x, y } = this.pots[question ? decisivePot(question) : i].mouth;
      showPoints(this.task, value, question ? x + BESIDE_RADIO : x, y - OVER_MOUTH);
    });
  }

  private place(): void {
    const { clock, pots, shapes, machinery } = this;
    const layout = layOut(this.task.game!.world, this.round?.wanted.length ?? MOST_POTS);
    clock.group.copyPosition(layout.clock);
    layout.pots.forEach(({ x, y }, i) => pots[i].group.setPosition(x, y));
    for (const shape of shapes) shape.layOut(layout.shifts[flavourOf(shape.candy)]);
    machinery?.layOut(layout);
  }

  private get potsInPlay(): readonly Pot[] {
    return this.pots.slice(0, this.round.wanted.length);
  }

  /** The pots show these candies, as soon as their signs stand. */
  private present(candies: readonly Candy[], onShown?: () => void): void {
    candies.forEach((candy, i) => this.pots[i].raiseSign(candy));
    this.task.trial.after(this.skin.hasSigns ? SLIDE_MS : 0, () => {
      candies.forEach((candy, i) => this.pots[i].showShape(candy));
      onShown?.();
    });
  }

  private hideShapesInsideBoxes(): void {
    this.clock.group.setVisible(this.skin.clock.isAlwaysShown);
    for (const pot of this.potsInPlay) {
      pot.hideShape();
      pot.lowerSign();
    }
    this.refill.start();
    this.emit('factory:onShowPotTimerFinished');
  }

  private dropShape(shape: Shape, pot: Pot): void {
    fillPot(this.round, pot.index, shape.candy);
    pot.fill(shape.candy);
    shape.fallInto(pot, () => this.checkHalfTrial());
    this.task.soundCandyPlaced.play();
    this.emit('factory:droppedShape');
  }

  private checkHalfTrial(): void {
    const answers = judgeRefill(this.round);
    if (!answers) return;
    this.refill.stop();
    answers.forEach((isRight, i) => {
      this.pots[i].notify(isRight);
      this.emit(GAME_EVENTS, { key: isRight ? 'half1TrialCorrect' : 'half1TrialWrong' });
    });
    this.onHalfTrial(answers);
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
    panel.clock.rotateClock(this.answerTime, () => !isTutorial && this.checkAnswers());
    panel.takesInput = !isTutorial;
    panel.slideDown(() => {
      if (!isTutorial && !question.isAnswered) this.openPots(true);
    });
    this.emit('factory:showQuestion');
  }

  /** Lets the player mark pots. */
  openPots(isOpen: boolean): void {
    for (const pot of this.potsInPlay) pot.takesInput = isOpen;
  }

  private onBoxRadioDown(pot: Pot): void {
    const { question } = this.round;
    if (!question || question.isAnswered) return;
    const isMarked = toggleMark(question, pot.index);
    pot.setRadio(isMarked);
    if (this.skin.showsContents) pot.show(isMarked);
    this.task.soundCheckBox.play();
    this.emit('factory:radiobuttonPressed');
  }

  private checkAnswers(): void {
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
      pot.hideShape();
      pot.lowerSign();
      this.emit('factory:hide_sign');
    }
  }
}
