/**
 * Answers three questions about a task from its key alone: what kind of engine it has, whether it
 * is a prerelease, and whether it exists at all. The two key lists feed one set, which isTaskKey
 * asks, while the engine map and the prerelease set name only the exceptions. That is why the
 * first two questions get an answer for an unknown key as well, canvas2D and false, and only
 * isTaskKey tells such a key apart.
 */
export enum EngineKind {
  canvas2D = '2D',
  canvas2DNew = '2D new',
  scene3D = '3D',
}

export const trainingTaskKeys = [
  'BEE_BALLOON',
  'BLOCKBUILDER',
  'BLOCKOUT',
  'BREAKOUT',
  'CANDY_FACTORY',
  'DIGITS',
  'DRAGSTER_RACING',
  'ECHO_RACE',
  'FRESHQUEEZE',
  'FUEL_A_CAR',
  'JIGSAW_9',
  'LANE_SPLITTER',
  'MAHJONG',
  'MATH_LINES',
  'MATH_TWINS',
  'MOUSE_CHALLENGE',
  'PENGUIN_MAZE',
  'PIECE_MAKING',
  'PUZZLE_3D',
  'RIVAL_ORBS',
  'SAVE_THE_FROG',
  'SLICE_AND_DROP',
  'SNAKE',
  'SUDOKU_PUZZLE',
  'TENNIS_BOMB',
  'TRAFFIC_MANAGER',
  'TWIST_IT',
  'WATER_LILIES',
  'WHACK_A_MOLE',
  'WORD_QUEST',
  'WORDS_BIRDS',
] as const;

export const assessmentTaskKeys = [
  'FAST_AND_SLOW',
  'THE_U_SHAPED_TRACK',
  'THE_BALL',
  'THE_BALL_AND_THE_COLORS',
  'THE_WINDING_TRACK',
  'THE_BLUE_SHAPE',
  'THE_BLUE_SQUARE',
  'THE_BLUE_BALL',
  'HIGHER_NUMBERS_BIGGER_SHAPES',
  'PICTURES_TRIO',
  'COLORS_AND_WORDS',
  'THE_FLOWERS',
  'OBJECTS_SEEN_OR_HEARD_BEFORE',
  'PICTURES_AND_WORDS',
  'THE_LETTERS',
  'THE_MAZES',
  'THE_MOVING_SQUARE',
  'THE_NUMBERS',
] as const;

/**
 * Only what differs from canvas2D: BREAKOUT is found here, SNAKE falls back to the default in
 * engineKindOf.
 */
const engineKinds = new Map<string, EngineKind>([
  ['BREAKOUT', EngineKind.canvas2DNew],
  ['PENGUIN_MAZE', EngineKind.canvas2DNew],
  ['SAVE_THE_FROG', EngineKind.canvas2DNew],
  ['BLOCKBUILDER', EngineKind.scene3D],
  ['BLOCKOUT', EngineKind.scene3D],
  ['ECHO_RACE', EngineKind.scene3D],
  ['PUZZLE_3D', EngineKind.scene3D],
  ['TENNIS_BOMB', EngineKind.scene3D],
]);

const prereleaseKeys = new Set([
  'BLOCKBUILDER',
  'BLOCKOUT',
  'DRAGSTER_RACING',
  'ECHO_RACE',
  'TENNIS_BOMB',
]);

/**
 * The match is exact, so 'snake' is no key.
 */
const allKeys = new Set<string>([...trainingTaskKeys, ...assessmentTaskKeys]);

export function engineKindOf(key: string): EngineKind {
  return engineKinds.get(key) ?? EngineKind.canvas2D;
}

export function isPrerelease(key: string): boolean {
  return prereleaseKeys.has(key);
}

/** Keys come from addresses and links and end in paths and requests: ask this first. */
export function isTaskKey(text: string): boolean {
  return allKeys.has(text);
}
