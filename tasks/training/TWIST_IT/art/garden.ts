import { svg } from '#task-framework/task-folder/drawing-kit';

const WIDTH = 1920;
const HEIGHT = 1080;

/** Tufts of grass, and here and there a daisy: steps of the golden ratio look like chance. */
const lawn = Array.from({ length: 90 }, (_, i) => {
  const x = (WIDTH * ((i * 0.618) % 1)).toFixed(0);
  const y = (12 + (HEIGHT * i) / 90).toFixed(0);
  const isDaisy = i % 9 === 4;
  return isDaisy
    ? `<g transform="translate(${x} ${y})">${Array.from({ length: 7 }, (__, k) => `<ellipse cy="-9" rx="4.500" ry="8" fill="#FFFDF8" opacity=".9" transform="rotate(${k * 51.4})"/>`).join('')}<circle r="5.500" fill="#FBE56A"/></g>`
    : `<path d="M${x} ${y}q-8 -12 -14 -18M${x} ${y}q0 -14 2 -24M${x} ${y}q8 -10 16 -14" fill="none" stroke="#7DBB8C" stroke-width="5" stroke-linecap="round" opacity=".6"/>`;
}).join('');

/** The lawn around the flower bed, from above. */
export const garden = svg(
  WIDTH,
  HEIGHT,
  '<linearGradient id="lawn" x1="0" y1="0" x2=".5" y2="1"><stop offset="0" stop-color="#C9E6C7"/><stop offset="1" stop-color="#9FD0A8"/></linearGradient>' +
    `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="url(#lawn)"/>${lawn}`,
);
