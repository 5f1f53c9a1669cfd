import { svg } from '#task-framework/task-folder/drawing-kit';

/** Things that lie evenly and yet in no order. */
const scattered = (count: number, width: number, height: number, draw: (i: number) => string, from = 0) =>
  Array.from({ length: count }, (_, i) => {
    const x = (((i + from) * 0.7548777) % 1) * width;
    const y = (((i + from) * 0.5698403) % 1) * height;
    return `<g transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) rotate(${(i * 47) % 360})">${draw(i)}</g>`;
  }).join('');

const ripple = '<path d="M-70 0Q-35 -16 0 0T70 0" fill="none" stroke="#E0C28C" stroke-width="6" stroke-linecap="round" opacity=".35"/>';
const pebble = (i: number) =>
  `<ellipse rx="${7 + (i % 3) * 2}" ry="6" fill="${i % 2 ? '#E4CBA0' : '#FFFDF8'}" opacity=".8"/>`;

/** Somebody has walked down to the sea. */
const steps = Array.from({ length: 9 }, (_, i) => {
  const [x, y] = [130 + 82 * i, 700 - 34 * i + (i % 2 ? 24 : -24)];
  return (
    `<g transform="translate(${x} ${y}) rotate(68)" fill="#D9B97F" opacity=".4"><path d="M0 -22C14 -22 14 -6 10 4S12 24 0 24S-12 14 -9 4S-14 -22 0 -22Z"/>` +
    '<circle cx="-9" cy="-30" r="4"/><circle cx="0" cy="-33" r="4.5"/><circle cx="9" cy="-30" r="4"/></g>'
  );
}).join('');

const towel =
  '<g transform="translate(90 250) rotate(-14)"><path d="M-150 -84H150V96H-150Z" fill="#B58A4E" opacity=".25" transform="translate(8 10)"/>' +
  '<path d="M-150 -90H150V90H-150Z" fill="#FBF3E4"/><path d="M-110 -90H-70V90H-110ZM-30 -90H10V90H-30ZM50 -90H90V90H50Z" fill="#A9DDD6"/></g>';

const parasol = `<g transform="translate(120 1010)"><circle r="196" fill="#B58A4E" opacity=".25" cx="16" cy="20"/>${Array.from(
  { length: 10 },
  (_, i) =>
    `<path d="M0 0L-62 -190Q0 -218 62 -190Z" fill="${i % 2 ? '#FBF3E4' : '#F6C3B4'}" transform="rotate(${36 * i})"/>`,
).join('')}<circle r="12" fill="#FFFDF8"/></g>`;

/** The beach from above. It is so pale that nothing in it can be taken for something that drifts. */
export const beach = svg(
  1920,
  1080,
  '<linearGradient id="sand"><stop offset="0" stop-color="#F9E8C3"/><stop offset=".4" stop-color="#F6E0B4"/><stop offset=".5" stop-color="#E6C993"/><stop offset="1" stop-color="#DDBE88"/></linearGradient>' +
    '<path d="M0 0H1920V1080H0Z" fill="url(#sand)"/>' +
    `${scattered(34, 900, 1080, () => ripple)}${scattered(30, 900, 1080, pebble, 40)}${steps}<g opacity=".75">${towel}${parasol}</g>`,
);

const [SEA_WIDTH, SEA_HEIGHT] = [1126, 1333];

/** The edge of the water, so far from the left. */
const shore = (inset: number) =>
  `M${inset + 34} -10` +
  [0, 1, 2, 3, 4, 5, 6]
    .map((i) => `q${i % 2 ? 46 : -44} 96 ${i % 2 ? 6 : -6} 194`)
    .join('');
const water = (inset: number, fill: string) =>
  `<path d="${shore(inset)}H${SEA_WIDTH}V-10Z" fill="${fill}"/>`;

const glitter =
  '<path d="M-44 0Q-22 -14 0 0T44 0" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round" opacity=".3"/>';

export const sea = svg(
  SEA_WIDTH,
  SEA_HEIGHT,
  '<linearGradient id="water"><stop offset="0" stop-color="#A8E4E4"/><stop offset=".3" stop-color="#79CFDB"/><stop offset="1" stop-color="#4DB0CB"/></linearGradient>' +
    `<path d="${shore(8)}" fill="none" stroke="#B98F50" stroke-width="22" opacity=".28"/>` +
    `${water(12, '#FFFDF8')}${water(34, '#CDF1EE')}${water(58, 'url(#water)')}` +
    `<path d="${shore(96)}" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" stroke-dasharray="120 60 40 80" opacity=".6"/>` +
    `<g transform="translate(170 20)">${scattered(46, SEA_WIDTH - 190, SEA_HEIGHT, () => glitter).replace(/ rotate\([^)]*\)/g, '')}</g>`,
);
