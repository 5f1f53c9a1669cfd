/*
 * Checks in which order a queue hands out its handlers and that each comes out once, with strings
 * as handlers and plain numbers as times.
 */
import { expect, it } from 'vitest';
import { HandlerQueue } from './handler-queue';

function queueOf(...entries: [dueMs: number, name: string][]) {
  const queue = new HandlerQueue<string>();
  for (const [dueMs, name] of entries) queue.add(dueMs, name);
  return queue;
}

it('serves times as they were asked for, and what shares a time in its order', () => {
  const queue = queueOf([1000, 'a'], [400, 'b'], [1000, 'c'], [1001, 'd']);
  expect(queue.takeDue(399)).toBeUndefined();
  // 1000 was asked for before 400, so 'a' and 'c' precede 'b', though that is due earlier.
  const taken = Array.from({ length: 4 }, () => queue.takeDue(1000));
  expect(taken).toEqual(['a', 'c', 'b', undefined]);
  expect(queue.takeDue(1001)).toBe('d');
});

it('takes what is added for a time that has been served', () => {
  const queue = queueOf([0, 'a']);
  queue.takeDue(0);
  queue.add(0, 'b');
  expect([queue.takeDue(0), queue.takeDue(0)]).toEqual(['b', undefined]);
});
