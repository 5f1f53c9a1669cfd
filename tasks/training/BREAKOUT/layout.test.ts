/*
 * Checks the layout for upright and wide pages, on phones and desktops. `layOutIn` goes from a
 * container's size through world, canvas and insets to the layout, and the first two tests compare
 * edges in units of that world; the last one calls `layOut` directly.
 */
import { expect, it } from 'vitest';
import { placeCanvas, viewOf } from '#task-framework/game/phaser/fit';
import { layOut, worldFor } from './layout';

const design = { width: 1024, height: 768 };

/** `top` page pixels lie below the score bar. */
function layOutIn(width: number, height: number, isMobile: boolean, top = 0) {
  const container = { width, height };
  const kept = { top, right: 0, bottom: 0, left: 0 };
  const filling = worldFor(container, kept);
  // `worldFor` answers undefined unless the page is upright; then the design size is fitted by its
  // width.
  const world = filling ?? design;
  const canvas = placeCanvas(filling ? 'fill' : 'width', world, container);
  const { insets, pixels } = viewOf(world, canvas, container, kept);
  const layout = layOut({ world, insets, ratio: width / height, isMobile });
  return { world, insets, layout, pixel: pixels.x };
}

it.each([
  { width: 844, height: 390, isMobile: true },
  { width: 844, height: 390, isMobile: true, top: 55 },
  { width: 390, height: 844, isMobile: true, top: 55 },
  { width: 360, height: 615, isMobile: true, top: 55 },
  { width: 1024, height: 768, isMobile: true, top: 55 },
  { width: 768, height: 1024, isMobile: true, top: 55 },
  { width: 1440, height: 900, isMobile: false, top: 55 },
  { width: 1008, height: 706, isMobile: false, top: 57 },
  { width: 1400, height: 500, isMobile: false, top: 57 },
  { width: 600, height: 900, isMobile: false, top: 57 },
])('the field can be seen as a whole in $width × $height', ({ width, height, isMobile, top }) => {
  const { world, insets, layout } = layOutIn(width, height, isMobile, top);
  const { frame, field, hud, grip } = layout;
  expect(frame.y).toBeGreaterThanOrEqual(insets.top);
  // The shelf of the balls is 124 pixels high where it lies on the frame.
  if (hud.isLying) expect(field.y + hud.y - 124 * hud.scale).toBeGreaterThan(insets.top);
  // On a phone the grip, 50 units high before scaling, has to fit in as well.
  const lowest = isMobile ? grip.y + 50 * grip.scale : field.y + field.height;
  expect(lowest).toBeLessThanOrEqual(world.height - insets.bottom);
  expect(field.width).toBeGreaterThan(400);
});

it.each([
  { width: 390, height: 844 },
  { width: 360, height: 615 },
])('a fingertip has room below the field in $width × $height', ({ width, height }) => {
  const { world, layout, pixel } = layOutIn(width, height, true, 55);
  const { frame, grip, button } = layout;
  const buttonSize = 0.8 * 130;
  expect(buttonSize).toBeGreaterThan(48 * pixel);
  // The button's middle lies 140 below the grip's upper edge, so it begins at 140 - 52 = 88, and
  // the grip ends at 50 * 1.2 = 60.
  expect(button.y - buttonSize / 2).toBeGreaterThan(grip.y + 50 * grip.scale);
  expect(button.y + buttonSize / 2).toBeLessThan(world.height);
  // 2000 is the height of the upright frame's picture.
  expect(grip.y).toBeGreaterThan(frame.y + 2000 * frame.scale);
});

// The bounds are exclusive: 1.9 falls to the second row of frames, where a third of 1024 stays
// free and the top is 768 / 10 + 52 = 128.8.
it.each([
  { ratio: 1.91, width: 1024 / 1.625, top: 158.8 },
  { ratio: 1.9, width: 1024 / 1.5, top: 128.8 },
  { ratio: 1.62, width: 1024 / 1.278, top: 96.8 },
])('on a phone of $ratio : 1 the frame begins at $top', ({ ratio, width, top }) => {
  const insets = { top: 0, right: 0, bottom: 0, left: 0 };
  const { frame } = layOut({ world: design, insets, ratio, isMobile: true });
  expect(1600 * frame.scale).toBeCloseTo(width, 0);
  expect(frame.y).toBeCloseTo(top);
});
