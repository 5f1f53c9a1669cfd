import { defineLevels, flag, list, text, whole } from '#task-framework/task-folder/levels';
import { SCENARIOS } from './layouts';
import { LIVES } from './pictures';
import { COLORS } from './rules';

const fields = (targetScore: number, ...graphics: number[]) =>
  graphics.map((id) => ({ graphics: id, extraTimeLevel: 1, targetScore }));

const FIRST = [42, 30, 34, 21, 13, 43];
const SECOND = [25, 10, 20, 41, 55, 11];
const THIRD = [44, 51, 15, 31, 33, 45];
const FOURTH = [12, 32, 52, 22, 50, 14];
const FOURTH_TARGETS = [90, 90, 90, 65, 70, 90];

const three = ['yellow', 'blue', 'red'] as const;
const plain = { colors: COLORS, useColors: false, changeColors: false, resetBalloons: false };
const picky = { ...plain, useColors: true, lifes: 3 };

export const levelsConfig = defineLevels({
  level: {
    colors: list(text(...COLORS)),
    /** The bee pops only balloons of its own colour. */
    useColors: flag(),
    /** After a lost life all balloons change their colours, or come back. */
    changeColors: flag(),
    resetBalloons: flag(),
    lifes: whole(...LIVES),
  },
  /** The id of the field. */
  sublevel: { graphics: whole() },
  levels: [
    { ...plain, lifes: 4, sublevels: fields(160, ...FIRST) },
    { ...plain, resetBalloons: true, lifes: 4, sublevels: fields(160, ...SECOND) },
    { ...picky, colors: three, sublevels: fields(120, ...THIRD) },
    {
      ...picky,
      colors: three,
      changeColors: true,
      sublevels: FOURTH.flatMap((id, i) => fields(FOURTH_TARGETS[i], id)),
    },
    {
      ...picky,
      changeColors: true,
      sublevels: fields(80, 54, 35, 23, 24, 53, 40, ...FIRST, ...SECOND, ...THIRD, ...FOURTH),
    },
  ],
});

/** What the code expects in certain places. */
const FIXED = [
  { level: 2, sublevel: 0, graphics: 25, why: 'tips about bombs need its bombs' },
  { level: 5, sublevel: 1, graphics: 35, why: 'its sectors have a rule of their own' },
];

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  const places = levels.flatMap(({ sublevels, ...level }, i) =>
    sublevels.map((row, sublevel) => ({ ...row, ...level, level: i + 1, sublevel })),
  );
  const faults = places.flatMap(({ level, sublevel, graphics }) => {
    const at = `level ${level} sublevel ${sublevel}`;
    if (!(graphics in SCENARIOS)) return `${at}: there is no field ${graphics}`;
    const fixed = FIXED.find((place) => place.level === level && place.sublevel === sublevel);
    return fixed && fixed.graphics !== graphics
      ? `${at}: must be field ${fixed.graphics}, since ${fixed.why}`
      : [];
  });
  const colourless = levels.flatMap(({ colors }, i) =>
    colors.length < 2 ? `level ${i + 1}: needs two colours or more` : [],
  );
  return [...colourless, ...faults];
}
