import { cubic } from '#task-framework/core/easings';
import { randomFraction } from '#task-framework/core/random';
import { appEvents } from '#task-framework/scene3d/app-events';
import { burst } from '#task-framework/scene3d/burst';
import type { Orbit } from '#task-framework/scene3d/orbit';
import type { Scene3DTask } from '#task-framework/scene3d/scene-3d-task';
import { fragmentMaterial, meshOf } from './figure-mesh';
import { FigureShape } from './figure-shape';
import { figureOf } from './figures';
import type { Colour } from './fragments';
import { shownColours } from './palettes';
import { type SolutionVector, type Turn, isSolved, solutionVector } from './rules';

/** The share of each state that a second takes; those with 1 last until something happens. */
const PACES = { DISABLED: 1, APPEAR: 3, MOVING: 1, SOLVED: 0.7, DISAPPEAR: 3 };
type FigureState = keyof typeof PACES;

/** Units of the scene for one of the drawing. */
const SIZE = 5;
/** Share of the fragments that hide where not all are shown. */
const HIDDEN = 0.2;
/** Share of the solved state in which the last degrees are made up for. */
const GLIDE = 0.2;
const CONFETTI = 12;
/** Degrees; less can't be seen. */
const LEAST_TURN = 0.02;

const clamp = (value: number) => Math.min(Math.max(value, 0), 1);
const smoothstep = (t: number) => t * t * (3 - 2 * t);
const blend = (from: number, to: number, part: number) => from + (to - from) * part;

export interface FigureEvents {
  /** The picture has been shown, and is gone. */
  'game:solved': [];
}

/** The fragments of a picture in space. They come together as the picture is turned to the front. */
export class Figure {
  state: FigureState = 'DISABLED';
  private time = 0;
  private error = 0;
  private show_all = true;
  private shape!: FigureShape;
  /** Of the fragments, in the picture and until it is solved. */
  private ownColours: readonly Colour[] = [];
  private colours: readonly Colour[] = [];
  /** The size of each fragment until the figure is solved: 1, or 0 for the hidden ones. */
  private sizes: readonly number[] = [];
  /** What was missing to the picture when it snapped in. */
  private rest?: SolutionVector;
  private drawn: Turn = { yaw: 0, pitch: 0 };
  private readonly entity: pc.Entity;
  private readonly material = fragmentMaterial();

  constructor(
    private readonly task: Scene3DTask,
    private readonly orbit: Orbit,
  ) {
    this.entity = task.solids.group(task.scene, { name: 'Figure' });
    this.entity.enabled = false;
  }

  /** Whether the player can turn it. */
  get isFree(): boolean {
    return this.state === 'MOVING';
  }

  solution_vector(): SolutionVector {
    return solutionVector(this.orbit.view);
  }

  /** Takes effect with the next figure. */
  showAll(flag = true): void {
    this.show_all = flag;
  }

  disable(): void {
    this.entity.enabled = false;
    this.enter('DISABLED');
  }

  /** Lets another figure appear. */
  reset(id: number, palette: string | undefined, error: number): void {
    const fragments = figureOf(id);
    this.error = error;
    this.ownColours = fragments.map(({ colour }) => colour);
    this.colours = shownColours(this.ownColours, palette);
    this.sizes = fragments.map(() => (this.show_all || randomFraction() >= HIDDEN ? 1 : 0));
    this.shape = new FigureShape(fragments);
    this.shape.paint((i) => this.colours[i]);
    this.entity.removeComponent('render');
    const instance = meshOf(this.shape, this.material, this.task.app.graphicsDevice);
    this.entity.addComponent('render', { meshInstances: [instance] });
    this.entity.enabled = true;
    this.enter('APPEAR');
    this.draw(0);
  }

  /** One step of play. Its last one may set up the next trial. */
  update(seconds: number): void {
    if (this.state === 'DISABLED') return;
    this.time = clamp(this.time + seconds * PACES[this.state]);
    if (this.isFree && this.orbit.isAtRest && isSolved(this.solution_vector(), this.error)) {
      this.solve();
    }
    const { state, time } = this;
    const isOver = time === 1;
    if (state === 'APPEAR') {
      this.draw(smoothstep(time));
      if (isOver) this.enter('MOVING');
    } else if (state === 'MOVING') {
      if (this.hasTurned()) this.draw(1);
    } else if (state === 'SOLVED') {
      this.settle();
      if (isOver) this.enter('DISAPPEAR');
    } else {
      this.draw(1 - smoothstep(time));
      if (!isOver) return;
      this.disable();
      appEvents<FigureEvents>(this.task.app).fire('game:solved');
    }
  }

  /** While the player only looks there is nothing to draw anew. */
  private hasTurned(): boolean {
    const { yaw, pitch } = this.orbit.view;
    return Math.abs(yaw - this.drawn.yaw) + Math.abs(pitch - this.drawn.pitch) > LEAST_TURN;
  }

  private enter(state: FigureState): void {
    this.state = state;
    this.time = 0;
  }

  private solve(): void {
    const vector = this.solution_vector();
    this.rest = vector;
    this.orbit.set({ yaw: vector.ro, pitch: vector.to });
    this.enter('SOLVED');
    const colours = this.colours.slice(0, CONFETTI).map(toHex);
    const look = { size: 0.5, reach: 8, ms: 1100 };
    burst(this.task, new pc.Vec3(0, 1, 0), colours, CONFETTI, look);
  }

  /** The fragments take their own colours, the hidden ones come back, and light runs over the picture. */
  private settle(): void {
    const { time, shape, colours, ownColours, sizes } = this;
    const part = clamp(2 * time);
    const shown = clamp(10 * part);
    const light = blend(-2.4, 2.8, time);
    shape.paint(
      (i) =>
        ownColours[i].map((own, k) => blend(colours[i][k], own, part)) as [number, number, number],
      (x, y) => 0.5 * clamp(1 - Math.abs(x - y - light) / 0.5),
    );
    this.mesh.setColors32(shape.colours);
    this.draw(1, (i) => blend(sizes[i], 1, shown));
  }

  private draw(size: number, sizeOf = (i: number) => this.sizes[i]): void {
    let { yaw, pitch } = this.orbit.view;
    if (this.state === 'SOLVED' && this.rest) {
      const left = 1 - cubic.out(clamp(this.time / GLIDE));
      yaw += this.rest.ero * left;
      pitch += this.rest.eto * left;
    }
    this.drawn = { yaw, pitch };
    this.shape.place(this.drawn, SIZE * size, sizeOf);
    this.mesh.setPositions(this.shape.positions);
    this.mesh.update(pc.PRIMITIVE_TRIANGLES, false);
  }

  private get mesh(): pc.Mesh {
    return this.entity.render!.meshInstances[0].mesh!;
  }
}

const toHex = (colour: Colour): string =>
  `#${colour
    .map((part) =>
      Math.round(255 * part)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;
