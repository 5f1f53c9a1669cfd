import { disc, oval, shape } from '#task-framework/task-folder/drawing-kit';
import { down, lit } from '../../drawing/paint';
import { leaf } from '../../drawing/shapes';

/** Sits on its zero point, 170 high. */
export const owl =
  shape(
    'M0-172C-26-172-44-176-62-188C-62-160-72-140-72-104C-72-44-44 2 0 2S72-44 72-104C72-140 62-160 62-188C44-176 26-172 0-172Z',
    lit('#C79A78', '#93684F', '#5F4440'),
  ) +
  shape('M0-96C-34-96-44-66-42-44C-38-14-20 0 0 0S38-14 42-44C44-66 34-96 0-96Z', '#EBCFA8') +
  shape(
    [-22, 0, 22].map((x) => leaf(x, -52, 18, 16, 180)).join('') +
      leaf(-11, -30, 18, 16, 180) +
      leaf(11, -30, 18, 16, 180),
    '#B98A66',
  ) +
  shape(
    'M-72-104C-88-70-80-28-48-8C-56-40-58-72-72-104ZM72-104C88-70 80-28 48-8C56-40 58-72 72-104Z',
    down('#7A5547', '#4B3638'),
  ) +
  [-30, 30]
    .map(
      (x) =>
        disc(x, -126, 31, '#F7E4C4') +
        disc(x, -126, 19, '#FFBB01') +
        disc(x, -126, 11, '#173E41') +
        disc(x - 5, -131, 4, '#FFFDF8'),
    )
    .join('') +
  shape('M0-120C9-114 9-102 0-92C-9-102-9-114 0-120Z', '#EF8470') +
  oval(-16, 2, 12, 8, '#FFBB01') +
  oval(16, 2, 12, 8, '#FFBB01');
