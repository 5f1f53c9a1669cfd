import type { Scene3DTask } from '#task-framework/scene3d/scene-3d-task';
import { Instances, type Placed } from './instances';
import { placeOf } from './room';
import type { Cell, Pit } from './rules';
import { CUBE_TONES, toneOf } from './tones';

export const CUBE = 0.96;
const CLEARED = '#FFFDF8';
const CLEARING_S = 0.4;
/** Share of its way that a cube has left after a second. */
const SLOWNESS = 1e-8;
const ARRIVED = 0.004;

interface Shown extends Placed {
  /** Where it has to go. */
  to: pc.Vec3;
  tone: string;
  layer: number;
}

/** The cubes that have landed. They glide to their cells, and those that go flash up and shrink. */
export class Cubes {
  /** Hides all other layers. */
  onlyLayer?: number;
  private readonly draws: ReadonlyMap<string, Instances>;
  private shown = new Map<Cell, Shown>();
  private clearing: Shown[] = [];
  private isMoving = false;

  constructor({ scene, solids }: Scene3DTask) {
    const mesh = solids.mesh('box');
    this.draws = new Map(
      [...CUBE_TONES, CLEARED].map((tone) => [
        tone,
        new Instances(solids.group(scene), mesh, solids.material(tone)),
      ]),
    );
  }

  /** `from` tells where a cube that has just landed is seen, if it is still on its way. */
  show(pit: Pit, from: (cube: Cell) => pc.Vec3 | undefined = () => undefined): void {
    const before = this.shown;
    this.shown = new Map();
    for (const cube of pit.landed.flatMap(({ cubes }) => cubes)) {
      const to = placeOf(cube, pit);
      const at = before.get(cube)?.at ?? from(cube) ?? to.clone();
      this.shown.set(cube, { at, to, size: CUBE, tone: toneOf(cube.y), layer: cube.y });
    }
    this.isMoving = true;
  }

  /** Shows how cubes go: those of a full layer, or of a pit that is emptied. */
  flash(cubes: readonly Cell[], pit: Pit): void {
    for (const cube of cubes) {
      const at = placeOf(cube, pit);
      this.clearing.push({ at, to: at, size: CUBE, tone: CLEARED, layer: cube.y });
    }
  }

  isolate(layer?: number): void {
    this.onlyLayer = layer;
    this.isMoving = true;
  }

  step(seconds: number): void {
    if (!this.isMoving && this.clearing.length === 0) return;
    this.isMoving = false;
    const part = 1 - SLOWNESS ** seconds;
    for (const { at, to } of this.shown.values()) {
      if (at.equals(to)) continue;
      if (at.distance(to) < ARRIVED) at.copy(to);
      else at.lerp(at, to, part);
      this.isMoving = true;
    }
    for (const cube of this.clearing) cube.size! -= (CUBE * seconds) / CLEARING_S;
    this.clearing = this.clearing.filter(({ size }) => size! > 0);
    this.draw();
  }

  private draw(): void {
    const seen = [...this.shown.values()].filter(
      ({ layer }) => this.onlyLayer === undefined || layer === this.onlyLayer,
    );
    const all = [...seen, ...this.clearing];
    for (const [tone, draw] of this.draws) draw.show(all.filter((cube) => cube.tone === tone));
  }
}
