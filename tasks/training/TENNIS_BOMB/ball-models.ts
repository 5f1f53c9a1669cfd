/*
 * Builds the model for each kind of ball out of simple solids. `addBallModel` makes a group named
 * after the kind and fills it: colored balls get a sign on their front, the others a shape from
 * one of the functions below. `toneOf` gives one matching tone for each kind.
 */
import type { Solids } from '#task-framework/scene3d/solids';
import type { BallKind } from './ball';
import { isColor } from './colors';
import type { Props } from './props';
import { SIGNS } from './signs';
import { AMBER, CORAL, CREAM, HEART, INK, SAND, TONES } from './tones';

const WIDTH = 1.6;
/** Pictures on a ball's front, which faces along −z. */
const FRONT = { turn: [90, 180, 0] } as const;

/** What flies: its front looks along −z. */
export function addBallModel(
  parent: pc.Entity,
  solids: Solids,
  { models, pictures }: Pick<Props, 'models' | 'pictures'>,
  kind: BallKind,
): pc.Entity {
  const ball = solids.group(parent, { name: kind });
  if (isColor(kind)) {
    solids.solid(ball, 'ball', TONES[kind], { size: WIDTH });
    // The ball's surface is at 0.8, half of WIDTH, so the sign floats 0.02 in front of it and is
    // not swallowed.
    pictures.add(ball, pictures.sign(SIGNS[kind]), { at: [0, 0, -0.82], size: 1.05, ...FRONT });
  } else if (kind === 'bomb') {
    models.add(ball, kind, addBomb);
  } else if (kind === 'bonus') {
    models.add(ball, kind, addCoin);
  } else {
    // Whatever is left becomes a heart, so a new kind needs its own branch above.
    models.add(ball, kind, addHeart);
  }
  return ball;
}

function addBomb(bomb: pc.Entity, { solid }: Solids): void {
  solid(bomb, 'ball', INK, { size: WIDTH });
  solid(bomb, 'rod', SAND, { at: [0.42, 0.82, 0], size: [0.55, 0.5, 0.55], turn: [0, 0, -28] });
  solid(bomb, 'rod', CREAM, { at: [0.7, 1.2, 0], size: [0.16, 0.7, 0.16], turn: [0, 0, -40] });
  solid(bomb, 'ball', CORAL, { at: [0.95, 1.5, 0], size: 0.5 });
  solid(bomb, 'ball', AMBER, { at: [0.95, 1.5, -0.15], size: 0.36 });
}

/**
 * The turn lays the rods' axes along z, so the flat faces look to front and back. Each narrower
 * disc is thicker than the one around it (0.36, 0.4, 0.44, 0.5) and so stands out on both faces.
 */
function addCoin(coin: pc.Entity, { solid }: Solids): void {
  solid(coin, 'rod', AMBER, { size: [1.8, 0.36, 1.8], turn: [90, 0, 0] });
  solid(coin, 'rod', '#de9100', { size: [1.36, 0.4, 1.36], turn: [90, 0, 0] });
  solid(coin, 'rod', '#ffd56b', { size: [1.2, 0.44, 1.2], turn: [90, 0, 0] });
  solid(coin, 'rod', AMBER, { size: [0.5, 0.5, 0.5], turn: [90, 0, 0] });
}

function addHeart(heart: pc.Entity, { solid }: Solids): void {
  // Two long balls, mirrored and tilted by 38°: their tops lean apart and their lower ends cross
  // in the point of the heart.
  for (const side of [-1, 1]) {
    solid(heart, 'ball', HEART, {
      at: [side * 0.31, 0.05, 0],
      size: [1, 1.75, 0.8],
      turn: [0, 0, side * -38],
    });
  }
}

export const toneOf = (kind: BallKind): string =>
  isColor(kind) ? TONES[kind] : { bomb: INK, bonus: AMBER, heart: HEART }[kind];
