/*
 * Lists what the task loads and under which keys. The atlas frames are built with the same naming
 * functions as the drawings, so a new colour, shape or number appears here without a change.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { clockFigure } from './clock-face';
import { COLORS, HIGHEST_NUMBER, SHAPES } from './rules';
import { holderOf, lookOf, numberFrame } from './tile';

const picture = (file: string) => `/assets/img/${file}`;
/**
 * The file name repeats the key used for the drawing, so a new board size needs an entry here and
 * a length in the art folder.
 */
const board = (length: number) =>
  ({ type: 'image', path: picture(`board_${length}x${length}.png`) }) as const;

/**
 * Piece numbers start at 1, hence i + 1, while the clock's digits run from 0 to 9.
 */
export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  css_background: { type: 'image', path: picture('background.jpg') },
  atlas: {
    type: 'atlasJSONHash',
    path: picture('atlas.png'),
    additionalPath: picture('atlas.json'),
    frames: [
      ...COLORS.flatMap((color) => [
        holderOf(color),
        ...SHAPES.flatMap((shape) => [lookOf(color, shape, false), lookOf(color, shape, true)]),
      ]),
      ...Array.from({ length: HIGHEST_NUMBER }, (_, i) => numberFrame(i + 1)),
      ...Array.from({ length: 10 }, (_, digit) => clockFigure(digit)),
      ...['path_circle_ok.png', 'path_circle_error.png', 'ok', 'ko', 'star'],
    ],
  },
  board_6x6: board(6),
  board_8x8: board(8),
  board_10x10: board(10),
  board_12x12: board(12),
  ...sounds(['soundCorrect', 'soundFail', 'soundLevelUp', 'backgroundMusic']),
});
