/*
 * Describes every task in one table, from its key to a row with its kind, engine, files and
 * skills. A row leaves out whatever equals the default, and nothing here fills the gaps, so
 * whoever reads a row has to apply the defaults: BEE_BALLOON names neither engine nor files, which
 * means canvas2D and scripts. The compiler checks the content of the rows, including the spelling
 * of each skill. It doesn't check the task keys, which are plain strings: a misspelled one
 * compiles, and its lookup finds no row.
 */
import type { skillKeys } from './skills';

/** What draws a task. Both kinds of 2D tasks run on the same engine, but report some numbers differently. */
export enum EngineKind {
  /**
   * No row names this value, since it is the default. A search for rows whose engine equals it
   * finds nothing, so a missing engine has to be read as canvas2D before any comparison. SNAKE,
   * for example, has engine undefined and still is a 2D task.
   */
  canvas2D = '2D',
  /**
   * BREAKOUT, PENGUIN_MAZE and SAVE_THE_FROG have it. Code that picks an engine has to treat it
   * like canvas2D, and only code that reads the reported numbers needs the difference. The value
   * is the text with the space, not the member's name, so a comparison with 'canvas2DNew' fails.
   */
  canvas2DNew = '2D new',
  /**
   * Not the same as being a prerelease, though the two often meet: PUZZLE_3D has this engine and
   * is open to everyone, while DRAGSTER_RACING is a prerelease on the default engine. None of the
   * rows with this value names its files, so the default for files holds for them too.
   */
  scene3D = '3D',
}

/** Where a task's files are: in the app, only its scripts in the app, in its two halves, or nowhere. */
export type TaskFiles = 'whole' | 'scripts' | 'halves' | 'none';

/** What the app knows of a task before it is loaded. All else of it is in its folder. */
export interface TaskRow {
  /**
   * The only field that separates the two groups, as both share one table and one type of row. The
   * training rows are written first, and Object.keys keeps that order. None of the assessment rows
   * names an engine or is a prerelease, so all of them are canvas2D tasks that everyone may see.
   */
  readonly kind: 'training' | 'assessment';
  /** Default: canvas2D. */
  readonly engine?: EngineKind;
  /** Default: scripts. */
  readonly files?: TaskFiles;
  /** Only testers see it in their lists. */
  readonly isPrerelease?: boolean;
  /**
   * The element type is the union of the texts in skillKeys, which works only because that list is
   * declared "as const"; otherwise any string would pass. The import is for types only, so nothing
   * of the skills module is loaded for it at run time. Training rows have three skills each,
   * assessment rows one to eight. Some skills, such as RISK_AVOIDANCE and WIDTH_FIELD_VIEW, are in
   * no row, so a search by skill may come back empty.
   */
  readonly skills: readonly (typeof skillKeys)[number][];
}

/** A new task needs a row here, and nothing else outside its folder. */
export const taskTable: Readonly<Record<string, TaskRow>> = {
  BEE_BALLOON: { kind: 'training', skills: ['EYE_HAND_COORDINATION', 'PLANNING', 'ESTIMATION'] },
  BLOCKBUILDER: {
    kind: 'training',
    engine: EngineKind.scene3D,
    isPrerelease: true,
    skills: ['SPATIAL_PERCEPTION', 'PLANNING', 'VISUAL_PERCEPTION'],
  },
  BLOCKOUT: {
    kind: 'training',
    engine: EngineKind.scene3D,
    isPrerelease: true,
    skills: ['SPATIAL_PERCEPTION', 'PLANNING', 'PROCESSING_SPEED'],
  },
  BREAKOUT: {
    kind: 'training',
    engine: EngineKind.canvas2DNew,
    skills: ['EYE_HAND_COORDINATION', 'RESPONSE_TIME', 'DIVIDED_ATTENTION'],
  },
  CANDY_FACTORY: {
    kind: 'training',
    files: 'whole',
    skills: ['VISUAL_SHORT_TERM_MEMORY', 'WORKING_MEMORY', 'VISUAL_MEMORY'],
  },
  DIGITS: { kind: 'training', skills: ['VISUAL_SCANNING', 'FOCUS_ATTENTION', 'PROCESSING_SPEED'] },
  DRAGSTER_RACING: {
    kind: 'training',
    isPrerelease: true,
    skills: ['RESPONSE_TIME', 'INHIBITION', 'DIVIDED_ATTENTION'],
  },
  ECHO_RACE: {
    kind: 'training',
    engine: EngineKind.scene3D,
    isPrerelease: true,
    skills: ['EYE_HAND_COORDINATION', 'SHIFTING', 'DIVIDED_ATTENTION'],
  },
  FRESHQUEEZE: { kind: 'training', skills: ['PLANNING', 'SPATIAL_PERCEPTION', 'PROCESSING_SPEED'] },
  FUEL_A_CAR: { kind: 'training', skills: ['DIVIDED_ATTENTION', 'SHIFTING', 'VISUAL_SCANNING'] },
  JIGSAW_9: {
    kind: 'training',
    skills: ['VISUAL_SHORT_TERM_MEMORY', 'WORKING_MEMORY', 'SPATIAL_PERCEPTION'],
  },
  LANE_SPLITTER: {
    kind: 'training',
    skills: ['ESTIMATION', 'RESPONSE_TIME', 'EYE_HAND_COORDINATION'],
  },
  MAHJONG: {
    kind: 'training',
    files: 'whole',
    skills: ['VISUAL_SCANNING', 'RECOGNITION', 'PLANNING'],
  },
  MATH_LINES: { kind: 'training', skills: ['PROCESSING_SPEED', 'WORKING_MEMORY', 'SHIFTING'] },
  MATH_TWINS: { kind: 'training', skills: ['PLANNING', 'WORKING_MEMORY', 'VISUAL_SCANNING'] },
  MOUSE_CHALLENGE: {
    kind: 'training',
    skills: ['EYE_HAND_COORDINATION', 'INHIBITION', 'RESPONSE_TIME'],
  },
  PENGUIN_MAZE: {
    kind: 'training',
    engine: EngineKind.canvas2DNew,
    skills: ['PLANNING', 'SPATIAL_PERCEPTION', 'UPDATING'],
  },
  PIECE_MAKING: { kind: 'training', skills: ['VISUAL_MEMORY', 'VISUAL_PERCEPTION', 'RECOGNITION'] },
  PUZZLE_3D: {
    kind: 'training',
    engine: EngineKind.scene3D,
    skills: ['SPATIAL_PERCEPTION', 'VISUAL_PERCEPTION', 'EYE_HAND_COORDINATION'],
  },
  RIVAL_ORBS: {
    kind: 'training',
    skills: ['DIVIDED_ATTENTION', 'INHIBITION', 'EYE_HAND_COORDINATION'],
  },
  SAVE_THE_FROG: {
    kind: 'training',
    engine: EngineKind.canvas2DNew,
    skills: ['ESTIMATION', 'RESPONSE_TIME', 'INHIBITION'],
  },
  SLICE_AND_DROP: { kind: 'training', skills: ['PLANNING', 'ESTIMATION', 'SPATIAL_PERCEPTION'] },
  SNAKE: { kind: 'training', skills: ['PLANNING', 'UPDATING', 'EYE_HAND_COORDINATION'] },
  SUDOKU_PUZZLE: { kind: 'training', skills: ['PLANNING', 'WORKING_MEMORY', 'OBEDIENCE_RULES'] },
  TENNIS_BOMB: {
    kind: 'training',
    engine: EngineKind.scene3D,
    isPrerelease: true,
    skills: ['ESTIMATION', 'EYE_HAND_COORDINATION', 'INHIBITION'],
  },
  TRAFFIC_MANAGER: { kind: 'training', skills: ['DIVIDED_ATTENTION', 'ESTIMATION', 'SHIFTING'] },
  TWIST_IT: { kind: 'training', skills: ['VISUAL_SCANNING', 'PROCESSING_SPEED', 'PLANNING'] },
  WATER_LILIES: {
    kind: 'training',
    skills: ['SHORT_TERM_MEMORY', 'VISUAL_SHORT_TERM_MEMORY', 'WORKING_MEMORY'],
  },
  WHACK_A_MOLE: {
    kind: 'training',
    files: 'whole',
    skills: ['RESPONSE_TIME', 'INHIBITION', 'FOCUS_ATTENTION'],
  },
  WORD_QUEST: {
    kind: 'training',
    files: 'whole',
    skills: ['NAMING', 'VISUAL_SCANNING', 'RECOGNITION'],
  },
  WORDS_BIRDS: { kind: 'training', skills: ['NAMING', 'PLANNING', 'UPDATING'] },
  FAST_AND_SLOW: { kind: 'assessment', skills: ['ESTIMATION'] },
  THE_U_SHAPED_TRACK: { kind: 'assessment', files: 'none', skills: ['EYE_HAND_COORDINATION'] },
  THE_BALL: { kind: 'assessment', skills: ['EYE_HAND_COORDINATION', 'ESTIMATION'] },
  THE_BALL_AND_THE_COLORS: {
    kind: 'assessment',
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
  THE_WINDING_TRACK: { kind: 'assessment', files: 'none', skills: ['EYE_HAND_COORDINATION'] },
  THE_BLUE_SHAPE: {
    kind: 'assessment',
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
  THE_BLUE_SQUARE: { kind: 'assessment', files: 'whole', skills: ['RESPONSE_TIME'] },
  THE_BLUE_BALL: {
    kind: 'assessment',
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
    kind: 'assessment',
    files: 'whole',
    skills: ['SHIFTING', 'INHIBITION', 'UPDATING', 'RESPONSE_TIME', 'PROCESSING_SPEED'],
  },
  PICTURES_TRIO: {
    kind: 'assessment',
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
    kind: 'assessment',
    skills: ['INHIBITION', 'RESPONSE_TIME', 'PROCESSING_SPEED'],
  },
  THE_FLOWERS: {
    kind: 'assessment',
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
    kind: 'assessment',
    skills: ['CONTEXTUALIZED_MEMORY', 'NAMING', 'RECOGNITION', 'RESPONSE_TIME'],
  },
  PICTURES_AND_WORDS: {
    kind: 'assessment',
    skills: ['VISUAL_MEMORY', 'CONTEXTUALIZED_MEMORY', 'NAMING', 'RESPONSE_TIME'],
  },
  THE_LETTERS: { kind: 'assessment', files: 'none', skills: ['VISUAL_SCANNING'] },
  THE_MAZES: { kind: 'assessment', files: 'none', skills: ['PLANNING'] },
  THE_MOVING_SQUARE: { kind: 'assessment', skills: ['EYE_HAND_COORDINATION', 'UPDATING'] },
  THE_NUMBERS: {
    kind: 'assessment',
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
