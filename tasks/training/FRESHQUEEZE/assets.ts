/*
 * Names the level table, pictures and sounds of the game for the asset loader. Frame names are
 * built from the pipe colours, so the code that asks for a frame must spell it the same way.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { PIPE_COLORS } from './pipes';

const picture = (file: string) => `/assets/img/kids/${file}`;
/**
 * The picture and its frame table share one name and differ only in their ending.
 */
const atlas = (name: string, frames: readonly string[]) =>
  ({
    type: 'atlasJSONHash',
    path: picture(`${name}.png`),
    additionalPath: picture(`${name}.json`),
    frames,
  }) as const;

const SHAPES = ['horizontal', 'vertical', 'left_top', 'top_right', 'left_bottom', 'bottom_right'];
/**
 * Counts from 1, not 0: a count of 4 gives the endings _1 to _4.
 */
const numbered = (name: string, count: number) =>
  Array.from({ length: count }, (_, i) => `${name}_${i + 1}`);

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  css_background: { type: 'image', path: picture('background.jpg') },
  atlas_boards: atlas(
    'atlas_boards',
    PIPE_COLORS.map((color) => `tile_${color}`),
  ),
  atlas_pipes: atlas('atlas_pipes', [
    ...PIPE_COLORS.flatMap((color) => [
      ...SHAPES.map((shape) => `pipe_${color}_${shape}`),
      ...numbered(`board_liquid_${color}`, 4),
      ...numbered(`pipe_liquid_${color}`, 5),
    ]),
  ]),
  atlas_items: atlas('atlas_items', ['ok', 'error', 'star']),
  ...sounds(
    [
      'soundBoardPlaced',
      'soundFail',
      'soundFlood',
      'soundFlow',
      'soundGulp',
      'soundOk',
      'soundPlacePipe',
      'soundRing',
      'soundSelectPipe',
      'soundSendButton',
      'soundTickTock',
      'soundTileExpand',
      'backgroundMusic',
    ],
    '/assets/sound/kids',
  ),
});
