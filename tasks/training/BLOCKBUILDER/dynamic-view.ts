import { Orbit } from '#task-framework/scene3d/orbit';
import { createElement } from '#task-framework/widgets/elements';
import { insetsOn } from './canvas-place';
import type { Game } from './game';
import { followPinch } from './pinch';
import { FARTHEST_SEEN } from './room';

/** Degrees for each pixel of a drag. */
const ORBIT_SENSITIVITY = 0.4;
/** Share of the distance for each step of the wheel, and for each pixel between two fingers. */
const ZOOM_BY_WHEEL = 0.015;
const ZOOM_BY_PINCH = 0.002;
/** A notch of a usual wheel makes two steps. */
const WHEEL_STEP_PX = 50;
const FOV = 29;
const START = [-5, 7, 38] as const;
const AIM = [3.5, 1.5, 47.5] as const;
/** The pivot stays within the room. */
const PAN_REACH = 2;

/** The hidden figure itself, small in a corner. The player can turn it, come nearer and move it. */
export class DynamicView {
  /** Lies around the part of the canvas where the figure is drawn. */
  readonly frame: HTMLElement;
  private readonly camera: pc.Entity;
  private readonly orbit = new Orbit({ pitch: [-89, 89], distance: [6, 25] });
  private readonly pivot = new pc.Vec3(...AIM);

  constructor(
    private readonly task: Game,
    hud: HTMLElement,
  ) {
    this.frame = createElement('div', 'builder-view', hud);
    this.camera = task.solids.group(task.app.root as pc.Entity, { name: 'View' });
    this.camera.addComponent('camera', {
      fov: FOV,
      priority: 1,
      farClip: FARTHEST_SEEN,
      clearColor: new pc.Color().fromString('#DDF0E7'),
    });
    this.orbit.lookFrom(new pc.Vec3(...START), this.pivot);
    this.follow();
  }

  update(seconds: number): void {
    this.orbit.step(seconds);
    this.orbit.place(this.camera, this.pivot);
  }

  /** Puts the picture where its frame is. */
  resize(): void {
    const canvas = this.task.getCanvas()!;
    const { clientWidth: width, clientHeight: height } = canvas;
    if (!width) return;
    const { left, right, top, bottom } = insetsOn(canvas, this.frame);
    this.camera.camera!.rect = new pc.Vec4(
      left / width,
      bottom / height,
      (width - left - right) / width,
      (height - top - bottom) / height,
    );
  }

  private follow(): void {
    const { task, frame, orbit } = this;
    const onDrag = (dx: number, dy: number) =>
      orbit.turn(-dx * ORBIT_SENSITIVITY, -dy * ORBIT_SENSITIVITY);
    const canvas = task.getCanvas()!;
    // Fingers on the canvas move the cube.
    task.followPointer({ only: 'mouse', onDrag });
    const pointer = task.followPointer({ element: frame, onDrag });
    followPinch(
      frame,
      {
        onStart: () => pointer.drop(),
        onPinch: (wider, dx, dy) => {
          orbit.zoom(wider * ZOOM_BY_PINCH);
          this.pan(dx, dy);
        },
      },
      () => task.stage?.isPaused ?? true,
      task.endSignal,
    );
    const onWheel = (event: WheelEvent) => {
      event.preventDefault();
      if (!task.stage?.isPaused) orbit.zoom((-event.deltaY / WHEEL_STEP_PX) * ZOOM_BY_WHEEL);
    };
    for (const element of [canvas, frame]) {
      element.addEventListener('wheel', onWheel, { passive: false, signal: task.endSignal });
    }
  }

  /** The figure goes with the fingers. */
  private pan(dx: number, dy: number): void {
    const height = 2 * this.orbit.view.distance * Math.tan((FOV * Math.PI) / 360);
    const perPixel = height / this.frame.clientHeight;
    const { right, up } = this.camera;
    const way = right.clone().mulScalar(-dx * perPixel);
    this.pivot.add(way.add(up.clone().mulScalar(dy * perPixel)));
    const reach = new pc.Vec3(PAN_REACH, PAN_REACH, PAN_REACH);
    const middle = new pc.Vec3(...AIM);
    this.pivot.max(middle.clone().sub(reach)).min(middle.clone().add(reach));
  }
}
