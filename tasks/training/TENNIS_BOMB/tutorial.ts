import { getReplacedText } from '#task-framework/core/texts';
import type { LevelSettings } from '#task-framework/levels/level-file';
import { notificationReason } from '#task-framework/tutorials/notification';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Ball, BallKind } from './ball';
import type { Game } from './game';
import type { Item } from './plan';
import { isUpright } from './view';

type BallEvent = CustomEvent<{ ball: Ball }>;

/** Balls to strike, and then to let pass. */
const GOAL = 3;
const VOLLEYS = 3000;
/** The color of the tutorial's only ring. */
const RING = 'red';
const BUTTON = 'continueButton';
const BOTTOM = {
  className: 'hid slide_top',
  position: { x: '50%', y: '100% - 10px' },
  anchor: { x: 0.5, y: 1 },
};
/** A thrown ball has come near by then. */
const IN_SIGHT_MS = 1000;

/** Things are explained when they are first thrown, up to a level. */
const LATER: readonly (readonly [kind: BallKind, lastLevel: number, key: string])[] = [
  ['heart', 2, 'KEY_ADD_LIFE'],
  ['bonus', 2, 'KEY_COIN_BONUS'],
  ['bomb', 3, 'TEXT_TUTORIAL_5'],
];

/** The player strikes balls of the ring's color, and then lets others pass. */
export class Tutorial extends QuorvTutorial<Game> {
  private _correctBalls!: number;
  private _avoidedWrong!: number;

  override getLevelSettings(): LevelSettings {
    const chances = { bombsPercentage: 0, bonusPercentage: 0 };
    return { level: {}, sublevel: { seed: 0, throwerTime: 3, balls: VOLLEYS, ...chances } };
  }

  override onStart(): void {
    this._correctBalls = this._avoidedWrong = 0;
  }

  override create(): void {
    const { task, factory } = this;
    this.addSteps([
      {
        on: 'ready',
        delayMs: 300,
        first: () => this.throwOnly('+1'),
        explain: { key: 'TEXT_TUTORIAL1', button: BUTTON, ...BOTTOM },
        beside: [
          { at: () => factory.left2Throw, key: 'KEY_LEFT_BALLS', side: 'horizontal' },
          // Above the ring, it may cover the tip beside the count.
          { at: () => task.scenery.rings[0].panel, key: 'KEY_OBJECTIVE', side: 'top' },
          {
            at: () => task.scenery.livesBoard.entity,
            key: 'TEXT_TOOLTIP_TIMER',
            // On a phone that lies, the text leaves no room below the board.
            side: () => (isUpright(task) ? 'top' : 'right'),
          },
        ],
      },
    ]);
    this.addBallStep('KEY_CORRECT_BALL', (kind) => kind === RING);
    this.addStep({
      restriction: {
        factoryEvent: 'correct_ball',
        condition: () => this._correctBalls >= GOAL - 1,
      },
      callback: () => {
        this.throwOnly('-1');
        this.next();
      },
      wrong: (event) => event && this.showCount('TEXT_TUTORIAL2', ++this._correctBalls),
    });
    this.addBallStep('KEY_INCORRECT_BALL', (kind) => kind !== RING);
    const isWrong = (event?: CustomEvent) => (event as BallEvent)?.detail.ball.kind !== RING;
    this.addStep({
      restriction: {
        factoryEvent: 'balls_backplane',
        condition: (event) => isWrong(event) && this._avoidedWrong >= GOAL - 1,
      },
      callback: () => this.next(),
      wrong: (event) => {
        if (event && isWrong(event)) {
          this.showCount('TEXT_TOOLTIP_AVOID_BOMBS', ++this._avoidedWrong);
        }
      },
    });
    this.addNotices();
  }

  private addNotices(): void {
    const { task } = this;
    this.addStep({
      restriction: { factoryEvent: 'life:take', condition: () => task.isTutorial(), middle: true },
      // The count of balls stays in sight.
      clear: false,
      callback: () => task.tennis.heal(),
    });
    const isPlay = () => !task.isTutorial();
    this.addSteps([
      {
        on: 'hide',
        when: isPlay,
        once: true,
        notice: { key: 'TEXT_TUTORIAL_1', button: BUTTON, ...BOTTOM },
      },
      {
        on: 'change',
        when: isPlay,
        notice: { key: 'TEXT_TOOLTIP_CORRECT', button: BUTTON, ...BOTTOM },
      },
    ]);
    for (const [kind, lastLevel, key] of LATER) {
      this.addStep({
        restriction: {
          factoryEvent: 'balls_throw',
          condition: ({ detail }: BallEvent) =>
            detail.ball.kind === kind &&
            isPlay() &&
            (task.isFreeMode || task.levels.getLevel() <= lastLevel),
          middle: true,
          once: true,
        },
        delay: { callback: IN_SIGHT_MS },
        callback: (event) => this.explain((event as BallEvent).detail.ball, key),
      });
    }
  }

  /** From now on every machine throws this alone. */
  private throwOnly(item: Item): void {
    this.task.tennis.setBalls(Array.from({ length: VOLLEYS }, () => [item]));
  }

  private addBallStep(key: string, isMeant: (kind: BallKind) => boolean): void {
    this.addStep({
      restriction: {
        factoryEvent: 'balls_throw',
        condition: ({ detail }: BallEvent) => isMeant(detail.ball.kind),
      },
      delay: { callback: IN_SIGHT_MS },
      callback: (event) => this.explain((event as BallEvent).detail.ball, key, () => this.next()),
    });
  }

  /** Holds the game, and says beside a ball what it is. */
  private explain(ball: Ball, key: string, then?: () => void): void {
    const goOn = () => {
      this.clear();
      then?.();
    };
    // The player has been quicker, and right.
    if (ball.isDunked) return goOn();
    const figure = this.task.scenery.figureOf(ball);
    if (!figure) {
      // The racket has met it already, and the words have to do without it.
      this.popup(key, BUTTON, { ...BOTTOM, onButtonPressed: goOn });
      return;
    }
    this.task.pause(notificationReason(this.task), true);
    const options = { className: 'hid', keys_buttons: [BUTTON], onButtonPressed: goOn };
    // A screen held upright has no room beside the ball, and below it a text hides the racket.
    const side = () => (isUpright(this.task) ? 'bottom' : 'horizontal');
    this.tooltip(figure, key, side, options);
  }

  private showCount(key: string, count: number): void {
    const values = [
      ['%n', count],
      ['%y', GOAL],
    ] as const;
    const text = getReplacedText(this.task.languageBundle, key, values);
    this.popup(key, [], { ...BOTTOM, text });
  }
}
