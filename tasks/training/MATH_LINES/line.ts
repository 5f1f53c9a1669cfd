import type { Point } from '#task-framework/core/screen-points';
import { type Closing, type Glide, type Round, lastPoint } from './round';
import { TOKEN_SIZE, type Token } from './tokens';

/** How the line rides, opens for new tokens, and closes its gaps. */

const GLIDE_STEPS = 6;
/** Points that a token goes in a step when the line opens or closes, when it is late, and when all is lost. */
const SHIFT = 20;
const CATCH_UP = 5;
const RUSH = 40;
/** Distances between neighbours, from middle to middle. */
const START_AT = 83;
const NEAREST = 75;
const FARTHEST = 90;

const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

/**
 * Each token of the line gets its place here. What is reckoned from other tokens may lie beyond the ends of the track:
 * they crowd at the hole, and near the gate they can stand out of order.
 */
function moveTo(round: Round, token: Token, point: number): void {
  token.positionInPath = Math.max(0, Math.min(point, lastPoint(round)));
}

/** Puts a fired token before or behind the one that it has hit. */
export function insertBeside(round: Round, fired: Token, t: number): void {
  const { collection } = round;
  const [ahead, token, behind] = [collection[t - 1], collection[t], collection[t + 1]];
  if (collection.length === 1) {
    insertBulletInLastPlace(round, fired);
    return;
  }
  const toAhead = ahead ? distance(fired, ahead) : distance(token, behind) + TOKEN_SIZE / 2;
  const toBehind = behind ? distance(fired, behind) : distance(token, ahead);
  if (toAhead < toBehind) insertBullet(round, fired, t);
  else if (behind) insertBullet(round, fired, t + 1);
  else insertBulletInLastPlace(round, fired);
}

/** In front of the token that has the index now. */
function insertBullet(round: Round, fired: Token, index: number): void {
  const [ahead, token, behind] = [-1, 0, 1].map((i) => round.collection[index + i]);
  const room = behind
    ? token.positionInPath - behind.positionInPath
    : ahead.positionInPath - token.positionInPath;
  round.lastPositionsToMove = room;
  enter(round, fired, index, token.positionInPath + room, room);
}

function insertBulletInLastPlace(round: Round, fired: Token): void {
  const { collection, lastPositionsToMove } = round;
  const last = collection.at(-1)!;
  const ahead = collection.at(-2);
  const room = ahead ? ahead.positionInPath - last.positionInPath : lastPositionsToMove;
  enter(round, fired, collection.length, last.positionInPath, room);
}

function enter(round: Round, token: Token, index: number, point: number, room: number): void {
  const { collection, insertions, glides, path } = round;
  insertions.push({ token, until: collection[0].positionInPath + room });
  moveTo(round, token, point);
  token.moving = true;
  collection.splice(index, 0, token);
  const from = { x: token.x, y: token.y };
  glides.push({ token, from, to: path[token.positionInPath], steps: 0, room });
}

/** Brings fired tokens to their places. `onLanded` gets the index of each that has arrived. */
export function glide(round: Round, onLanded: (index: number) => void): void {
  const { collection } = round;
  const landed: Glide[] = [];
  round.glides = round.glides.filter((way) => {
    const { token, from, to } = way;
    const share = ++way.steps / GLIDE_STEPS;
    token.x = from.x + share * (to.x - from.x);
    token.y = from.y + share * (to.y - from.y);
    if (share >= 1) landed.push(way);
    return share < 1;
  });
  for (const { token, room } of landed) {
    const index = collection.indexOf(token);
    // Another one may have taken it along.
    if (index < 0) continue;
    // The next one is that before which it went in: the place lies by that one's own neighbours.
    const [ahead, behind] = [collection[index - 1], collection[index + 2]];
    if (ahead && behind) {
      const middle = (ahead.positionInPath + behind.positionInPath) / 2;
      moveTo(round, token, Math.trunc(middle + room / 2));
    }
    onLanded(index);
  }
}

/** Moves the whole line, from its front to its end. `onClosed` gets the index of the token behind a closed gap. */
export function ride(round: Round, onClosed: (index: number) => void): void {
  const { collection } = round;
  endInsertions(round);
  for (let e = 0; e < collection.length; e++) {
    const token = collection[e];
    const next: Token | undefined = collection[e + 1];
    if (next && !next.moving) next.moving = distance(token, next) >= START_AT;
    if (token.moving && token.positionInPath < lastPoint(round)) move(round, e);

    const { closing } = round;
    if (closing && next === closing.behind && token.positionInPath <= closing.until) {
      endClosing(round, closing, e + 1);
      onClosed(e + 1);
    }
  }
}

function endInsertions(round: Round): void {
  const { collection, insertions } = round;
  round.insertions = insertions.filter(({ token, until }) => {
    const excess = collection[0].positionInPath - until;
    if (excess < 0) return true;
    for (const ahead of collection.slice(0, collection.indexOf(token))) {
      moveTo(round, ahead, ahead.positionInPath - excess);
    }
    return false;
  });
}

function endClosing(round: Round, { until }: Closing, index: number): void {
  const { collection } = round;
  round.closing = undefined;
  const excess = until - collection[index - 1].positionInPath;
  for (const ahead of collection.slice(0, index)) {
    moveTo(round, ahead, ahead.positionInPath + excess);
  }
}

function move(round: Round, index: number): void {
  const { collection, path, closing, insertions, options } = round;
  const token = collection[index];
  const ahead: Token | undefined = collection[index - 1];
  const point = token.positionInPath;
  Object.assign(token, path[point]);

  const go = (points: number) => moveTo(round, token, point + points);
  const isAheadOf = (other: Token | undefined) => !other || index < collection.indexOf(other);
  const pace = options.level === 4 ? 2 : 1;
  if (round.lost) {
    go(RUSH);
  } else if (closing) {
    if (isAheadOf(closing.behind)) go(-SHIFT);
  } else if (insertions.length > 0) {
    if (insertions.some((insertion) => isAheadOf(insertion.token))) go(SHIFT);
  } else if (!ahead) {
    go(pace);
  } else {
    const gap = distance(token, ahead);
    if (gap < NEAREST || point >= ahead.positionInPath) {
      if (point > 5) go(-1);
    } else {
      go(gap > FARTHEST ? CATCH_UP : pace);
    }
  }
}
