import { disc, oval, shape } from '#task-framework/task-folder/drawing-kit';
import { down, lit } from '../../drawing/paint';

const flame = (d: string, ...colours: string[]) => shape(d, down(...colours));

const wood = (turn: number) =>
  `<g transform="rotate(${turn}) translate(0 6)">` +
  shape('M-190-26H176A22 26 0 0 1 176 26H-190Z', lit('#A86C4E', '#6E4438', '#46303A')) +
  oval(-190, 0, 18, 26, '#EBB487') +
  oval(-190, 0, 9, 14, '#B77A56') +
  '</g>';

/** Around the middle of its foot, 400 wide and 420 high. */
export const fire =
  flame(
    'M-12-400C40-330 20-290 70-240C90-262 92-290 84-322C146-258 176-180 168-110C160-30 92 10 0 10S-160-30-168-110C-174-170-140-230-104-268C-104-236-96-216-78-200C-84-280-50-340-12-400Z',
    '#F6A08D',
    '#EF7A4E',
    '#E4572F',
  ) +
  flame(
    'M-4-292C24-240 20-214 54-176C68-190 72-208 70-228C108-184 122-134 116-90C108-30 62 0 0 0S-108-30-116-90C-120-134-94-172-70-196C-70-174-62-160-50-150C-50-206-28-252-4-292Z',
    '#FFD56B',
    '#FFB13C',
    '#F58B3A',
  ) +
  flame(
    'M0-176C16-140 20-128 44-100C66-74 68-52 60-36C50-8 26 0 0 0S-50-8-60-36C-68-60-50-86-34-104C-16-124-6-146 0-176Z',
    '#FFFDF0',
    '#FFF0BF',
    '#FFD56B',
  ) +
  wood(-9) +
  wood(187) +
  [-176, -96, 96, 176].map((x) => disc(x, 40, 26, lit('#7E9498', '#4B6163', '#2A4146'))).join('');
