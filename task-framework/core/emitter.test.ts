import { expect, it } from 'vitest';
import { Emitter } from './emitter';

it('delivers events at once, in order, to its own listeners only', () => {
  const board = new Emitter<Record<string, unknown>>();
  const other = new Emitter<Record<string, unknown>>();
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

it('knows the names of its events, and what they bring', () => {
  const board = new Emitter<{ 'factory:start': void; 'board:score': { points: number } }>();
  const seen: unknown[] = [];
  board.on('board:score', ({ points }, { type }) => seen.push(type, points), { once: true });
  // @ts-expect-error -- "scores"
  board.on('board:scores', () => seen.push('misspelt'));

  board.emit('factory:start');
  board.emit('board:score', { points: 5 });
  board.emit('board:score', { points: 6 });
  // @ts-expect-error -- without its points
  board.emit('board:score');
  expect(seen).toEqual(['board:score', 5]);
});
