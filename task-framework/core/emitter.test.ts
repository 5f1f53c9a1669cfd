import { expect, it } from 'vitest';
import { Emitter } from './emitter';

it('delivers events at once, in order, to its own listeners only', () => {
  const board = new Emitter();
  const other = new Emitter();
  const seen: string[] = [];
  const onScore = ({ detail }: CustomEvent<{ points: number }>) => seen.push(`${detail.points}`);
  const event = () => new CustomEvent('board:score', { detail: { points: 5 } });

  board.addEventListener('board:score', onScore);
  board.addEventListener('board:score', onScore);
  board.addEventListener('board:score', () => seen.push('once'), { once: true });
  other.addEventListener('board:score', () => seen.push('other'));

  board.dispatchEvent(event());
  board.dispatchEvent(event());
  board.removeEventListener('board:score', onScore);
  board.dispatchEvent(event());
  expect(seen).toEqual(['5', 'once', '5']);
});
