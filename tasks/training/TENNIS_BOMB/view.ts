import { DeviceDetector } from '#task-framework/core/device-detector';
import { showPart } from '#task-framework/scene3d/view';
import type { Game } from './game';

/**
 * Where the camera stands, by how many degrees it looks down, and the part that always has to be seen: with the
 * panels, and the racket at each end of its way. `free` are pixels above it.
 */
const LYING = { y: 22, z: 60, down: 23, fov: 38, aspect: 1.45, free: 0 };
/** Without the meadow around it, the court is larger. */
const PHONE_LYING = { ...LYING, fov: 32, aspect: 1.75 };
/** From above, the court is as high as the page. Its far end is as wide, too, and stays below the count of throws. */
const UPRIGHT = { y: 62, z: 52, down: 56, fov: 42, aspect: 0.75, free: 60 };

export function isUpright(task: Game): boolean {
  const { clientWidth, clientHeight } = task.getCanvas()!;
  return clientWidth < clientHeight;
}

export function showCourt(task: Game): void {
  const { camera, paddings } = task;
  const lying = DeviceDetector.isMobile() ? PHONE_LYING : LYING;
  const view = isUpright(task) ? UPRIGHT : lying;
  camera.setPosition(0, view.y, view.z);
  camera.setEulerAngles(-view.down, 0, 0);
  const insets = { ...paddings, top: paddings.top + view.free };
  showPart({ camera, paddings: insets, getCanvas: () => task.getCanvas() }, view);
}
