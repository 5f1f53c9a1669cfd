import { disc, line, shape } from '#task-framework/task-folder/drawing-kit';
import { lit } from '../../drawing/paint';

const SKIN = lit('#A9DDB7', '#6CC08A', '#3D8F68');

/** Glides to the right, 460 long, around its middle. */
export const turtle =
  shape(
    'M60-40C80-110 150-170 196-178C214-178 208-150 190-122C166-84 130-40 90-20Z',
    lit('#6CC08A', '#3D8F68'),
  ) +
  shape('M-120 10C-160 10-206 34-226 66C-230 82-206 80-186 70C-160 56-130 44-104 40Z', SKIN) +
  shape('M118-10C140-46 196-52 216-20C228 4 206 28 176 30C150 32 126 26 112 18Z', SKIN) +
  shape(
    'M-136 26C-120-66-30-104 50-84C104-70 134-28 132 16C80 52-70 60-136 26Z',
    lit('#E9C58A', '#B98A55', '#7C5A48'),
  ) +
  line(
    'M-66-50L-40-8L26-12L50-64M-40-8L-66 40M26-12L54 40M-40-8L-110 4M26-12L122-6',
    '#8A6244',
    8,
  ) +
  shape('M-136 26C-70 60 80 52 132 16C132 30 126 40 116 46C60 72-80 74-130 44Z', '#F4DDB0') +
  shape('M40 30C50 90 20 160-30 196C-48 206-54 186-48 164C-38 124-30 80-20 44Z', SKIN) +
  disc(184, -16, 8, '#173E41') +
  disc(182, -19, 3, '#FFFDF8') +
  line('M214 4Q200 14 186 10', '#2E7A60', 4);
