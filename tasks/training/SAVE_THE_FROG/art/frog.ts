/*
 * Draws the frog as SVG text, one string for each pose. A Pose names only what differs from the
 * sitting, smiling frog; frog() fills in the rest, stacks the parts from the hind legs up to the
 * tongue and squeezes the whole about the floor. sheet() turns a list of poses into frames keyed
 * by position, so the order of the poses is the order of the cells. The parts share one drawing
 * space, and paired ones are drawn for the left half and mirrored.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { disc, eye, glint, line, mirrored, solid, svg, tonesOf } from '#task-framework/task-folder/drawing-kit';

const WIDTH = 256;
/**
 * Twice the width, to leave room for hanging legs and a stretched tongue. With the longest legs,
 * 112, the feet are set at 288 + 112 = 400; with the longest tongue, 168, its tip is centred at
 * 196 - 168 = 28.
 */
const HEIGHT = 512;
/** Where the feet of the sitting frog are. */
const FLOOR = 296;

const HEAD =
  'M69 73C91 73 106 88 109 107Q128 102 147 107C150 88 165 73 187 73C212 73 230 91 227 119C240 135 243 150 240 169C233 209 184 228 128 228S23 209 16 169C13 150 16 135 29 119C26 91 44 73 69 73Z';
const BODY =
  'M128 160C184 160 209 203 209 240C209 271 178 284 128 284S47 271 47 240C47 203 72 160 128 160Z';
const FOOT = 'M-34 0C-38 -16 -18 -24 0 -24S38 -16 34 0C30 8 18 2 11 2S-6 8 -11 2S-30 8 -34 0Z';

const { deep } = tonesOf('leaf');

interface Pose {
  /** How far the hind legs hang below the body. */
  legs?: number;
  /** Below 1 the frog is pressed flat. */
  height?: number;
  eyes?: 'open' | 'closed' | 'dizzy';
  mouth?: 'smile' | 'open' | 'sad' | 'chewing';
  /** How far the tongue reaches up. */
  tongue?: number;
  areArmsUp?: boolean;
}

const EYES = {
  open: eye(72, 116, 15.5, { white: 27, right: 4, down: 3 }),
  closed: line('M48 116Q72 136 95 116', deep, 9),
  dizzy: disc(72, 116, 27, '#FFFDF8') + line('M61 105L83 127M83 105L61 127', '#082022', 8),
};

const lips = (path: string) => line(path, '#0A4732', 8);
/**
 * These span both halves of the face around x 128, so unlike the eyes they must stay out of
 * mirrored().
 */
const MOUTHS = {
  smile: lips('M62 172Q128 212 194 172'),
  sad: lips('M84 196Q128 168 172 196'),
  chewing: lips('M86 184Q108 200 128 184Q148 200 170 184'),
  open: '<path d="M72 170Q128 158 184 170C180 208 156 220 128 220S76 208 72 170Z" fill="#7C2430"/><path d="M96 206C104 190 152 190 160 206C150 217 106 217 96 206Z" fill="#EA7A96"/>',
};

function hindLeg(length: number): string {
  const foot = (x: number, y: number) =>
    `<g transform="translate(${x} ${y})">${solid(FOOT, 'leaf', { ground: 'dark', depth: 5 })}</g>`;
  if (length === 0) {
    const thigh = 'M52 214C84 214 92 248 84 270C76 292 36 292 24 272C14 252 24 214 52 214Z';
    return solid(thigh, 'leaf', { ground: 'even', depth: 7 }) + foot(48, FLOOR - 4);
  }
  // Length 64 puts the bend at 266 + 28.8 = 294.8 and the foot at 288 + 64 = 352. The bend moves
  // down by less than half of what the foot does, so a longer leg looks straighter.
  const [knee, end] = [FLOOR - 30 + 0.45 * length, FLOOR - 8 + length];
  return (
    line(`M82 250Q${50 - 0.1 * length} ${knee} 78 ${end - 14}`, deep, 30) +
    line(`M80 250Q${48 - 0.1 * length} ${knee} 76 ${end - 16}`, '#6CC08A', 20) +
    foot(72, end)
  );
}

const arm = (isUp: boolean) =>
  isUp
    ? solid('M52 196C34 190 10 168 4 146C0 132 18 126 26 138C34 152 54 164 68 170Z', 'leaf', {
        ground: 'even',
        depth: 5,
      })
    : solid('M88 226C104 226 108 250 104 284C102 300 70 300 70 286C72 256 74 226 88 226Z', 'leaf', {
        ground: 'even',
        depth: 5,
      });

function frog({
  legs = 0,
  height = 1,
  eyes = 'open',
  mouth = 'smile',
  tongue = 0,
  areArmsUp = false,
}: Pose = {}): string {
  // A flattened frog spreads by half of what it loses in height: 0.8 gives width 1.1, and 1.05
  // gives 0.975.
  const width = 1 + 0.5 * (1 - height);
  const belly = '<path d="M80 252a48 40 0 1 0 96 0a48 40 0 1 0 -96 0Z" fill="#E8F6D8"/>';
  const content =
    mirrored(hindLeg(legs), WIDTH) +
    solid(BODY, 'leaf', { pattern: belly, depth: 9 }) +
    mirrored(arm(areArmsUp), WIDTH) +
    solid(HEAD, 'leaf', { depth: 10 }) +
    mirrored(
      EYES[eyes] + '<ellipse cx="44" cy="166" rx="15" ry="10" fill="#EF8470" opacity=".65"/>',
      WIDTH,
    ) +
    MOUTHS[mouth] +
    glint(52, 84, 10, 4, 0.5) +
    (tongue
      ? line(`M128 200Q${128 + 0.2 * tongue} ${200 - 0.6 * tongue} 136 ${196 - tongue}`, '#EA7A96', 16) +
        disc(136, 196 - tongue, 14, '#EA7A96')
      : '');
  // The floor is moved to the origin before scaling and back afterwards, so y 296 stays put and a
  // squashed frog does not leave the ground.
  return svg(
    WIDTH,
    HEIGHT,
    `<g transform="translate(128 ${FLOOR}) scale(${width} ${height}) translate(-128 ${-FLOOR})">${content}</g>`,
  );
}

const sheet = (...poses: Pose[]): Frames =>
  Object.fromEntries(poses.map((pose, i) => [`cell${i}`, frog(pose)]));

const up = (legs: number): Pose => ({ legs, areArmsUp: true, mouth: 'open' });

export const ranaNormal = sheet({}, {}, {}, {}, { eyes: 'closed' });
/** Up to the seventh cell it is in the air, then it lands. */
export const ranaSalto = sheet(
  { height: 0.84 },
  { height: 1.04, legs: 20 },
  up(64),
  up(104),
  up(112),
  up(84),
  up(44),
  { ...up(14), height: 0.96 },
  { height: 0.84, areArmsUp: true },
  { height: 0.8 },
  { height: 0.88 },
  { height: 1.05 },
  { height: 1.02 },
  {},
  {},
);
export const ranaGolpe = sheet(
  { height: 0.9, eyes: 'closed', mouth: 'sad' },
  { legs: 40, eyes: 'dizzy', mouth: 'sad', areArmsUp: true },
  { legs: 80, eyes: 'dizzy', mouth: 'sad', areArmsUp: true },
  { legs: 100, eyes: 'dizzy', mouth: 'sad', areArmsUp: true },
);
export const ranaFinal = sheet(
  { mouth: 'open', tongue: 60 },
  { mouth: 'open', tongue: 168, height: 1.03 },
  { mouth: 'chewing', eyes: 'closed', height: 0.96 },
  { mouth: 'chewing', eyes: 'closed' },
);
/**
 * Keeps the window from y 56 to 312, which holds the sitting frog. The text searched for must
 * match what svg() writes, or replace() hands back the tall picture unchanged.
 */
export const rana = frog().replace('height="512" viewBox="0 0 256 512"', 'height="256" viewBox="0 56 256 256"');
