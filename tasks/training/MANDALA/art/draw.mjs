/**
 * Draws the mandalas: `npx tsx tasks/training/MANDALA/art/draw.mjs`.
 *
 * Their files are kept, since players' colours are stored by the number of the region. What players have coloured
 * already may get other curves, but neither more regions nor another order.
 */
import { writeFileSync } from 'node:fs';
import { levelsConfig } from '../levels.ts';

const INK = '#173e41';
const [YELLOW, AMBER, ORANGE, CORAL, RED, PINK, , VIOLET, SKY, BLUE, TEAL, GREEN, LIME, WHITE] =
  levelsConfig.levels[0].palette;
const RADIUS = 490;

const short = (value) => String(Math.round(value * 10) / 10);
const write = (...points) => points.flat().map(short).join(' ');

/** A point at a distance from the middle, by its angle in degrees, clockwise from the top. */
function at(distance, angle = 0) {
  const turn = (angle * Math.PI) / 180;
  return [distance * Math.sin(turn), -distance * Math.cos(turn)];
}

const polygon = (...corners) => `M${write(...corners)}Z`;

const disc = (distance, radius) =>
  `M${write([-radius, -distance])}a${radius} ${radius} 0 1 0 ${2 * radius} 0` +
  `a${radius} ${radius} 0 1 0 ${-2 * radius} 0Z`;

/** A part of a round field, from the middle to its rim. */
const slice = (radius, from, to) =>
  `M0 0L${write(at(radius, from))}A${radius} ${radius} 0 0 1 ${write(at(radius, to))}Z`;

/** Pointed at its foot and round at its tip. */
function petal(foot, tip, halfWidth) {
  const x = (4 / 3) * halfWidth;
  const belly = -(foot + 0.35 * (tip - foot));
  return (
    `M${write([0, -foot])}C${write([x, belly], [0.95 * x, -tip], [0, -tip])}` +
    `C${write([-0.95 * x, -tip], [-x, belly], [0, -foot])}Z`
  );
}

/** Pointed at both ends. */
function leaf(foot, tip, halfWidth) {
  const x = (4 / 3) * halfWidth;
  const [low, high] = [0.3, 0.7].map((part) => -(foot + part * (tip - foot)));
  return (
    `M${write([0, -foot])}C${write([x, low], [x, high], [0, -tip])}` +
    `C${write([-x, high], [-x, low], [0, -foot])}Z`
  );
}

/** Lies side by side with its neighbours up to its round head, bent by `twist` on the way. */
function lobe(foot, neck, span, twist = 0) {
  const third = (neck - foot) / 3;
  const edge = (angle) => [
    at(foot, angle),
    at(foot + third, angle + 0.5 * twist),
    at(neck - third, angle + twist),
    at(neck, angle + twist),
  ];
  const [start, ...left] = edge(-span / 2);
  const [end, ...right] = edge(span / 2).reverse();
  // Touches both edges without a kink.
  const head = short(neck * Math.tan((span * Math.PI) / 360));
  return `M${write(start)}C${write(...left)}A${head} ${head} 0 1 1 ${write(end)}C${write(...right)}Z`;
}

function region(d, colour, angle) {
  const transform = angle ? ` transform="rotate(${short(angle)})"` : '';
  return `<path d="${d}"${transform} stroke="${INK}" style="fill:${colour.toLowerCase()}"/>`;
}

/** The same shape around the middle, the first one at `angle`. */
const ring = (count, angle, d, ...colours) =>
  Array.from({ length: count }, (_, i) =>
    region(d, colours[i % colours.length], angle + (360 * i) / count),
  );

const dahlia = () => [
  ...ring(12, 15, leaf(290, 494, 74), GREEN),
  ...ring(12, 0, petal(190, 458, 72), VIOLET),
  ...ring(12, 15, petal(130, 358, 62), PINK),
  ...ring(12, 0, petal(90, 264, 46), CORAL),
  ...ring(8, 22.5, lobe(0, 126, 45), AMBER),
  region(disc(0, 70), RED, 0),
];

function star() {
  const [tip, side, dent] = [at(RADIUS), 300, 200];
  return [
    ...ring(16, 0, slice(RADIUS, 0, 22.5), BLUE),
    ...ring(8, 22.5, disc(418, 44), YELLOW),
    ...ring(8, 0, polygon(tip, at(side, 22.5), at(dent)), AMBER),
    ...ring(8, 0, polygon(tip, at(dent), at(side, -22.5)), ORANGE),
    ...ring(8, 22.5, polygon(at(side), at(dent, 22.5), at(126), at(dent, -22.5)), SKY),
    ...ring(8, 0, polygon(at(dent), at(126, 22.5), [0, 0], at(126, -22.5)), RED),
    region(disc(0, 66), YELLOW, 0),
  ];
}

function garden() {
  const tulip = (side) =>
    `M0 -306C${write([88 * side, -302], [112 * side, -382], [92 * side, -458])}` +
    `C${write([52 * side, -446], [10 * side, -402], [0, -306])}Z`;
  return [
    ...ring(6, 30, disc(362, 126), YELLOW),
    ...ring(6, 0, slice(352, -26, 26), SKY),
    ...ring(6, 20, leaf(120, 376, 50), GREEN),
    ...ring(6, 40, leaf(120, 376, 50), GREEN),
    ...ring(6, 0, leaf(322, 490, 78), ORANGE),
    ...ring(6, 0, tulip(-1), RED),
    ...ring(6, 0, tulip(1), RED),
    ...ring(6, 30, petal(226, 416, 50), VIOLET),
    ...ring(6, 0, petal(0, 232, 64), PINK),
    ...ring(6, 30, lobe(0, 108, 60), CORAL),
    region(disc(0, 66), YELLOW, 0),
  ];
}

const whirl = () => [
  ...ring(12, 53, disc(428, 62), AMBER),
  ...ring(12, 0, lobe(170, 368, 30, 38), BLUE),
  ...ring(12, 38, disc(380, 38), SKY),
  ...ring(12, 0, lobe(110, 232, 30, -44), TEAL, LIME),
  ...ring(8, 0, lobe(20, 120, 45, 50), SKY, WHITE),
  region(disc(0, 62), AMBER, 0),
];

/** For positions that the app never opens. */
const simple = (petals, colour) => [
  ...ring(petals, 0, lobe(0, 250, 360 / petals), colour),
  region(disc(0, 100), YELLOW, 0),
];

const DRAWINGS = {
  10: simple(6, CORAL),
  11: simple(8, VIOLET),
  12: whirl(),
  13: garden(),
  14: star(),
  15: dahlia(),
  neutral: simple(5, SKY),
};

for (const [name, regions] of Object.entries(DRAWINGS)) {
  const open =
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="-500 -500 1000 1000"' +
    ' stroke-width="5" stroke-linejoin="round">';
  const svg = [open, ...regions, '</svg>', ''].join('\n');
  writeFileSync(new URL(`mandalas/${name}.svg`, import.meta.url), svg);
}
