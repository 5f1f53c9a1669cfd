import { oval, shape } from '#task-framework/task-folder/drawing-kit';
import { lit } from '../../drawing/paint';
import { leaf } from '../../drawing/shapes';

const petals = (turns: readonly number[], length: number, width: number, fill: string) =>
  shape(turns.map((turn) => leaf(0, -8, length, width, turn)).join(''), fill);

/** A flower on its leaf, 360 wide; the zero point is the flower's foot. */
export const waterLily =
  oval(14, 22, 190, 50, '#0B4E5A', 'opacity=".35"') +
  shape('M20 2L150-32A180 46 0 1 1 60-46Z', lit('#8CCB8F', '#47A66B', '#2E8150')) +
  petals([-78, 78], 108, 42, '#E8867F') +
  petals([-54, 54, -30, 30], 116, 44, '#F2A9A2') +
  petals([0], 118, 46, '#FBD3CD') +
  petals([-42, 42, -18, 18], 84, 38, '#FDEBE7') +
  oval(0, -16, 26, 14, '#FFBB01') +
  oval(-4, -20, 16, 7, '#FFF0BF');
