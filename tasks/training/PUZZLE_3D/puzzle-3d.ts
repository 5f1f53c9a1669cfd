import { randomFraction } from '#task-framework/core/random';
import type { Insets } from '#task-framework/game/insets';
import { addSun } from '#task-framework/scene3d/light';
import { Orbit } from '#task-framework/scene3d/orbit';
import type { Scene3DTask } from '#task-framework/scene3d/scene-3d-task';
import { showPart } from '#task-framework/scene3d/view';
import { Figure } from './figure';
import { type Controls, type PuzzleTrial, turnOfDrag } from './rules';
import { Sky, type SkyColour } from './sky';

/** The camera looks straight down on the picture. */
const HEIGHT = 15;
/** What always has to be seen: the picture, and around it the air for the scattered fragments. */
const VIEW = { fov: 45, aspect: 0.85 };
const HAZE = { type: pc.FOG_LINEAR, color: new pc.Color(0.93, 0.95, 0.9), start: 15.5, end: 45 };
/** Seconds in which the figure follows the finger. */
const INERTIA_S = 0.1;
/** A held arrow key turns like a drag of so many pixels a second. */
const KEY_SPEED = 300;
const ARROWS = [
  { keyCode: 37, dx: -1, dy: 0 },
  { keyCode: 38, dx: 0, dy: -1 },
  { keyCode: 39, dx: 1, dy: 0 },
  { keyCode: 40, dx: 0, dy: 1 },
];

/** The scene: one figure at a time before a soft background. */
export class Puzzle3D {
  readonly figure: Figure;
  private readonly orbit = new Orbit({ inertia: INERTIA_S });
  private readonly sky: Sky;
  private controls?: Controls;

  constructor(private readonly task: Scene3DTask) {
    const { app, camera } = task;
    camera.setPosition(0, HEIGHT, 0);
    camera.lookAt(pc.Vec3.ZERO, pc.Vec3.FORWARD);
    // A narrow range keeps the layers of the picture apart.
    Object.assign(camera.camera!, { nearClip: 2, farClip: 40 });
    addSun(app, [-0.5, 1, -0.5]);
    // What lies behind the picture is paler, so that one sees how deep the figure is.
    Object.assign(app.scene.fog, HAZE);
    this.figure = new Figure(task, this.orbit);
    this.sky = new Sky(task.getHTMLContainer()!);
    task.followPointer({ onDrag: (dx, dy) => this.drag(dx, dy) });
  }

  startTrial(options: PuzzleTrial): void {
    this.controls = options.controls;
    this.sky.isMoving = options.animate;
    this.figure.showAll(options.show_all);
    this.figure.disable();
    this.orbit.set(options.static ?? { yaw: randomAngle(), pitch: randomAngle() });
    this.figure.reset(options.index, options.type, options.error);
  }

  setGradientBackground(top: SkyColour, bottom: SkyColour): void {
    this.sky.setColours(top, bottom);
  }

  /** Keeps the picture in the middle of what the insets leave free. */
  setCameraPaddings(paddings: Insets): void {
    const { camera } = this.task;
    showPart({ camera, paddings, getCanvas: () => this.task.getCanvas() }, VIEW);
  }

  hold(isHeld: boolean): void {
    this.sky.isHeld = isHeld;
  }

  update(seconds: number): void {
    const { keys } = this.task;
    for (const { keyCode, dx, dy } of ARROWS) {
      const way = KEY_SPEED * seconds;
      if (keys.isHeld(keyCode)) this.drag(way * dx, way * dy);
    }
    this.orbit.step(seconds);
    this.figure.update(seconds);
  }

  private drag(dx: number, dy: number): void {
    if (!this.figure.isFree) return;
    const { yaw, pitch } = turnOfDrag(dx, dy, this.controls);
    this.orbit.turn(yaw, pitch);
  }
}

/** Far from the picture. */
const randomAngle = () => 90 + 180 * randomFraction();
