import { expect, it } from 'vitest';
import { placeCanvas, viewOf } from '#task-framework/game/phaser/fit';
import { layOut } from './layout';

const design = { width: 1024, height: 768 };

/** `top` page pixels lie below the score bar. */
function layOutIn(width: number, height: number, isMobile: boolean, top = 0) {
  const container = { width, height };
  const canvas = placeCanvas('envelop', design, container);
  const { insets } = viewOf(design, canvas, container, { top, right: 0, bottom: 0, left: 0 });
  return { insets, layout: layOut({ design, insets, ratio: width / height, isMobile }) };
}

it.each([
  { width: 844, height: 390, isMobile: true },
  { width: 844, height: 390, isMobile: true, top: 55 },
  { width: 390, height: 844, isMobile: true, top: 55 },
  { width: 1024, height: 768, isMobile: true, top: 55 },
  { width: 1440, height: 900, isMobile: false, top: 55 },
  { width: 1008, height: 706, isMobile: false, top: 57 },
  { width: 1400, height: 500, isMobile: false, top: 57 },
])('the field can be seen as a whole in $width × $height', ({ width, height, isMobile, top }) => {
  const { insets, layout } = layOutIn(width, height, isMobile, top);
  const { frame, field, sliderY } = layout;
  expect(frame.y).toBeGreaterThanOrEqual(insets.top);
  const lowest = isMobile ? sliderY + 50 : frame.y + 1040 * frame.scale;
  expect(lowest).toBeLessThanOrEqual(768 - insets.bottom);
  expect(field.width).toBeGreaterThan(400);
});

it.each([
  { ratio: 1.91, width: 1024 / 1.625, top: 158.8 },
  { ratio: 1.9, width: 1024 / 1.5, top: 128.8 },
  { ratio: 1.62, width: 1024 / 1.278, top: 96.8 },
])('on a phone of $ratio : 1 the frame begins at $top', ({ ratio, width, top }) => {
  const insets = { top: 0, right: 0, bottom: 0, left: 0 };
  const { frame } = layOut({ design, insets, ratio, isMobile: true });
  expect(1600 * frame.scale).toBeCloseTo(width, 0);
  expect(frame.y).toBeCloseTo(top);
});
