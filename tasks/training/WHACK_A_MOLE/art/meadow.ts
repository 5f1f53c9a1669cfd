import { svg } from '#task-framework/task-folder/drawing-kit';

const WIDTH = 2160;
const HEIGHT = 1080;

const gradient = (id: string, from: string, to: string) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2=".12" y2="1"><stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

/** Blades and flowers so pale that no mole can be taken for them. They lie evenly and yet in no order. */
function growth(): string {
  const blades = Array.from({ length: 90 }, (_, i) => {
    const x = ((i * 0.618034) % 1) * WIDTH;
    const depth = (i * 0.7548777) % 1;
    const y = 300 + 760 * depth;
    const size = 0.6 + 0.9 * depth;
    return `<path transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) scale(${size.toFixed(2)})" d="M-14 0Q-16 -12 -24 -18Q-12 -16 -7 -3Q-6 -18 1 -28Q6 -14 4 -2Q8 -12 18 -16Q12 -8 11 0Z"/>`;
  });
  return `<g fill="#8FCB97" opacity=".5">${blades.join('')}</g>`;
}

export const meadow = svg(
  WIDTH,
  HEIGHT,
  gradient('sky', '#D5EEF0', '#F4F3DF') +
    gradient('grass', '#D6EDC6', '#B2DDB0') +
    `<path d="M0 0H${WIDTH}V300H0Z" fill="url(#sky)"/>` +
    '<circle cx="1420" cy="162" r="46" fill="#FFE9BD"/>' +
    '<path d="M0 190C240 90 470 96 700 176C920 92 1180 84 1420 180C1660 100 1900 96 2160 176V400H0Z" fill="#CBE7D6"/>' +
    '<path d="M0 226C300 140 560 168 820 214C1120 130 1460 150 1700 216C1880 172 2040 172 2160 196V400H0Z" fill="#BFE2C4"/>' +
    `<path d="M0 236Q1080 176 ${WIDTH} 236V${HEIGHT}H0Z" fill="url(#grass)"/>` +
    `<path d="M0 470Q1080 400 ${WIDTH} 470V620Q1080 540 0 620ZM0 800Q1080 710 ${WIDTH} 800V990Q1080 890 0 990Z" fill="#fff" opacity=".1"/>` +
    growth(),
);
