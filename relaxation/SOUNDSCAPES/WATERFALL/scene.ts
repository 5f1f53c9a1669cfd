import { seededSource } from '#task-framework/core/random';
import { disc, line, oval, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { across, down, lit, painted, round } from '../../drawing/paint';
import { STONE, cloud, crown, leaf, wood } from '../../drawing/shapes';

const random = seededSource(14);
const POOL = 1720;

/** Columns of basalt in a row, as high as `top` says. Their tops are mossy. */
function columns(
  from: number,
  to: number,
  top: (x: number) => number,
  tones: readonly string[],
  moss: string,
): string {
  let drawn = '';
  for (let x = from; x < to;) {
    const width = 120 + 70 * random();
    const y = top(x + width / 2) + 90 * (random() - 0.5);
    const tone = tones[Math.floor(tones.length * random())];
    const right = x + width + 2;
    drawn +=
      shape(
        `M${x} ${y}L${x + 0.3 * width} ${y - 14}H${x + 0.75 * width}L${right} ${y}V${POOL + 20}H${x}Z`,
        tone,
      ) +
      shape(
        `M${x + 0.68 * width} ${y}H${right}V${POOL + 20}H${x + 0.68 * width}Z`,
        '#17404E',
        'opacity=".16"',
      ) +
      shape(
        `M${x - 5} ${y + 4}L${x + 0.3 * width} ${y - 20}H${x + 0.75 * width}L${right + 5} ${y + 4}V${y + 40}Q${x + 0.86 * width} ${y + 64} ${x + 0.7 * width} ${y + 36}T${x + 0.38 * width} ${y + 48}T${x - 5} ${y + 38}Z`,
        moss,
      );
    x += width;
  }
  return drawn;
}

/** Falling strands, a little lighter or darker than the whole. */
const strands = (colour: string, width: number, count: number) =>
  line(
    Array.from({ length: count }, () => {
      const x = 1010 + 380 * random();
      const top = 560 + 800 * random();
      const bottom = Math.min(POOL - 30, top + 240 + 460 * random());
      const outwards = 0.1 * (x - 1200);
      return `M${x.toFixed(0)} ${top.toFixed(0)}Q${x.toFixed(0)} ${((top + bottom) / 2).toFixed(0)} ${(x + outwards).toFixed(0)} ${bottom.toFixed(0)}`;
    }).join(''),
    colour,
    width,
    'opacity=".45"',
  );

function fern(length: number): string {
  return Array.from({ length: 13 }, (_, i) => {
    const share = (i + 1) / 14;
    const [x, y] = [0.42 * length * share ** 2, -length * share * (1 - 0.28 * share)];
    const size = 0.36 * length * Math.sin(Math.PI * (0.18 + 0.8 * share));
    return [62, -62].map((side) => leaf(x, y, size, 0.22 * size, 50 * share + side)).join('');
  }).join('');
}

const ferns = (x: number, y: number, size: number, fill: string) =>
  [-1, 1]
    .flatMap((side) =>
      [0, 24, 50].map((turn) =>
        placed(shape(fern(size * (1 - turn / 160)), fill), x, y, {
          mirrored: side < 0,
          turn: side * (turn - 8),
        }),
      ),
    )
    .join('');

const BACK = [down('#93BDB3', '#6A9C9D', '#4E8189'), down('#9DC6BA', '#74A5A4', '#55888F')];
const FRONT = [down('#82AFA4', '#4F8285', '#33666F'), down('#78A59C', '#48797D', '#2D5E69')];
const MOSS = lit('#B5DFA1', '#74B97F', '#479A6B');

/** From the fall outwards the rock rises in steps. */
const stairs = (x: number) => 1240 - 640 * Math.min(1, (Math.abs(x - 1200) - 330) / 560) ** 0.8;

const stone = (x: number, y: number, scale: number) =>
  placed(
    oval(10, 6, 116, 18, '#0E5468', 'opacity=".35"') +
      shape(STONE, lit('#B5D0C4', '#6F9E9C', '#3A6C78')),
    x,
    y,
    { scale },
  );

export const scene = painted(
  2400,
  shape('M0 0H2400V1700H0Z', down('#8FD0D3', '#CDEBDD', '#FBF0CC')) +
    disc(820, 300, 620, round('#FFF8E1ee', '#FFF8E100')) +
    shape(cloud(1500, 330, 560) + cloud(260, 420, 420), '#FFFDF8', 'opacity=".8"') +
    shape(
      wood(
        () => 600,
        random,
        74,
        () => 210,
      ),
      '#8CC7AC',
    ) +
    columns(-20, 2420, () => 590, BACK, MOSS) +
    shape(
      'M1000 570C1060 540 1340 540 1400 570C1412 900 1430 1300 1470 1740H930C970 1300 988 900 1000 570Z',
      across('#A9DFE3', '#E3F7F3', '#F7FDFA', '#D6F1F0', '#9AD6DC'),
    ) +
    strands('#FFFFFF', 12, 60) +
    strands('#A5DCE2', 9, 44) +
    columns(-20, 920, stairs, FRONT, MOSS) +
    columns(1480, 2420, stairs, FRONT, MOSS) +
    shape(
      crown(190, 690, 420, random) + crown(2200, 670, 460, random) + crown(520, 660, 230, random),
      lit('#9BD39A', '#56A474', '#2E8150'),
    ) +
    shape(
      'M-20 1730C400 1690 800 1730 1200 1716S2000 1690 2420 1730V2420H-20Z',
      down('#E3F6EF', '#84CCD0', '#2F93A5', '#125F78'),
    ) +
    oval(1200, 1720, 620, 210, round('#FFFFFFff', '#FFFFFFbb', '#FFFFFF00')) +
    [0, 1, 2, 3]
      .map((i) =>
        oval(
          1200,
          1820 + 52 * i,
          420 + 190 * i,
          34 + 18 * i,
          'none',
          `stroke="#F7FDFA" stroke-width="${9 - i}" opacity="${0.6 - 0.12 * i}"`,
        ),
      )
      .join('') +
    stone(760, 1880, 1.25) +
    stone(900, 1908, 0.65) +
    stone(1680, 1920, 1.45) +
    ferns(470, 2250, 560, lit('#6CC08A', '#2E8150')) +
    ferns(1950, 2260, 600, lit('#56B07A', '#26724A')) +
    ferns(900, 2440, 420, down('#2E8150', '#17573F')) +
    ferns(1530, 2450, 440, down('#2E8150', '#17573F')),
);
