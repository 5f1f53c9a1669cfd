import { cutTo, svg } from '#task-framework/task-folder/drawing-kit';

const WIDTH = 1920;
const HEIGHT = 1080;

const gradient = (id: string, from: string, to: string) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2=".15" y2="1"><stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

/** A range of hills: one smooth line of waves, each half as long as `length`. */
const range = (from: number, y: number, height: number, length: number, fill: string) =>
  `<path d="M${from} ${y}q${length / 4}-${height} ${length / 2} 0${`t${length / 2} 0`.repeat(7)}V${HEIGHT}H${from}Z" fill="${fill}"/>`;

/** Rows of flowers that run together far away. */
const rows = Array.from({ length: 19 }, (_, i) => {
  const [far, near] = [960 + 40 * (i - 9), 960 + 360 * (i - 9)];
  return `<path d="M${far - 5} 830H${far + 5}L${near + 70} 1080H${near - 70}Z"/>`;
}).join('');

const cloud = (x: number, y: number, size: number) =>
  `<path transform="translate(${x} ${y}) scale(${size})" d="M-96 0a24 24 0 0 1 0-48a44 44 0 0 1 62-30a58 58 0 0 1 102 22a30 30 0 0 1 34 56Z"/>`;

const field = `M0 880Q960 780 ${WIDTH} 880V${HEIGHT}H0Z`;

/** Fields in the evening, so pale that every key stands out. */
export const lavender = svg(
  WIDTH,
  HEIGHT,
  gradient('sky', '#D9CEF1', '#F8ECEC') +
    gradient('field', '#CDBFEA', '#B9A8E0') +
    `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="url(#sky)"/>` +
    '<circle cx="1560" cy="560" r="190" fill="#FDEBDD" opacity=".6"/>' +
    '<circle cx="1560" cy="560" r="110" fill="#FCDCC8"/>' +
    `<g fill="#FFFDF8" opacity=".5">${cloud(150, 330, 1)}${cloud(1730, 270, 0.8)}</g>` +
    range(-260, 690, 150, 1500, '#E3D8F3') +
    range(-900, 770, 130, 1300, '#D8CBEF') +
    `<path d="${field}" fill="url(#field)"/>` +
    cutTo(field, `<g fill="#A793D6" opacity=".3">${rows}</g>`),
);
