import { seededSource } from '#task-framework/core/random';
import { disc, line, oval, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { across, down, lit, painted, round } from '../../drawing/paint';
import { cloud, glints, grass } from '../../drawing/shapes';
import { gliding, standing } from './gull';

const random = seededSource(23);

const lighthouse =
  disc(0, -470, 230, round('#FFF0BFcc', '#FFF0BF00')) +
  shape('M-66 0L-44-400H44L66 0Z', across('#FFFDF8', '#FBF3E4', '#D9C8AE')) +
  shape(
    'M-60-110L-54-210H54L60-110ZM-49-310L-46-370H46L49-310Z',
    across('#F6A08D', '#EF8470', '#C75F5A'),
  ) +
  shape('M-62-400H62A8 8 0 0 1 62-420H-62A8 8 0 0 1-62-400Z', '#00615C') +
  shape('M-34-420V-500H34V-420Z', across('#FFF7CF', '#FFD56B')) +
  shape('M-48-496C-40-548 40-548 48-496Z', '#00615C') +
  shape('M-14 0V-44A14 14 0 0 1 14-44V0Z', '#00615C');

const post = (x: number, top: number) =>
  shape(`M${x - 34} ${top}H${x + 34}V2400H${x - 34}Z`, across('#B98A66', '#8A6350', '#5E4644')) +
  oval(x, top, 34, 12, '#D9B08A');

export const scene = painted(
  2400,
  shape('M0 0H2400V1400H0Z', down('#5DB3D0', '#9AD5E2', '#D8F0E8', '#FDF0CF')) +
    disc(560, 420, 700, round('#FFFBEAee', '#FFF7DF00')) +
    shape(
      cloud(260, 900, 560) + cloud(1180, 620, 420) + cloud(1700, 960, 520),
      '#FFFDF8',
      'opacity=".9"',
    ) +
    shape('M-20 1330C300 1270 520 1290 760 1330V1500H-20Z', '#A9D3D0') +
    shape('M0 1330H2400V2400H0Z', down('#9EDDE2', '#4FBEDC', '#2390AE', '#12708F')) +
    line(
      glints(random, 900, 1350, 1900, (share) => 300 + 900 * share, 54),
      '#F3FBF4',
      7,
      'opacity=".6"',
    ) +
    shape(
      'M2420 1130C2200 1110 2020 1120 1830 1160C1700 1190 1560 1200 1480 1250C1450 1330 1500 1400 1470 1500C1440 1600 1380 1640 1360 1740C1700 1800 2100 1790 2420 1800Z',
      lit('#FBF3E4', '#E3CBA6', '#B08F7C'),
    ) +
    line(
      'M1520 1370C1700 1350 1900 1390 2420 1340M1500 1500C1720 1490 1980 1530 2420 1480M1440 1640C1700 1620 2000 1670 2420 1620',
      '#B99A80',
      10,
      'opacity=".5"',
    ) +
    shape(
      'M2420 1100C2200 1080 2020 1090 1830 1130C1700 1160 1550 1180 1474 1250C1560 1290 1700 1250 1860 1270S2200 1250 2420 1270Z',
      lit('#B5DFA9', '#6DB380', '#47A66B'),
    ) +
    placed(lighthouse, 1690, 1196, { scale: 0.95 }) +
    line(
      'M1330 1750C1500 1716 1620 1800 1800 1770S2200 1800 2420 1760',
      '#FFFDF8',
      22,
      'opacity=".9"',
    ) +
    placed(gliding, 900, 840, { scale: 1.35, turn: -8 }) +
    placed(gliding, 1400, 880, { scale: 0.7, turn: 6, mirrored: true }) +
    placed(gliding, 600, 1120, { scale: 0.5, turn: -4 }) +
    placed(gliding, 1960, 800, { scale: 0.6, turn: 8, mirrored: true }) +
    post(860, 1910) +
    post(560, 2000) +
    post(280, 2070) +
    line('M280 2140Q420 2200 560 2080Q710 2140 860 2000', '#F3E5CC', 14) +
    placed(standing, 860, 1910) +
    shape(
      'M-20 2180C300 2080 700 2170 1100 2150S2000 2080 2420 2180V2420H-20Z',
      down('#F6E3BC', '#DDBF92'),
    ) +
    shape(
      grass(() => 2430, random, { count: 260, height: 360, lean: 0.5 }),
      lit('#8CC79A', '#3D8A63'),
    ),
);
