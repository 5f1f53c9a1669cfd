/*
 * Draws the background of the page as one SVG: a papered wall above, a panelled wainscot below and
 * a rail where they meet. The layers are painted from back to front, with the window's light over
 * the twigs but under the wainscot.
 */
import { svg } from '#task-framework/task-folder/drawing-kit';

const WIDTH = 1920;
const HEIGHT = 1080;
const RAIL = 850;

/**
 * Runs from top to bottom in fractions of the filled shape; x slants it.
 */
const gradient = (id: string, x: number, from: string, to: string) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="${x}" y2="1"><stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

/** Twigs of the wallpaper, every other row moved by half. */
const twigs = Array.from({ length: 7 }, (_, row) =>
  Array.from({ length: 14 }, (_, i) => {
    // Columns are 150 apart, so odd rows move by 75. The last one stands at 1930 or beyond, which
    // fills the width.
    const [x, y] = [150 * i + (row % 2 ? 75 : 0) - 20, 124 * row + 50];
    return `<path d="M${x} ${y + 26}V${y - 8}M${x} ${y + 16}q-20-4-18-22q18 2 18 22q0-18 18-22q2 18-18 22M${x} ${y - 6}q-9-13 0-24q9 11 0 24"/>`;
  }).join(''),
).join('');

/**
 * Six panels of 320 make up 1920; each is 268 wide with 26 free on both sides.
 */
const panels = Array.from(
  { length: 6 },
  (_, i) =>
    `<path d="M${320 * i + 26} ${RAIL + 60}h268v200h-268Z" fill="#fff" opacity=".2"/>` +
    `<path d="M${320 * i + 26} ${RAIL + 260}v-200h268" fill="none" stroke="#8FB9AD" stroke-width="4" opacity=".55"/>`,
).join('');

/** A plain wall with the light of a window on it. */
export const room = svg(
  WIDTH,
  HEIGHT,
  gradient('wall', 0.3, '#E3F1E8', '#C3DFD3') +
    gradient('wainscot', 0, '#B7D8CB', '#A3CABC') +
    `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="url(#wall)"/>` +
    `<g fill="#8FC0AF" stroke="#8FC0AF" stroke-width="3" opacity=".2">${twigs}</g>` +
    '<g fill="#FFF9E6" opacity=".38"><path d="M-60 60L360-120H620L130 300L-60 370Z"/><path d="M-60 440L200 330L700-120H980L250 610L-60 740Z"/></g>' +
    `<path d="M0 ${RAIL}H${WIDTH}V${HEIGHT}H0Z" fill="url(#wainscot)"/>${panels}` +
    `<path d="M0 ${RAIL - 12}H${WIDTH}v26H0Z" fill="#F6FBF4"/><path d="M0 ${RAIL + 14}H${WIDTH}v8H0Z" fill="#6FA393" opacity=".35"/>`,
);
