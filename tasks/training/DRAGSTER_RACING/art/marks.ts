/*
 * Draws the small pictures of a race as SVG strings: answer marks, shields with a place, hearts
 * and their trays, parachutes, a turning arrow and clouds. Each builder returns one whole picture.
 * Shields and arrow frames are mapped from a list or a count, and the index plus one ends the
 * frame name, so the order of the list decides which picture a name gets.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  MARKS,
  type Material,
  answerMarks,
  glint,
  roundedBox,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import { puff } from './puff';

/** Strokes of the figures 1 to 5, in a box of 26 × 36. */
const FIGURES = [
  'M6 9L15 2V34',
  'M3 10C4 0 23 -1 23 11C23 20 5 24 3 34H24',
  'M3 6C9 0 22 1 22 10C22 16 16 17 11 17C18 17 24 19 24 26C24 36 8 37 2 29',
  'M18 34V2L2 25H25',
  'M22 2H6L4 17C12 11 24 14 24 24C24 36 8 37 2 30',
];
/**
 * Read with the same index as FIGURES, so each figure needs an entry here. The two teal ones, for
 * 4 and 5, get a light figure and the others a dark one.
 */
const PLACES: readonly Material[] = ['amber', 'cream', 'orange', 'teal', 'teal'];

/** A shield with the place in the race. */
const badge = (figure: string, i: number) => {
  const shape = 'M14 4H56Q66 4 66 14V44C66 60 52 68 35 75C18 68 4 60 4 44V14Q4 4 14 4Z';
  const colour = PLACES[i] === 'teal' ? '#FFFDF8' : '#003536';
  return svg(
    70,
    80,
    solid(shape, PLACES[i], { depth: 5 }) +
      `<path d="${shape}" fill="none" stroke="#FFFDF8" stroke-width="4"/>` +
      `<path d="${figure}" transform="translate(22 17)" fill="none" stroke="${colour}" stroke-width="7" stroke-linecap="round" stroke-linejoin="round"/>`,
  );
};

/** Cords that meet at the upper edge hold a canopy of coloured strips. */
const parachute = (spread: number, sag: number) => {
  // A spread of 68 reaches from 7 to 143 in a picture 150 wide.
  const [left, right] = [75 - spread, 75 + spread];
  // A larger sag pulls the crown up and the lower edge down, so the second frame, with 62 and 6,
  // is narrower but taller than the first.
  const canopy = `M${left} 76Q75 ${58 - sag} ${right} 76Q${right + 4} ${112 + sag} 75 ${122 + sag / 2}Q${left - 4} ${112 + sag} ${left} 76Z`;
  const cord = (x: number) => `M75 2L${x} ${78 - Math.abs(x - 75) * 0.06}`;
  // Shares of the spread, placed evenly about the middle: with 68 the strips cover about 33 to 63
  // and 87 to 117.
  const strips = [-0.62, 0.18].map(
    (at) => `M${75 + at * spread} 40H${75 + (at + 0.44) * spread}V130H${75 + at * spread}Z`,
  );
  return svg(
    150,
    130,
    `<path d="${[left + 3, 75 - spread / 2, 75, 75 + spread / 2, right - 3].map(cord).join('')}" fill="none" stroke="#FFFDF8" stroke-width="2.5"/>` +
      solid(canopy, 'cream', {
        depth: 8,
        pattern: `<path d="${strips.join('')}" fill="${tonesOf('coral').shade}"/>`,
      }) +
      glint(75 - spread / 2, 84, 9, 4),
  );
};

/** An arrow that turns round its upright axis, seen at one moment of half a turn. */
const arrow = (_: unknown, i: number) => {
  // The seven frames have breadths of about 1, 0.9, 0.62, 0.22, 0.22, 0.62 and 0.9, after which
  // the first one fits again. No frame falls on the exact quarter turn, where the arrow would have
  // no breadth at all.
  const breadth = Math.abs(Math.cos((Math.PI * i) / 7));
  const x = (offset: number) => (45 + offset * breadth).toFixed(1);
  const shape = `M45 6L${x(36)} 44H${x(16)}V82H${x(-16)}V44H${x(-36)}Z`;
  return svg(
    90,
    90,
    `<path d="${shape}" fill="#00484A" stroke="#00484A" stroke-width="9" stroke-linejoin="round"/>` +
      `<path d="${shape}" fill="#FFBB01" stroke="#FFBB01" stroke-width="3" stroke-linejoin="round"/>` +
      `<path d="M45 6L${x(-36)} 44H${x(-16)}V82H45Z" fill="#FFF0BF" opacity=".55"/>`,
  );
};

/**
 * All clouds share one middle and one picture size, so they can be laid over each other without
 * shifting.
 */
const cloud = (material: Material, radius: number) =>
  svg(220, 220, solid(puff(110, 110, radius), material, { depth: 14 }));

const HEART =
  'M75 128C62 118 18 90 14 54C12 28 34 12 52 14C64 15 72 23 75 32C78 23 86 15 98 14C116 12 138 28 136 54C132 90 88 118 75 128Z';

/**
 * The widths in use grow by 160, a little more than the 150 of a heart's picture.
 */
const tray = (width: number) => {
  const shape = roundedBox(3, 3, width - 6, 146, 30);
  return svg(
    width,
    155,
    `<path d="${shape}" fill="#003536" opacity=".2" transform="translate(3 5)"/>` +
      solid(shape, 'cream', { depth: 8 }) +
      `<path d="${roundedBox(17, 17, width - 34, 118, 20)}" fill="#EADCC3"/>` +
      `<path d="M37 17H${width - 37}" stroke="#003536" stroke-opacity=".14" stroke-width="5"/>`,
  );
};

const { ok, ko: error } = answerMarks(382);

/**
 * Array.from calls arrow with an empty value and the index, which is why its first parameter goes
 * unused.
 */
export const marks: Frames = {
  ok,
  error,
  star: MARKS.star,
  lives_background_1: tray(210),
  lives_background_2: tray(370),
  lives_background_3: tray(530),
  lives_heart: svg(150, 140, solid(HEART, 'red', { depth: 9 }) + glint(46, 42, 13, 7)),
  ...Object.fromEntries(FIGURES.map((figure, i) => [`position_${i + 1}`, badge(figure, i)])),
  parachute_1: parachute(68, 0),
  parachute_2: parachute(62, 6),
  ...Object.fromEntries(Array.from({ length: 7 }, arrow).map((frame, i) => [`arrow_top_${i + 1}`, frame])),
  explosion_1: cloud('cream', 100),
  explosion_2: cloud('orange', 84),
  explosion_3: cloud('amber', 62),
};
