import { createRequire } from 'node:module';
import { GlobalFonts, Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import { NOSTRIL_LEAVES } from '../../relaxation/BREATHING/nostril-leaves';
import { leaf, ridge } from '../../relaxation/drawing/shapes';
import type { Exercise, Phase } from '../../relaxation/item';

export const FRAMES_PER_SECOND = 30;

/** Screens cut the edges off: what matters stays within 940 × 1440, or 1440 × 940. */
export const FORMATS = {
  Landscape: { width: 1920, height: 1080, x: 960, y: 446, ring: 338, words: 934, hills: 764 },
  Portrait: { width: 1080, height: 1920, x: 540, y: 800, ring: 410, words: 1446, hills: 1190 },
};
export type Format = keyof typeof FORMATS;

const INK = '#173E41';
const CREAM = '#FFFDF8';
const TURN = 2 * Math.PI;
const TOP = -TURN / 4;

const require = createRequire(import.meta.url);
const font = (file: string, name: string) =>
  GlobalFonts.registerFromPath(require.resolve(`@fontsource/${file}`), name);
font('gloock/files/gloock-latin-400-normal.woff2', 'Butler');
font('lato/files/lato-latin-700-normal.woff2', 'Lato');

export const secondsOf = ({ phases, rounds }: Exercise) =>
  rounds * phases.reduce((sum, { seconds }) => sum + seconds, 0);

/** What happens at a moment of the video. */
interface Moment {
  phase: Phase;
  before: Phase;
  /** Seconds since the phase began. */
  elapsed: number;
  /** How full the lungs are, from 0 to 1. */
  air: number;
}

export function momentAt({ phases }: Exercise, seconds: number): Moment {
  const round = phases.reduce((sum, phase) => sum + phase.seconds, 0);
  let elapsed = seconds % round;
  const i = phases.findIndex((phase) => {
    if (elapsed < phase.seconds) return true;
    elapsed -= phase.seconds;
    return false;
  });
  const phase = phases[i];
  const share = smooth(elapsed / phase.seconds);
  const air = { in: share, hold: 1, out: 1 - share }[phase.air];
  return { phase, before: phases.at(i - 1)!, elapsed, air };
}

const smooth = (share: number) => (1 - Math.cos(Math.PI * Math.min(1, share))) / 2;

/** Flat areas only: soft gradients would show bands in the video. */
export function paintFrame(
  context: SKRSContext2D,
  exercise: Exercise,
  format: Format,
  seconds: number,
) {
  const { width, height, x, y, ring, words } = FORMATS[format];
  const { colours } = exercise;
  const moment = momentAt(exercise, seconds);

  context.fillStyle = colours.sky;
  context.fillRect(0, 0, width, height);
  colours.light.forEach((colour, i) => {
    fillDisc(context, x, y, ring * (1.9 - 0.32 * i + moment.air * (0.42 - 0.08 * i)), colour);
  });
  colours.hills.forEach((colour, i) => {
    context.fillStyle = colour;
    context.fill(HILLS[format][i]);
  });
  fillDisc(context, x, y, ring - 9, colours.light[0]);

  context.save();
  context.translate(x, y);
  paintRing(context, ring, moment);
  if (moment.phase.nostril) paintLeaves(context, exercise, ring, moment);
  else paintFlower(context, exercise, ring, moment);
  context.restore();

  // The words go a moment before the next ones come.
  context.globalAlpha = Math.min(1, 4 * (moment.phase.seconds - moment.elapsed));
  write(context, moment.phase.words, x, words, '92px Butler', CREAM);
  context.globalAlpha = 1;
}

const HILLS = Object.fromEntries(
  Object.entries(FORMATS).map(([format, { hills }]) => [
    format,
    [0, 1, 2].map(
      (i) =>
        new Path2D(
          ridge(hills + 52 * i, 46 - 10 * i, { from: 500 + 640 * i, lengths: [1500, 640] }).path,
        ),
    ),
  ]),
) as Record<Format, Path2D[]>;

/** Fills once in each phase. The full ring of the last one runs out ahead of it. */
function paintRing(context: SKRSContext2D, radius: number, { phase, elapsed }: Moment) {
  const arc = (from: number, to: number, colour: string) => {
    context.beginPath();
    context.arc(0, 0, radius, TOP + TURN * from, TOP + TURN * to);
    context.strokeStyle = colour;
    context.stroke();
  };
  context.lineWidth = 20;
  context.lineCap = 'round';
  arc(0, 1, CREAM);
  const gone = smooth(elapsed / 0.8);
  if (gone < 1) arc(gone, 1, INK);
  arc(0, elapsed / phase.seconds, INK);
}

function paintFlower(
  context: SKRSContext2D,
  { colours, petalCount: count = 8 }: Exercise,
  radius: number,
  moment: Moment,
) {
  const { air } = moment;
  colours.petals.forEach((colour, layer) => {
    const length = radius * [0.42 + 0.44 * air, 0.36 + 0.33 * air, 0.3 + 0.19 * air][layer];
    const petal = new Path2D(leaf(0, 0, length, (4.4 / count) * length, 0));
    context.fillStyle = colour;
    for (let i = 0; i < count; i++) {
      context.save();
      context.rotate((TURN * (i + layer / 2)) / count);
      context.fill(petal);
      context.restore();
    }
  });
  paintCount(context, 0, 0, 0.2 * radius, colours.heart, moment);
}

/** The leaf of the open nostril grows and shrinks with the breath; the other one is folded and pale. */
function paintLeaves(
  context: SKRSContext2D,
  { colours }: Exercise,
  radius: number,
  moment: Moment,
) {
  const { phase, before, elapsed, air } = moment;
  const scale = (1.5 * radius) / 100;
  const change = phase.nostril === before.nostril ? 1 : smooth(elapsed / 0.7);
  context.save();
  context.scale(scale, scale);
  context.translate(-50, -52);
  for (const side of ['left', 'right'] as const) {
    const open = phase.nostril === side ? change : 1 - change;
    const size = 0.62 + 0.38 * air * open;
    const foot = side === 'left' ? 47 : 53;
    context.save();
    context.translate(foot, 92);
    context.scale(size, size);
    context.translate(-foot, -92);
    const leafPath = new Path2D(NOSTRIL_LEAVES[side]);
    context.fillStyle = colours.petals[2];
    context.fill(leafPath);
    context.globalAlpha = open;
    context.fillStyle = colours.petals[side === 'left' ? 0 : 1];
    context.fill(leafPath);
    context.restore();
  }
  context.restore();
  paintCount(context, 0, -28 * scale, 0.2 * radius, colours.heart, moment);
}

/** The seconds that are left of the phase. */
function paintCount(
  context: SKRSContext2D,
  x: number,
  y: number,
  radius: number,
  colour: string,
  { phase, elapsed }: Moment,
) {
  fillDisc(context, x, y, radius, colour);
  const left = String(Math.ceil(phase.seconds - elapsed));
  write(context, left, x, y + 0.38 * radius, `${Math.round(1.08 * radius)}px Lato`, INK);
}

function fillDisc(context: SKRSContext2D, x: number, y: number, radius: number, colour: string) {
  context.beginPath();
  context.arc(x, y, radius, 0, TURN);
  context.fillStyle = colour;
  context.fill();
}

function write(
  context: SKRSContext2D,
  text: string,
  x: number,
  y: number,
  font: string,
  colour: string,
) {
  context.font = font;
  context.textAlign = 'center';
  context.fillStyle = colour;
  context.fillText(text, x, y);
}
