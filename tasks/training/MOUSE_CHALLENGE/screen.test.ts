import { beforeEach, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { FIELD, UPRIGHT_FIELD } from './field';
import { type Screen, isNext, newScreen, startHop, stepScreen, stimulusAt } from './screen';

beforeEach(() => {
  setRandomSource(seededSource(1));
  return () => setRandomSource();
});

/** The numbers that may be chosen now. */
const allowed = (screen: Screen) =>
  screen.stimuli.filter((one) => one.isVisible && isNext(screen, one)).map(({ n }) => n);

describe('a new screen', () => {
  const screens = [1, 2, 3, 4, 5].flatMap((level) => [
    { level, isMobile: false, field: FIELD },
    { level, isMobile: true, field: FIELD },
    { level, isMobile: true, field: UPRIGHT_FIELD },
  ]);

  it.each(screens)('of level $level, on a phone: $isMobile, $field, shows all of each', (one) => {
    const { level, isMobile, field } = one;
    for (let i = 0; i < 50; i++) {
      const { stimuli } = newScreen(level, isMobile, field);
      for (const { x, y, width, height, n } of stimuli) {
        expect(x - width / 2).toBeGreaterThanOrEqual(0);
        expect(x + width / 2).toBeLessThanOrEqual(field.width);
        expect(y - height / 2).toBeGreaterThanOrEqual(0);
        expect(y + height / 2).toBeLessThanOrEqual(field.height);
        const covered = stimuli.find(
          (other) =>
            other.n !== n &&
            Math.abs(other.x - x) < (other.width + width) / 2 - 1 &&
            Math.abs(other.y - y) < (other.height + height) / 2 - 1,
        );
        expect(covered).toBeUndefined();
      }
    }
  });
});

it('asks for one after the other, or for any of the rabbits', () => {
  const cows = newScreen(1, false);
  expect(allowed(cows)).toEqual([1]);
  cows.stimuli[0].isVisible = false;
  expect(allowed(cows)).toEqual([2]);
  expect(allowed(newScreen(5, false))).toHaveLength(7);
});

it('finds what the pointer touches, and of two the one that comes first', () => {
  const screen = newScreen(1, false);
  const [first, second] = screen.stimuli;
  Object.assign(first, { x: 600, y: 500 });
  Object.assign(second, { x: 640, y: 500 });
  expect(stimulusAt(screen, { x: 620, y: 500 })).toBe(first);
  first.isVisible = false;
  expect(stimulusAt(screen, { x: 620, y: 500 })).toBe(second);
  // The pointer reaches 72 pixels to the right of its tip.
  const left = 640 - second.width / 2;
  expect(stimulusAt(screen, { x: left - 71, y: 500 })).toBe(second);
  expect(stimulusAt(screen, { x: left - 73, y: 500 })).not.toBe(second);
});

it('lets rabbits hop within the world, and shows those further down in front', () => {
  const screen = newScreen(5, false);
  const start = screen.stimuli.map(({ x }) => x).sort();
  for (let step = 0; step < 2000; step++) {
    stepScreen(screen);
    const heights = screen.stimuli.map(({ y }) => y);
    expect(heights).toEqual([...heights].sort((a, b) => a - b));
    for (const { x, y } of screen.stimuli) {
      expect(x > 0 && x < FIELD.width && y > 0 && y < FIELD.height).toBe(true);
    }
  }
  expect(screen.stimuli.map(({ x }) => x).sort()).not.toEqual(start);
});

it('lets a hit rabbit hop off at once, even in the air', () => {
  const screen = newScreen(3, false);
  const [rabbit] = screen.stimuli;
  startHop(screen, rabbit);
  for (let step = 0; step < 20; step++) stepScreen(screen);
  startHop(screen, rabbit);
  const { x, y, hop } = rabbit;
  const way = { ...hop!.way };
  for (let step = 0; step < 48; step++) stepScreen(screen);
  expect([rabbit.x - x, rabbit.y - y].map(Math.round)).toEqual([way.x, way.y]);
});
