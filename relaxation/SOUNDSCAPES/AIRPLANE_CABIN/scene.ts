import {
  cutTo,
  disc,
  line,
  oval,
  placed,
  roundedBox,
  shape,
} from '#task-framework/task-folder/drawing-kit';
import { across, down, lit, painted, round, soft } from '../../drawing/paint';
import { cloud } from '../../drawing/shapes';

const WIDTH = 620;
const HEIGHT = 880;
const pane = roundedBox(-WIDTH / 2, -HEIGHT / 2, WIDTH, HEIGHT, 290);
const frame = roundedBox(-WIDTH / 2 - 62, -HEIGHT / 2 - 62, WIDTH + 124, HEIGHT + 124, 350);

/** Above the clouds in the evening. The view goes on from window to window. */
const sky = (shift: number) =>
  placed(
    shape(
      'M-1300-600H1300V600H-1300Z',
      down('#4F6FA6', '#8F93C4', '#F0B9AE', '#FFE0AE', '#F6C7A6'),
    ) +
      disc(-150, 130, 420, round('#FFF6DCee', '#FFE9B866', '#FFE9B800')) +
      disc(-150, 130, 62, '#FFFBEA') +
      shape(
        'M-1300 268H1300V600H-1300Z' +
          cloud(-1250, 300, 700) +
          cloud(-420, 270, 420) +
          cloud(250, 250, 620) +
          cloud(800, 300, 500),
        '#F9D3C0',
      ) +
      shape(
        cloud(-900, 370, 620) +
          cloud(-180, 370, 560) +
          cloud(520, 360, 700) +
          'M-1300 360H1300V600H-1300Z',
        down('#FBE3D2', '#D9B3C0'),
      ) +
      shape(
        cloud(-1300, 460, 720) +
          cloud(-500, 470, 460) +
          cloud(60, 460, 560) +
          cloud(700, 470, 640) +
          'M-1300 455H1300V600H-1300Z',
        down('#FFF6EC', '#C9B0CC'),
      ),
    -shift,
    0,
  );

const wing = shape(
  'M340 330C210 262 90 216-30 196L-44 150L-58 152L-50 204C40 250 160 330 250 420L340 440Z',
  lit('#F3F0F2', '#B9BBD0', '#7F86A8'),
);

const blind = (open: number) =>
  shape(`M-330-460H330V${-440 + open}H-330Z`, down('#E9DCC8', '#FBF3E4')) +
  line(`M-60 ${-466 + open}H60`, '#CBB591', 12);

const window = (shift: number, open: number) =>
  shape(frame, '#1E2A4A', `opacity=".45" transform="translate(14 18)" ${soft(14)}`) +
  shape(frame, lit('#F3E5D2', '#CDB9B4', '#8D86A2')) +
  shape(
    roundedBox(-WIDTH / 2 - 22, -HEIGHT / 2 - 22, WIDTH + 44, HEIGHT + 44, 308),
    lit('#8D86A2', '#D9C5BA', '#FBF0DF'),
  ) +
  cutTo(pane, sky(shift) + (shift === 0 ? wing : '') + blind(open)) +
  line(`M-238-190C-250-300-180-380-80-400`, '#FFFFFF', 14, 'opacity=".4"');

/** The back of the seat in front, with its cushion for the head. */
const seat = (x: number) =>
  placed(
    shape(
      'M-330 800C-350 300-330 60-260 10C-180-40 180-40 260 10C330 60 350 300 330 800Z',
      lit('#1F7F78', '#0E5A5C', '#0B3A48'),
    ) +
      shape(
        'M-210 40C-150 10 150 10 210 40C226 130 220 210 200 240C120 262-120 262-200 240C-220 210-226 130-210 40Z',
        lit('#FBF3E4', '#EADCC3', '#C2AE9C'),
      ) +
      line('M-290 330C-150 360 150 360 290 330', '#083440', 8, 'opacity=".6"'),
    x,
    1960,
  );

export const scene = painted(
  2400,
  shape('M0 0H2400V2400H0Z', down('#3E466C', '#7C7690', '#C7AFA6', '#A58F96', '#4B4C70')) +
    disc(1200, 1190, 1250, round('#FFE6C6aa', '#FFD9B833', '#FFD9B800')) +
    line('M750-20V2400M1650-20V2400', '#5B5878', 5, 'opacity=".35"') +
    shape('M-20 300C700 250 1700 250 2420 300V-20H-20Z', down('#2A3158', '#5B5B80')) +
    line('M-20 312C700 262 1700 262 2420 312', '#FFE9C4', 12, `opacity=".8" ${soft(3)}`) +
    disc(960, 210, 26, '#FFF3CF') +
    disc(960, 210, 150, round('#FFF3CF99', '#FFF3CF00')) +
    placed(window(-900, 330), 300, 1170) +
    placed(window(0, 0), 1200, 1170) +
    placed(window(900, 130), 2100, 1170) +
    shape(
      'M-20 1800C700 1760 1700 1760 2420 1800V1860C1700 1820 700 1820-20 1860Z',
      across('#EADCC3', '#FBF0DF', '#CDB9B4'),
    ) +
    shape('M-20 1856C700 1816 1700 1816 2420 1856V2420H-20Z', down('#8D7F8E', '#45466A')) +
    seat(420) +
    seat(1200) +
    seat(1980) +
    oval(1200, 2480, 1500, 240, '#1B2344', `opacity=".6" ${soft(40)}`),
);
