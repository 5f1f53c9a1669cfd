/*
 * Checks the layout arithmetic with sizes written as text, such as '960x540', which one helper
 * turns into objects for both inputs and expected results. Canvas placement feeds the view tests,
 * since a view is computed from a placed canvas. The last table lays out a board and a panel, then
 * asks again with the resulting world as the page.
 */
import { describe, expect, it } from 'vitest';
import { type FitMode, NO_INSETS, fillWhenWide, placeCanvas, placeParts, viewOf } from './fit';

const design = { width: 1920, height: 1080 };
const size = (text: string) => {
  const [width, height] = text.split('x').map(Number);
  return { width, height };
};

describe('canvas in its container', () => {
  // Negative offsets mean cut off: 'cover' in 960x1080 scales by max(0.5, 1) = 1, so the 1920 wide
  // canvas starts at (960 - 1920) / 2 = -480. A `{ fill }` canvas starts at the top instead of
  // being centred.
  it.each<[FitMode, container: string, canvas: string, left: number, top: number]>([
    ['all', '960x1000', '960x540', 0, 230],
    ['all', '2000x540', '960x540', 520, 0],
    ['all', '3840x2160', '1920x1080', 960, 540], // never enlarged
    ['fill', '800x900', '800x900', 0, 0],
    ['stretch', '1000x400', '1000x400', 0, 0],
    ['stretch', '800x900', '800x800', 0, 50],
    ['width', '1920x800', '1920x1080', 0, -140],
    ['width', '960x1000', '960x540', 0, 230],
    ['cover', '1920x800', '1920x1080', 0, -140],
    ['cover', '960x1080', '1920x1080', -480, 0],
    [{ fill: 720 }, '960x540', '960x810', 0, 0],
  ])('%j in %s: %s', (mode, container, canvas, left, top) => {
    expect(placeCanvas(mode, design, size(container))).toEqual({ ...size(canvas), left, top });
  });

  it('leaves a picture on a stretched canvas its shape by the ratio', () => {
    const container = size('2400x1080');
    const { pixels, ratio } = viewOf(design, placeCanvas('fill', design, container), container);
    expect(pixels).toEqual({ x: 0.8, y: 1 });
    expect(ratio).toBeCloseTo(0.8);
  });

  it('counts what is cut off and what the host keeps free, but not the bars beside the canvas', () => {
    const kept = { top: 10, right: 0, bottom: 0, left: 50 };
    const insets = (mode: FitMode, container: string) =>
      viewOf(design, placeCanvas(mode, design, size(container)), size(container), kept).insets;

    // The canvas starts at -140, so the top inset is 10 + 140 = 150.
    expect(insets('width', '1920x800')).toEqual({ top: 150, right: 0, bottom: 140, left: 50 });
    // The canvas is 960x1080 here, two design pixels per page pixel across but one down: 50 kept
    // on the left become 100.
    expect(insets({ fill: 720 }, '960x720')).toEqual({ top: 10, right: 0, bottom: 360, left: 100 });
    // The bar of 100 page pixels on the left already covers the 50 that are kept.
    expect(insets('all', '1160x540')).toEqual({ top: 20, right: 0, bottom: 0, left: 0 });
  });
});

it.each([
  { container: '844x390', left: 0, mode: 'fill' },
  { container: '1024x768', left: 0, mode: 'all' },
  { container: '1024x768', left: 44, mode: 'fill' },
  { container: '390x844', left: 44, mode: 'all' },
])('fillWhenWide: $mode in $container with $left px kept free', ({ container, left, mode }) => {
  // `Fit` may also be a plain mode, so it can't be called without this cast.
  const choose = fillWhenWide as (container: object, insets: object) => FitMode;
  expect(choose(size(container), { ...NO_INSETS, left })).toBe(mode);
});

describe('board and panel', () => {
  // The fractional panel width shows when rounding happens: on 844x340 the board's left edge is
  // (2681 - 809.4 - 1100) / 2 = 385.8, rounded to 386 only at the end.
  const parts = { board: size('1100x1080'), panel: size('809.4x1000') };
  it.each([
    { page: '844x340', world: '2681x1080', board: [386, 0], panel: [1486, 40] },
    { page: '2560x1440', world: '2560x1440', board: [325, 180], panel: [1425, 220] },
    { page: '390x784', world: '1100x2211', board: [0, 66], panel: [145, 1146] },
    { page: '768x964', world: '1657x2080', board: [279, 0], panel: [424, 1080] },
    { page: '390x784', panelIsAbove: true, world: '1100x2211', board: [0, 1066], panel: [145, 66] },
    { page: '390x784', boardGrows: true, world: '1100x2211', board: [0, 0], panel: [145, 1211] },
    { page: '844x340', boardGrows: true, world: '2681x1080', board: [0, 0], panel: [1872, 40] },
  ])('lie on a page of $page, $world in the game', ({ page, world, board, panel, ...options }) => {
    const places = placeParts(size(page), { ...parts, ...options });
    expect(places.world).toEqual(size(world));
    expect([places.board.x, places.board.y]).toEqual(board);
    expect([places.panel.x, places.panel.y]).toEqual(panel);
    // A game asks again by its world.
    expect(placeParts(places.world, { ...parts, ...options })).toEqual(places);
  });
});
