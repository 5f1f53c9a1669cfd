import type { EngineClock } from '#task-framework/core/engine-clock';
import { type Box, moveBox, touches } from '#task-framework/game/boxes';
import {
  BASE_Y,
  FROG_DATA,
  MAX_STREAK,
  MIDDLE,
  MOST_LIVES,
  OBSTACLES,
  PERFECT_JUMP_THRESHOLD,
} from './constants';
import { ObstacleGenerator } from './obstacle-generator';
import { type Enemy, Obstacle } from './obstacles';

export interface Trial {
  /** Free play hands it on as text. */
  readonly levelId: number | string;
  readonly targetScore?: number;
  readonly targetHeight: number;
  readonly woodenlog: boolean;
  readonly brokenrock: boolean;
  /** Shares of what comes. Without any one of the three there are no dangers. */
  readonly bird?: number;
  readonly bat?: number;
  readonly moss?: number;
  /** Pixels per millisecond. */
  readonly obstaclevelocity: number;
  readonly velocityvariation: number;
  readonly timebetweenobstacles: number;
  /** Above 0 there are clouds at the sides. */
  readonly cloudsOffset: number;
}

/** A climb as free play stores it. */
export interface SavedClimb {
  levelId: number | string;
  height: number;
  lifes: number;
  progression: number;
  obs: { type: string; x: number; y: number }[];
}

export type ClimbEvent =
  | { type: 'jump' | 'target' | 'fall' | 'home' | 'return' | 'free' | 'lost' }
  | { type: 'landing'; piece: Obstacle; isPerfect: boolean }
  | { type: 'knock'; by: Obstacle | Enemy }
  | { type: 'break'; rock: Obstacle };

/** What a climb needs around it. */
export interface ClimbHost {
  readonly clock: EngineClock;
  readonly isTutorial: boolean;
  addPoints(points: number): void;
  /** Nothing of the climb is touched after "home" and "lost": they may begin the next one. */
  tell(event: ClimbEvent): void;
}

const JUMP_SPEED = 1000;
const GRAVITY = 4200;
const KNOCK = { x: 500, y: -900 };
const KNOCKED_MS = 2000;
const BLINKING_MS = 2000;
const EATING_MS = 4000;
const REBUILD_MS = 1000;
const SAVED_PIECES = 6;
/** How far above the tower the frog comes back. */
const HANGING = 80;

const { scale, bodySize, bodyOffset } = FROG_DATA;
/** From the frog's middle down to its feet. */
const LEGS = (bodyOffset.y + bodySize.h) * scale;

type Phase = 'climbing' | 'knocked' | 'waiting' | 'eating' | 'falling';

/** One way up to the flies, by the rules alone. */
export class Climb {
  readonly clock: EngineClock;
  readonly isTutorial: boolean;
  readonly generator: ObstacleGenerator;
  readonly frog: Box;
  phase: Phase = 'climbing';
  /** The tutorial lets the frog go later. */
  canJump = true;
  lives = MOST_LIVES;
  /** How high the tower is. */
  progression = 0;
  streakCounter = 0;
  /** Since the last landing. */
  private jumpCounter = 0;
  private standsOn?: Obstacle;

  constructor(
    readonly trial: Trial,
    private readonly host: ClimbHost,
    save?: SavedClimb,
  ) {
    this.clock = host.clock;
    this.isTutorial = host.isTutorial;
    this.generator = new ObstacleGenerator(this);
    const [width, height] = [bodySize.w * scale, bodySize.h * scale];
    this.frog = { x: MIDDLE, y: 0, width, height, vx: 0, vy: 0, gravity: GRAVITY };
    this.stand(BASE_Y);
    if (save && save.progression > 0) this.restore(save);
  }

  get feet(): number {
    return this.frog.y + this.frog.height / 2;
  }

  /** The middle of the frog's picture. */
  get frogY(): number {
    return this.feet - LEGS;
  }

  get targetY(): number {
    return BASE_Y - this.trial.targetHeight;
  }

  jump(): void {
    if (!this.canJump || this.phase !== 'climbing' || this.jumpCounter > 1) return;
    this.standsOn = undefined;
    this.jumpCounter++;
    this.frog.vy = -JUMP_SPEED;
    this.host.tell({ type: 'jump' });
  }

  step(seconds: number): void {
    const { frog, generator } = this;
    generator.update(seconds);
    if (this.phase === 'waiting') return;
    moveBox(frog, seconds);
    if (this.phase === 'knocked') return;

    const { currentObstacle: current } = generator;
    const isHit = current && touches(frog, current.body) && this.meet(current);
    if (!isHit) this.meetTower();
  }

  onEnemyPassed(): void {
    this.host.addPoints(2);
  }

  /** Hangs above the tower for a while, and drops. */
  returnToTower(): void {
    const { frog, generator } = this;
    generator.removeLoose();
    this.phase = 'waiting';
    Object.assign(frog, { x: MIDDLE, vx: 0, vy: 0 });
    this.stand(generator.top ? generator.startY - HANGING : BASE_Y);
    this.host.tell({ type: 'return' });
    this.clock.after(BLINKING_MS, () => {
      this.phase = 'climbing';
      generator.resume();
      this.host.tell({ type: 'free' });
    });
  }

  /** What free play stores; nothing once the flies are reached. */
  get save(): SavedClimb | undefined {
    if (this.phase === 'eating' || this.phase === 'falling') return undefined;
    // A piece that is still on its way will come anew.
    const tower = this.generator.landed;
    return {
      levelId: this.trial.levelId,
      height: tower.at(-1)?.pictureTop ?? BASE_Y,
      lifes: Math.max(1, this.lives),
      progression: this.progression,
      obs: tower.slice(-SAVED_PIECES).map(({ type, x, y }) => ({ type: type.key, x, y })),
    };
  }

  private restore({ lifes, progression, obs }: SavedClimb): void {
    const { generator } = this;
    this.lives = lifes;
    this.progression = progression;
    const kinds = Object.values(OBSTACLES);
    const tower = obs.map(({ type, x, y }) => {
      const kind = kinds.find(({ key }) => key === type) ?? OBSTACLES.rock;
      return Object.assign(new Obstacle(kind, x, y, 0), { blocked: true });
    });
    // Those below them aren't saved, but high pages show them.
    while (tower[0]?.bottom < BASE_Y - 1) {
      const rock = new Obstacle(OBSTACLES.rock, MIDDLE, 0, 0);
      rock.body.y += tower[0].bottom - rock.top;
      tower.unshift(Object.assign(rock, { blocked: true }));
    }
    generator.obstaclesGroup = tower;
    this.standsOn = generator.top;
    this.stand(generator.startY);
  }

  private stand(y: number): void {
    this.frog.y = y - this.frog.height / 2;
    this.frog.vy = 0;
  }

  /** What is on its way bears the frog, has passed it already, or hits it: then the answer is true. */
  private meet(thing: Obstacle | Enemy): boolean {
    const { frog, host } = this;
    if (!(thing instanceof Obstacle)) {
      host.addPoints(-2);
    } else if (this.feet < thing.y + 10 && Math.abs(frog.x - thing.x) < thing.body.width / 2) {
      this.onGoodJump(thing);
      return false;
    } else if (thing.leftToRight ? thing.x > frog.x : thing.x < frog.x) {
      this.streakCounter = 0;
      return false;
    }
    this.onBadJump(thing);
    return true;
  }

  private onGoodJump(piece: Obstacle): void {
    const { generator, host, trial } = this;
    piece.blocked = true;
    generator.blockMovement();
    this.standsOn = piece;
    this.stand(piece.top);
    this.jumpCounter = 0;
    this.progression = Math.min(this.progression + piece.body.height, trial.targetHeight);

    const isPerfect = !this.isTutorial && Math.abs(MIDDLE - piece.x) < PERFECT_JUMP_THRESHOLD;
    this.streakCounter = isPerfect ? Math.min(this.streakCounter + 1, MAX_STREAK) : 0;
    if (isPerfect) piece.body.x = MIDDLE;
    host.tell({ type: 'landing', piece, isPerfect });

    if (this.feet < this.targetY) this.eat();
    else generator.generateAfter(trial.timebetweenobstacles);
    // The points may end the run.
    host.addPoints(this.streakCounter + 1);
  }

  private eat(): void {
    const { clock, generator, host } = this;
    this.phase = 'eating';
    host.tell({ type: 'target' });
    clock.after(EATING_MS, () => {
      this.phase = 'falling';
      generator.clear();
      host.tell({ type: 'fall' });
    });
  }

  private onBadJump(by: Obstacle | Enemy): void {
    const { frog, generator, host, clock } = this;
    host.addPoints(-2);
    if (!this.isTutorial) this.lives--;
    this.streakCounter = 0;
    this.jumpCounter = 0;
    this.phase = 'knocked';
    generator.blockMovement();
    generator.pause();
    Object.assign(frog, { vx: frog.x > by.x ? KNOCK.x : -KNOCK.x, vy: KNOCK.y });
    host.tell({ type: 'knock', by });
    clock.after(KNOCKED_MS, () => {
      if (this.lives > 0) {
        this.returnToTower();
        return;
      }
      this.progression = 0;
      generator.clear();
      host.tell({ type: 'lost' });
    });
  }

  private meetTower(): void {
    const { frog, generator, host } = this;
    const tower = generator.landed;
    const piece = tower.slice(-2).findLast(({ body }) => touches(frog, body));
    if (piece) {
      this.stand(piece.top);
      if (piece !== this.standsOn) this.secondCollision(piece);
    } else if (tower.length < 2 && this.feet >= BASE_Y) {
      // By its height: a frog that falls from the flies is faster than the start stone is thick.
      this.stand(BASE_Y);
      this.jumpCounter = 0;
      if (this.phase === 'falling') host.tell({ type: 'home' });
    }
  }

  private secondCollision(piece: Obstacle): void {
    this.standsOn = piece;
    this.jumpCounter = 0;
    if (piece.isBrokenRock) this.explode(piece);
  }

  /** The frog drops onto the piece below. */
  private explode(rock: Obstacle): void {
    const { generator, host, clock } = this;
    rock.blocked = false;
    generator.pause();
    generator.removeLoose();
    this.progression -= rock.body.height;
    clock.after(REBUILD_MS, () => generator.resume());
    host.tell({ type: 'break', rock });
    host.addPoints(-2);
  }
}
