import { disc, line, shape } from '#task-framework/task-folder/drawing-kit';
import { icon as tile } from '../../drawing/icon';
import { down, lit, round } from '../../drawing/paint';
import { cloud } from '../../drawing/shapes';

export const icon = tile(
  ['#CDEBEA', '#7FBFCB'],
  disc(34, 32, 30, round('#FFF3CFee', '#FFF3CF00')) +
    disc(34, 32, 15, lit('#FFF0BF', '#FFD56B')) +
    shape(cloud(14, 60, 68), down('#FFFDF8', '#CFE0E4')) +
    line('M30 68L26 80M46 68L42 84M62 68L58 80M74 68L71 76', '#17617B', 4.5),
);
