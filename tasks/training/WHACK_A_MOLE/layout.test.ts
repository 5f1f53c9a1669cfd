import { describe, expect, it } from 'vitest';
import { PANEL, placeHoles, readPositions, textureResolution } from './layout';
import { levelsConfig } from './levels';

const HIT_RADIUS = 120;
const HIT_CENTRE = 180;

const layouts = levelsConfig.levels.map(({ group }) => readPositions(group.join()));

describe('the holes', () => {
  it.each([
    { width: 844, height: 390 },
    { width: 844, height: 340 },
    { width: 1024, height: 768 },
    { width: 1440, height: 900 },
    { width: 390, height: 700 },
    { width: 360, height: 560 },
    { width: 768, height: 1024 },
  ])('can be told apart on a page of $width × $height', (page) => {
    const scale = textureResolution(page);
    const radius = HIT_RADIUS * scale;
    expect(2 * radius).toBeGreaterThan(48);
    for (const positions of layouts) {
      const circles = placeHoles(positions, page).map(({ x, y }) => ({
        x,
        y: y - HIT_CENTRE * scale,
      }));
      circles.forEach(({ x, y }, i) => {
        const isBelowPanel = y - radius > PANEL.y + PANEL.height * scale;
        expect(isBelowPanel || x - radius > PANEL.x + (PANEL.width / 2) * scale).toBe(true);
        expect(x).toBeGreaterThan(radius);
        expect(x + radius).toBeLessThan(page.width);
        expect(y).toBeGreaterThan(radius);
        expect(y).toBeLessThan(page.height);
        for (const other of circles.slice(i + 1)) {
          expect(Math.hypot(x - other.x, y - other.y)).toBeGreaterThan(2 * radius);
        }
      });
    }
  });

  it('stay together in the middle of a large page', () => {
    const [first, last] = placeHoles(
      [
        { x: 7, y: 2 },
        { x: 9, y: 3 },
      ],
      { width: 2000, height: 1200 },
    );
    expect(first.x).toBeCloseTo(550 + 77 - 27.5);
    expect(first.y).toBeCloseTo(305 + 154 + 27.5);
    expect(last.x).toBeCloseTo(1450 - 77 - 27.5);
    expect(last.y).toBeCloseTo(895 + 27.5);
  });
});

it.each([
  { width: 430, scale: 0.275 },
  { width: 860, scale: 0.55 },
  { width: 1920, scale: 0.55 },
])('scales the pictures by $scale on $width pixels', ({ width, scale }) => {
  expect(textureResolution({ width, height: 400 })).toBeCloseTo(scale);
});
