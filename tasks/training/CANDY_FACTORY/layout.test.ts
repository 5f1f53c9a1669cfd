import { expect, it } from 'vitest';
import { worldFilling } from '#task-framework/game/phaser/fit';
import { DESIGN, UPRIGHT, layOut } from './layout';
import { MOST_POTS } from './rules';

const POT = { width: 303, top: 645, bottom: 1010 };
/** The blind with the question comes down so far. */
const BLIND = 1006;

it.each([
  { width: 360, height: 560 },
  { width: 390, height: 784 },
  { width: 768, height: 964 },
])('all pots stand on an upright page of $width × $height, clear of each other', (page) => {
  const world = worldFilling(page, UPRIGHT);
  for (let count = 1; count <= MOST_POTS; count++) {
    const { pots } = layOut(world, count);
    expect(pots).toHaveLength(count);
    for (const [i, { x, y }] of pots.entries()) {
      expect(x).toBeGreaterThan(0);
      expect(x + POT.width).toBeLessThan(world.width);
      expect(y + POT.top).toBeGreaterThan(BLIND);
      expect(y + POT.bottom).toBeLessThan(world.height);
      const next = pots[i + 1];
      if (next) expect(next.x - x > POT.width || next.y + POT.top > y + POT.bottom).toBe(true);
    }
  }
});

it('a page that lies has all pots in one row', () => {
  expect(new Set(layOut(DESIGN, MOST_POTS).pots.map(({ y }) => y))).toEqual(new Set([0]));
});
