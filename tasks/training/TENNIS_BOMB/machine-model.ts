import type { Solids } from '#task-framework/scene3d/solids';
import { AMBER, CORAL, CREAM, INK, SHADE, TEAL } from './tones';

/** A ball machine with its muzzle towards the player, on the color of the court. */
export function addMachine(machine: pc.Entity, { solid }: Solids): void {
  solid(machine, 'rod', SHADE, { at: [0.3, 0.02, 0.3], size: [4.8, 0.02, 4.4] });
  solid(machine, 'box', CREAM, { at: [0, 2, 0], size: [3.4, 2.6, 3] });
  solid(machine, 'box', TEAL, { at: [0, 1.15, 0.05], size: [3.45, 0.6, 3.05] });
  solid(machine, 'rod', TEAL, { at: [0, 4, 0.9], size: [1.9, 2.8, 1.9], turn: [62, 0, 0] });
  solid(machine, 'rod', CORAL, { at: [0, 4.62, 2.05], size: [2.2, 0.5, 2.2], turn: [62, 0, 0] });
  solid(machine, 'rod', INK, { at: [0, 4.7, 2.2], size: [1.6, 0.5, 1.6], turn: [62, 0, 0] });
  // A hopper for balls, and eyes that look where it throws.
  solid(machine, 'cone', AMBER, { at: [0, 3.9, -0.9], size: [2.6, 1.8, 2], turn: [180, 0, 0] });
  for (const side of [-1, 1]) {
    const wheel = { turn: [0, 0, 90] } as const;
    solid(machine, 'ball', INK, { at: [side * 0.75, 2.35, 1.5], size: [0.42, 0.55, 0.2] });
    solid(machine, 'rod', INK, { at: [side * 1.75, 0.7, 0], size: [1.4, 0.5, 1.4], ...wheel });
    solid(machine, 'rod', AMBER, { at: [side * 1.95, 0.7, 0], size: [0.6, 0.3, 0.6], ...wheel });
  }
}
