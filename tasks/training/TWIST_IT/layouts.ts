import { type Color, ITEM_COLORS, ITEM_TYPES, type ItemType, getVariant } from './items';

/** What lies in a cell, row by row. Cells that are filled again get the same. */
export type Layout = readonly { color: Color; type: ItemType }[];

const KINDS: Readonly<Record<string, ItemType>> = {
  '': ITEM_TYPES.NORMAL,
  i: ITEM_TYPES.ICE,
  c: ITEM_TYPES.HALF_ICE,
  m: ITEM_TYPES.METAL,
  p: ITEM_TYPES.POWER,
  D: ITEM_TYPES.DIAMOND,
  d: ITEM_TYPES.HALF_DIAMOND,
  H: ITEM_TYPES.HYPER,
};

/**
 * Reads a board written in letters: a colour's first letter, its shade unless that is 1, and `i` for ice, `c` for
 * cracked ice, `m` for metal or `p` for a power. `D` is a diamond, `d` a broken one, `H` a magic tile: "r b2 gi D".
 */
export function parseLayout(text: string): Layout {
  return [...text.matchAll(/([rbygv])(\d?)([icmp]?)|[DdH]/g)].map(([cell, letter, shade, kind]) => {
    if (!letter) return { color: '', type: KINDS[cell] };
    const base = ITEM_COLORS.find((color) => color.startsWith(letter))!;
    return { color: getVariant(base, Number(shade || 1)), type: KINDS[kind] };
  });
}

/** For grids of 10 × 8 and of 9 × 7: they hold a move for a line of three, and after it one for a line of four. */
export const TUTORIAL_GRID = parseLayout(
  'gbyvrgbyvr vrgbyvrgby byvrgbyvrg rgbyvbgbyv yvrvbyvrgb gbyvrgbyvr vbgbyvrgby byvrgbyvrg',
);
export const TUTORIAL_GRID_MOBILE = parseLayout(
  'rgbyvrgby byvrybyvr vrgbyvrgb gvyvvgbyv yvrgbyvrg rgbyyrgby byvrgbyvr',
);
