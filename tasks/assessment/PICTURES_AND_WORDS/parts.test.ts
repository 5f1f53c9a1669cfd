/*
 * Checks the random parts: how many names they hold, that no name comes twice, and how many of the
 * questions were shown as pictures.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { AUDIOS, IMAGES, type Part, spokenPart, writtenPart } from './parts';

// A fixed seed gives the same parts in each run, so the exact set of counts expected below can't
// fail by chance.
beforeAll(() => setRandomSource(seededSource(12)));
afterAll(() => setRandomSource());

const countShown = ({ images, questions }: Part) =>
  questions.filter((name) => images.includes(name)).length;

const differentNames = (names: readonly string[]) => new Set(names).size;

it('asks for one to five of the six pictures in writing', () => {
  const parts = Array.from({ length: 200 }, writtenPart);
  for (const { images, questions } of parts) {
    expect([differentNames(images), differentNames(questions)]).toEqual([6, 6]);
    expect(IMAGES).toEqual(expect.arrayContaining([...images, ...questions]));
  }
  expect(new Set(parts.map(countShown))).toEqual(new Set([1, 2, 3, 4, 5]));
});

it('speaks three words whose pictures were shown, and three others', () => {
  for (const part of Array.from({ length: 50 }, spokenPart)) {
    expect(differentNames(part.images)).toBe(6);
    // `sort` changes its own array, so copies are sorted.
    expect([...part.questions].sort()).toEqual([...AUDIOS].sort());
    expect(countShown(part)).toBe(3);
  }
});
