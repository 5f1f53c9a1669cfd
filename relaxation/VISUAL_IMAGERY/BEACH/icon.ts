/*
 * Stacks sun, sea, sand and a line of foam, then stands the scene's parasol on the sand; its 600
 * units shrink to about 77 at a scale of 0.128.
 */
import { disc, line, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { icon as tile } from '../../drawing/icon';
import { lit } from '../../drawing/paint';
import { parasol } from './parasol';

export const icon = tile(
  ['#BFEBF2', '#5DC0DC'],
  disc(20, 20, 9, '#FFF8E1') +
    shape('M-4 54H100V80H-4Z', lit('#3FB4CC', '#8CE0DA')) +
    shape('M-4 72C22 64 60 76 100 68V100H-4Z', lit('#FBE7BE', '#E3BC84')) +
    line('M-4 71C22 63 60 75 100 67', '#FFFDF8', 4) +
    placed(parasol, 52, 86, { scale: 0.128 }),
);
