import { afterEach, expect, it, vi } from 'vitest';
import { AreaScore, ProfileArea } from '../../core/model/skills';
import { areaColours, readPalette, toChartAreas } from './chart-areas';

afterEach(() => vi.unstubAllGlobals());

it.each([
  { content: String.raw`"{\"--motor-chart-score-color\":\"red\"}"`, motor: 'red' },
  { content: 'normal', motor: '#977dd1' },
  { content: '""', motor: '#977dd1' },
])('the style $content colours coordination $motor', ({ content, motor }) => {
  vi.stubGlobal('getComputedStyle', () => ({ content }));
  const palette = readPalette(document.body);
  expect(areaColours(palette)).toEqual(['#fbe56a', motor, '#e8867f', '#4fbedc', '#47a66b']);
});

it('an area without a score counts as 0, wherever it stands in the answer', () => {
  const scores = [new AreaScore(ProfileArea.memory, NaN), new AreaScore(ProfileArea.motor, 401)];
  expect(toChartAreas(scores).map(({ value }) => value)).toEqual([0, 401, 0, 0, 0]);
});
