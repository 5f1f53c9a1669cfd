import { getRandom, randomFraction, shuffleArray } from '#task-framework/core/random';

export const COLORS = ['amber', 'teal', 'violet', 'coral', 'cream'] as const;
export type Color = (typeof COLORS)[number];

/** A mole as it comes up. What a hit changes holds at once, whatever still moves on the screen. */
export interface Mole {
  moleColor: Color;
  hasHelmet: boolean;
  hasBomb: boolean;
}

/** Chances in percent. */
export interface Chances {
  bomb: number;
  helmet: number;
}

/** `helmet`: only that broke. `bomb` is a wrong hit, too. */
export type Hit = 'helmet' | 'right' | 'wrong' | 'bomb';

/** The place, from the top, at which the tutorial's mole always comes up. */
const TUTORIAL_PLACE = 2;

const happens = (percent: number) => 100 * randomFraction() < percent;

/** Another colour to look for than the last one. */
export const nextTarget = (colors: readonly Color[], last?: Color): Color =>
  getRandom(colors.filter((color) => color !== last))!;

/**
 * The moles of a trial, from the highest hole to the lowest. One of them is to be hit: the only one of the target's
 * colour without a bomb.
 */
export function newMoles(
  count: number,
  colors: readonly Color[],
  target: Color,
  { bomb, helmet }: Chances,
  isTutorial = false,
): Mole[] {
  const colors_availables = shuffleArray(
    colors.flatMap((color) => {
      const copies = color !== target ? 3 : bomb > 0 ? 2 : 0;
      return Array<Color>(copies).fill(color);
    }),
  );
  const moles = colors_availables.slice(0, count).map((moleColor): Mole => {
    const hasBomb = moleColor === target;
    return { moleColor, hasBomb, hasHelmet: !hasBomb && happens(helmet) };
  });

  if (happens(bomb)) {
    const bare = getRandom(moles.filter(({ hasBomb, hasHelmet }) => !hasBomb && !hasHelmet));
    if (bare) bare.hasBomb = true;
  }

  const wanted = isTutorial
    ? moles[TUTORIAL_PLACE]
    : (moles.find(({ moleColor }) => moleColor === target) ?? getRandom(moles)!);
  Object.assign(wanted, { moleColor: target, hasBomb: false, hasHelmet: happens(helmet) });
  return moles;
}

export const isObjective = ({ moleColor, hasBomb }: Mole, target: Color) =>
  moleColor === target && !hasBomb;

export function hitMole(mole: Mole, target: Color): Hit {
  if (mole.hasHelmet) {
    mole.hasHelmet = false;
    return 'helmet';
  }
  if (mole.hasBomb) return 'bomb';
  return isObjective(mole, target) ? 'right' : 'wrong';
}
