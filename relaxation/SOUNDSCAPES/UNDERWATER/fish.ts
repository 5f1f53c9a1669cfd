import { disc, line, shape } from '#task-framework/task-folder/drawing-kit';
import { lit } from '../../drawing/paint';

/** Swims to the right, 200 long, around its middle. */
export const fish = (body: string, fins: string) =>
  shape(
    'M-58 0C-92-18-112-48-122-44C-128-40-114-16-114 0S-128 40-122 44C-112 48-92 18-58 0Z',
    fins,
  ) +
  shape('M-20-44C0-78 40-74 44-38ZM-10 44C0 70 30 66 32 40Z', fins) +
  shape('M-72 0C-40-56 40-68 84-10Q90 0 84 10C40 68-40 56-72 0Z', lit('#FFFDF8', body, fins)) +
  shape(
    'M22-50C8-20 8 20 22 50C6 54-10 50-22 46C-34 18-34-18-22-46C-10-50 6-54 22-50Z',
    '#FFFDF8',
    'opacity=".75"',
  ) +
  disc(54, -12, 10, '#FFFDF8') +
  disc(56, -12, 6, '#173E41') +
  line('M70 12Q62 20 54 18', '#AD3F2D', 4);
