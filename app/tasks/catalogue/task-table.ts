/** Where a task's files are: in the app, only its scripts in the app, in its two halves, or nowhere. */
export type TaskFiles = 'whole' | 'scripts' | 'halves' | 'none';

/**
 * One task's entry in the tables below, whose keys are the task keys, such as the `SNAKE` that an
 * adapter is created with. The row doesn't repeat its own key, so code that passes a row on must
 * carry the key along. `readonly` is checked by the compiler alone: the objects are not frozen at
 * run time.
 */
export interface TaskRow {
  /**
   * The compiler checks this against `TaskFiles`, so a misspelt value does not build. It is set
   * per task and does not follow from the table: `MAHJONG` is 'whole' and `SNAKE` is 'scripts',
   * though both are training tasks.
   */
  readonly files: TaskFiles;
  /**
   * Plain strings, so a misspelt skill still compiles and would simply match nothing. Spell a
   * skill exactly as the other rows do: the same names, such as `PLANNING`, occur in both tables.
   */
  readonly skills: readonly string[];
}

/**
 * Every row here names three skills and has its files as 'whole' or 'scripts'; 'halves' and 'none'
 * occur just among the assessment tasks. The type takes any string as a key, so a key that has no
 * row reads as `undefined` at run time, though the type promises a `TaskRow` unless the compiler
 * is set to check indexed access. Code that looks up a key from outside has to allow for that.
 */
export const trainingTaskRows: Readonly<Record<string, TaskRow>> = {
  BEE_BALLOON: { files: 'scripts', skills: ['EYE_HAND_COORDINATION', 'PLANNING', 'ESTIMATION'] },
  BLOCKBUILDER: {
    files: 'scripts',
    skills: ['SPATIAL_PERCEPTION', 'PLANNING', 'VISUAL_PERCEPTION'],
  },
  BLOCKOUT: { files: 'scripts', skills: ['SPATIAL_PERCEPTION', 'PLANNING', 'PROCESSING_SPEED'] },
  BREAKOUT: {
    files: 'scripts',
    skills: ['EYE_HAND_COORDINATION', 'RESPONSE_TIME', 'DIVIDED_ATTENTION'],
  },
  CANDY_FACTORY: {
    files: 'whole',
    skills: ['VISUAL_SHORT_TERM_MEMORY', 'WORKING_MEMORY', 'VISUAL_MEMORY'],
  },
  DIGITS: { files: 'scripts', skills: ['VISUAL_SCANNING', 'FOCUS_ATTENTION', 'PROCESSING_SPEED'] },
  DRAGSTER_RACING: {
    files: 'scripts',
    skills: ['RESPONSE_TIME', 'INHIBITION', 'DIVIDED_ATTENTION'],
  },
  ECHO_RACE: {
    files: 'scripts',
    skills: ['EYE_HAND_COORDINATION', 'SHIFTING', 'DIVIDED_ATTENTION'],
  },
  FRESHQUEEZE: { files: 'scripts', skills: ['PLANNING', 'SPATIAL_PERCEPTION', 'PROCESSING_SPEED'] },
  FUEL_A_CAR: { files: 'scripts', skills: ['DIVIDED_ATTENTION', 'SHIFTING', 'VISUAL_SCANNING'] },
  JIGSAW_9: {
    files: 'scripts',
    skills: ['VISUAL_SHORT_TERM_MEMORY', 'WORKING_MEMORY', 'SPATIAL_PERCEPTION'],
  },
  LANE_SPLITTER: {
    files: 'scripts',
    skills: ['ESTIMATION', 'RESPONSE_TIME', 'EYE_HAND_COORDINATION'],
  },
  MAHJONG: { files: 'whole', skills: ['VISUAL_SCANNING', 'RECOGNITION', 'PLANNING'] },
  MATH_LINES: { files: 'scripts', skills: ['PROCESSING_SPEED', 'WORKING_MEMORY', 'SHIFTING'] },
  MATH_TWINS: { files: 'scripts', skills: ['PLANNING', 'WORKING_MEMORY', 'VISUAL_SCANNING'] },
  MOUSE_CHALLENGE: {
    files: 'scripts',
    skills: ['EYE_HAND_COORDINATION', 'INHIBITION', 'RESPONSE_TIME'],
  },
  PENGUIN_MAZE: { files: 'scripts', skills: ['PLANNING', 'SPATIAL_PERCEPTION', 'UPDATING'] },
  PIECE_MAKING: { files: 'scripts', skills: ['VISUAL_MEMORY', 'VISUAL_PERCEPTION', 'RECOGNITION'] },
  PUZZLE_3D: {
    files: 'scripts',
    skills: ['SPATIAL_PERCEPTION', 'VISUAL_PERCEPTION', 'EYE_HAND_COORDINATION'],
  },
  RIVAL_ORBS: {
    files: 'scripts',
    skills: ['DIVIDED_ATTENTION', 'INHIBITION', 'EYE_HAND_COORDINATION'],
  },
  SAVE_THE_FROG: { files: 'scripts', skills: ['ESTIMATION', 'RESPONSE_TIME', 'INHIBITION'] },
  SLICE_AND_DROP: { files: 'scripts', skills: ['PLANNING', 'ESTIMATION', 'SPATIAL_PERCEPTION'] },
  SNAKE: { files: 'scripts', skills: ['PLANNING', 'UPDATING', 'EYE_HAND_COORDINATION'] },
  SUDOKU_PUZZLE: { files: 'scripts', skills: ['PLANNING', 'WORKING_MEMORY', 'OBEDIENCE_RULES'] },
  TENNIS_BOMB: { files: 'scripts', skills: ['ESTIMATION', 'EYE_HAND_COORDINATION', 'INHIBITION'] },
  TRAFFIC_MANAGER: { files: 'scripts', skills: ['DIVIDED_ATTENTION', 'ESTIMATION', 'SHIFTING'] },
  TWIST_IT: { files: 'scripts', skills: ['VISUAL_SCANNING', 'PROCESSING_SPEED', 'PLANNING'] },
  WATER_LILIES: {
    files: 'scripts',
    skills: ['SHORT_TERM_MEMORY', 'VISUAL_SHORT_TERM_MEMORY', 'WORKING_MEMORY'],
  },
  WHACK_A_MOLE: { files: 'whole', skills: ['RESPONSE_TIME', 'INHIBITION', 'FOCUS_ATTENTION'] },
  WORD_QUEST: { files: 'whole', skills: ['NAMING', 'VISUAL_SCANNING', 'RECOGNITION'] },
  WORDS_BIRDS: { files: 'scripts', skills: ['NAMING', 'PLANNING', 'UPDATING'] },
};

/**
 * No key occurs in both tables, so a key tells which kind of task it belongs to; a new row should
 * keep it so. The number of skills varies here, from one for `THE_MAZES` to eight for
 * `THE_FLOWERS`. `THE_BLUE_SHAPE` is the one row with 'halves': it is played as `THE_BLUE_SQUARE`
 * and `THE_BLUE_BALL`, which have rows of their own with 'whole' files. Its skills are those of
 * the ball, and they include the single skill of the square, so a change to a half may need one
 * here too.
 */
export const assessmentTaskRows: Readonly<Record<string, TaskRow>> = {
  FAST_AND_SLOW: { files: 'scripts', skills: ['ESTIMATION'] },
  THE_U_SHAPED_TRACK: { files: 'none', skills: ['EYE_HAND_COORDINATION'] },
  THE_BALL: { files: 'scripts', skills: ['EYE_HAND_COORDINATION', 'ESTIMATION'] },
  THE_BALL_AND_THE_COLORS: {
    files: 'whole',
    skills: [
      'SHIFTING',
      'DIVIDED_ATTENTION',
      'UPDATING',
      'INHIBITION',
      'VISUAL_PERCEPTION',
      'RESPONSE_TIME',
      'PROCESSING_SPEED',
      'EYE_HAND_COORDINATION',
    ],
  },
  THE_WINDING_TRACK: { files: 'none', skills: ['EYE_HAND_COORDINATION'] },
  THE_BLUE_SHAPE: {
    files: 'halves',
    skills: [
      'VISUAL_SCANNING',
      'EYE_HAND_COORDINATION',
      'SPATIAL_PERCEPTION',
      'RESPONSE_TIME',
      'PROCESSING_SPEED',
      'FOCUS_ATTENTION',
    ],
  },
  THE_BLUE_SQUARE: { files: 'whole', skills: ['RESPONSE_TIME'] },
  THE_BLUE_BALL: {
    files: 'whole',
    skills: [
      'VISUAL_SCANNING',
      'EYE_HAND_COORDINATION',
      'SPATIAL_PERCEPTION',
      'RESPONSE_TIME',
      'PROCESSING_SPEED',
      'FOCUS_ATTENTION',
    ],
  },
  HIGHER_NUMBERS_BIGGER_SHAPES: {
    files: 'whole',
    skills: ['SHIFTING', 'INHIBITION', 'UPDATING', 'RESPONSE_TIME', 'PROCESSING_SPEED'],
  },
  PICTURES_TRIO: {
    files: 'whole',
    skills: [
      'VISUAL_SCANNING',
      'RESPONSE_TIME',
      'RECOGNITION',
      'PROCESSING_SPEED',
      'WORKING_MEMORY',
      'SPATIAL_PERCEPTION',
      'VISUAL_MEMORY',
    ],
  },
  COLORS_AND_WORDS: {
    files: 'scripts',
    skills: ['INHIBITION', 'RESPONSE_TIME', 'PROCESSING_SPEED'],
  },
  THE_FLOWERS: {
    files: 'whole',
    skills: [
      'PLANNING',
      'VISUAL_SHORT_TERM_MEMORY',
      'VISUAL_MEMORY',
      'SHORT_TERM_MEMORY',
      'WORKING_MEMORY',
      'RESPONSE_TIME',
      'SPATIAL_PERCEPTION',
      'PROCESSING_SPEED',
    ],
  },
  OBJECTS_SEEN_OR_HEARD_BEFORE: {
    files: 'scripts',
    skills: ['CONTEXTUALIZED_MEMORY', 'NAMING', 'RECOGNITION', 'RESPONSE_TIME'],
  },
  PICTURES_AND_WORDS: {
    files: 'scripts',
    skills: ['VISUAL_MEMORY', 'CONTEXTUALIZED_MEMORY', 'NAMING', 'RESPONSE_TIME'],
  },
  THE_LETTERS: { files: 'none', skills: ['VISUAL_SCANNING'] },
  THE_MAZES: { files: 'none', skills: ['PLANNING'] },
  THE_MOVING_SQUARE: { files: 'scripts', skills: ['EYE_HAND_COORDINATION', 'UPDATING'] },
  THE_NUMBERS: {
    files: 'whole',
    skills: [
      'WORKING_MEMORY',
      'AUDITORY_SHORT_TERM_MEMORY',
      'SHORT_TERM_MEMORY',
      'RESPONSE_TIME',
      'PROCESSING_SPEED',
    ],
  },
};
