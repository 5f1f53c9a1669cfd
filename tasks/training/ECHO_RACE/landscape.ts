/*
 * Makes the ground of the scene as meshes: one meadow ringed by hills, and pieces of road with
 * trees and flowers. The constructor makes the pieces in advance, one for each turn and variant,
 * under the names that `pieceFor` asks for later. `pieceOf` shapes a road at the origin, then
 * paves it in bands and plants beside it. Places along the road come from `beside`, and colors
 * from `toneOf`.
 */
import { SeededDraws } from '#task-framework/core/random';
import type { MeshParts } from '#task-framework/scene3d/mesh-parts';
import type { ModelStore } from '#task-framework/scene3d/model-store';
import { LANE_WIDTH, MOST_STEPS, STRETCHES, type Segment, createRoad } from './road';
import { GROUND, TARMAC } from './tones';

const LINE = 0.16;
const ROAD = 11.8 / 2;
const VERGE = 9;
const EDGE = 0.35;

const GRASS = ['#a3d6aa', '#9cd1a4'];
const WHITE = '#fbf3e4';
const KERBS = ['#fbf3e4', '#e8867f'];
const HILL_TONES = ['#8fcfa0', '#7cc3b0', '#a2d7a8'];
const TRUNK = '#a87b50';
const CROWNS = ['#6cc08a', '#5bb07b', '#7fca93'];
const FIRS = ['#47a66b', '#3f9a78'];
const FLOWERS = ['#fbf3e4', '#f2a9a2', '#fbe56a'];

/** Bands from left to right: where each ends, and its tones, which take turns along the road. */
const BANDS: readonly (readonly [to: number, tones: readonly string[]])[] = [
  [-ROAD, GRASS],
  [EDGE - ROAD, KERBS],
  [-(LANE_WIDTH + LINE) / 2, [TARMAC]],
  [-(LANE_WIDTH - LINE) / 2, [WHITE, TARMAC]],
  [(LANE_WIDTH - LINE) / 2, [TARMAC]],
  [(LANE_WIDTH + LINE) / 2, [WHITE, TARMAC]],
  [ROAD - EDGE, [TARMAC]],
  [ROAD, KERBS],
  [VERGE, GRASS],
];

const MEADOW = 1200;
const HILLS = 26;
const HILLS_FROM = 245;
/** Between the middle of the road and the trees beside it. */
const NEAREST_TREE = 14;
const FARTHEST_TREE = 26;
const TREES = 9;
const FLOWERS_BESIDE = 14;
/** Flowers stand together. */
const CLUSTER = [
  [0, 0],
  [0.8, 0.3],
  [0.2, 0.9],
];
/** Pieces of one bend with other trees. */
const VARIANTS = 4;

/** The pieces of the road with what grows beside them. Each kind is one mesh. */
export class Landscape {
  /**
   * Colors by their hex string, as the stretches ask for the same few again and again. They are
   * shared, so nobody may change one.
   */
  private readonly tones = new Map<string, pc.Color>();
  private readonly hill = new pc.SphereGeometry({ latitudeBands: 10, longitudeBands: 14 });
  private readonly crown = new pc.SphereGeometry({ latitudeBands: 6, longitudeBands: 9 });
  private readonly fir = new pc.ConeGeometry({ capSegments: 8, heightSegments: 1 });
  private readonly flower = new pc.SphereGeometry({ latitudeBands: 3, longitudeBands: 4 });
  private readonly trunk = new pc.CylinderGeometry({ capSegments: 6, heightSegments: 1 });

  /** Makes all pieces, since that would be felt in play. */
  constructor(private readonly models: ModelStore) {
    for (let turn = -MOST_STEPS; turn <= MOST_STEPS; turn++) {
      for (let variant = 0; variant < VARIANTS; variant++) this.pieceOf(turn, variant);
    }
  }

  /** Meadows up to the horizon, with hills all round. */
  addGround(scene: pc.Entity): pc.Entity {
    const mesh = this.models.meshOf('ground', (parts) => {
      const far = MEADOW / 2;
      const corners = [
        [-far, 0, -far],
        [far, 0, -far],
        [far, 0, far],
        [-far, 0, far],
      ] as const;
      parts.addGround(corners, this.toneOf(GROUND));
      for (let i = 0; i < HILLS; i++) {
        const angle = (2 * Math.PI * i) / HILLS;
        // Sines of the index make the ring irregular but the same each time: hills stand 215 to
        // 275 from the middle, well within the meadow, which reaches 600 to each side.
        const way = HILLS_FROM + 30 * Math.sin(3 * i + 1);
        const place = [way * Math.cos(angle), 0, way * Math.sin(angle)] as const;
        // The middle lies 4 below the ground, so just the upper part of each ball shows.
        const size = [-4, 70 + 34 * Math.sin(5 * i), 30 + 12 * Math.sin(2 * i)] as const;
        this.add(parts, this.hill, HILL_TONES[i % HILL_TONES.length], place, size);
      }
    });
    return this.models.addMesh(scene, mesh);
  }

  /** A piece begins at its origin and leads along x. */
  pieceFor({ type: turn = 0 }: Segment, index: number): pc.Mesh {
    // A segment without a type counts as turn 0. Neighbors get different variants: index 5 gives
    // 1, index 6 gives 2.
    return this.pieceOf(turn, index % VARIANTS);
  }

  private pieceOf(turn: number, variant: number): pc.Mesh {
    return this.models.meshOf(`road ${turn} ${variant}`, (parts) => {
      const shape = createRoad(turn, { x: 0, y: 0 }, 0);
      this.pave(parts, shape);
      // A fixed seed gives a piece the same plants in each run. Turns lie 10 apart, so turn 1 with
      // variant 3 has seed 13, and no two pieces share a seed as long as there are at most 10
      // variants.
      this.plant(parts, shape, new SeededDraws(10 * turn + variant));
    });
  }

  private pave(parts: MeshParts, shape: Segment): void {
    for (let i = 0; i < STRETCHES; i++) {
      let from = -VERGE;
      // Each band begins where the last one ended, so `BANDS` has to be sorted from left to right.
      // Tones change with i, which turns the two tones of a line into dashes.
      for (const [to, tones] of BANDS) {
        const corners = [
          beside(shape, i, from),
          beside(shape, i + 1, from),
          beside(shape, i + 1, to),
          beside(shape, i, to),
        ] as const;
        parts.addGround(corners, this.toneOf(tones[i % tones.length]));
        from = to;
      }
    }
  }

  private plant(parts: MeshParts, shape: Segment, draws: SeededDraws): void {
    for (let i = 0; i < TREES; i++) {
      const point = Math.floor((i * STRETCHES) / TREES) + draws.hash11(2);
      const way = NEAREST_TREE + draws.hash11(FARTHEST_TREE - NEAREST_TREE);
      const place = beside(shape, point, i % 2 === 0 ? way : -way);
      const size = 0.65 + draws.hash11(45) / 100;
      // The height of the middle, the width and the height are those of a tree of size 1. The
      // trunk's middle at 1 with a height of 2 makes it stand on the ground.
      const add = (geometry: pc.Geometry, tone: string, y: number, width: number, height: number) =>
        this.add(parts, geometry, tone, place, [size * y, size * width, size * height]);
      add(this.trunk, TRUNK, 1, 0.8, 2);
      // All draws come from one sequence: one more or one fewer changes what is planted after it.
      if (draws.hash11(5) < 2) {
        add(this.fir, draws.pick(FIRS), 3.6, 5, 4.4);
        add(this.fir, draws.pick(FIRS), 5.8, 3.8, 3.8);
      } else {
        add(this.crown, draws.pick(CROWNS), 4.2, 5.2, 5);
      }
    }
    for (let i = 0; i < FLOWERS_BESIDE; i++) {
      // From 9 to 12.9, between the verge and the nearest trees at 14.
      const way = VERGE + draws.hash11(40) / 10;
      const [x, y, z] = beside(shape, draws.hash11(STRETCHES), i % 2 === 0 ? way : -way);
      const tone = draws.pick(FLOWERS);
      for (const [right, back] of CLUSTER) {
        this.add(parts, this.flower, tone, [x + right, y, z + back], [0.3, 0.5, 0.5]);
      }
    }
  }

  /** Something that stands upright, its middle at a height of `y`. */
  private add(
    parts: MeshParts,
    geometry: pc.Geometry,
    tone: string,
    [x, , z]: readonly [number, number, number],
    [y, width, height]: readonly [number, number, number],
  ): void {
    const size = new pc.Vec3(width, height, width);
    const place = new pc.Mat4().setTRS(new pc.Vec3(x, y, z), new pc.Quat(), size);
    parts.addShape(geometry, this.toneOf(tone), place);
  }

  private toneOf(tone: string): pc.Color {
    let found = this.tones.get(tone);
    if (!found) this.tones.set(tone, (found = new pc.Color().fromString(tone)));
    return found;
  }
}

/** A place on the ground to the right of one of a segment's points, or to its left. */
function beside({ points, l_angle, n_angle }: Segment, point: number, way: number) {
  // The heading changes evenly along the segment: between 0 and 30 degrees it is 15 halfway.
  const heading = l_angle + ((n_angle - l_angle) * point) / STRETCHES;
  const angle = (heading * Math.PI) / 180;
  const { x, y } = points[point];
  // The road's y is the scene's z. At a heading of 0 a positive `way` adds to z, which is the
  // right side.
  return [x - way * Math.sin(angle), 0, y + way * Math.cos(angle)] as const;
}
