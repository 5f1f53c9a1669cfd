import { describe, expect, it } from 'vitest';
import { GAME_SIZE } from '#host-contract/task-keys';
import { STARS_POSITIONS, placeInView, pointOnCurve, viewPond } from './pond';

describe('the pond', () => {
  const LILY = 195;
  const FINGER_PX = 48;
  /** It ends at 95 % of the page, and takes presses from a little above it. */
  const NEXT_BUTTON_PX = 39;

  it.each([
    { name: 'a phone', width: 390, height: 780 },
    { name: "a phone's browser", width: 390, height: 609 },
    { name: 'a small phone', width: 320, height: 500 },
    { name: 'a tablet', width: 768, height: 960 },
  ])('shows all lilies, free and large enough, on $name held upright', ({ width, height }) => {
    const pixels = { x: GAME_SIZE.width / width, y: GAME_SIZE.height / height };
    const view = viewPond(pixels);
    const lily = {
      width: (LILY * view.scaleX) / pixels.x,
      height: (LILY * view.scaleY) / pixels.y,
    };
    expect(lily.width).toBeCloseTo(lily.height);
    expect(lily.width).toBeGreaterThan(FINGER_PX);

    for (const place of STARS_POSITIONS) {
      const { x, y } = placeInView(place, view);
      expect(Math.abs(x * view.scaleX) / pixels.x + lily.width / 2).toBeLessThan(width / 2);
      const end = Math.abs(y * view.scaleY) / pixels.y + lily.height / 2;
      expect(end).toBeLessThan(0.45 * height - NEXT_BUTTON_PX);
    }
  });

  it('is crossed on a curve that leans towards its inner points', () => {
    const curve = [
      { x: 0, y: 0 },
      { x: 10, y: 20 },
      { x: 20, y: 0 },
    ];
    expect([0, 0.5, 1].map((share) => pointOnCurve(curve, share))).toEqual([
      { x: 0, y: 0 },
      { x: 10, y: 10 },
      { x: 20, y: 0 },
    ]);
  });
});
