/*
 * Pins down how distances are rounded in the results, and up to which frame count the raw data is
 * complete.
 */
import { expect, it } from 'vitest';
import { buildRawData, buildResults } from './results';

it('cuts distances to whole numbers before it adds them', () => {
  // Accuracy is 100 of 186 looks, 53.76 %, cut to 53. The distances add up to 12 + 3 + 40 = 55;
  // uncut they would give 56.8.
  const results = buildResults({ inside: 100, outside: 86, mouseDistances: [12.9, 3.2, 40.7] });
  expect(results.map(({ id, value }) => [id, value])).toEqual([
    ['ACC1_028', 53],
    ['DIST_TOTAL028', 55 / 3],
    ['TOTAL_DISTANCE', 55],
    ['MOUSE_DISTANCES', '12,3,40'],
  ]);
});

it.each([
  { last: 696, isCut: false },
  { last: 697, isCut: true },
])('with $last frames the raw data is cut to its header: $isCut', ({ last, isCut }) => {
  const place = { ballX: 0, ballY: 0, mouseX: 0, mouseY: 0 };
  const frame = { frameIndex: last, segmentIndex: 6, timestamp: 100, timeDelta: 100, ...place };
  // One sample is enough, as the count is read from the index of the last sample and not from the
  // length of the list.
  const data = buildRawData([frame]);
  expect(data.slice(0, 2)).toEqual([
    { id: 'version_40028_rd', value: 2020.2 },
    { id: 'number_of_frames_40028_rd', value: last },
  ]);
  expect(data.length === 2).toBe(isCut);
});
