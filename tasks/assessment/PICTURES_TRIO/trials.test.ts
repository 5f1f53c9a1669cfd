/*
 * Checks how trials are built from the two kinds of rows. Three wrong cards have to differ from
 * the model in one place each, and together they cover all three places. With picture rows the
 * right card is fixed by the data, so its places can be spelled out; with sign rows they hang on
 * the random source, which is seeded for each run.
 */
import { afterEach, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { PICTURE_ROWS, SIGN_ROWS } from './pictures';
import { type Trial, buildTrials } from './trials';

// Called without a source, so that a seeded one does not outlive its test.
afterEach(() => setRandomSource());

/** On each wrong card, the places where it differs from the model. */
const differences = ({ model, cards, correctCard }: Trial) =>
  cards
    .filter((_card, i) => i !== correctCard)
    .map((card) => [0, 1, 2].filter((place) => card[place] !== model[place]).join());

it('shows the model on one card, and changes another place on each of the others', () => {
  const trials = buildTrials(PICTURE_ROWS);
  // Sorted, since the wrong cards come in any order. A card that differs in two places would give
  // '0,2' and fail.
  for (const trial of trials) expect(differences(trial).sort()).toEqual(['0', '1', '2']);
  expect(trials.map(({ correctCard }) => correctCard).join('')).toBe('31021312120312');
  expect(trials[2]).toMatchObject({
    model: ['fruit', 'flower', 'appliance'],
    cards: [
      ['fruit', 'flower', 'appliance'],
      ['fruit', 'random_object', 'appliance'],
      ['pastry', 'flower', 'appliance'],
      ['fruit', 'flower', 'footwear'],
    ],
  });
});

it('draws signs anew for each run, with the right card in a fixed place only in practice', () => {
  const places = new Set<number>();
  for (let seed = 0; seed < 30; seed++) {
    setRandomSource(seededSource(seed));
    const trials = buildTrials(SIGN_ROWS);
    for (const trial of trials) expect(differences(trial).sort()).toEqual(['0', '1', '2']);
    // Unshuffled, the model is the last of the four cards, hence index 3.
    expect(trials.slice(0, 2).map(({ correctCard }) => correctCard)).toEqual([3, 3]);
    places.add(trials[2].correctCard);
  }
  // The third trial is the first measured one: over 30 seeds its right card has to turn up in all
  // four places.
  expect(places.size).toBe(4);
});
