/*
 * Checks that painted regions are stored per user and mandala, and that a save writes nothing
 * while no mandala's colours are on the board. openBoard builds a small game object from plain
 * data and DOM elements; its _regionClick paints with the selected palette colour, so restore runs
 * through real calls. The tests paint regions directly, save, and compare the text in
 * localStorage, which is emptied before each test.
 */
import type { MandalaGame } from '#host-contract/mandala';
import { beforeEach, expect, it } from 'vitest';
import { PaintedColors } from './painted-colors';

const palette = ['rgb(251, 229, 106)', 'rgb(255, 165, 0)', 'rgb(0, 97, 92)'];
const orange = { r: 255, g: 165, b: 0 };

/** A running game with six regions. */
function openBoard(): MandalaGame {
  const regions = Array.from({ length: 6 }, () => ({
    painted: false,
    color: undefined as unknown,
  }));
  const elements = regions.map(() => document.createElement('i'));
  const swatches = document.createElement('div');
  for (const backgroundColor of palette) {
    Object.assign(swatches.appendChild(document.createElement('i')).style, { backgroundColor });
  }
  const colorBar = {
    palette: swatches,
    selectedIndex: 2,
    getPaletteColor: (index: number) => swatches.children[index] as HTMLElement,
    selectColor: (index: number) => (colorBar.selectedIndex = index),
  };
  const paint = (element: HTMLElement) => {
    // With index 1 selected, "rgb(255, 165, 0)" gives r 255, g 165 and b 0, the same as orange.
    const [r, g, b] = palette[colorBar.selectedIndex].match(/\d+/g)!.map(Number);
    // An element outside the drawing has index -1, and Object.assign throws on the undefined
    // region.
    Object.assign(regions[elements.indexOf(element)], { painted: true, color: { r, g, b } });
  };
  const mandala = { elements, regions, _regionClick: paint, commitFills: () => undefined };
  return { factory: { colorBar, mandala } } as unknown as MandalaGame;
}
const paint = (game: MandalaGame, region: number, color: object) =>
  Object.assign(game.factory.mandala!.regions[region], { painted: true, color });
const entry = '___MANDALA_2_57_data';

beforeEach(() => localStorage.clear());

it('brings back what was painted, to the same user only', () => {
  const colors = new PaintedColors('57');
  const game = openBoard();
  colors.restore(game, 'MANDALA_2');
  paint(game, 0, orange);
  paint(game, 5, { r: 0, g: 97, b: 92 });
  paint(game, 3, { r: 1, g: 2, b: 3 }); // A colour that the palette lacks.
  colors.save(game);
  // Orange is palette index 1 and the colour of region 5 is index 2. Region 3 has no index and is
  // left out.
  expect(localStorage.getItem(entry)).toBe('{"0":1,"5":2}');

  const next = openBoard();
  new PaintedColors('57').restore(next, 'MANDALA_2');
  expect(next.factory.mandala!.regions.map(({ painted }) => Number(painted)).join('')).toBe(
    '100001',
  );
  expect(next.factory.mandala!.regions[0].color).toEqual(orange);
  expect(next.factory.colorBar.selectedIndex).toBe(2);

  const others = openBoard();
  new PaintedColors('58').restore(others, 'MANDALA_2');
  expect(others.factory.mandala!.regions.some(({ painted }) => painted)).toBe(false);
});

it('stores nothing before the stored colours are back on the board', () => {
  localStorage.setItem(entry, '{"0":1}');
  const colors = new PaintedColors('57');
  const game = openBoard();
  colors.save(game);
  // Without a restore there is no mandala key, so the empty board didn't replace the record.
  expect(localStorage.getItem(entry)).toBe('{"0":1}');

  colors.restore(game, 'MANDALA_1');
  colors.leave(); // The next one is still on its way.
  colors.save(openBoard());
  expect(localStorage.getItem(entry)).toBe('{"0":1}');

  colors.restore(game, 'MANDALA_2');
  colors.clear();
  expect(localStorage.getItem(entry)).toBe('{}');
});

// The first text fails in JSON.parse, the second in Object.entries, and the third at region 99,
// after region 0 has been painted.
it.each(['no JSON', 'null', '{"0":1,"99":1}'])('goes on with a damaged record: %s', (text) => {
  localStorage.setItem(entry, text);
  const colors = new PaintedColors('57');
  const game = openBoard();
  colors.restore(game, 'MANDALA_2');
  paint(game, 1, orange);
  colors.save(game);
  // Matches loosely because the third record also keeps region 0.
  expect(JSON.parse(localStorage.getItem(entry)!)).toMatchObject({ 1: 1 });
});
