/*
 * Holds the six races of free play in one table and turns it into what the form shows and what a
 * race needs. The position in `CARDS` is the card's number: `vehicleCards` gives it out as the
 * value, and it comes back to `parseCard` and `difficultyOf`. The bars for acceleration, speed and
 * grip are just shown on the card; the settings of a race take its type, factor, items and size.
 */
import { randomBelow } from '#task-framework/core/random';
import type { FormInput, LevelsInput, StarsInput } from '#task-framework/widgets/form-options';
import { starBar } from '#task-framework/widgets/star-bar';

type Type = 'VAN' | 'CAR' | 'MOTORBIKE';

interface Card {
  type: Type;
  /** Of 10 each. */
  acceleration: number;
  speed: number;
  grip: number;
  /** Kinds of them, in the order of their pictures. */
  obstacles: number;
  factor: number;
  items: string;
  size: number;
}

/**
 * The order matters, since the difficulty is worked out from it: cards come in pairs of one type,
 * one pair for each difficulty. `obstacles` equals the number of names in `items`.
 */
const CARDS: readonly Card[] = [
  {
    ...{ type: 'VAN', acceleration: 3, speed: 4, grip: 7, obstacles: 1 },
    ...{ factor: 0, items: 'oil', size: 20 },
  },
  {
    ...{ type: 'VAN', acceleration: 2, speed: 4, grip: 6, obstacles: 2 },
    ...{ factor: 0.12, items: 'oil,pothole', size: 25 },
  },
  {
    ...{ type: 'CAR', acceleration: 5, speed: 6, grip: 5, obstacles: 3 },
    ...{ factor: 0.2, items: 'oil,pothole,alternating', size: 40 },
  },
  {
    ...{ type: 'CAR', acceleration: 5, speed: 6, grip: 4, obstacles: 3 },
    ...{ factor: 0.3, items: 'oil,pothole,alternating', size: 45 },
  },
  {
    ...{ type: 'MOTORBIKE', acceleration: 8, speed: 9, grip: 3, obstacles: 4 },
    ...{ factor: 0.4, items: 'oil,pothole,alternating,arc', size: 60 },
  },
  {
    ...{ type: 'MOTORBIKE', acceleration: 8, speed: 9, grip: 2, obstacles: 4 },
    ...{ factor: 0.55, items: 'oil,pothole,alternating,arc', size: 65 },
  },
];
const PICTURES: Record<Type, string> = {
  VAN: 'kids/van.png',
  CAR: 'kids/car.png',
  MOTORBIKE: 'kids/motocycle.png',
};
const SEEDS = 99999;

/** The settings of a free race: its road is a new one each time, and the same for all laps. */
export function parseCard(card: number) {
  // `card` has to be an index of `CARDS`: any other number makes this destructuring throw.
  const { type, factor, items, size } = CARDS[card];
  return {
    level: { items, type, factor },
    sublevel: { targetScore: 0, seed: randomBelow(SEEDS), size },
  };
}

/**
 * Cards 0 and 1 are easy, 2 and 3 medium, 4 and 5 hard: card 3 gives floor(1.5) = 1.
 */
export const difficultyOf = (card: number) =>
  ['TEXT_EASY', 'TEXT_MEDIUM', 'TEXT_HARD'][Math.floor(card / 2)];

/** One card for each race that free play offers. */
export function vehicleCards(): (LevelsInput['values'][number] & { title: string })[] {
  return CARDS.map((card, value) => ({
    value,
    title: '',
    background_path: PICTURES[card.type],
    inputs: [
      {
        type: 'group',
        styleName: 'right-vehicle',
        inputs: [
          { type: 'text', title: 'PERSONAL_TIME', styleName: 'personal-record' },
          {
            type: 'group',
            styleName: 'vehicle-information',
            inputs: [
              strength('KEY_ACCELERATION', card.acceleration),
              strength('KEY_SPEED', card.speed),
              strength('KEY_GRIP', card.grip),
            ],
          },
          {
            ...{ type: 'stars', title: 'KEY_OBSTACLES', styleName: 'level-obstacles' },
            ...{ stars: 4, given: card.obstacles },
            ...{ star_background: 'kids/empty.png', star_path: 'kids/empty.png' },
          },
          starBar(CARDS.length, value + 1),
        ] as FormInput[],
      },
    ],
  }));
}

/**
 * As a `const` it can't be used until the module has loaded; `vehicleCards` may stand above it
 * because it is called later.
 */
const strength = (title: string, given: number): StarsInput => ({
  type: 'stars',
  title,
  styleName: 'level-property',
  stars: 10,
  given,
  star_background: 'kids/empty-property.png',
  star_path: 'kids/property.png',
});
