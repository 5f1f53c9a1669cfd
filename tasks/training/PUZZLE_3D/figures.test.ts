/*
 * Checks the figures as data, with no graphics device: numbers of fragments, outlines, names and
 * colours, then how a turn scatters them, then the colour arithmetic of the palettes. The outlines
 * go through the same earcut triangulation that the drawn shape uses, so one that can't be filled
 * shows up here.
 */
import earcut from 'earcut';
import { describe, expect, it } from 'vitest';
import { FigureShape } from './figure-shape';
import { figureOf } from './figures';
import { measure } from './fragments';
import { hslToRgb, inTone, shownColours } from './palettes';
import { POOLS } from './pools';

const ids = POOLS.flat();

describe('the figures', () => {
  it('have the given numbers of fragments, and more from pool to pool', () => {
    const counts = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 100, 101, 102].map((id) => figureOf(id).length);
    expect(counts).toEqual([3, 4, 10, 8, 12, 13, 11, 20, 31, 39, 132, 292, 174]);
    // The last place of a pool is 25, which gives a factor of 0.8 + 0.016 * 25 = 1.2: 20 becomes
    // 24, and 150 becomes 180.
    expect(POOLS.map((pool) => figureOf(pool.at(-1)!).length)).toEqual([
      24, 42, 60, 84, 114, 144, 180,
    ]);
  });

  it('are made of fragments that can be drawn, each with a name of its own', () => {
    for (const id of ids) {
      const fragments = figureOf(id);
      expect(new Set(fragments.map(({ name }) => name)).size, `${id}`).toBe(fragments.length);
      for (const { name, outline } of fragments) {
        const what = `${id} ${name}`;
        expect(Math.max(...outline.flat().map(Math.abs)), what).toBeLessThanOrEqual(0.95);
        const triangles = earcut(outline.flat());
        let area = 0;
        for (let i = 0; i < triangles.length; i += 3) {
          // Areas come without a sign, so the triangles add up whichever way round they run.
          area += measure([0, 1, 2].map((k) => outline[triangles[i + k]])).area;
        }
        // Must come first: an empty outline would make the ratio below 0 / 0.
        expect(area, what).toBeGreaterThan(0);
        expect(area / measure(outline).area, what).toBeCloseTo(1, 2);
      }
    }
  });

  it('know their colours by name', () => {
    const [first, second] = figureOf(1);
    expect(first).toMatchObject({ name: 'Curve', colour: [0.0382044, 0.0595112, 0.401978] });
    expect(second).toMatchObject({ name: 'Curve.001', colour: [0.0612461, 0.130136, 0.502886] });
    expect(() => figureOf(183)).toThrow('There is no figure 183');
  });
});

it('fragments scatter with the turn, and lie side by side in the picture', () => {
  const shape = new FigureShape(figureOf(9));
  const heights = (yaw: number, pitch: number) => {
    shape.place({ yaw, pitch }, 1, () => 1);
    // Every third number from the second is a height towards the camera.
    const all = [...shape.positions].filter((_, i) => i % 3 === 1);
    return Math.max(...all) - Math.min(...all);
  };
  // Leaves room for the layers, which lie 0.0004 apart.
  expect(heights(0, 0)).toBeLessThan(0.02);
  expect(heights(360, -720)).toBeLessThan(0.02);
  // Displacements are random between -2 and 2, but 31 of them hardly ever lie close together.
  expect(heights(180, 180)).toBeGreaterThan(1);
});

describe('the palettes', () => {
  // Saturation 0.8 at lightness 0.5 puts the channels between 0.1 and 0.9; 11/12 lies halfway from
  // magenta to red, hence the blue of 0.5.
  it.each([
    { hue: 0, rgb: [0.9, 0.1, 0.1] },
    { hue: 1 / 3, rgb: [0.1, 0.9, 0.1] },
    { hue: 11 / 12, rgb: [0.9, 0.1, 0.5] },
  ])('turn the hue $hue into $rgb', ({ hue, rgb }) => {
    expect(hslToRgb(hue, 0.8, 0.5)).toEqual(rgb.map((part) => expect.closeTo(part)));
  });

  it('keep the brightness in tones of one hue', () => {
    const hue = hslToRgb(0.2, 0.8, 0.5);
    expect(inTone(hue, [1, 1, 1])).toEqual(hue.map((part) => expect.closeTo(part)));
    expect(inTone(hue, [0, 0, 0])).toEqual([0, 0, 0]);
  });

  it('show own colours, tones of a single hue, or a hue for each fragment', () => {
    // Equal greys, so that a difference can only come from the palette.
    const own = [
      [0.5, 0.5, 0.5],
      [0.5, 0.5, 0.5],
    ] as const;
    expect(shownColours(own, 'normal')).toEqual(own);
    const [a, b] = shownColours(own, 'gradient');
    expect(a).toEqual(b);
    const [c, d] = shownColours(own, 'random');
    expect(c).not.toEqual(d);
  });
});
