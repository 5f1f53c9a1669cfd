import { svg } from '#task-framework/task-folder/drawing-kit';

const WIDTH = 1920;
const HEIGHT = 1080;
const PLANK = 240;

const planks = Array.from({ length: WIDTH / PLANK }, (_, i) => {
  const x = i * PLANK;
  return (
    `<path d="M${x} 0h${PLANK}V${HEIGHT}h-${PLANK}Z" fill="#fff" opacity="${i % 2 ? 0.14 : 0}"/>` +
    `<path d="M${x} 0V${HEIGHT}" stroke="#6F9C82" stroke-width="5" opacity=".35"/>` +
    `<path d="M${x + 5} 0V${HEIGHT}" stroke="#fff" stroke-width="4" opacity=".4"/>`
  );
}).join('');

/** The shadow of a twig with its leaves. */
const twig = (x: number, y: number, turn: number, size: number) => {
  const leaves = [0, 1, 2, 3, 4]
    .map((i) => {
      const at = 70 + 62 * i;
      const leaf = 'M0 0C22-46 78-52 112-20C84 22 30 26 0 0Z';
      return `<path d="${leaf}" transform="translate(${at} 0) rotate(${i % 2 ? 44 : -44})"/>`;
    })
    .join('');
  return (
    `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">` +
    `<path d="M0-5H360V5H0Z"/>${leaves}<path d="M350 0C372-46 428-52 462-20C434 22 380 26 350 0Z"/></g>`
  );
};

/** A garden table, painted pale green, in the shade of a tree. */
export const table = svg(
  WIDTH,
  HEIGHT,
  '<linearGradient id="paint" x1="0" y1="0" x2=".5" y2="1"><stop offset="0" stop-color="#E2F0DF"/><stop offset="1" stop-color="#B7D8BF"/></linearGradient>' +
    `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="url(#paint)"/>${planks}` +
    '<g fill="#2E8150" opacity=".13">' +
    twig(-60, 90, 24, 1.1) +
    twig(-90, 520, -14, 0.9) +
    twig(-40, 1010, -38, 1) +
    twig(500, -70, 38, 0.9) +
    twig(1980, 160, 158, 1.1) +
    twig(1990, 640, 196, 0.95) +
    twig(1900, 1130, 222, 1) +
    twig(1240, 1130, 250, 0.9) +
    '</g>',
);
