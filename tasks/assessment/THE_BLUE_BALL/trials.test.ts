import { afterEach, expect, it } from 'vitest';
import { setRandomSource } from '#task-framework/core/random';
import { buildTrials } from './trials';

afterEach(() => setRandomSource());

it.each([
  { layout: 0, last: 24, places: [550, 200.6, 240, 311.3, 240, 521] },
  { layout: 1, last: 24, places: [458, 200.6, 885, 311.3, 904, 425.6] },
  { layout: 2, last: 24, places: [550, 521, 240, 353.6, 240, 200.6] },
  { layout: 3, last: 27, places: [458, 521, 885, 290.6, 904, 200.6] },
])('mirrors the balls of layout $layout, but not what distracts', ({ layout, last, places }) => {
  setRandomSource(() => layout / 4);
  const trials = buildTrials();
  expect(trials).toHaveLength(27);
  expect(trials.filter(({ distractor }) => distractor)).toHaveLength(8);
  const shown = [trials[0].ball, trials[7].distractor!, trials[last - 1].distractor!];
  expect(shown.flatMap(({ x, y }) => [x, y])).toEqual(places.map((place) => expect.closeTo(place)));
});
