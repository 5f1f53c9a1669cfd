import { clamp, overlap } from './collisions';
import { incrementBallsSize, incrementBallsSpeed } from './flight';
import { DOUBLE_TAP_LOCK, type Round, brickBox, remove, tell } from './round';
import type { Brick, PillKind } from './wall';

export const PILL_SPEED = 0.55 * 300;
const PILL = { width: 48, height: 24 };
const PADDLE_MIN_SIZE = 1;
const PADDLE_MAX_SIZE = 10;
const PADDLE_EXTRA_EVENT_TIME = 10_000;

export function dropPill(round: Round, brick: Brick, kind: PillKind): void {
  const { x, y } = brickBox(round.field, brick);
  const pill = { kind, x, y, ...PILL, speed: PILL_SPEED };
  // A sticky one never falls.
  if (kind !== 'padSticky') round.pills.push(pill);
  tell(round, { what: 'droppedPill', pill });
}

export function movePills(round: Round, seconds: number): void {
  for (const pill of [...round.pills]) {
    pill.y += pill.speed * seconds;
    const isCaught = overlap(pill, round.paddle);
    if (isCaught || pill.y > round.field.height) remove(round.pills, pill);
    if (isCaught) catchPill(round, pill.kind);
  }
}

export function catchPill(round: Round, kind: PillKind): void {
  tell(round, { what: 'caught' });
  switch (kind) {
    case 'ballSlower':
      return incrementBallsSpeed(round, -4);
    case 'ballBigger':
      return incrementBallsSize(round, 2);
    case 'ballSmaller':
      return incrementBallsSize(round, -2);
    case 'padBigger':
      return resizePaddle(round, 1);
    case 'padSmaller':
      return resizePaddle(round, -1);
    case 'ballFire':
      return setBallFireMode(round, true);
    case 'padShooter':
      round.shooterUntil = round.ms + PADDLE_EXTRA_EVENT_TIME;
      round.doubleTapFrom = round.shooterUntil + DOUBLE_TAP_LOCK;
      return;
    default:
      return incrementBallsSpeed(round, 3);
  }
}

function resizePaddle({ paddle }: Round, steps: number): void {
  paddle.size = clamp(paddle.size + steps, PADDLE_MIN_SIZE, PADDLE_MAX_SIZE);
}

export function setBallFireMode(round: Round, isOn: boolean): void {
  round.fireUntil = isOn ? round.ms + PADDLE_EXTRA_EVENT_TIME : undefined;
  for (const ball of round.balls) ball.isBurning = isOn;
}
