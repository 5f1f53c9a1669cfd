/*
 * Paints the whole background as one picture, from far to near: sky, sun, hills, trees, fence and
 * lawn. Each layer covers the feet of the one before, so the order must stay.
 */
import { circle, svg } from '#task-framework/task-folder/drawing-kit';

/**
 * The hills, rails and number of pickets are written for this width and do not follow a change
 * here.
 */
const WIDTH = 1920;
const HEIGHT = 1080;

/**
 * The id is what the fills refer to, as in url(#air).
 */
const gradient = (id: string, from: string, to: string) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2=".15" y2="1"><stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

/** A row of pickets with round heads. */
const fence = Array.from({ length: 33 }, (_, i) => {
  // Pickets are 42 wide with gaps of 18. The first starts at -12 and the last at 1908, so both
  // edges are covered.
  const x = i * 60 - 12;
  // T mirrors the curve before it, giving an even head; the feet at 850 vanish behind the lawn.
  return `M${x} 850V650Q${x} 626 ${x + 21} 626T${x + 42} 650V850Z`;
}).join('');

const FRUITS = [
  [-150, 30],
  [-84, -66],
  [10, -110],
  [96, -50],
  [150, 40],
  [-30, 20],
  [60, 66],
  [-96, 104],
] as const;

/**
 * Moving comes before scaling, so x and y stay in units of the picture.
 */
const tree = (x: number, y: number, scale: number) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">` +
  '<ellipse cx="14" cy="420" rx="130" ry="20" fill="#6FA98B" opacity=".4"/>' +
  '<path d="M-26 420Q-10 300-22 160H24Q14 300 32 420Z" fill="#CDB08A"/>' +
  `<path d="${circle(-110, 50, 110)}${circle(110, 60, 112)}${circle(0, -50, 138)}${circle(0, 90, 110)}" fill="#A4D3AE"/>` +
  `<path d="${circle(-126, 30, 74)}${circle(-20, -76, 92)}" fill="#B9DFBE"/>` +
  `<path d="${FRUITS.map(([dx, dy]) => circle(dx, dy, 17)).join('')}" fill="#F9CB94"/></g>`;

/** The yard behind the press. Nothing in it has to meet a piece. */
export const yard = svg(
  WIDTH,
  HEIGHT,
  gradient('air', '#D3EDEA', '#F7EED6') +
    gradient('lawn', '#CDE9C3', '#A9D8AE') +
    `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="url(#air)"/>` +
    `<path d="${circle(1500, 190, 80)}" fill="#FFE9BD"/>` +
    '<path d="M0 520C260 380 520 400 760 500C1000 390 1280 380 1480 490C1660 420 1800 420 1920 470V900H0Z" fill="#CFE8D9"/>' +
    '<path d="M0 610C320 490 620 540 900 600C1180 510 1520 520 1920 620V900H0Z" fill="#BBDFC6"/>' +
    tree(190, 330, 1) +
    tree(1800, 430, 0.85) +
    '<path d="M0 690H1920V716H0ZM0 780H1920V806H0Z" fill="#E2D0B0"/>' +
    `<path d="${fence}" fill="#F3E6CC"/><path d="${fence}" fill="none" stroke="#DCC8A4" stroke-width="4"/>` +
    `<path d="M0 846Q960 800 ${WIDTH} 846V${HEIGHT}H0Z" fill="url(#lawn)"/>` +
    `<path d="M0 960Q960 900 ${WIDTH} 960V1010Q960 950 0 1010Z" fill="#fff" opacity=".16"/>`,
);
