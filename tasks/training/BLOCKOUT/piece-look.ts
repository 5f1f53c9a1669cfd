import type { Timed } from '#task-framework/core/engine-clock';
import { moveTo } from '#task-framework/scene3d/motion';
import type { Scene3DTask } from '#task-framework/scene3d/scene-3d-task';
import { CUBE } from './cubes';
import { placeOf } from './room';
import type { Axis, Cell, Piece, PitSize } from './rules';
import { toneOf } from './tones';

/** One sees through a piece to where it could land. */
const ALPHA = 0.8;
/** The waiting piece is seen from the side: at its full height its sides would look like more cubes. */
const FLATNESS = 0.4;
/** Share of its way that the piece has left after a second. */
const SLOWNESS = 1e-10;

/** A piece that waits or falls. It glides after its place in the pit and turns as a whole. */
export class PieceLook {
  readonly entity: pc.Entity;
  private readonly rotation = new pc.Quat();
  private cubes = new Map<Cell, pc.Entity>();
  private to?: pc.Vec3;
  private entering?: Timed;

  constructor(private readonly task: Scene3DTask) {
    this.entity = task.solids.group(task.scene, { name: 'Piece' });
  }

  /** A new piece, all in one tone. */
  wait({ cubes, pivot }: Piece, tone: string): void {
    this.clear();
    for (const cube of cubes) this.cubes.set(cube, this.addCube(cube, pivot, tone));
  }

  /** Places the middle of the waiting piece, which is smaller than in the pit. */
  place({ x, y, z }: pc.Vec3, size: number): void {
    if (this.entering) return;
    const cubes = [...this.cubes.values()].map((cube) => cube.getLocalPosition());
    const middleOf = (axis: Axis) => {
      const places = cubes.map((place) => place[axis]);
      return (size * (Math.min(...places) + Math.max(...places))) / 2;
    };
    this.entity.setLocalScale(size, size * FLATNESS, size);
    this.entity.setPosition(x - middleOf('x'), y, z - middleOf('z'));
  }

  /** Brings it into the pit. */
  enter({ pivot }: Piece, size: PitSize, ms: number): void {
    const { x, y, z } = placeOf(pivot, size);
    this.entering = moveTo(this.task.engineClock, this.entity, { at: [x, y, z], size: 1 }, ms);
  }

  /** Shows where the piece is now. */
  follow({ cubes, pivot }: Piece, size: PitSize): void {
    this.to = placeOf(pivot, size);
    for (const [cube, entity] of this.cubes) {
      entity.enabled = cubes.includes(cube);
      entity.setLocalPosition(cube.x - pivot.x, cube.y - pivot.y, cube.z - pivot.z);
      entity.render!.meshInstances[0].material = this.task.solids.material(toneOf(cube.y), ALPHA);
    }
  }

  /** The next `follow` puts the cubes into their new cells. Turned back, the whole looks as before, and swings round. */
  turn(axis: Axis, way: 1 | -1): void {
    const angles = { x: 0, y: 0, z: 0, [axis]: -90 * way };
    this.rotation.mul(new pc.Quat().setFromEulerAngles(angles.x, angles.y, angles.z));
    this.entity.setLocalRotation(this.rotation);
  }

  step(seconds: number): void {
    if (!this.to) return;
    const part = 1 - SLOWNESS ** seconds;
    const at = this.entity.getPosition();
    this.entity.setPosition(at.lerp(at, this.to, part));
    this.rotation.slerp(this.rotation, pc.Quat.IDENTITY, part);
    this.entity.setLocalRotation(this.rotation);
  }

  /** Where a cube is seen now. */
  placeOf(cube: Cell): pc.Vec3 | undefined {
    return this.cubes.get(cube)?.getPosition().clone();
  }

  clear(): void {
    this.task.engineClock.remove(this.entering);
    this.entering = undefined;
    this.entity.setLocalScale(1, 1, 1);
    for (const cube of this.cubes.values()) cube.destroy();
    this.cubes.clear();
    this.rotation.copy(pc.Quat.IDENTITY);
    this.entity.setLocalRotation(this.rotation);
    this.to = undefined;
  }

  private addCube({ x, y, z }: Cell, pivot: Cell, tone: string): pc.Entity {
    return this.task.solids.solid(this.entity, 'box', tone, {
      at: [x - pivot.x, y - pivot.y, z - pivot.z],
      size: CUBE,
    });
  }
}
