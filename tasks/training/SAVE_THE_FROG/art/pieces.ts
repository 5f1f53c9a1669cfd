/*
 * Draws what the tower is built of: stones, logs, their cracked and mossy forms, the outline for a
 * perfect landing and the splinters. Stones come from block(), which layers two sides, details and
 * a top, with rock() adding cracks over all of it; logs are an ellipse on a curved side. The
 * whole, cracked and mossy forms of a piece have the same picture size, so one can take the place
 * of another without a shift.
 */
import {
  type Material,
  circle,
  glint,
  line,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import { SHARDS } from '../assets';

/** A block seen from above at a slant. Its corners are rounded. */
const TOP = 'M40 242L278 92Q300 80 322 92L560 242Q578 253 560 264L322 409Q300 421 278 409L40 264Q22 253 40 242Z';
/**
 * The two sides meet along x 300 from y 418 to 570, the front edge of the block.
 */
const LEFT = 'M24 250Q26 258 40 266L278 410Q290 418 300 418V570Q290 570 278 562L40 418Q24 408 24 392Z';
const RIGHT = 'M576 250Q574 258 560 266L322 410Q310 418 300 418V570Q310 570 322 562L560 418Q576 408 576 392Z';

/**
 * The top goes on last and hides the upper rims of the sides. Details lie under it, so they suit
 * the sides only; a crack that is to show on the top has to be a later layer of rock().
 */
const block = (details = '', top = '') =>
  solid(LEFT, 'cream', { ground: 'even', depth: 8, shade: 0.5 }) +
  `<path d="${LEFT}" fill="#8A7A63" opacity=".22"/>` +
  solid(RIGHT, 'cream', { ground: 'dark', depth: 10 }) +
  `<path d="${RIGHT}" fill="#6B5A48" opacity=".3"/>` +
  details +
  solid(TOP, 'cream', { pattern: top, depth: 9, shade: 0.4 });

const speckles =
  `<path d="${circle(190, 236, 13)}${circle(236, 300, 8)}${circle(404, 210, 10)}${circle(330, 150, 7)}${circle(452, 262, 15)}${circle(140, 264, 7)}" fill="#CBB591" opacity=".45"/>`;

/**
 * The pale copy, 4 to the right and 4 down, goes first and shows as a lit edge beside the dark
 * line.
 */
const crack = (path: string, width: number) =>
  line(path, '#FFFDF8', width, 'transform="translate(4 4)"') + line(path, '#5B4632', width);

/**
 * Both cracked stones start from this line, so the damage seems to grow. It ends at 306 330, and
 * the broken stone appends points that carry it down the front edge.
 */
const FIRST_CRACK = 'M300 96L286 150L326 190L292 236L330 274L306 330';
const rock = (...layers: string[]) => svg(600, 580, layers.join(''));

export const piedra = rock(block('', speckles));
/** It is to be told from a whole one at a glance. */
export const prePiedraRota = rock(
  block(crack('M166 352L182 400L160 430', 9), speckles),
  crack(FIRST_CRACK, 13),
  crack('M326 190L392 176L420 200M292 236L220 244L190 224', 9),
);
export const piedraRota = rock(
  block(crack('M166 352L182 420L150 470M430 352L412 420L444 466', 13), speckles),
  crack(FIRST_CRACK + 'L318 404L296 470L312 552', 20),
  crack('M326 190L392 176L440 206L520 214M292 236L220 244L170 210L100 232M330 274L410 300L450 330', 14),
);

const LOG_TOP = 'M20 225A200 116 0 1 1 420 225A200 116 0 1 1 20 225Z';
const LOG_SIDE = 'M20 225V375A200 116 0 0 0 420 375V225A200 116 0 0 1 20 225Z';
const { light, shade, deep } = tonesOf('wood');
/**
 * Smaller rings also drift towards the centre of the log: size 0.92 is centred at 225.5 221.3 with
 * radii 156.4 and 90.2, size 0.2 at 221.2 224.2.
 */
const ring = (size: number) =>
  `<ellipse cx="${220 + 6 * size}" cy="${225 - 4 * size}" rx="${170 * size}" ry="${98 * size}" fill="none" stroke="${shade}" stroke-width="7" opacity=".75"/>`;

/**
 * The dark top lies beneath one scaled to 0.94 about its centre, which leaves a rim of bark 12
 * wide at the sides and about 7 in front.
 */
export const madera = svg(
  440,
  600,
  solid(LOG_SIDE, 'wood', {
    ground: 'dark',
    depth: 12,
    pattern: `<path d="M70 290V420M112 320V380M150 350V470M212 350V410M262 350V474M310 330V390M352 310V440M392 280V360" fill="none" stroke="${deep}" stroke-width="10" stroke-linecap="round" opacity=".7"/>`,
  }) +
    `<path d="${LOG_TOP}" fill="${deep}"/>` +
    `<g transform="translate(220 225) scale(.94) translate(-220 -225)">${solid(LOG_TOP, 'wood', { pattern: `<path d="${LOG_TOP}" fill="${light}"/>${[0.92, 0.68, 0.44, 0.2].map(ring).join('')}`, depth: 8, shade: 0.4 })}</g>`,
);

/** Moss hangs over the edge and drips: nobody should want to step here. */
function moss(width: number, height: number, cover: string, bubbles: readonly (readonly number[])[]) {
  const lumps = bubbles
    .map(
      ([x, y, r]) =>
        solid(circle(x, y, r), 'green', { depth: 5 }) + glint(x - 0.3 * r, y - 0.4 * r, 0.3 * r, 0.16 * r),
    )
    .join('');
  return svg(
    width,
    height,
    solid(cover, 'green', { depth: 12 }) +
      `<path d="${cover}" fill="none" stroke="#0A4732" stroke-width="6" opacity=".5"/>` +
      lumps,
  );
}

export const piedraMusgo = moss(
  600,
  580,
  'M18 250L278 88Q300 74 322 88L582 250C590 280 584 330 566 340C548 350 548 312 530 316C512 320 520 392 498 400C476 406 480 350 460 354C440 360 446 430 422 438C400 444 406 392 384 398C362 404 366 496 340 502C316 506 324 436 300 436C276 436 282 476 260 472C238 466 246 404 224 396C204 390 206 452 184 444C164 434 170 364 150 356C130 350 134 404 112 394C92 382 100 326 80 318C62 312 62 350 42 340C22 328 12 280 18 250Z',
  [
    [180, 240, 26],
    [300, 160, 20],
    [352, 300, 30],
    [436, 238, 22],
    [262, 326, 16],
  ],
);
export const maderaMusgo = moss(
  440,
  600,
  'M14 222A206 124 0 1 1 426 222C430 290 426 340 406 344C386 346 394 298 374 306C354 314 362 404 336 410C312 414 322 340 298 346C274 352 284 450 256 452C230 452 240 366 216 364C192 362 200 414 176 408C152 400 160 336 138 328C116 320 120 396 96 386C74 374 82 306 62 298C44 292 46 330 28 318C12 304 10 262 14 222Z',
  [
    [130, 214, 24],
    [226, 166, 18],
    [262, 258, 28],
    [334, 206, 20],
  ],
);

/**
 * The white line of 12 covers the middle of the golden one of 30, leaving 9 of gold on either
 * side. Shapes need a margin of 15 for half the wide stroke; those below keep 22 or more.
 */
const halo = (width: number, height: number, shape: string) =>
  svg(
    width,
    height,
    `<g fill="none" stroke-linejoin="round"><path d="${shape}" stroke="#FFD56B" stroke-width="30" opacity=".8"/><path d="${shape}" stroke="#FFFDF8" stroke-width="12"/></g>`,
  );
export const piedraPerfect = halo(680, 420, 'M24 210L340 22L656 210L340 398Z');
export const maderaPerfect = halo(480, 290, 'M22 145A218 123 0 1 1 458 145A218 123 0 1 1 22 145Z');

const SHARD_SIZES = [70, 34, 52, 25, 44, 60, 30, 40];
const SHARD_MATERIALS: readonly Material[] = ['cream', 'wood', 'cream'];

/** Splinters of all sizes, each with corners of its own. */
export const shards = Object.fromEntries(
  SHARDS.map((shard) => {
    const size = SHARD_SIZES[shard % SHARD_SIZES.length];
    // Array.from passes the callback two arguments only, so the third takes its default and
    // supplies the number of corners: 5, 6 or 7.
    const corners = Array.from({ length: 5 + (shard % 3) }, (_, i, { length } = { length: 5 + (shard % 3) }) => {
      // The sine shifts a corner by at most 0.3 of a step, so neighbours stay at least 0.4 of a
      // step apart and the outline never crosses itself. No random numbers are used, so a shard
      // looks the same on each run.
      const angle = (2 * Math.PI * (i + 0.3 * Math.sin(shard * i))) / length;
      // The factor runs from 0.21 to 0.47, below the half that would touch the edge of the
      // picture.
      const reach = size * (0.34 + 0.13 * Math.sin(7 * shard + 3 * i));
      return `${(size / 2 + reach * Math.cos(angle)).toFixed(1)} ${(size / 2 + reach * Math.sin(angle)).toFixed(1)}`;
    });
    const material = SHARD_MATERIALS[shard % SHARD_MATERIALS.length];
    return [`part_${shard}`, svg(size, size, solid(`M${corners.join('L')}Z`, material, { ground: 'even', depth: 4 }))];
  }),
);
