/*
 * Keeps the 3D picture in step with the race. The constructor sets up light, fog, finish, ground,
 * vehicle and camera once; after that `update` reads `race.near`, builds the segments in that
 * range and drops the one just before it. `pieces` and `figures` share the segment index and are
 * filled and emptied together. A change of road clears everything built for the old one first.
 */
import { burst } from '#task-framework/scene3d/burst';
import { addSun } from '#task-framework/scene3d/light';
import { ChaseCamera } from './chase-camera';
import { addFinish } from './finish';
import type { Game } from './game';
import { ItemFigure } from './item-figure';
import { prepareItems } from './item-models';
import type { Item } from './items';
import { Landscape } from './landscape';
import type { Segment } from './road';
import { HAZE, TONES } from './tones';
import { VehicleFigure } from './vehicle-figure';

/**
 * Haze grows linearly between the two distances: none up to 90, half at 160, full from 230 on.
 */
const FOG_FROM = 90;
const FOG_TO = 230;

/** Shows a race: the road near the vehicle with what lies on it, the vehicle and the view. */
export class Scenery {
  readonly vehicle: VehicleFigure;
  readonly camera: ChaseCamera;
  private readonly landscape: Landscape;
  private readonly ground: pc.Entity;
  private readonly finish: pc.Entity;
  /** The road that is shown; by segment what stands there. */
  private road?: readonly Segment[];
  private pieces: (pc.Entity | undefined)[] = [];
  private figures: ItemFigure[][] = [];

  constructor(private readonly task: Game) {
    const { app, scene, race } = task;
    addSun(app, [-0.3, 1, -0.6]);
    Object.assign(app.scene.fog, {
      type: pc.FOG_LINEAR,
      color: new pc.Color().fromString(HAZE),
      start: FOG_FROM,
      end: FOG_TO,
    });
    this.landscape = new Landscape(task.models);
    prepareItems(scene, task.models);
    this.finish = addFinish(scene, task);
    this.ground = this.landscape.addGround(scene);
    this.vehicle = new VehicleFigure(task, race.vehicle);
    this.camera = new ChaseCamera(task, this.vehicle.entity);
  }

  update(seconds: number): void {
    const { race } = this.task;
    if (race.road.length === 0) return;
    // Compared by identity: an array changed in place would keep the pieces of the old road.
    if (this.road !== race.road) this.clear();
    this.road = race.road;
    const [from, to] = race.near;
    // One segment goes in each step, so `near` has to move on by no more than one at a time, or
    // pieces stay until `clear`.
    if (from > 0) this.remove(from - 1);
    for (let i = from; i < to; i++) {
      // `build` also fills `figures[i]`, which the next line needs.
      this.pieces[i] ??= this.build(i);
      for (const figure of this.figures[i]) figure.update(seconds);
    }
    // The vehicle moves first, as the ground takes over the position it gets here.
    this.vehicle.update();
    const { x, z } = this.vehicle.entity.getLocalPosition();
    // It goes with the vehicle: the hills are never reached.
    this.ground.setLocalPosition(x, -0.12, z);
    this.camera.update(seconds);
  }

  figureOf(item: Item): ItemFigure | undefined {
    // Undefined while the item's segment isn't built, and again once it is dropped.
    return this.figures.flat().find((figure) => figure?.item === item);
  }

  /** Confetti over the finish. */
  celebrate(): void {
    const { x, y, z } = this.vehicle.entity.getPosition();
    const colors = [...Object.values(TONES), '#977dd1', '#4fbedc'];
    for (const side of [-5, 0, 5]) {
      const place = new pc.Vec3(x, y + 5, z).add(this.vehicle.entity.right.clone().mulScalar(side));
      burst(this.task, place, colors, 16, { shape: 'box', size: 0.5, reach: 7, ms: 1800 });
    }
  }

  private build(index: number): pc.Entity {
    const { scene, models, race } = this.task;
    const segment = race.getCurve(index);
    const [{ x, y }] = segment.points;
    // The road is flat: its y becomes the scene's z, and its angles turn the other way, hence the
    // minus.
    const place = { at: [x, 0, y], turn: [0, -segment.l_angle, 0] } as const;
    const piece = models.addMesh(scene, this.landscape.pieceFor(segment, index), place);
    if (segment.isFinish) {
      this.finish.setLocalPosition(...place.at);
      this.finish.setLocalEulerAngles(...place.turn);
      this.finish.enabled = true;
    }
    this.figures[index] = race
      .itemsOn(index)
      .map((item) => new ItemFigure(this.task, item, segment));
    return piece;
  }

  private remove(index: number): void {
    // `update` asks for the same index step after step, so an empty slot is passed over.
    if (!this.pieces[index]) return;
    this.pieces[index].destroy();
    this.pieces[index] = undefined;
    for (const figure of this.figures[index]) figure.destroy();
    this.figures[index] = [];
  }

  private clear(): void {
    this.pieces.forEach((_, i) => this.remove(i));
    this.pieces = [];
    this.figures = [];
    this.finish.enabled = false;
  }
}
