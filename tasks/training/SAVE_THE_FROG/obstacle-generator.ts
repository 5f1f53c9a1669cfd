import type { Timed } from '#task-framework/core/engine-clock';
import { getRandom, randomFraction } from '#task-framework/core/random';
import type { Climb } from './climb';
import { BASE_Y, BROKEN_ROCK_PROB, type Kind, MIDDLE, OBSTACLES, WIDTH } from './constants';
import { DIVE_SLOPE, Enemy, type EnemyKey, Obstacle, reach } from './obstacles';

/** How much of a level's speeds counts. */
const SPEED_SCALE = 2 / 3;
const FASTEST_PIECE = 0.7;
const TUTORIAL_SPEED = 0.4;
const SLOWEST_ENEMY = 0.6;
const ENEMY_PACE: Readonly<Record<EnemyKey, number>> = { pajaro: 0.9, murcielago: 1.1, moss: 1 };
/** A bird aims a little above the frog's feet. */
const BIRD_HEIGHT = 10.5;
const AFTER_ENEMY_MS = 500;

/** Builds the tower: decides what comes next, and moves the one thing that is on its way. */
export class ObstacleGenerator {
  isPaused = true;
  currentObstacle?: Obstacle | Enemy;
  /** It stays in sight for a while after it has hit the frog. */
  enemy?: Enemy;
  /** All pieces, the lowest first, with the one that is sliding in. */
  obstaclesGroup: Obstacle[] = [];
  private generateEvent?: Timed;

  constructor(private readonly climb: Climb) {}

  get top(): Obstacle | undefined {
    return this.obstaclesGroup.at(-1);
  }

  /** The tower without what is still on its way. */
  get landed(): Obstacle[] {
    return this.obstaclesGroup.filter(({ blocked }) => blocked);
  }

  /** The height on which the next piece will lie. */
  get startY(): number {
    return this.top?.top ?? BASE_Y;
  }

  generate(): Obstacle | Enemy {
    const { bird, bat, moss, brokenrock } = this.climb.trial;
    const isFree = this.climb.isTutorial || !this.top || this.top.isBrokenRock;
    if (isFree) return this.generateObstacle();
    if (brokenrock && randomFraction() < BROKEN_ROCK_PROB) return this.stack(OBSTACLES.brokenRock);

    const dangers = (bird ?? NaN) + (bat ?? NaN) + (moss ?? NaN);
    if (!(randomFraction() < dangers)) return this.generateObstacle();
    const draw = randomFraction() * dangers;
    if (draw < bird!) return this.generateEnemy('pajaro');
    return draw < bird! + bat! ? this.generateEnemy('murcielago') : this.generateMossObstacle();
  }

  /** What was on its way stays where it is. */
  blockMovement(): void {
    this.currentObstacle = undefined;
  }

  pause(): void {
    this.isPaused = true;
    this.climb.clock.remove(this.generateEvent);
  }

  /** What comes next comes after the usual while. */
  resume(): void {
    if (!this.isPaused) return;
    this.isPaused = false;
    this.generateAfter(this.climb.trial.timebetweenobstacles);
  }

  generateAfter(ms: number): void {
    this.generateEvent = this.climb.clock.after(ms, () => (this.currentObstacle = this.generate()));
  }

  update(seconds: number): void {
    const { currentObstacle: current, isPaused, climb } = this;
    if (!current || isPaused) return;
    current.move(seconds);
    if (!current.hasLeft) return;
    if (current instanceof Obstacle) {
      climb.streakCounter = 0;
      current.reenter();
    } else {
      this.removeLoose();
      this.generateAfter(AFTER_ENEMY_MS);
      climb.onEnemyPassed();
    }
  }

  /** Takes away all that the frog hasn't landed on. */
  removeLoose(): void {
    this.blockMovement();
    this.enemy = undefined;
    this.obstaclesGroup = this.landed;
  }

  clear(): void {
    this.pause();
    this.obstaclesGroup = [];
    this.removeLoose();
  }

  private generateObstacle(): Obstacle {
    const isLog = this.climb.trial.woodenlog && randomFraction() < 0.5;
    return this.stack(isLog ? OBSTACLES.trunk : OBSTACLES.rock);
  }

  private stack(type: Kind): Obstacle {
    const velocity = this.climb.isTutorial
      ? TUTORIAL_SPEED
      : Math.min(this.drawSpeed(), FASTEST_PIECE);
    const piece = new Obstacle(type, edgeFor(type), this.placeFor(type), velocity);
    this.obstaclesGroup.push(piece);
    return piece;
  }

  private generateMossObstacle(): Enemy {
    const type = getRandom([OBSTACLES.trunk, OBSTACLES.rock])!;
    return this.send('moss', type, this.placeFor(type));
  }

  /** It flies down across the middle line just where the frog is. */
  private generateEnemy(key: EnemyKey): Enemy {
    const type = OBSTACLES.bird;
    const way = MIDDLE + reach(type);
    return this.send(key, type, this.startY - BIRD_HEIGHT - way * DIVE_SLOPE);
  }

  private send(key: EnemyKey, type: Kind, y: number): Enemy {
    const velocity = Math.max(SLOWEST_ENEMY, this.drawSpeed()) * ENEMY_PACE[key];
    this.enemy = new Enemy(key, type, edgeFor(type), y, velocity);
    return this.enemy;
  }

  /** The middle of the picture of a piece that lies on the tower. */
  private placeFor({ offset, size, picture, scale }: Kind): number {
    return this.startY - (offset.y + size.h - picture.h / 2) * scale;
  }

  private drawSpeed(): number {
    const { obstaclevelocity, velocityvariation } = this.climb.trial;
    return SPEED_SCALE * (obstaclevelocity + velocityvariation * (2 * randomFraction() - 1));
  }
}

/** Just outside the picture, on either side. */
const edgeFor = (type: Kind) => (randomFraction() < 0.5 ? -reach(type) : WIDTH + reach(type));
