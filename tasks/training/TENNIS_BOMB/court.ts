/*
 * Builds the still surroundings in two ways: solids for the ground, bushes and posts, and upright
 * painted pictures for the net and the hills. `buildCourt` is the entry and hands the other
 * functions on as callbacks. In the scene y points up and z grows towards the player.
 */
import type { Solids } from '#task-framework/scene3d/solids';
import type { Props } from './props';
import type { Drawing } from './signs';
import { AMBER, CORAL, CREAM, GRASS_SHADE, TEAL } from './tones';

const GRASS = '#b5dfc0';
const FIELD = '#8cc9cd';
const SURROUND = '#a3d6d2';
/** To the left and right of the middle, and from the machines to the player. */
const LINES = { x: 15, back: -18, middle: 14, front: 38 };
const LINE_WIDTH = 0.35;
const NET = { z: 2, height: 2.8, posts: 17 };
/** Beside the court: where, how large, and the tone of the flowers. */
const BUSHES = [
  [-27, -14, 6, CORAL],
  [-34, -9, 8, CREAM],
  [25, -16, 5, AMBER],
  [31, -12, 8, CORAL],
  [40, -4, 7, CREAM],
  [-45, 2, 7, AMBER],
  [-31, 12, 4, CORAL],
  [30, 14, 4.5, AMBER],
] as const;
const SCENERY = { width: 190, height: 28 };
/**
 * Used both for the canvas size and for drawing on it, so a change alters the sharpness of the
 * hills but not their size in the scene. Now the canvas is 1900 by 280.
 */
const PIXELS_PER_UNIT = 10;

/** All that stands still: the ground with its lines, the net, and hills behind a hedge. */
export function buildCourt(scene: pc.Entity, { models, pictures }: Props): void {
  models.add(scene, 'Floor', addFloor);
  const upright = { turn: [90, 0, 0] } as const;
  pictures.add(scene, pictures.picture('net', [1024, 96], drawNet), {
    at: [0, NET.height / 2, NET.z],
    size: [2 * NET.posts, 1, NET.height],
    ...upright,
  });
  const { width, height } = SCENERY;
  const size = [width * PIXELS_PER_UNIT, height * PIXELS_PER_UNIT] as const;
  // Lowered by 0.2, so that the bottom edge sinks below the grass at −0.1 and leaves no gap.
  pictures.add(scene, pictures.picture('hills', size, drawHills), {
    at: [0, height / 2 - 0.2, -30],
    size: [width, 1, height],
    ...upright,
  });
}

/**
 * Grass, surround, field and lines lie at −0.1, −0.05, −0.02 and 0. These small steps decide which
 * sheet covers which; at one height they would flicker.
 */
function addFloor(court: pc.Entity, solids: Solids): void {
  const { solid } = solids;
  solid(court, 'sheet', GRASS, { at: [0, -0.1, 20], size: [260, 1, 160] });
  solid(court, 'sheet', SURROUND, { at: [0, -0.05, 8], size: [36, 1, 64] });
  for (const [atX, atZ, size, flower] of BUSHES) {
    addBush(court, solids, [atX, 0, atZ], size, flower);
  }
  const { x, back, middle, front } = LINES;
  // From −18 to 38 is 56, so the field's center lies at −18 + 28 = 10.
  const depth = front - back;
  solid(court, 'sheet', FIELD, { at: [0, -0.02, back + depth / 2], size: [2 * x, 1, depth] });

  const line = (atX: number, atZ: number, width: number, length: number) =>
    solid(court, 'sheet', CREAM, { at: [atX, 0, atZ], size: [width, 1, length] });
  for (const side of [-x, x]) line(side, back + depth / 2, LINE_WIDTH, depth);
  for (const z of [back, middle, front]) line(0, z, 2 * x, LINE_WIDTH);
  // Runs only from the back line to the middle one: 32 long, around z = −2.
  line(0, (back + middle) / 2, LINE_WIDTH, middle - back);

  const { z, height, posts } = NET;
  for (const side of [-posts, posts]) {
    // The extra 0.4 is shared by both ends: a post reaches from −0.2, below the ground, to 3, just
    // above the net.
    solid(court, 'rod', TEAL, { at: [side, height / 2, z], size: [0.5, height + 0.4, 0.5] });
  }
}

/** On the front of a bush, in halves of its width. */
const FLOWERS = [
  [-0.5, 0.6],
  [0.1, 0.75],
  [0.6, 0.45],
  [-0.15, 0.25],
  [0.35, 0],
] as const;

function addBush(
  parent: pc.Entity,
  { group, solid }: Solids,
  at: readonly [number, number, number],
  size: number,
  flower: string,
): void {
  const bush = group(parent, { at });
  const flat = [1.5 * size, 0.02, size] as const;
  // The shadow lies above the grass at −0.1 but below the surround at −0.05.
  solid(bush, 'rod', GRASS_SHADE, { at: [0.08 * size, -0.08, 0], size: flat });
  solid(bush, 'ball', '#5fae80', { at: [-0.35 * size, 0.22 * size, 0], size: 0.7 * size });
  const leaves = solid(bush, 'ball', '#74bf92', { at: [0.15 * size, 0.35 * size, 0], size });
  for (const [x, y] of FLOWERS) {
    // Puts the flower on the surface of a ball of radius 0.5, on the side towards the player. x² +
    // y² must not pass 1, or the root is NaN; for the first flower it is 0.61, which gives z ≈
    // 0.31. As children of the leaves, flowers grow with the bush.
    const at = [x / 2, y / 2, Math.sqrt(1 - x * x - y * y) / 2] as const;
    solid(leaves, 'ball', flower, { at, size: 0.11 });
  }
}

const drawNet: Drawing = (pen) => {
  const { width, height } = pen.canvas;
  pen.strokeStyle = 'rgb(255 253 248 / 0.75)';
  pen.lineWidth = 2.5;
  pen.beginPath();
  for (let x = 0; x <= width; x += 16) {
    pen.moveTo(x, 0);
    pen.lineTo(x, height);
  }
  // Starts at 12 so that the first cord hides under the band, which is painted last and covers the
  // top 16 pixels.
  for (let y = 12; y <= height; y += 16) {
    pen.moveTo(0, y);
    pen.lineTo(width, y);
  }
  pen.stroke();
  pen.fillStyle = CREAM;
  pen.fillRect(0, 0, width, 16);
};

/** From far to near. Hills swing evenly, hedges have round tops; all in units of the scene. */
const ROWS = [
  { tone: '#c3e6d3', height: 21, swing: 2.4, length: 74, isHedge: false },
  { tone: '#a8d9be', height: 13.8, swing: 1.9, length: 46, isHedge: false },
  { tone: '#7fc298', height: 7, swing: 1.7, length: 15, isHedge: true },
  { tone: '#6ab488', height: 4.8, swing: 1.5, length: 11, isHedge: true },
];

/**
 * Fills each row from its wavy top down to the bottom edge, so a nearer row covers the foot of
 * those behind it. Above the farthest row nothing is painted.
 */
const drawHills: Drawing = (pen) => {
  const { width, height } = pen.canvas;
  for (const { tone, height: middle, swing, length, isHedge } of ROWS) {
    pen.fillStyle = tone;
    pen.beginPath();
    pen.moveTo(0, height);
    for (let x = 0; x <= width; x += 3) {
      const wave = Math.sin((2 * Math.PI * x) / (length * PIXELS_PER_UNIT));
      // A hill swings to both sides of its middle: 21 ± 2.4. A hedge only rises from it, 7 to 8.7,
      // with a bump every half wave; the root makes the tops broad and the gaps narrow.
      const top = middle + swing * (isHedge ? Math.sqrt(Math.abs(wave)) : wave);
      // Canvas y grows downwards, so the height is taken off the bottom edge.
      pen.lineTo(x, height - top * PIXELS_PER_UNIT);
    }
    pen.lineTo(width, height);
    pen.fill();
  }
};
