/*
 * Draws the board's still pieces as SVG strings and collects them in one frame table. The helpers
 * take a fill or a material and return a finished picture, so tiles of one kind share size and
 * edges and differ only in colour and content. Tiles for the pipe colours are derived from the
 * colour list, the others are written out by name.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  type Material,
  circle,
  cutTo,
  roundedBox,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import { PIPE_COLORS } from '../pipes';
import { MATERIAL_OF } from './pipes';

const CELL = roundedBox(1, 1, 158, 158, 16);

/** A place in the plate: sunk at the upper left, light at the lower right. */
const cell = (fill: string, content = '') =>
  svg(
    160,
    160,
    cutTo(
      CELL,
      `<path d="${CELL}" fill="${fill}"/>${content}` +
        '<path d="M0 160V0H160V6H18Q6 6 6 18V160Z" fill="#5B3E1F" opacity=".16"/>' +
        '<path d="M160 0V160H0V155H142Q155 155 155 142V0Z" fill="#fff" opacity=".7"/>',
    ),
  );

const plate = (height: number) =>
  svg(1200, height, solid(roundedBox(0, 0, 1200, height, 26), 'wood', { depth: 8 }));

/**
 * Odd rows move 40 to the right, so the joints alternate: row 0 has a brick at x 4, row 1 at 44.
 * Bricks that run past the tile, such as the one from 126 to 202, are trimmed by the cut in cell.
 */
const bricks = [0, 1, 2, 3]
  .flatMap((row) =>
    [-1, 0, 1].map((i) => roundedBox(i * 82 + (row % 2 ? 44 : 4), 3 + row * 39, 76, 34, 7)),
  )
  .join('');

/**
 * The four corners, each 18 from its nearest edges, since 142 = 160 - 18.
 */
const rivets = [18, 142].flatMap((x) => [18, 142].map((y) => ({ x, y })));

/**
 * The rim is added after the solid so that it lies on top of it.
 */
const barTile = (material: Material, rim = '') =>
  svg(124, 124, solid(roundedBox(3, 3, 118, 118, 20), material, { depth: 5, shade: 0.35 }) + rim);

/** In the board's edge: juice leaves upwards. */
const door = (material: Material) =>
  svg(
    160,
    56,
    solid(roundedBox(10, 2, 140, 30, 12), material, { depth: 5 }) +
      '<path d="M58 22L80 9L102 22" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" stroke-linejoin="round"/>' +
      `<path d="M26 32H134L118 54H42Z" fill="${tonesOf(material).deep}" opacity=".28"/>`,
  );

export const board: Frames = {
  board: plate(760),
  board_mobile: plate(630),
  tile_normal: cell('#F5ECD9'),
  tile_placed: cell('#FFFDF8'),
  tile_hover: cell('#FFE9A8'),
  tile_iron: cell(
    '#8DBDB4',
    rivets
      .map(
        ({ x, y }) =>
          `<path d="${circle(x + 1, y + 2, 8)}" fill="#00484A" opacity=".4"/><path d="${circle(x, y, 7)}" fill="#D6EAE4"/>`,
      )
      .join(''),
  ),
  tile_bricks: cell(
    '#D8C3A0',
    `<path d="${bricks}" fill="#B5694C"/><path d="${bricks}" fill="none" stroke="#8E4B33" stroke-width="2.5" opacity=".7"/>`,
  ),
  ...Object.fromEntries(
    PIPE_COLORS.map((color) => {
      // Only the light tone is used, so a pipe in the full tones of the same material still stands
      // out.
      const { light } = tonesOf(MATERIAL_OF[color]);
      return [`tile_${color}`, cell(light)];
    }),
  ),
  full_selector: svg(
    160,
    160,
    `<path d="${roundedBox(5, 5, 150, 150, 16)}" fill="none" stroke="#FFFDF8" stroke-width="10"/><path d="${roundedBox(5, 5, 150, 150, 16)}" fill="none" stroke="#FFBB01" stroke-width="6"/>`,
  ),
  top_bar_tile_normal: barTile('cream'),
  top_bar_tile_selected: barTile(
    'amber',
    `<path d="${roundedBox(5, 5, 114, 114, 18)}" fill="none" stroke="#FFFDF8" stroke-width="5"/>`,
  ),
  door_violet: door('violet'),
  door_rose: door('rose'),
};
