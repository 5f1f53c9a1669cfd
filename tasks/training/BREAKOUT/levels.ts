import {
  child,
  defineLevels,
  flag,
  optional,
  text,
  whole,
} from '#task-framework/task-folder/levels';
import {
  BRICK_ROW_LENGTH,
  BRICK_TYPES,
  type Brick,
  columnOf,
  isNormal,
  parseLayout,
  rowOf,
} from './wall';

/** The cells of a layout by one character each: `1` to `8` are colours, `p` to `w` their switches. */
const CELLS: Readonly<Record<string, string>> = {
  '.': '0',
  H: '9',
  U: '10',
  X: '11',
  D: '12-2',
  B: '12-3',
  T: '13',
  M: '15',
  K: '16',
};

const cellOf = (character: string) => {
  const color = 'pqrstuvw'.indexOf(character) + 1;
  return color > 0 ? `14-${color}` : (CELLS[character] ?? character);
};

/** Rows are parted by "/". */
export const positionsOf = (rows: string) => [...rows.replaceAll('/', '')].map(cellOf).join();

const pill = () => optional(whole(1));

const big = { padBigger: 1 };
const bigAndFire = { padBigger: 1, ballFire: 1 };
const fireAndGun = { ballFire: 1, padShooter: 1 };

/** A wall with pills in it, and perhaps bricks that can't be seen. */
const wall = (rows: string, pills: object, hidden?: number) => ({
  ballSize: 3,
  targetScore: 75,
  blocks: { positions: positionsOf(rows), ...(hidden && { transparent: hidden }) },
  pills,
});

const pace = (ballSpeed: number, padSize: number, lives = 4) => ({ ballSpeed, padSize, lives });

const quest = (id: number, time: number, rows: string) => ({
  id,
  blocks: { positions: positionsOf(`${'.'.repeat(5 * BRICK_ROW_LENGTH)}${rows}`), time },
});

export const levelsConfig = defineLevels({
  level: {},
  sublevel: {
    padSize: whole(1, 10),
    ballSpeed: whole(1, 16),
    ballSize: whole(3, 3),
    /** Of the ball; bricks of other colours are of iron. */
    ballColor: optional(whole(1, 8)),
    lives: whole(3, 4),
    /** One of the side quests below. */
    mission: optional(flag()),
    blocks: child({ positions: text(), transparent: optional(whole(1)) }),
    pills: child({
      ballFaster: pill(),
      ballSlower: pill(),
      padBigger: pill(),
      padSmaller: pill(),
      padSticky: pill(),
      ballFire: pill(),
      ballBigger: pill(),
      ballSmaller: pill(),
      padShooter: pill(),
    }),
  },
  levels: [
    {
      sublevels: [
        { ...pace(6, 8), ...wall('.22222222./.3333X333./.55555555.', big) },
        { ...pace(6, 8), ...wall('.6.6666.6./66D6666D66/.6.6XX6.6.', bigAndFire) },
        { ...pace(6, 8), ...wall('...4444.../..44DD44../....33..../...3333...', big) },
        { ...pace(6, 8), ...wall('..22..22../.2D2222D2./..2X22X2../....22....', bigAndFire) },
        {
          ...pace(7, 7),
          ...wall('...7777.../.77D77D77./7.X7..7X.7/....11..../....11....', bigAndFire),
        },
      ],
    },
    {
      sublevels: [
        { ...pace(7, 7), ...wall('....HH..../..333333../.33D..D33.', big), targetScore: 70 },
        { ...pace(8, 7), ...wall('55..55..55/.5D5555D5./..H5XX5H..', bigAndFire), targetScore: 68 },
        { ...pace(8, 7), ...wall('..8HHHH8../.88D88D88./8X8....8X8', fireAndGun), targetScore: 60 },
        {
          ...pace(9, 7),
          ...wall('H..4444..H/.4D4444D4./..4X44X4../....44....', fireAndGun),
          targetScore: 55,
        },
        { ...pace(9, 6), ...wall('..2H..H2../.2D2222D2./..2X22X2..', fireAndGun) },
      ],
    },
    {
      sublevels: [
        { ...pace(9, 7), ...wall('..66T666../.66D66D66./...6666...', big, 4) },
        {
          ...pace(9, 6),
          ...wall('22..T2..22/222D22D222/.2X2..2X2.', fireAndGun, 6),
          targetScore: 72,
        },
        {
          ...pace(9, 6),
          ...wall('.8888T888./.88D..D88./..8X..X8..', { ballFire: 1 }, 5),
          targetScore: 58,
        },
        {
          ...pace(10, 6),
          ...wall('.11H..H11./.1B1T11B1./.1X1..1X1.', fireAndGun, 6),
          targetScore: 55,
        },
        {
          ...pace(10, 6, 3),
          ...wall('H.777777.H/7D77T777D7/7.X7..7X.7', fireAndGun, 7),
          targetScore: 62,
        },
      ],
    },
    {
      sublevels: [
        { ...pace(10, 6), ballColor: 3, ...wall('.333..555./.33D..D55./..r....t..', bigAndFire) },
        {
          ...pace(10, 6, 3),
          mission: true,
          ...wall('.444K4444./.4D4444D4./..4X..X4..', bigAndFire),
        },
        {
          ...pace(11, 6, 3),
          mission: true,
          ...wall('.H66TK66H./.6D6666D6./..6X..X6..', fireAndGun, 5),
        },
        {
          ...pace(11, 6, 3),
          ballColor: 1,
          mission: true,
          ...wall('111X..X777/11D....D77/...pK.v...', fireAndGun),
        },
        {
          ...pace(11, 6, 3),
          ballColor: 2,
          ...wall('.222XX888./.22D..D88./...q..w...', fireAndGun),
        },
      ],
    },
    {
      sublevels: [
        {
          ...pace(12, 6, 3),
          mission: true,
          ...wall('.5H5555H5./5B55TK55B5/.5X5..5X5.', fireAndGun, 7),
        },
        {
          ...pace(12, 5, 3),
          ballColor: 4,
          ...wall('.444HH666./4D4.XX.6D6/..s....u..', fireAndGun),
        },
        {
          ...pace(13, 6, 3),
          mission: true,
          ...wall('H..3TK3..H/.3B3333B3./..3X..X3..', fireAndGun, 6),
        },
        {
          ...pace(13, 5, 3),
          ballColor: 2,
          ...wall('UXU.22.UXU/222D..D888/..qHHHHw..', fireAndGun),
        },
        {
          ...pace(14, 4, 3),
          ballColor: 7,
          mission: true,
          ...wall('7XH7..1HX1/777BHHB111/.v7.TK.1p.', { padSmaller: 1, ...fireAndGun }, 4),
        },
      ],
    },
  ],
  elements: {
    missions: {
      mission: [
        quest(1, 15, '...MMMM...'),
        quest(2, 18, '.M......M./...M..M...'),
        quest(3, 22, 'M..M..M..M/.....M....'),
      ],
    },
  },
});

type Mission = ReturnType<typeof quest>;

/** The side quests of a table. */
export const missionsOf = (elements: typeof levelsConfig.elements): readonly Mission[] =>
  (elements?.['missions'] as unknown as { mission: Mission[] } | undefined)?.mission ?? [];

/** As many as there are backgrounds. */
const MOST_LEVELS = 5;
/** From here on "faster" would slow the balls down. */
const FASTEST = 10;
/** Rows from 0. Side quests stand below the walls. */
const LAST_ROW = 4;
const MISSION_ROWS = [5, 6];

const apart = (a: Brick, b: Brick) =>
  Math.max(Math.abs(columnOf(a) - columnOf(b)), Math.abs(rowOf(a) - rowOf(b)));

/** What keeps walls winnable, and the game's hints at their subjects. */
export function checkLevels({ levels, elements }: typeof levelsConfig): string[] {
  const missions = missionsOf(elements);
  const faults: string[] = [];
  if (levels.length > MOST_LEVELS) faults.push(`${levels.length} levels: at most ${MOST_LEVELS}`);
  if (missions.length === 0) faults.push('there must be a side quest');
  for (const { id, blocks } of missions) {
    const isWrong = (brick: Brick) =>
      !MISSION_ROWS.includes(rowOf(brick)) || brick.type !== BRICK_TYPES.MISSION_BRICK;
    if (parseLayout(blocks.positions).some(isWrong)) {
      faults.push(`side quest ${id}: only quest bricks, in rows 6 and 7`);
    }
  }
  return [
    ...faults,
    ...levels.flatMap(({ sublevels }, i) =>
      sublevels.flatMap((sublevel, id) =>
        [...faultsOf(sublevel), ...missingForHint(`${i + 1}-${id}`, sublevel)].map(
          (fault) => `level ${i + 1} sublevel ${id}: ${fault}`,
        ),
      ),
    ),
  ];
}

type Sublevel = (typeof levelsConfig)['levels'][number]['sublevels'][number];

function faultsOf({ blocks, pills, ballColor, ballSpeed, mission }: Sublevel): string[] {
  const bricks = parseLayout(blocks.positions);
  const ofType = (type: number) => bricks.filter((brick) => brick.type === type);
  const normal = bricks.filter(isNormal);
  const explosives = ofType(BRICK_TYPES.EXPLOSIVE_BRICK);
  const switches = ofType(BRICK_TYPES.KEY_COLOR_BRICK);
  const keys = ofType(BRICK_TYPES.KEY_MISSION_BRICK);
  const isNear = (brick: Brick, others: readonly Brick[]) =>
    others.some((other) => other !== brick && apart(brick, other) === 1);
  const canBreak = (brick: Brick) =>
    ballColor !== undefined &&
    explosives.some((other) => isNear(brick, [other]) && !isNear(other, explosives));

  const rules: [isBroken: boolean, rule: string][] = [
    [
      blocks.positions.split(',').length % BRICK_ROW_LENGTH !== 0,
      `every row has ${BRICK_ROW_LENGTH} cells`,
    ],
    [Object.keys(pills).length === 0, 'there must be a pill'],
    [ballSpeed >= FASTEST && 'ballFaster' in pills, `no ballFaster from ballSpeed ${FASTEST} on`],
    [(blocks.transparent ?? 0) >= normal.length, 'fewer hidden bricks than coloured ones'],
    [
      (ballColor === undefined) !== (switches.length === 0),
      'ballColor and colour switches go together',
    ],
    [
      switches.length > 0 &&
        normal.some(({ type }) => !switches.some((key) => key.special === type)),
      'every colour needs its switch',
    ],
    [switches.some((key) => isNear(key, explosives)), 'no explosive brick beside a colour switch'],
    [
      !ofType(BRICK_TYPES.UNBREAKABLE_BRICK).every(canBreak),
      'an unbreakable brick needs ballColor and a single explosive brick beside it',
    ],
    [keys.length > 1, 'at most one key'],
    [
      keys.some((key) => isNear(key, explosives)),
      'a key stands two cells away from explosive bricks',
    ],
    [
      mission === true && bricks.some((brick) => rowOf(brick) > LAST_ROW),
      'with a quest only rows 1 to 5',
    ],
  ];
  return rules.filter(([isBroken]) => isBroken).map(([, rule]) => rule);
}

/** The tutorial and later hints point at these bricks. */
function missingForHint(place: string, { blocks, ballColor, mission }: Sublevel): string[] {
  const bricks = parseLayout(blocks.positions);
  const has = (type: number) => bricks.some((brick) => brick.type === type);
  const subjects: Record<string, [isThere: boolean, name: string]> = {
    '1-0': [has(BRICK_TYPES.EXPLOSIVE_BRICK), 'an explosive brick'],
    '2-0': [has(BRICK_TYPES.HARD_BRICK), 'a hard brick'],
    '3-0': [has(BRICK_TYPES.KEY_TRANSPARENT_BRICK), 'a hidden-brick switch'],
    '4-0': [
      bricks.some(
        ({ type, special }) => type === BRICK_TYPES.KEY_COLOR_BRICK && special !== ballColor,
      ),
      'a switch of another colour than the ball',
    ],
    '4-1': [mission === true && has(BRICK_TYPES.KEY_MISSION_BRICK), 'a quest with its key'],
  };
  const [isThere, name] = subjects[place] ?? [true, ''];
  return isThere ? [] : [`the hint needs ${name}`];
}
