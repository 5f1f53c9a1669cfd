import type { Color } from './targets';

/** Heads of the snakes. */
export type Head = 'player' | 'enemy';

export const neuronFrame = (color: Color) => `neuron_${color}`;

/** A neuron on a snake's back. */
export const segmentFrame = (color: Color, head: Head) => `${head}_${color}`;

/** A cloud, growing. */
export const EXPLOSION = [1, 2, 3, 4, 5].map((i) => `explosion_${i}`);
