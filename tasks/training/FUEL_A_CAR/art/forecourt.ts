/*
 * Composes one picture, 900 wide and FLOOR high, from trees, a sign on a pole and a roof with two
 * pumps. Heights are mostly counted upwards from FLOOR, and what is joined later covers what came
 * before. The size is repeated as STATION in background.ts, which places the picture, so the two
 * must change together.
 */
import {
  type Material,
  circle,
  line,
  oval,
  roundedBox,
  shape,
  solid,
  svg,
} from '#task-framework/task-folder/drawing-kit';
import { canister, drawn } from './signs';

/** All stands on this line, behind the hedge of the road. */
const FLOOR = 330;

const shadow = (x: number, length: number) =>
  oval(x + 10, FLOOR - 6, length, 10, '#003536', 'opacity=".14"');

/**
 * Every measure grows with size, and the trunk ends just above the floor. At size 0.9 the crown's
 * middle lies at 330 - 117 = 213.
 */
const tree = (x: number, size: number) => {
  const crown = FLOOR - 130 * size;
  return (
    shadow(x, 52 * size) +
    solid(roundedBox(x - 9 * size, crown, 18 * size, 128 * size, 8 * size), 'wood', { depth: 4 }) +
    solid(circle(x, crown, 58 * size), 'leaf', { depth: 12 * size, ground: 'even' }) +
    solid(circle(x - 34 * size, crown + 30 * size, 34 * size), 'leaf', { depth: 8 * size })
  );
};

/**
 * The hose comes first, so that the body, which reaches to x + 68, covers its upper end at x + 66.
 */
const pump = (x: number, material: Material) =>
  line(`M${x + 66} ${FLOOR - 96}q26 4 20 40t-20 30`, '#173E41', 7) +
  solid(roundedBox(x, FLOOR - 130, 68, 124, 14), material, { depth: 7 }) +
  solid(roundedBox(x + 13, FLOOR - 115, 42, 32, 7), 'cream', { depth: 3 }) +
  drawn(canister, '#FFFDF8', x + 34, FLOOR - 44, 0.48);

const post = (x: number) =>
  solid(roundedBox(x, FLOOR - 190, 22, 186, 8), 'cream', { depth: 5 });

/**
 * Eight stripes of 30 with gaps of 30, from 238 to 688. They overshoot the roof's right end at 678
 * and its height of 98 to 154, so no bare rim is left there.
 */
const STRIPES = Array.from({ length: 8 }, (_, i) => `M${238 + 60 * i} 90h30v70h-30Z`).join('');

const roof =
  shadow(450, 240) +
  post(262) +
  post(616) +
  pump(340, 'coral') +
  pump(476, 'blue') +
  solid(roundedBox(222, 98, 456, 56, 18), 'teal', {
    depth: 8,
    pattern: shape(STRIPES, '#FFFDF8', 'opacity=".9"'),
  });

const sign =
  shadow(130, 40) +
  solid(roundedBox(121, FLOOR - 170, 18, 166, 8), 'cream', { depth: 4 }) +
  solid(circle(130, FLOOR - 196, 54), 'amber', { depth: 9 }) +
  drawn(canister, '#FFFDF8', 130, FLOOR - 198, 0.72);

/** The station as it is seen from the road, where a high page has room for it. */
export const forecourt = svg(
  900,
  FLOOR,
  tree(40, 0.9) + tree(752, 1.1) + tree(848, 0.8) + sign + roof,
);
