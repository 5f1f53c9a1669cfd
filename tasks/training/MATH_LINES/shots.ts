import { GAME_SIZE } from '#host-contract/task-keys';
import type { Point } from '#task-framework/core/screen-points';
import { type Box, LAYOUTS, gateBox, obstacleBox, overlap } from './layout';
import { insertBeside } from './line';
import { type Round, load } from './round';
import { TOKEN_SIZE, type Token } from './tokens';

export interface Edges {
  left: boolean;
  right: boolean;
  bottom: boolean;
  top: boolean;
}

/** Pixels a step. */
const SPEED = 1000 / 60;
/** So near to an edge a token counts as thrown away. */
const EDGE = 200;

/** Fires the loaded token; 0 degrees is straight up, and angles grow clockwise. */
export function shoot(round: Round, muzzle: Point, degrees: number, forcedNumber?: number): Token {
  const token = Object.assign(round.bullet, { x: muzzle.x, y: muzzle.y });
  const angle = (degrees * Math.PI) / 180;
  const velocity = { x: SPEED * Math.sin(angle), y: -SPEED * Math.cos(angle) };
  round.shotBullets.push({ token, velocity, isLeaving: false });
  round.bullet = load(round, forcedNumber);
  return token;
}

interface Listener {
  /** The token has become a part of the line. */
  onHit(token: Token): void;
  /** It is about to leave the world. */
  onOut(token: Token, edges: Edges): void;
}

export function fly(round: Round, { onHit, onOut }: Listener): void {
  round.shotBullets = round.shotBullets.filter((shot) => {
    const { token, velocity } = shot;
    token.x += velocity.x;
    token.y += velocity.y;
    const t = round.lost ? -1 : indexOfHit(round, token);
    if (t >= 0) {
      insertBeside(round, token, t);
      onHit(token);
      return false;
    }
    const edges = nearEdges(round, token);
    if (!shot.isLeaving && Object.values(edges).includes(true)) {
      shot.isLeaving = true;
      onOut(token, edges);
    }
    return overlap(boxOf(token), WORLD);
  });
}

const WORLD: Box = { left: 0, top: 0, right: GAME_SIZE.width, bottom: GAME_SIZE.height };

const boxOf = ({ x, y }: Point): Box => ({
  left: x - TOKEN_SIZE / 2,
  top: y - TOKEN_SIZE / 2,
  right: x + TOKEN_SIZE / 2,
  bottom: y + TOKEN_SIZE / 2,
});

function nearEdges({ options }: Round, { x, y }: Point): Edges {
  const { bottomMargin = EDGE } = LAYOUTS[options.graphics];
  return {
    left: x < EDGE,
    right: x > GAME_SIZE.width - EDGE,
    bottom: y > GAME_SIZE.height - bottomMargin,
    top: y < EDGE,
  };
}

/** The token of the line that a fired one touches, or -1. */
function indexOfHit({ collection, options }: Round, fired: Token): number {
  const { gate, obstacle } = LAYOUTS[options.graphics];
  const box = boxOf(fired);
  if (overlap(box, gateBox(gate))) return -1;
  const lowerRight = { ...box, left: fired.x, top: fired.y };
  if (options.obstacles && overlap(lowerRight, obstacleBox(obstacle))) return -1;
  return collection.findIndex((token) => !token.isFaded && overlap(box, boxOf(token)));
}
