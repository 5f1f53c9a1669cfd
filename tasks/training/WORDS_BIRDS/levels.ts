/*
 * Holds the table of levels and a check of what its values must be to one another.
 * `defineLevels()` takes the kind of each field with the ten levels, which go from words of four
 * letters to seven and mix in yellow and blue birds. `checkLevels()` then compares fields within a
 * level and with the word lists, and answers messages instead of throwing; an empty list means
 * that the table holds.
 */
import { defineLevels, list, text, whole } from '#task-framework/task-folder/levels';
import { ROWS, countTypes } from './rules';
import { LANGUAGES, wordsIn } from './words';

/** Four sublevels with a target in common. */
const sublevels = (targetScore: number) => Array.from({ length: 4 }, () => ({ targetScore }));

/** Beginners stay where they are with a single word out of three. */
const lenient = { number_of_trials: 3, trialsEvals: [0, 2] };
/**
 * By `judgeRound()` 0 or 1 solved words lead down, 2 stay and 3 lead up; with `lenient` 2 are
 * enough to go up.
 */
const strict = { number_of_trials: 3, trialsEvals: [1, 3] };

/**
 * The percentages count on all five rows: "95:5:0" with 4 columns makes 19 red birds and 1 yellow
 * one out of 20.
 */
export const levelsConfig = defineLevels({
  level: {
    /** Letters of the words. */
    columns: whole(4, 7),
    /** For one word. */
    seconds: whole(1),
    /** Words of a round. With so few of them, and with so many, it leads down or up. */
    number_of_trials: whole(1),
    trialsEvals: list(whole(0)),
    /** For each sublevel the percentages of red, yellow and blue birds. */
    birds: list(text()),
  },
  sublevel: {},
  levels: [
    {
      columns: 4,
      seconds: 75,
      ...lenient,
      birds: ['100:0:0', '100:0:0', '95:5:0', '90:10:0'],
      sublevels: [7, 7, 8, 10].map((targetScore) => ({ targetScore })),
    },
    {
      columns: 4,
      seconds: 70,
      ...lenient,
      birds: ['85:15:0', '80:20:0', '75:25:0', '70:30:0'],
      sublevels: sublevels(15),
    },
    {
      columns: 4,
      seconds: 70,
      ...lenient,
      birds: ['95:0:5', '85:10:5', '90:0:10', '80:10:10'],
      sublevels: sublevels(20),
    },
    {
      columns: 5,
      seconds: 85,
      ...strict,
      birds: ['100:0:0', '88:12:0', '80:20:0', '72:28:0'],
      sublevels: sublevels(22),
    },
    {
      columns: 5,
      seconds: 85,
      ...strict,
      birds: ['96:0:4', '84:12:4', '92:0:8', '80:12:8'],
      sublevels: sublevels(27),
    },
    {
      columns: 6,
      seconds: 95,
      ...strict,
      birds: ['100:0:0', '90:10:0', '80:20:0', '70:30:0'],
      sublevels: sublevels(30),
    },
    {
      columns: 6,
      seconds: 95,
      ...strict,
      birds: ['97:0:3', '87:10:3', '94:0:6', '84:10:6'],
      sublevels: sublevels(30),
    },
    {
      columns: 7,
      seconds: 110,
      ...strict,
      birds: ['100:0:0', '90:10:0', '80:20:0', '70:30:0'],
      sublevels: sublevels(30),
    },
    {
      columns: 7,
      seconds: 110,
      ...strict,
      birds: ['98:0:2', '88:10:2', '95:0:5', '85:10:5'],
      sublevels: sublevels(32),
    },
    {
      columns: 7,
      seconds: 100,
      ...strict,
      birds: ['78:20:2', '75:20:5', '65:30:5', '62:30:8'],
      sublevels: sublevels(40),
    },
  ],
});

/** With more of them the middle row never holds. */
const MOST_BLUE = 3;
/**
 * For each language and word length in the table; more are welcome.
 */
const LEAST_WORDS = 10;

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  return levels.flatMap(({ columns, number_of_trials, trialsEvals, birds, sublevels }, i) => {
    const faults: string[] = [];
    const [down, up, ...others] = trialsEvals;
    // Written as a negation so that a missing value fails, too: a comparison with `undefined` is
    // false. Equal values are a fault as well, since no result would then mean staying.
    if (!(down < up && up <= number_of_trials) || others.length > 0) {
      faults.push(
        `trialsEvals must be two, the second larger and at most ${number_of_trials}, not ${trialsEvals.join()}`,
      );
    }
    for (const language of LANGUAGES) {
      const count = wordsIn(language).filter(({ word }) => word.length === columns).length;
      if (count < LEAST_WORDS) {
        faults.push(
          `${count} words of ${columns} letters in "${language}": must be ${LEAST_WORDS}`,
        );
      }
    }
    if (birds.length !== sublevels.length) {
      faults.push(`${birds.length} triples of birds for ${sublevels.length} sublevels`);
    }
    birds.forEach((colours, sublevel) => {
      const blame = (fault: string) => faults.push(`sublevel ${sublevel}: ${fault}`);
      const isTriple = /^\d+:\d+:\d+$/.test(colours);
      // A part that is no number makes the sum `NaN`, which differs from 100 and so is blamed in
      // the same message.
      const sum = colours.split(':').reduce((total, percent) => total + Number(percent), 0);
      if (!isTriple || sum !== 100) blame(`"${colours}" must be three percentages, together 100`);
      // Shares are rounded up, as on the real board: 8 percent of 35 places is 2.8 and counts as 3
      // birds, which is just allowed. If the blue share is missing or unreadable the comparison is
      // false, and the triple gets no second message.
      const { blue } = countTypes(colours, ROWS * columns);
      if (blue > MOST_BLUE) blame(`${blue} blue birds: must be at most ${MOST_BLUE}`);
    });
    // Levels count from 1 in the messages, sublevels from 0.
    return faults.map((fault) => `level ${i + 1}: ${fault}`);
  });
}
