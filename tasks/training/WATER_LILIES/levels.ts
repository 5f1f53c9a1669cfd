import { decimal, defineLevels, flag, optional, whole } from '#task-framework/task-folder/levels';
import { STARS_POSITIONS } from './pond';

interface Sequence {
  speed: number;
  distract: boolean;
  inactive?: number;
  reverse?: boolean;
  repeat?: number;
}

/** A right answer brings a point for each light, a wrong one costs half of that. */
function level(sequence: Sequence, items: readonly number[], targetScore: number) {
  const { inactive = 0, repeat = 1 } = sequence;
  const sublevels = items.map((count) => {
    const lights = (count - inactive) * repeat;
    return {
      items: count,
      minAccuracy: 50,
      maxAccuracy: 80,
      scoreForLevel: lights,
      subtract: Math.floor(lights / 2),
      extraTimeLevel: 2,
      targetScore,
    };
  });
  return { ...sequence, sublevels };
}

export const levelsConfig = defineLevels({
  level: {
    /** Seconds for which a lily is lit. With less, the first one would light up before the level's message shows. */
    speed: decimal(0.7),
    /** Lilies that are never lit. */
    inactive: optional(whole(0)),
    /** The answer goes backwards. */
    reverse: optional(flag()),
    /** A lily drifts by before the answer. */
    distract: flag(),
    /** How often each lily lights up. */
    repeat: optional(whole(1, 2)),
  },
  sublevel: {
    /** Lilies on the pond. */
    items: whole(2, STARS_POSITIONS.length),
    /** Percent of the sequence: up to the one an answer is wrong, from the other on it is right. */
    minAccuracy: decimal(0, 100),
    maxAccuracy: decimal(0, 100),
    scoreForLevel: whole(1),
    subtract: whole(0),
  },
  levels: [
    level({ speed: 1.5, distract: false }, [2, 2, 3, 3], 45),
    level({ speed: 1.4, distract: false }, [3, 4, 4, 5], 45),
    level({ speed: 1.3, distract: false, inactive: 1 }, [5, 5, 6, 6], 45),
    level({ speed: 1.3, distract: true }, [4, 4, 5, 5], 45),
    level({ speed: 1.2, distract: false, reverse: true }, [4, 4, 5, 5], 50),
    level({ speed: 1.2, distract: true, inactive: 2 }, [6, 7, 7, 8], 50),
    level({ speed: 1.1, distract: false, reverse: true, inactive: 1 }, [6, 6, 7, 7], 50),
    level({ speed: 1.1, distract: false, repeat: 2 }, [3, 3, 4, 4], 45),
    level({ speed: 1.1, distract: true, reverse: true, inactive: 1 }, [6, 7, 7, 8], 40),
    level({ speed: 1.1, distract: true, repeat: 2 }, [4, 4, 5, 5, 6], 40),
  ],
});

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  return levels.flatMap(({ speed, inactive = 0, distract, sublevels }, i) =>
    sublevels.flatMap(({ items }, sublevel) => {
      const faults = [];
      // The lilies fade in one after another, and the first one lights up after 1.2 times its seconds.
      const most = Math.floor(12 * speed - 2 + 1e-9);
      if (items > most) {
        faults.push(`${items} lilies at speed ${speed}: at most ${most} are there in time`);
      }
      if (inactive >= items)
        faults.push(`${inactive} of ${items} lilies are inactive: none is left`);
      // Its steps point at the first two lilies of the sequence.
      if (i === 0 && sublevel === 0 && (items - inactive < 2 || distract)) {
        faults.push('the tutorial needs a sequence of two lilies or more, and no distractor');
      }
      return faults.map((fault) => `sublevel ${i + 1}.${sublevel}: ${fault}`);
    }),
  );
}
