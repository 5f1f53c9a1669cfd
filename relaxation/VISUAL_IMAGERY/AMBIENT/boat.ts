import { line, oval, shape } from '#task-framework/task-folder/drawing-kit';
import { lit } from '../../drawing/paint';

/** 260 wide, by the middle of its keel. */
export const boat =
  oval(0, 24, 150, 14, '#3B3A78', 'opacity=".35"') +
  shape(
    'M-130-22C-60-4 60-4 130-22C112 18 70 26 0 26S-112 18-130-22Z',
    lit('#FFFDF8', '#F6C7B0', '#B97F9A'),
  ) +
  line('M-8-14V-190', '#8A6A8C', 8) +
  shape('M4-186C70-150 96-90 92-34C60-26 30-24 4-24Z', lit('#FFFDF8', '#FBE3D2', '#E0B4BE')) +
  shape('M-20-160C-60-120-78-76-76-36C-56-28-36-26-20-26Z', lit('#FFFDF8', '#F6C7B0'));
