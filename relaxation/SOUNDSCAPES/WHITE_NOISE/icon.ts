import { icon as tile } from '../../drawing/icon';
import { placed } from '../../drawing/shapes';
import { fan } from './fan';

export const icon = tile(['#FBF0DC', '#E3CBA6'], placed(fan, 48, 86, { scale: 0.178 }));
