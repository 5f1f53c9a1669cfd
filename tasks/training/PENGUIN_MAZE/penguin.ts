import { type Ease, cubic, linear } from '#task-framework/core/easings';
import type { Timed } from '#task-framework/core/engine-clock';
import { randomFraction } from '#task-framework/core/random';
import type { Factory } from './board';
import type { Game } from './game';
import type { Cell, Direction, Point } from './grid';
import { type PenguinMap, middleOf } from './penguin-map';

const CELL_MS = 150;
const SCALE = 0.6;
const STRETCH = 1.25;
const TURN_MS = 100;
const PORTAL_MS = 200;
const STOP_MS = 100;
/** Longer slides sound a little late, when the penguin has gathered speed. */
const LONG_SLIDE = 4;
const STARS = 5;

/** The first slide of a move gathers speed. */
const start: Ease = (t) => t ** 4 * (3 - 2 * t);

/** A part of a move, which says when it is over. */
type Step = (onEnd: () => void) => unknown;

/** The player's piece. */
export class Penguin {
  readonly group: Phaser.GameObjects.Container;
  cell: Cell;
  /** Moves left; below 0 there is no limit. */
  movesLeft = 0;
  isSliding = false;
  /** Degrees; 0 is up. */
  lookAngle = 0;
  /** The same as it is shown, which may be a turn more or less. */
  private readonly shown = { angle: 0 };
  private readonly picture: Phaser.GameObjects.Sprite;
  private readonly streak: Phaser.GameObjects.Image;
  private readonly trail: Phaser.GameObjects.Image;
  private readonly burst: Phaser.GameObjects.Image;
  private readonly badge: Phaser.GameObjects.Container;
  private readonly moves: Phaser.GameObjects.Text;

  constructor(
    private readonly factory: Factory,
    private readonly task: Game,
    private readonly map: PenguinMap,
  ) {
    const { scene } = task;
    const snow = (texture: string, frame?: string) => scene.add.image(0, 0, texture, frame);
    this.streak = snow('sprites', 'dash').setY(-40).setOrigin(0.5, 0);
    this.trail = snow('dash-particle').setOrigin(0.5, 0);
    this.burst = snow('sprites', 'particulas-nieve').setAlpha(0);
    this.picture = scene.add.sprite(0, 0, 'penguin', 1).setScale(SCALE);
    this.moves = scene.add
      .text(0, 0, '0', { fontFamily: 'Lato', fontStyle: '900', fontSize: 35, color: '#173E41' })
      .setOrigin(0.5);
    this.badge = scene.add.container(0, 60, [
      scene.add.image(0, 0, 'maxmov-background'),
      this.moves,
    ]);
    this.badge.setVisible(false);

    this.cell = map.maze.start;
    const { x, y } = middleOf(this.cell);
    const { streak, trail, burst, picture, badge } = this;
    this.group = scene.add.container(x, y, [streak, trail, burst, picture, badge]).setDepth(3);
    this.rest();
    map.cleanOne(this.cell);
  }

  /** Plays a slide. One that leads nowhere isn't counted. */
  move(cells: readonly Cell[]): void {
    if (this.isDisabled() || cells.length === 0) return;
    this.addMoves(-1);
    this.isSliding = true;
    this.picture.setFrame(0);
    const { task, map } = this;
    const steps: Step[] = [];
    let slid = 0;
    cells.forEach((cell, i) => {
      const from = this.cell;
      const isTurned = i > 0 && cells[i - 1].kind === 'arrow';
      steps.push(this.turn(cell, isTurned), this.slide(from, cell, slid === 0 ? start : linear));
      slid += distance(from, cell);
      this.cell = cell;
      if (cell.kind === 'portal') {
        this.cell = cell.exit!;
        steps.push(...this.jump(this.cell));
      }
    });
    steps.push((onEnd) => this.stop(onEnd));

    const dashMs = 0.5 * CELL_MS * map.maze.grid.width;
    task.trial.tween(this.trail, { scaleY: 0.7, alpha: 1 }, dashMs);
    task.trial.tween(this.streak, { scale: 0.55, alpha: 1 }, dashMs);
    const delay = slid >= LONG_SLIDE ? 0.3 * dashMs : 0;
    const sound = task.trial.after(delay, () => task.slidePenguin.play());
    this.play(steps, () => this.finish(sound));
  }

  addMoves(delta: number): void {
    this.movesLeft += delta;
    this.moves.setText(String(this.movesLeft));
    this.badge.setVisible(this.movesLeft >= 0);
  }

  isDisabled(): boolean {
    return this.isSliding || this.factory.isChangingPonds;
  }

  /** Follows the maze, whose rows have become columns. */
  turnWithMaze(): void {
    const { x, y } = middleOf(this.cell);
    this.group.setPosition(x, y);
    this.lookAngle = this.shown.angle = -90 - this.lookAngle;
    this.showAngle();
  }

  /** It has taken a coin. */
  bonus(): void {
    const { task, group } = this;
    const { scene, trial } = task;
    task.soundBonus.play();
    this.factory.emit('factory:bonus');

    const ring = scene.add.image(0, 0, 'ring').setScale(0).setAlpha(0);
    const stars = Array.from({ length: STARS }, () =>
      scene.add.image(0, 0, 'star').setScale(0).setAlpha(0),
    );
    group.add([ring, ...stars]);
    trial.tween(ring, { scale: 0.25, alpha: 1 }, 300, {
      ease: cubic.out,
      onEnd: () =>
        trial.tween(ring, { scale: 0.26, alpha: 0 }, 500, {
          ease: cubic.out,
          onEnd: () => ring.destroy(),
        }),
    });
    stars.forEach((star, i) => {
      const direction = (2 * Math.PI * i) / STARS + 0.4 * randomFraction() - 0.2;
      const ends = { x: 110 * Math.cos(direction), y: 110 * Math.sin(direction) };
      trial.tween(star, { ...ends, alpha: 1, scale: 0.5 + 0.5 * randomFraction() }, 600, {
        ease: cubic.out,
        onEnd: () =>
          trial.tween(star, { scale: 0.5, alpha: 0 }, 200, { onEnd: () => star.destroy() }),
      });
    });
  }

  destroy(): void {
    this.group.destroy();
  }

  private play([step, ...rest]: readonly Step[], onEnd: () => void): void {
    if (step) step(() => this.play(rest, onEnd));
    else onEnd();
  }

  private turn(to: Cell, isTurned: boolean): Step {
    const before = this.lookAngle;
    this.lookAngle = facing(this.cell, to);
    // The shorter way round, and clockwise for half a turn.
    const way = Phaser.Math.Angle.WrapDegrees(before - this.lookAngle);
    return (onEnd) => {
      if (isTurned) this.task.slidePenguin.play();
      this.task.trial.tween(this.shown, { angle: before - way }, TURN_MS, {
        onUpdate: () => this.showAngle(),
        onEnd: () => {
          this.shown.angle = this.lookAngle;
          this.showAngle();
          onEnd();
        },
      });
    };
  }

  private slide(from: Cell, to: Cell, ease: Ease): Step {
    const cells = distance(from, to);
    const ms = cells * CELL_MS;
    return (onEnd) => {
      this.map.maze.grid.segment(to, from).forEach((cell, back) => {
        this.map.cleanOne(cell, cells > 0 ? (1 - ease(back / cells)) * ms : 0, true);
      });
      const ends = { ...middleOf(to), scaleY: STRETCH };
      this.task.trial.tween(this.group, ends, ms, { ease, onEnd });
    };
  }

  /** Down into a portal and up from the other. */
  private jump(to: Cell): Step[] {
    const { group, task } = this;
    return [
      (onEnd) => {
        task.falling_hole.play();
        task.trial.tween(group, { scale: 0.4, alpha: 0 }, PORTAL_MS, { onEnd });
      },
      (onEnd) => {
        const { x, y } = middleOf(to);
        group.setPosition(x, y);
        task.hole.play();
        task.trial.tween(group, { scale: 1, alpha: 1 }, PORTAL_MS, { onEnd });
      },
    ];
  }

  private stop(onEnd: () => void): void {
    const { task, group, burst } = this;
    task.hitting_wall.play();
    burst.setScale(0).setAlpha(0);
    task.trial.tween(burst, { scale: 0.65, alpha: 1 }, 200, { onEnd: () => burst.setAlpha(0) });
    task.trial.tween(group, { scaleY: 1 }, STOP_MS, { onEnd });
  }

  private finish(sound: Timed): void {
    this.isSliding = false;
    this.rest();
    this.task.trial.remove(sound);
    this.factory.onRest();
  }

  private rest(): void {
    this.picture.setFrame(1);
    this.streak.setScale(0).setAlpha(0);
    this.trail.setScale(1, 0).setAlpha(0);
  }

  private showAngle(): void {
    const { angle } = this.shown;
    this.group.setAngle(angle);
    // The number can be read whichever way the penguin looks.
    this.badge.setAngle(-angle);
  }
}

const distance = (a: Point, b: Point) => Math.abs(a.x - b.x) + Math.abs(a.y - b.y);

const FACINGS: readonly (Direction & { degrees: number })[] = [
  { x: 0, y: -1, degrees: 0 },
  { x: 0, y: 1, degrees: -180 },
  { x: -1, y: 0, degrees: -90 },
];

/** It looks to the right also when it doesn't move. */
function facing(from: Point, to: Point): number {
  const [dx, dy] = [Math.sign(to.x - from.x), Math.sign(to.y - from.y)];
  return FACINGS.find(({ x, y }) => x === dx && y === dy)?.degrees ?? 90;
}
