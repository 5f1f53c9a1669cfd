import { showPart } from '#task-framework/scene3d/view';
import type { Game } from './game';

type Triple = readonly [x: number, y: number, z: number];
interface View {
  /** From the vehicle. */
  offset: Triple;
  /** How far ahead of it the camera looks. */
  aim: number;
}

export const BEHIND: View = { offset: [0, 9, 9], aim: 5 };
/** Beside it and ahead, for the finish. */
export const BESIDE: View = { offset: [6, 9, -5], aim: 1 };

const FIELD_OF_VIEW = 80;
/** All lanes stay in sight, however narrow the screen is. */
const ASPECT = 1.1;
const BLEND_S = 0.6;

/** Follows the vehicle. A new view is reached in a smooth way. */
export class ChaseCamera {
  private view = BEHIND;
  private lastView = BEHIND;
  private time = BLEND_S;

  constructor(
    private readonly task: Game,
    private readonly vehicle: pc.Entity,
  ) {
    vehicle.addChild(task.camera);
    // Near things are farther away; so far ones don't flicker.
    task.camera.camera!.nearClip = 1;
  }

  resize(): void {
    showPart(this.task, { fov: FIELD_OF_VIEW, aspect: ASPECT });
  }

  setLerpPosition(view: View): void {
    if (view === this.view) return;
    this.lastView = this.view;
    this.view = view;
    this.time = 0;
  }

  update(seconds: number): void {
    this.time += seconds;
    const part = Math.min(this.time / BLEND_S, 1);
    const between = (from: number, to: number) => from + (to - from) * part;
    const { lastView: last, view, vehicle, task } = this;
    const [x, y, z] = view.offset.map((value, i) => between(last.offset[i], value));
    task.camera.setLocalPosition(x, y, z);
    const aim = vehicle.forward.clone().mulScalar(between(last.aim, view.aim));
    task.camera.lookAt(aim.add(vehicle.getPosition()));
  }
}
