import { getRandom } from '#task-framework/core/random';
import type { Point } from '#task-framework/core/screen-points';
import { glide, ride } from './line';
import { type Round, lastPoint } from './round';
import { type Edges, fly } from './shots';
import { type Token, lineNumber } from './tokens';

/** What a step has brought, for those who show and count it. */
export type Happening =
  /** A fired token has reached the line. */
  | { type: 'hit'; token: Token }
  | { type: 'miss'; place: Point }
  | {
      type: 'removal';
      tokens: readonly Token[];
      points: number;
      place: Point;
      combo: { form: boolean; color: boolean };
    }
  /** A fired token is about to leave the world. */
  | { type: 'out'; token: Token; edges: Edges }
  /** The line is empty, or all of it has reached the hole. */
  | { type: 'end' };

/** One step of play. */
export function step(round: Round): Happening[] {
  const { collection } = round;
  if (collection.some(({ positionInPath }) => positionInPath >= lastPoint(round))) {
    round.lost = true;
  }
  const rearmost = collection.at(-1);
  if (!round.isOver && (!rearmost || rearmost.positionInPath >= lastPoint(round))) {
    round.isOver = true;
    return [{ type: 'end' }];
  }

  if (rearmost) collection[0].moving = true;
  const happenings: Happening[] = [];
  fly(round, {
    onHit: (token) => happenings.push({ type: 'hit', token }),
    onOut: (token, edges) => happenings.push({ type: 'out', token, edges }),
  });
  const check = (index: number, chained: boolean) => {
    const happening = checkBulletSum(round, index, chained);
    if (happening) happenings.push(happening);
  };
  if (!round.static_conga) {
    ride(round, (index) => {
      check(index, true);
      if (round.changeNum) changeNumbers(round);
    });
  }
  glide(round, (index) => check(index, false));
  return happenings;
}

/** Takes the token at an index away with those neighbours that make the target with it. */
function checkBulletSum(round: Round, index: number, chained: boolean): Happening | undefined {
  const { collection, options, path } = round;
  const at = Math.min(index, collection.length - 1);
  const need = options.targetNumber - collection[at].number;
  let [front, back] = [at, at];
  while (collection[front - 1]?.number === need) front--;
  while (collection[back + 1]?.number === need) back++;

  if (front === back) {
    // The first miss after a removal costs nothing.
    const isFree = round.goodCollision;
    round.goodCollision = false;
    if (isFree) return undefined;
    round.changeNum = false;
    return { type: 'miss', place: path[collection[at].positionInPath] };
  }

  const tokens = collection.splice(front, back - front + 1);
  const [first] = tokens;
  round.goodCollision = true;
  round.changeNum ||= Boolean(options.dynamicNumbers);
  changeLooks(round);
  round.insertions = [];
  const until = tokens.at(-1)!.positionInPath;
  round.closing = front > 0 ? { behind: collection[front], until } : undefined;
  return {
    type: 'removal',
    tokens,
    // The fired token itself earns nothing.
    points: chained ? tokens.length : tokens.length - 1,
    place: path[first.positionInPath],
    combo: {
      form: tokens.every(({ form }) => form === first.form),
      color: tokens.every(({ color }) => color === first.color),
    },
  };
}

function changeLooks({ collection, options, looks }: Round): void {
  for (const token of collection) {
    if (options.dynamicForms) token.form = getRandom(looks.possibleForm)!;
    if (options.dynamicColors) token.color = getRandom(looks.possibleColor)!;
  }
}

function changeNumbers({ collection, options }: Round): void {
  const last = collection.at(-1);
  for (const token of collection) token.number = lineNumber(options.targetNumber, last);
}
