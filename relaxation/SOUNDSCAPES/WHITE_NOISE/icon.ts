import { placed } from '#task-framework/task-folder/drawing-kit';
import { icon as tile } from '../../drawing/icon';
import { fan } from './fan';

export const icon = tile(['#FBF0DC', '#E3CBA6'], placed(fan, 48, 86, { scale: 0.178 }));
