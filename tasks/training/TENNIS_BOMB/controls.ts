import { pointOnPlane } from '#task-framework/scene3d/picking';
import type { Game } from './game';
import { MIDDLE } from './racket';

/** The middle of the racket goes under the mouse, or under the finger that came last: others may rest on the court. */
export function steerRacket(task: Game): void {
  const canvas = task.getCanvas()!;
  const height = new pc.Plane(pc.Vec3.UP, -MIDDLE);
  const fingers = new Set<number>();
  const signal = task.endSignal;

  const move = ({ pointerId, pointerType, offsetX, offsetY }: PointerEvent) => {
    const { tennis, camera, stage } = task;
    const hasLead = pointerType === 'mouse' || pointerId === [...fingers].at(-1);
    if (!hasLead || !tennis.isControlled || stage?.isPaused) return;
    const place = pointOnPlane(camera.camera!, offsetX, offsetY, height);
    if (place) tennis.racket.move(place.x, place.z);
  };
  const lift = ({ pointerId }: PointerEvent) => void fingers.delete(pointerId);

  canvas.addEventListener(
    'pointerdown',
    (event) => {
      if (event.pointerType !== 'mouse') fingers.add(event.pointerId);
      // A tap counts, too: browsers report the first small moves of a finger late.
      move(event);
    },
    { signal },
  );
  canvas.addEventListener('pointermove', move, { signal });
  canvas.addEventListener('pointerup', lift, { signal });
  canvas.addEventListener('pointercancel', lift, { signal });
}
