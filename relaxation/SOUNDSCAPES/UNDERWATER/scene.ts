import { seededSource } from '#task-framework/core/random';
import { disc, line, oval, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { down, lit, painted, round, soft } from '../../drawing/paint';
import { dots, leaf, ridge, scattered } from '../../drawing/shapes';
import { fish } from './fish';
import { turtle } from './turtle';

const random = seededSource(6);
const far = ridge(1620, 90, { from: 900 });
const sand = ridge(1860, 40, { from: 200, lengths: [2200, 900] });

/** A swaying stem with leaves on both sides. */
function kelp(x: number, top: number, fill: string): string {
  const foot = sand.at(x) + 60;
  const count = Math.round((foot - top) / 74);
  const sway = (i: number) => x + 46 * Math.sin(i / 2.4 + x);
  const leaves = Array.from({ length: count }, (_, i) => {
    const y = foot - 74 * i;
    const size = 150 * (1 - 0.5 * (i / count));
    return (
      leaf(sway(i), y, size, 0.3 * size, 52 - 6 * Math.sin(i)) +
      leaf(sway(i), y - 30, size, 0.3 * size, -52)
    );
  }).join('');
  const stem = `M${sway(0)} ${foot}${Array.from({ length: count }, (_, i) => `L${sway(i + 1).toFixed(1)} ${foot - 74 * (i + 1)}`).join('')}`;
  return shape(leaves, fill) + line(stem, '#1F6E62', 10);
}

const coral = (x: number, size: number, colour: string) =>
  placed(
    line(
      'M0 20V-90M0-30C-50-50-64-90-60-140M0-60C46-76 62-112 58-170M0-90C-20-130-24-160-18-214M-56-100C-90-112-104-134-104-166M58-120C92-134 104-156 102-190',
      colour,
      28,
    ),
    x,
    sand.at(x),
    { scale: size },
  );

const bubbles = [
  ...scattered(random, [1560, 620, 1680, 1850], 100),
  ...scattered(random, [740, 1180, 820, 1900], 110),
].map(([x, y]) => [x, y, 7 + 16 * random() ** 2] as const);

export const scene = painted(
  2400,
  shape('M0 0H2400V2400H0Z', down('#C9F3EA', '#6CCFD6', '#279DB8', '#126A93', '#0B4470')) +
    shape(
      'M500-40L-300 1900H160ZM820-40L420 2100H860ZM1180-40L1180 2000H1460ZM1500-40L1900 2000H2260Z',
      down('#FFFFFF88', '#FFFFFF00'),
      soft(30),
    ) +
    shape(far.path, down('#1C7BA0', '#10588A')) +
    [180, 420, 640, 1900, 2140, 2320]
      .map((x, i) => kelp(x, 980 + 170 * ((i * 7) % 4), down('#3AA39A', '#1F7F86')))
      .join('') +
    placed(fish('#FFD56B', '#F6A08D'), 1480, 800, { scale: 0.9, mirrored: true }) +
    placed(fish('#FFD56B', '#F6A08D'), 1640, 880, { scale: 0.7, mirrored: true }) +
    placed(fish('#FFD56B', '#F6A08D'), 1390, 930, { scale: 0.62, mirrored: true }) +
    placed(fish('#FFD56B', '#F6A08D'), 1790, 760, { scale: 0.55, mirrored: true }) +
    placed(turtle, 900, 830, { scale: 1.15, turn: -10 }) +
    shape(sand.path, down('#F4DDB0', '#CDB28F', '#6F8796')) +
    line(
      `M700 1990q140-30 280 0t280 0M1300 2080q140-30 280 0t280 0M800 2190q120-26 240 0t240 0M200 2060q120-26 240 0t240 0`,
      '#B99E82',
      10,
      'opacity=".5"',
    ) +
    coral(560, 1.1, '#E8867F') +
    coral(1720, 1.35, '#EF8470') +
    coral(1930, 0.9, '#977DD1') +
    coral(860, 0.62, '#B4A0E0') +
    oval(1330, 1890, 130, 56, lit('#8FA7B4', '#5A7A90', '#3B5C78')) +
    oval(1440, 1912, 70, 36, lit('#8FA7B4', '#5A7A90', '#3B5C78')) +
    kelp(60, 1300, down('#1F8C7E', '#0F5E68')) +
    kelp(2290, 1240, down('#1F8C7E', '#0F5E68')) +
    shape(dots(bubbles), '#FFFFFF', 'opacity=".28"') +
    shape(
      dots(bubbles.map(([x, y, r]) => [x - 0.3 * r, y - 0.35 * r, 0.28 * r])),
      '#FFFFFF',
      'opacity=".8"',
    ) +
    disc(700, -100, 1000, round('#FFFFFF66', '#FFFFFF00')),
);
