import { svg } from '#task-framework/task-folder/drawing-kit';
import { FIELD } from '../field';

const { width: WIDTH, height: HEIGHT } = FIELD;

const gradient = (id: string, from: string, to: string) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2=".1" y2="1"><stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

/** Things that lie evenly and yet in no order, larger towards the front. */
const scattered = (count: number, top: number, draw: string) =>
  Array.from({ length: count }, (_, i) => {
    const x = ((i * 0.7548777) % 1) * WIDTH;
    const depth = (i * 0.5698403) % 1;
    const y = top + (HEIGHT - top) * depth;
    return `<g transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) scale(${(0.6 + 0.9 * depth).toFixed(2)})">${draw}</g>`;
  }).join('');

const BLADES =
  '<path fill="#8FCB97" opacity=".5" d="M-14 0Q-16 -12 -24 -18Q-12 -16 -7 -3Q-6 -18 1 -28Q6 -14 4 -2Q8 -12 18 -16Q12 -8 11 0Z"/>';
const DAISY =
  '<g fill="#FFFDF8" opacity=".75"><circle cx="-7" r="5"/><circle cx="7" r="5"/><circle cy="-6" r="5"/><circle cy="6" r="5"/><circle r="4.5" fill="#FFE08A"/></g>';

const sky =
  gradient('sky', '#D5EEF0', '#F4F3DF') +
  `<path d="M0 0H${WIDTH}V420H0Z" fill="url(#sky)"/><circle cx="1500" cy="110" r="44" fill="#FFE9BD"/>`;
const hills =
  '<path d="M0 170C240 70 470 80 700 150C920 70 1180 64 1420 156C1620 90 1780 84 1920 130V420H0Z" fill="#CBE7D6"/>' +
  '<path d="M0 206C300 124 560 150 820 196C1120 116 1460 134 1700 196C1800 176 1870 170 1920 176V420H0Z" fill="#BFE2C4"/>';

/** The ground from below the hills to the front. */
const land = (from: string, to: string) =>
  gradient('land', from, to) + `<path d="M0 222Q960 168 ${WIDTH} 222V${HEIGHT}H0Z" fill="url(#land)"/>`;
const lightBands =
  '<path d="M0 470Q960 400 1920 470V620Q960 540 0 620ZM0 800Q960 710 1920 800V990Q960 890 0 990Z" fill="#fff" opacity=".1"/>';

const fence = Array.from({ length: 16 }, (_, i) => {
  const x = 60 + 120 * i;
  const y = 238 - 46 * Math.sin((Math.PI * x) / WIDTH);
  return `M${x} ${(y - 34).toFixed(0)}v52M${x} ${(y - 18).toFixed(0)}L${x + 120} ${(238 - 46 * Math.sin((Math.PI * (x + 120)) / WIDTH) - 18).toFixed(0)}`;
}).join('');

const meadow =
  sky +
  hills +
  land('#D6EDC6', '#B2DDB0') +
  lightBands +
  `<path d="${fence}" fill="none" stroke="#E9DDBF" stroke-width="9" stroke-linecap="round"/>` +
  scattered(70, 290, BLADES) +
  scattered(16, 320, DAISY);

/** Furrows run towards one point at the horizon. */
const furrows = Array.from({ length: 15 }, (_, i) => {
  const x = 960 + (i - 7) * 300;
  const far = 960 + (i - 7) * 118;
  return `M${far - 13} 190L${far + 13} 190L${x + 62} ${HEIGHT}H${x - 62}Z`;
}).join('');

const field =
  sky +
  hills +
  land('#EBD9B8', '#DCC29A') +
  `<clipPath id="soil"><path d="M0 222Q960 168 ${WIDTH} 222V${HEIGHT}H0Z"/></clipPath>` +
  `<path clip-path="url(#soil)" d="${furrows}" fill="#C9A97C" opacity=".34"/>` +
  '<path d="M0 232Q960 176 1920 232V216Q960 158 0 216Z" fill="#A5D3A4"/>' +
  scattered(26, 300, '<ellipse rx="12" ry="6" fill="#B99468" opacity=".35"/>');

const tree = (x: number, y: number, size: number, colour: string) =>
  `<g transform="translate(${x} ${y}) scale(${size})"><path d="M-12 0L-8 -90H8L12 0Z" fill="#C9B08A"/>` +
  `<path d="M0 -260C54 -260 78 -216 70 -184C104 -168 100 -98 50 -88C20 -74 -20 -74 -50 -88C-100 -98 -104 -168 -70 -184C-78 -216 -54 -260 0 -260Z" fill="${colour}"/>` +
  '<path d="M-46 -190C-44 -222 -24 -240 0 -242" fill="none" stroke="#fff" stroke-width="10" stroke-linecap="round" opacity=".25"/></g>';

const wood = (count: number, y: number, size: number, colour: string) =>
  Array.from({ length: count }, (_, i) => {
    const x = (WIDTH * (i + 0.5 + 0.3 * Math.sin(7 * i))) / count;
    return tree(Math.round(x), y - Math.round(10 * Math.sin(5 * i)), size, colour);
  }).join('');

const clearing =
  sky +
  wood(15, 226, 0.72, '#BBDDC4') +
  wood(11, 250, 0.86, '#A3D0B0') +
  land('#CFE8C2', '#A3D3A6') +
  '<ellipse cx="960" cy="690" rx="880" ry="330" fill="#EAF3CF" opacity=".55"/>' +
  scattered(60, 300, BLADES) +
  scattered(
    8,
    330,
    '<path d="M-5 0V-14H5V0Z" fill="#FFFDF8" opacity=".8"/><path d="M-17 -12C-16 -32 16 -32 17 -12Z" fill="#EFA79B" opacity=".8"/>',
  );

const rays = [240, 620, 1010, 1480]
  .map((x, i) => `M${x} 0H${x + 110 + 30 * (i % 2)}L${x - 60} ${HEIGHT}H${x - 330}Z`)
  .join('');

const weed = (x: number, height: number, colour: string) =>
  `<path d="M${x} 1080C${x - 60} ${1080 - 0.3 * height} ${x + 40} ${1080 - 0.55 * height} ${x} ${1080 - height}C${x + 96} ${1080 - 0.6 * height} ${x + 16} ${1080 - 0.3 * height} ${x + 60} 1080Z" fill="${colour}"/>`;

const sea =
  gradient('water', '#C4ECF2', '#5FB4CB') +
  `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="url(#water)"/><path d="${rays}" fill="#fff" opacity=".14"/>` +
  '<path d="M0 900C260 820 420 860 640 930C900 850 1200 860 1400 930C1600 850 1780 850 1920 890V1080H0Z" fill="#4FA3BB" opacity=".5"/>' +
  weed(90, 300, '#57AEA8') +
  weed(170, 380, '#4FA5A5') +
  weed(250, 220, '#6BBDB2') +
  weed(1180, 190, '#62B6B4') +
  weed(1640, 280, '#57AEA8') +
  weed(1720, 400, '#4FA5A5') +
  weed(1810, 240, '#6BBDB2') +
  '<path d="M0 1010C300 950 620 970 960 1006C1300 960 1640 960 1920 1000V1080H0Z" fill="#E6DDBD"/>' +
  '<path d="M0 1046C400 1000 900 1030 1200 1044S1700 1010 1920 1036V1080H0Z" fill="#D9CCA5"/>';

const burrow = ([x, y, size]: readonly [number, number, number]) =>
  `<g transform="translate(${x} ${y}) scale(${size})"><ellipse cy="10" rx="104" ry="40" fill="#CDB288"/>` +
  '<path d="M-76 12C-76 -38 76 -38 76 12C50 28 -50 28 -76 12Z" fill="#8C7150"/><path d="M-60 14C-56 -18 56 -18 60 14C40 25 -40 25 -60 14Z" fill="#6E573D"/></g>';

const BURROWS = [
  [330, 330, 0.7],
  [1010, 300, 0.62],
  [1610, 350, 0.74],
  [640, 600, 0.95],
  [1330, 640, 1],
  [240, 880, 1.2],
  [980, 940, 1.25],
  [1700, 900, 1.2],
] as const;

const warren =
  sky +
  hills +
  land('#DDEDBF', '#B7D9A2') +
  lightBands +
  `<g opacity=".6">${BURROWS.map(burrow).join('')}</g>` +
  scattered(60, 290, BLADES);

/** One for each level. They are so pale that nothing in them can be taken for something to choose. */
export const places: Readonly<Record<string, string>> = Object.fromEntries(
  [meadow, field, clearing, sea, warren].map((place, i) => [
    `css_background_${i + 1}`,
    svg(WIDTH, HEIGHT, place),
  ]),
);
