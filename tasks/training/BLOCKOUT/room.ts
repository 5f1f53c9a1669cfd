import type { Scene3DTask } from '#task-framework/scene3d/scene-3d-task';
import type { Solids } from '#task-framework/scene3d/solids';
import { Instances, type Placed } from './instances';
import type { Cell, PitSize, Wall, facedCells } from './rules';
import { PIT_TONES, type PitTones } from './tones';

const TILE = 0.93;
const CORNER = 0.12;
/** The rim around the pit: its width, and how far it reaches above the highest layer's middle. */
export const RIM = 0.2;
export const RIM_TOP = 0.6;

interface Side {
  axis: 'x' | 'z';
  end: 1 | -1;
  /** How a tile that lies on the floor turns to hang on this wall. */
  turn: readonly [x: number, y: number, z: number];
}
const SIDES: Record<Wall, Side> = {
  left: { axis: 'x', end: -1, turn: [0, 0, -90] },
  right: { axis: 'x', end: 1, turn: [0, 0, 90] },
  back: { axis: 'z', end: -1, turn: [90, 0, 0] },
  front: { axis: 'z', end: 1, turn: [-90, 0, 0] },
};
/** How far the tiles stand off their wall: the lit ones before the others. */
const OFF_WALL = 0.01;
const LIT_OFF_WALL = 0.02;

/** The empty pit: floor and walls of tiles. Those that face the active piece light up. */
export class Room {
  /** The floor. */
  ground!: pc.Entity;
  private readonly scene: pc.Entity;
  private readonly solids: Solids;
  private readonly dark: Instances;
  private readonly lit: Instances;
  private shell?: pc.Entity;
  private size!: PitSize;

  constructor({ app, scene, solids }: Scene3DTask) {
    this.scene = scene;
    this.solids = solids;
    const mesh = tileMesh(app);
    const material = solids.material(PIT_TONES[0].tile);
    this.dark = new Instances(solids.group(scene), mesh, material);
    this.lit = new Instances(solids.group(scene), mesh, material);
  }

  build(size: PitSize, level: number): void {
    const { solids } = this;
    const tones = PIT_TONES[level - 1];
    this.size = size;
    this.dark.material = solids.material(tones.tile);
    this.lit.material = solids.material(tones.lit);
    this.buildShell(tones);
    this.dark.show([...this.floorTiles(), ...this.wallTiles()]);
    this.light([]);
  }

  /** Lights the cells of the walls that face the active piece. */
  light(faced: ReturnType<typeof facedCells>): void {
    const seen = faced.filter(({ cell }) => cell.y <= this.size.height);
    this.lit.show(seen.map(({ wall, cell }) => this.tileOn(wall, cell, LIT_OFF_WALL)));
  }

  /** The joints between the tiles, and the rim around the pit. */
  private buildShell({ joint, rim }: PitTones): void {
    const { scene, solids, size } = this;
    const { width, depth, height } = size;
    this.shell?.destroy();
    const shell = (this.shell = solids.group(scene));
    this.ground = solids.solid(shell, 'sheet', joint, {
      name: 'Ground',
      at: [0, -0.5, 0],
      size: [width, 1, depth],
    });
    // So long that their round edges leave no gaps where they meet.
    const wall = { middle: height / 2 - 0.5, height: height + 2 };
    const top = height + RIM_TOP - 0.1;
    const length = depth + 2 * RIM;
    for (const side of [-1, 1]) {
      const [x, z] = [(side * (width + RIM)) / 2, (side * (depth + RIM)) / 2];
      solids.solid(shell, 'box', joint, {
        at: [x, wall.middle, 0],
        size: [RIM, wall.height, length],
      });
      solids.solid(shell, 'box', joint, {
        at: [0, wall.middle, z],
        size: [width, wall.height, RIM],
      });
      solids.solid(shell, 'box', rim, { at: [x, top, 0], size: [RIM, 0.2, length] });
      solids.solid(shell, 'box', rim, { at: [0, top, z], size: [width, 0.2, RIM] });
    }
  }

  private floorTiles(): Placed[] {
    const { width, depth } = this.size;
    return Array.from({ length: width * depth }, (_, i) => {
      const cell = { x: i % width, y: OFF_WALL - 0.5, z: Math.floor(i / width) };
      return { at: placeOf(cell, this.size) };
    });
  }

  private wallTiles(): Placed[] {
    const { width, depth, height } = this.size;
    return (Object.keys(SIDES) as Wall[]).flatMap((wall) => {
      const columns = SIDES[wall].axis === 'x' ? depth : width;
      return Array.from({ length: columns * (height + 1) }, (_, i) => {
        const column = i % columns;
        const cell = { x: column, y: Math.floor(i / columns), z: column };
        return this.tileOn(wall, cell, OFF_WALL);
      });
    });
  }

  /** The tile that a cell faces. */
  private tileOn(wall: Wall, cell: Cell, offWall: number): Placed {
    const { axis, end, turn } = SIDES[wall];
    const { width, depth } = this.size;
    const at = placeOf(cell, this.size);
    at[axis] = end * ((axis === 'x' ? width : depth) / 2 - offWall);
    return { at, turn: new pc.Quat().setFromEulerAngles(...turn) };
  }
}

/** The middle of a cell. */
export const placeOf = ({ x, y, z }: Cell, { width, depth }: PitSize): pc.Vec3 =>
  new pc.Vec3(x - (width - 1) / 2, y, z - (depth - 1) / 2);

/** A flat square with round corners that looks up. */
function tileMesh(app: pc.AppBase): pc.Mesh {
  const inner = TILE / 2 - CORNER;
  const outline = [45, 135, 225, 315].flatMap((diagonal) =>
    [-45, -15, 15, 45].map((step) => {
      const [corner, angle] = [diagonal, diagonal + step].map((value) => (value * Math.PI) / 180);
      return [
        inner * Math.sign(Math.cos(corner)) + CORNER * Math.cos(angle),
        0,
        inner * Math.sign(Math.sin(corner)) + CORNER * Math.sin(angle),
      ];
    }),
  );
  const tile = new pc.Geometry();
  tile.positions = [0, 0, 0, ...outline.flat()];
  tile.normals = [0, 1, 0, ...outline.flatMap(() => [0, 1, 0])];
  tile.indices = outline.flatMap((_, i) => [0, ((i + 1) % outline.length) + 1, i + 1]);
  return pc.Mesh.fromGeometry(app.graphicsDevice, tile);
}
