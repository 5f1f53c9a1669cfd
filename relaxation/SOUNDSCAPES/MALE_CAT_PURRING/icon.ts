import { oval, placed } from '#task-framework/task-folder/drawing-kit';
import { icon as tile } from '../../drawing/icon';
import { lit } from '../../drawing/paint';
import { cat } from './cat';

export const icon = tile(
  ['#8FD0C6', '#2C8F86'],
  oval(48, 72, 46, 15, lit('#FFFDF8', '#F3D9C4', '#D9A48F')) +
    placed(cat, 48, 74, { scale: 0.186 }),
);
