import { back, cubic } from '#task-framework/core/easings';
import { burst } from '#task-framework/scene3d/burst';
import { moveTo } from '#task-framework/scene3d/motion';
import type { CubeColor } from './colors';
import type { Game } from './game';
import type { Place } from './places';

export const CUBE = 0.92;
const GROW_MS = 260;
const LEAVE_MS = 420;
/** Between one cube and the next. */
const ROW_MS = 45;

/** Cubes that stand where they are put, until the next figure comes. */
export class Cubes {
  private cubes: pc.Entity[] = [];

  constructor(
    private readonly task: Game,
    private readonly room: pc.Entity,
  ) {}

  add(at: Place, { tone }: CubeColor): pc.Entity {
    const cube = this.task.solids.solid(this.room, 'box', tone, { at, size: CUBE });
    this.cubes.push(cube);
    return cube;
  }

  /** One cube after the other, in the order in which they hang together. */
  growAll(cubes: readonly { place: Place; color: CubeColor }[]): void {
    cubes.forEach(({ place, color }, i) => {
      const cube = this.add(place, color);
      cube.setLocalScale(0, 0, 0);
      const options = { ease: back.out, delay: i * ROW_MS };
      moveTo(this.task.engineClock, cube, { size: CUBE }, GROW_MS, options);
    });
  }

  clear(): void {
    for (const cube of this.cubes) cube.destroy();
    this.cubes = [];
  }

  /** They shrink away while the next figure is there already. */
  leave(): void {
    this.send(0, 0);
  }

  /** They fly off in the order in which they were placed. */
  celebrate(): void {
    for (const cube of this.cubes.slice(-1)) {
      const look = { shape: 'box', size: 0.22, reach: 3 } as const;
      burst(this.task, cube.getPosition(), ['#FFBB01', '#FFFDF8', '#F6A08D'], 24, look);
    }
    this.send(1.5, ROW_MS);
  }

  private send(height: number, rowMs: number): void {
    this.cubes.forEach((cube, i) => {
      const { x, y, z } = cube.getLocalPosition();
      const way = { at: [x, y + height, z], size: 0 } as const;
      const options = { ease: cubic.in, delay: i * rowMs, onEnd: () => cube.destroy() };
      moveTo(this.task.engineClock, cube, way, LEAVE_MS, options);
    });
    this.cubes = [];
  }
}
