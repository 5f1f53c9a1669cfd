/*
 * Builds two wide pictures: the landscape with its paved ground, and the strip of road with three
 * lanes. Both are painted from back to front, and repeated parts such as slabs, bushes and lanes
 * are computed as path strings. Gradients are referred to by id, so a part that uses one only
 * works in the picture that also defines it.
 */
import { svg } from '#task-framework/task-folder/drawing-kit';

const gradient = (id: string, from: string, to: string) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

/** A stretch of the forecourt, on which the services stand. */
const slabs = Array.from({ length: 6 }, (_, row) => {
  // Odd rows are shifted by half a slab, as in brickwork: joints stand at 0, 240, 480 in row 0 and
  // at 120, 360, 600 in row 1.
  const joints = Array.from(
    { length: 9 },
    (_joint, i) => `M${240 * i + 120 * (row % 2)} ${600 + 80 * row}v80`,
  );
  return `M0 ${600 + 80 * row}H1920${joints.join('')}`;
}).join('');

/**
 * Behind the road, which hides the border between hills and forecourt. Pages of another shape show more at the top and
 * at the bottom, or cut the sides.
 */
export const country = svg(
  1920,
  1080,
  gradient('sky', '#D5EEF0', '#F4F3DF') +
    gradient('meadow', '#C9E8C9', '#A9D8B4') +
    gradient('forecourt', '#E9F1E6', '#CFE3DA') +
    '<path d="M0 0H1920V300H0Z" fill="url(#sky)"/>' +
    '<path d="M0 60C220 -10 420 0 660 50C900 -16 1120 -10 1340 44C1560 0 1760 4 1920 40V400H0Z" fill="#CBE7D6"/>' +
    '<path d="M0 90C300 30 560 60 820 96C1120 36 1460 50 1700 94C1800 78 1880 76 1920 80V400H0Z" fill="#B7DFC4"/>' +
    '<path d="M0 130Q960 90 1920 130V620H0Z" fill="url(#meadow)"/>' +
    '<path d="M0 520H1920V1080H0Z" fill="url(#forecourt)"/>' +
    `<path d="${slabs}" fill="none" stroke="#fff" stroke-width="5" opacity=".5"/>`,
);

/**
 * Each top is where the verge above ends: 58 + 240 = 298, and the verge of 19 leads to 317; 317 +
 * 240 = 557, and the one of 20 leads to 577. The last lane would end at 817, but the strip painted
 * at 800 covers its end.
 */
const LANE_TOPS = [58, 317, 577];
const LANE_HEIGHT = 240;

/**
 * Needs the asphalt gradient, which road defines.
 */
const lane = (top: number) =>
  `<path d="M0 ${top}H1920v${LANE_HEIGHT}H0Z" fill="url(#asphalt)"/>` +
  `<path d="M0 ${top}H1920v9H0Z" fill="#003536" opacity=".2"/>` +
  `<path d="M40 ${top + LANE_HEIGHT / 2}H1040" stroke="#FFFDF8" stroke-width="8" stroke-dasharray="70 90" stroke-linecap="round" opacity=".55"/>`;

/** A strip of grass between kerbs. */
const verge = (top: number, height: number) =>
  `<path d="M0 ${top}H1920v${height}H0Z" fill="#F7EFE0"/><path d="M0 ${top + 5}H1920v${height - 11}H0Z" fill="#9BCFA6"/>` +
  `<path d="M0 ${top + height - 5}H1920v5H0Z" fill="#CBB591"/>`;

/** Round bushes, in steps of the golden ratio. */
const hedge = Array.from({ length: 17 }, (_, i) => {
  // The fractional part of i * 0.618 varies place and size without chance, so the picture is the
  // same each time. For i = 1 it gives x = 197.72 and a radius of about 17.9.
  const x = 60 + 113 * i + 40 * ((i * 0.618) % 1);
  // Stays from 13 to below 21. The circle is set at 46 - radius, so that bushes of all sizes stand
  // on the same line.
  const radius = 13 + 8 * ((i * 0.618) % 1);
  return (
    `<ellipse cx="${x + 5}" cy="45" rx="${1.2 * radius}" ry="7" fill="#003536" opacity=".18"/>` +
    `<circle cx="${x}" cy="${46 - radius}" r="${radius}" fill="#5FAE80"/>` +
    `<circle cx="${x - 0.25 * radius}" cy="${46 - 1.25 * radius}" r="${0.6 * radius}" fill="#8CCB9F"/>`
  );
}).join('');

export const road = svg(
  1920,
  812,
  gradient('asphalt', '#A3B8B5', '#93AAA7') +
    '<path d="M0 0H1920V812H0Z" fill="#F7EFE0"/>' +
    verge(0, 58) +
    hedge +
    verge(298, 19) +
    verge(557, 20) +
    LANE_TOPS.map(lane).join('') +
    '<path d="M0 800H1920v12H0Z" fill="#F7EFE0"/>',
);
