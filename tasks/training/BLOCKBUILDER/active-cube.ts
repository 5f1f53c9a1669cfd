/*
 * Shows the cube that the player steers and moves it from cell to cell. `tryMove` asks the rules
 * for a target, stores it in `nextPosition` and starts a tween there; `arrive` ends that tween,
 * sets the cube on the target and lights the room. The board also calls `arrive` for a new figure,
 * so a move under way is finished at once. The body takes the active colour, while the edges are a
 * separate mesh that stays bright.
 */
import type { Timed } from '#task-framework/core/engine-clock';
import { MeshParts } from '#task-framework/scene3d/mesh-parts';
import { moveTo } from '#task-framework/scene3d/motion';
import type { CubeColor } from './colors';
import { CUBE } from './cubes';
import type { Game } from './game';
import { AXES, type Place, SIDES, START, onPlane, sizeAlong } from './places';
import { paintWith } from './room';
import { type Way, cellAt, destination } from './rules';

const STEP_MS = 100;
/** Covers a placed cube on which it stands. */
const SIZE = CUBE + 0.01;
const EDGE = 0.05;
const BRIGHT = '#FFFDF8';

/** The cube that the player moves. Its bright edges show through all others. */
export class ActiveCube {
  private readonly cube: pc.Entity;
  private readonly body: pc.Entity;
  private nextPosition = START;
  private moving?: Timed;

  constructor(private readonly task: Game) {
    const { scene, solids } = task;
    this.cube = solids.group(scene, { name: 'ActiveCube', at: START });
    this.body = solids.solid(this.cube, 'box', BRIGHT, { size: SIZE });
    this.addEdges();
  }

  /** Between two cells while it moves. */
  get place(): Place {
    const { x, y, z } = this.cube.getLocalPosition();
    return [x, y, z];
  }

  get cell(): Place {
    return cellAt(this.place);
  }

  get position(): pc.Vec3 {
    return this.cube.getPosition();
  }

  setColor({ tone }: CubeColor): void {
    paintWith(this.body, this.task.solids.material(tone));
  }

  tryMove(way: Way): void {
    const { task } = this;
    // Reckoned from where the cube is now, even halfway through a move. Without a target the
    // running move simply goes on.
    const next = destination(this.place, way);
    if (!next) return;
    task.room.darken();
    task.trial.remove(this.moving);
    this.nextPosition = next;
    this.moving = moveTo(task.trial, this.cube, { at: next }, STEP_MS, {
      onEnd: () => this.arrive(),
    });
  }

  /** A new trial may begin while it moves. */
  arrive(): void {
    this.task.trial.remove(this.moving);
    // The tween may have been cut short, so the cube is set on its target here. For a cube at rest
    // this changes nothing.
    this.cube.setLocalPosition(...this.nextPosition);
    this.task.room.light(this.nextPosition);
  }

  /** Drawn after all other things. */
  private addEdges(): void {
    const { app, solids } = this.task;
    // The changes below go to a clone, so other users of the material keep their look. Without
    // lighting and with black diffuse, only the emissive colour shows.
    const bright = solids.material(BRIGHT).clone();
    bright.useLighting = false;
    bright.diffuse = pc.Color.BLACK;
    bright.emissive = new pc.Color().fromString(BRIGHT);
    bright.depthTest = false;
    bright.update();
    // Never joined to the scene: it only holds the boxes until they are merged into one mesh.
    const frame = new pc.Entity('Edges', app);
    for (const edge of edges()) solids.solid(frame, 'box', BRIGHT, edge);
    const mesh = new MeshParts().addThing(frame).toMesh(app.graphicsDevice);
    solids.group(this.cube).addComponent('render', {
      meshInstances: [new pc.MeshInstance(mesh, bright)],
      layers: [pc.LAYERID_IMMEDIATE],
    });
  }
}

/** The nine edges that one sees: with those at the back it would look hollow. */
function edges(): { at: Place; size: Place }[] {
  const ends = [-SIZE / 2, SIZE / 2];
  // An edge's middle is 0 along its own axis, which passes the test, so the other two axes decide.
  // One of the four edges along each axis is dropped.
  const isAtBack = (at: Place) => AXES.every((i) => at[i] * SIDES[i] >= 0);
  return AXES.flatMap((axis) => {
    const size = sizeAlong(axis, SIZE, EDGE);
    const places = ends.flatMap((a) => ends.map((b) => onPlane(axis, a, b)));
    return places.filter((at) => !isAtBack(at)).map((at) => ({ at, size }));
  });
}
