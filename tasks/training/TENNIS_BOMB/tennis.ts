/*
 * Runs the rules of the game in steps and tells the outside about them through the reporter, as
 * events and sounds. startTrial sets up rings, throwers and plan and has to come before update.
 * Each update moves everything, settles what happens to each ball, then throws the next volley or,
 * some time after the last lost life, fails the trial. The list of balls is replaced rather than
 * changed, so a loop over it goes on undisturbed when a ball is removed or a handler starts a new
 * trial.
 */
import { SeededDraws, getRandom, randomFraction } from '#task-framework/core/random';
import { Ball, type BallKind, BallState } from './ball';
import { Ballistics } from './ballistics';
import { COLORS } from './colors';
import type { Reporter } from './events';
import { Lives } from './lives';
import { type Item, type Volley, planBalls } from './plan';
import { Racket } from './racket';
import { type Ring, colorRings, setUpRings } from './ring';
import { Thrower } from './thrower';
import type { Trial } from './trials';

/**
 * PLAYING goes to RESET and then to STOP; after end there is no state. RESET has the value 0, so
 * compare states with === instead of testing for truth.
 */
enum GameState {
  /** The last life is lost; the trial is about to fail. */
  RESET,
  PLAYING,
  STOP,
}

const LIVES = 3;
const FIRST_VOLLEY_S = 1;
/** The shortest and the longest time between two volleys. */
const INTERVAL_S = { least: 0.6, most: 5 };
const RECOLOR_S = 1;
const FAIL_S = 2.2;
const HEART_CHANCE = 0.1;
const SHOT = { speed: 60, height: 15 };

/** One trial after the other on the court: machines throw, the racket meets or lets pass. It draws nothing. */
export class Tennis {
  levelData!: Trial;
  rings: readonly Ring[] = [];
  throwers: readonly Thrower[] = [];
  balls: readonly Ball[] = [];
  readonly lives = new Lives();
  readonly racket: Racket;
  /** Seconds between two volleys. */
  timeLoop = 2;
  /** Volleys that are left, as the player reads it: the one that flies still counts. */
  left2Throw = 0;
  /** Whether the racket follows the pointer. */
  isControlled = false;

  private state?: GameState;
  /** Seconds since the trial began, and the time stamps of what came last. */
  private time = 0;
  private lastVolley = 0;
  private lastRecolor = 0;
  private lastReset = 0;
  private totalBalls = 0;
  /**
   * Counts volleys, as totalBalls does: two machines that throw together raise it by 1.
   */
  private throwedBalls = 0;
  private isSolved = false;
  private draws!: SeededDraws;

  constructor(private readonly reporter: Reporter) {
    this.racket = new Racket({
      onHit: () => reporter.playSound('Hit'),
      onCrossGone: () => {
        reporter.playSound('Wrong');
        reporter.fire('wrong:ball');
      },
    });
  }

  startTrial(options: Trial): void {
    this.levelData = options;
    this.balls = [];
    // Rings and plan draw from this in turn, so changing the order of the calls below gives a seed
    // another trial.
    this.draws = new SeededDraws(options.seed);
    this.isSolved = false;
    this.time = this.lastVolley = this.lastRecolor = this.throwedBalls = 0;
    this.timeLoop = inInterval(options.throwerTime);
    this.rings = setUpRings(options.num_colors || 1);
    this.colorRings();
    this.lives.reset(LIVES);
    this.racket.reset();

    const count = options.throwers;
    const plan = planBalls(options, this.draws);
    this.throwers = Array.from({ length: count }, (_, lane) => new Thrower(lane, count));
    this.setBalls(plan);
    this.isControlled = true;
    this.state = GameState.PLAYING;
    for (const thrower of this.throwers) thrower.ready(this.timeLoop);
  }

  /** Puts another plan in place of what is left of the present one. */
  setBalls(plan: readonly Volley[]): void {
    // Machine i gets entry i of each volley: [['+1', '-1'], ['bomb', '+1']] gives machine 0 '+1'
    // and then 'bomb'.
    this.throwers.forEach((thrower, i) => thrower.setItems(plan.map((volley) => volley[i])));
    this.totalBalls = plan.length;
    this.countLeft();
  }

  incrementTimeLoop(seconds: number): void {
    this.timeLoop = inInterval(this.timeLoop + seconds);
  }

  colorRings(): void {
    // The color of a flying '-1' ball is held back too, so no ring can turn to it and make the
    // ball a right one on its way.
    const flying = new Set<string>(this.balls.map(({ kind }) => kind));
    colorRings(this.rings, flying, this.levelData, this.draws);
  }

  ringOf({ color }: Ball): Ring | undefined {
    return color && this.rings.find((ring) => ring.color === color);
  }

  /** A lost life comes back. */
  heal(): void {
    if (this.lives.heal()) this.reporter.fire('game:heal_life');
  }

  /** Nothing happens on the court any more, even within the present step. */
  end(): void {
    this.balls = [];
    this.state = undefined;
  }

  update(seconds: number): void {
    this.time += seconds;
    for (const ring of this.rings) ring.update(seconds);
    for (const thrower of this.throwers) thrower.update(seconds);
    this.racket.update(seconds);
    for (const ball of this.balls) {
      // An event may have begun a new trial.
      if (this.balls.includes(ball)) this.updateBall(ball, seconds);
    }
    if (this.state === GameState.PLAYING) {
      const wait = this.lastVolley > 0 ? this.timeLoop : FIRST_VOLLEY_S;
      // With a throwerTime of 2, volleys come about 1, 3 and 5 s after the start. A changed
      // timeLoop counts at once, also for the wait under way.
      if (this.time - this.lastVolley >= wait) this.throwVolley();
    } else if (this.state === GameState.RESET && this.time - this.lastReset >= FAIL_S) {
      // Before the event: a handler may start a new trial, which a later stop would halt.
      this.stop();
      this.reporter.fire('game:fail');
    }
  }

  private throwVolley(): void {
    this.lastVolley = this.time;
    for (const thrower of this.throwers) {
      const shot = thrower.shoot(this.timeLoop);
      if (!shot) continue;
      const ball = new Ball(this.kindFor(shot.item), shot.from, shot.arc);
      this.balls = [...this.balls, ball];
      this.reporter.playSound('Machine');
      this.reporter.fire('balls:throw', ball);
    }
    this.countLeft();
    // The volley just thrown is not yet counted. With two planned, left2Throw reads 2, 1 and then
    // 0 at an empty third turn, which ends here so that throwedBalls stays at 2.
    if (this.left2Throw <= 0) return;
    this.throwedBalls++;
    // After the new balls have joined the list, so that their colors are kept.
    this.recolorAtTimes();
    this.reporter.fire('game:throw_balls', this.throwedBalls);
  }

  private kindFor(item: Item): BallKind {
    if (item === 'bomb') return item;
    const shown = this.rings.map(({ color }) => color!);
    if (item === '-1') return getRandom(COLORS.filter((color) => !shown.includes(color)))!;

    // A heart may take the place of a '+1' or a bonus, one at a time in the air and only while a
    // life is lost.
    const needsHeart = this.lives.lost > 0 && !this.balls.some(({ kind }) => kind === 'heart');
    if (needsHeart && randomFraction() < HEART_CHANCE) return 'heart';
    return item === 'bonus' ? item : getRandom(shown)!;
  }

  private recolorAtTimes(): void {
    const isDue = this.time - this.lastRecolor >= RECOLOR_S;
    // perc_change is a share: 0.25 recolors at about one due volley in four. A draw that fails
    // leaves lastRecolor as it is, so the next volley tries again.
    if (!isDue || randomFraction() >= this.levelData.perc_change) return;
    this.lastRecolor = this.time;
    this.colorRings();
  }

  private updateBall(ball: Ball, seconds: number): void {
    ball.update(seconds);
    if (ball.isOver) return this.remove(ball);
    if (ball.hasPassed) return this.letPass(ball);
    // The color is not compared here, since dunk has aimed the ball at its own ring.
    const ring = this.rings.find((each) => each.catches(ball));
    if (ring) {
      this.reporter.playSound('Basket');
      this.reporter.fire('dunk:ball', ring);
      return this.remove(ball);
    }
    // A ball that was met can stay in the list; without this the next steps would meet it again.
    const isFree = ball.state !== BallState.HIT && !ball.isDunked;
    if (isFree && this.racket.meets(ball.position)) this.meet(ball);
  }

  private letPass(ball: Ball): void {
    this.reporter.fire('balls:backplane', ball);
    // Before the ball goes: otherwise the last one would end the trial first.
    if (this.ringOf(ball)) this.miss();
    this.remove(ball);
  }

  private meet(ball: Ball): void {
    const { racket, reporter } = this;
    switch (ball.kind) {
      case 'bomb':
        racket.crack();
        reporter.playSound('Bomb');
        reporter.fire('take:bomb');
        return this.remove(ball);
      case 'bonus':
        ball.take();
        reporter.playSound('Bonus');
        return reporter.fire('take:bonus');
      case 'heart':
        ball.take();
        reporter.playSound('Heal');
        return this.heal();
    }
    const ring = this.ringOf(ball);
    if (!ring) {
      this.miss();
      return this.remove(ball);
    }
    // The racket is never below a ring, so there is a way.
    ball.dunk(
      Ballistics.solveLateralStatic(ball.position, ring.position, SHOT.speed, SHOT.height)!,
    );
    // Only starts the swing; the sound of the hit comes through onHit when it ends.
    racket.swingTo(ball.position);
    reporter.fire('correct:ball', ball);
  }

  private miss(): void {
    this.racket.cross();
    const hasLost = this.lives.take();
    if (hasLost) this.reporter.fire('game:lost_life');
    // hasLost keeps later misses from starting the wait for game:fail again.
    if (hasLost && this.lives.left === 0) this.reset();
    this.reporter.fire('life:take');
  }

  /** The last life is lost. */
  private reset(): void {
    for (const thrower of this.throwers) thrower.stop();
    this.state = GameState.RESET;
    this.racket.isDisabled = true;
    this.lastReset = this.time;
    this.reporter.playSound('Reload');
  }

  private stop(): void {
    this.state = GameState.STOP;
    this.isControlled = false;
    for (const thrower of this.throwers) thrower.stop();
  }

  private remove(ball: Ball): void {
    // An event may have cleared the list already; destroy:ball comes once for a ball.
    if (!this.balls.includes(ball)) return;
    this.balls = this.balls.filter((other) => other !== ball);
    this.reporter.fire('destroy:ball', ball);
    this.checkSolved();
  }

  private checkSolved(): void {
    const isLeft = this.throwedBalls < this.totalBalls || this.balls.length > 0;
    // Losing the last life on the last ball counts as a failure, not as solved.
    if (this.isSolved || this.lives.left === 0 || isLeft) return;
    this.isSolved = true;
    this.reporter.playSound('Solved');
    this.reporter.fire('game:solved');
  }

  private countLeft(): void {
    this.left2Throw = this.totalBalls - this.throwedBalls;
  }
}

const inInterval = (seconds: number) =>
  Math.min(Math.max(seconds, INTERVAL_S.least), INTERVAL_S.most);
