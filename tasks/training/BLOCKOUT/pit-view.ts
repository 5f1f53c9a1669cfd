import { DeviceDetector } from '#task-framework/core/device-detector';
import { getRandom } from '#task-framework/core/random';
import { addSun } from '#task-framework/scene3d/light';
import { pointOnPlane } from '#task-framework/scene3d/picking';
import type { Scene3DTask } from '#task-framework/scene3d/scene-3d-task';
import { showPart } from '#task-framework/scene3d/view';
import type { Insets } from '#task-framework/game/insets';
import { Cubes } from './cubes';
import type { Hud } from './hud';
import { PieceLook } from './piece-look';
import { RIM, RIM_TOP, Room } from './room';
import { type Axis, type Cell, type Piece, type Pit, type PitSize, facedCells } from './rules';
import { CUBE_TONES } from './tones';

/** How high above the pit the camera stands on each level. */
const CAMERA_HEIGHTS = {
  desktop: [6.5, 7.5, 7.5, 9, 10.5],
  tablet: [8, 8.2, 9.5, 10, 11.5],
  phone: [6, 7, 7, 8, 9.5],
};
const TABLET_PX = 992;
/** How far below the camera the next piece waits: so high that it enters the pit over its rim. */
const WAITING_DEPTH = 2.5;
/** Share of its frame's width that a cube of the waiting piece takes: the longest piece has four. */
const WAITING_CUBE = 0.19;

/** The pit as one sees it from above. */
export class PitView {
  readonly room: Room;
  readonly cubes: Cubes;
  private falling: PieceLook;
  private waiting: PieceLook;
  private size!: PitSize;
  private level = 1;

  constructor(private readonly task: Scene3DTask) {
    addSun(task.app, [-0.8, 1.5, -0.55]);
    // Up on the screen is −z.
    task.camera.setEulerAngles(-90, 0, 0);
    this.room = new Room(task);
    this.cubes = new Cubes(task);
    this.falling = new PieceLook(task);
    this.waiting = new PieceLook(task);
  }

  build(size: PitSize, level: number): void {
    this.size = size;
    this.level = level;
    this.waiting.clear();
    this.room.build(size, level);
  }

  /** Shows all that is in the pit. */
  show(pit: Pit): void {
    const { active } = pit;
    this.room.light(facedCells(pit));
    this.cubes.show(pit, (cube) => this.falling.placeOf(cube));
    if (active) this.falling.follow(active, pit);
    else this.falling.clear();
  }

  /** The next piece, which waits at a point of the page. */
  wait(piece: Piece, at: Hud['waitingPlace']): void {
    this.waiting.wait(piece, getRandom(CUBE_TONES)!);
    this.placeWaiting(at);
  }

  placeWaiting({ x, y, width }: Hud['waitingPlace']): void {
    const { camera } = this.task;
    const { clientHeight } = this.task.getCanvas()!;
    const seen = 2 * WAITING_DEPTH * Math.tan((camera.camera!.fov * Math.PI) / 360);
    const plane = new pc.Plane(pc.Vec3.UP, WAITING_DEPTH - camera.getPosition().y);
    const place = pointOnPlane(camera.camera!, x, y, plane);
    if (place) this.waiting.place(place, (WAITING_CUBE * width * seen) / clientHeight);
  }

  enter(piece: Piece, ms: number): void {
    this.waiting.enter(piece, this.size, ms);
  }

  /** The piece that has entered is the active one from now on. */
  activate(): void {
    [this.falling, this.waiting] = [this.waiting, this.falling];
    this.waiting.clear();
  }

  /** Comes before the piece is shown in its new place. */
  turn(axis: Axis, way: 1 | -1): void {
    this.falling.turn(axis, way);
  }

  /** Shows how cubes go. */
  flash(cubes: readonly Cell[], pit: Pit): void {
    this.cubes.flash(cubes, pit);
  }

  step(seconds: number): void {
    this.cubes.step(seconds);
    this.falling.step(seconds);
  }

  /** Shows the pit as large as it fits into what the margins leave. */
  layOut(margins: Insets): void {
    const { task, size } = this;
    const isWide = task.getCanvas()!.clientWidth >= TABLET_PX;
    const device = DeviceDetector.isDesktop() ? 'desktop' : isWide ? 'tablet' : 'phone';
    const above = CAMERA_HEIGHTS[device][this.level - 1];
    task.camera.setPosition(0, size.height + above, 0);
    const [width, depth] = [size.width, size.depth].map((cells) => cells + 2 * RIM);
    const fov = (Math.atan(depth / 2 / (above - RIM_TOP)) * 360) / Math.PI;
    showPart(
      { camera: task.camera, paddings: margins, getCanvas: () => task.getCanvas() },
      { fov, aspect: width / depth },
    );
  }

  /** Where the pit begins and ends on the screen. */
  edges(): { left: number; right: number } {
    const { width, height } = this.size;
    const edgeAt = (x: number) =>
      this.task.camera.camera!.worldToScreen(new pc.Vec3(x, height + RIM_TOP, 0)).x;
    const end = width / 2 + RIM;
    return { left: edgeAt(-end), right: edgeAt(end) };
  }
}
