import type { Insets } from '../game/insets';

/** The part of the scene that always has to be seen. */
export interface SeenPart {
  /** Its height, as an angle of the camera in degrees. */
  fov: number;
  /** Its width, in heights. */
  aspect: number;
}

interface ViewTask {
  readonly camera: pc.Entity;
  readonly paddings: Insets;
  getCanvas(): HTMLCanvasElement | undefined;
}

/** Shows a part of the scene as large as it fits between the insets, and around it what else there is. */
export function showPart(task: ViewTask, part: SeenPart): void {
  const { camera, paddings } = task;
  const canvas = task.getCanvas();
  if (!canvas?.clientWidth) return;
  const { fov, offset } = fitPart(part, canvas.clientWidth, canvas.clientHeight, paddings);
  camera.camera!.fov = fov;
  camera.camera!.projectionOffset = new pc.Vec2(...offset);
}

export function fitPart(
  { fov, aspect }: SeenPart,
  width: number,
  height: number,
  { top, right, bottom, left }: Insets,
) {
  const toRadians = Math.PI / 180;
  const seen = 2 * Math.tan((fov / 2) * toRadians);
  // Page pixels per unit of the scene at a distance of one unit.
  const pixels = Math.min((height - top - bottom) / seen, (width - left - right) / (seen * aspect));
  return {
    fov: (2 * Math.atan(height / pixels / 2)) / toRadians,
    /** In halves of the picture. */
    offset: [(right - left) / width, (top - bottom) / height] as const,
  };
}
