/*
 * Draws the background: a gradient, planks over it, and leaves and blossoms near the edges. The
 * order of the strings is the order of painting, so what has fallen lies on top.
 */
import { svg } from '#task-framework/task-folder/drawing-kit';
import { blossom, leaf } from './leaves';

const WIDTH = 1920;
const HEIGHT = 1080;
/**
 * Has to divide the height evenly, here into 5 planks; a remainder would leave a strip without a
 * plank at the bottom.
 */
const PLANK = 216;

const planks = Array.from({ length: HEIGHT / PLANK }, (_, i) => {
  // Planks with an odd index are lightened by a tenth, and a dark line with a light one 5 below it
  // marks each joint.
  const y = i * PLANK;
  return (
    `<path d="M0 ${y}H${WIDTH}V${y + PLANK}H0Z" fill="#fff" opacity="${i % 2 ? 0.1 : 0}"/>` +
    `<path d="M0 ${y}H${WIDTH}" stroke="#6FA3B5" stroke-width="5" opacity=".35"/>` +
    `<path d="M0 ${y + 5}H${WIDTH}" stroke="#fff" stroke-width="4" opacity=".4"/>`
  );
}).join('');

const PALE = '#8FC7B0';

/** A table in the garden, painted pale blue. Where the board leaves room, something has fallen from the tree. */
export const table = svg(
  WIDTH,
  HEIGHT,
  '<linearGradient id="paint" x1="0" y1="0" x2=".4" y2="1"><stop offset="0" stop-color="#D9EDF2"/><stop offset="1" stop-color="#A9D0DC"/></linearGradient>' +
    `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="url(#paint)"/>${planks}` +
    leaf(24, 300, 1, -40, PALE) +
    blossom(84, 420, 1) +
    blossom(50, 800, 0.8) +
    leaf(40, 930, 0.9, 30, PALE) +
    leaf(1810, 190, 0.9, 20, PALE) +
    blossom(1856, 330, 0.9) +
    blossom(1820, 880, 1) +
    leaf(1800, 760, 1, -60, PALE) +
    leaf(700, 46, 0.8, 10, PALE) +
    blossom(860, 40, 0.7) +
    blossom(1180, 1050, 0.8) +
    leaf(1010, 1052, 0.8, -8, PALE),
);
