import type { Point } from './grid';
import type { PipeType } from './pipes';

export const TUTORIAL_ENDS = { start: { x: 7, y: 3 }, finish: { x: 0, y: 3 } };

/** Where the player is led, step by step. A wrong pipe is laid and then replaced; the seventh cell gets a stone. */
export const TUTORIAL_PLACE_POINTS: readonly Point[] = [
  { x: 6, y: 3 },
  { x: 5, y: 3 },
  { x: 4, y: 3 },
  { x: 4, y: 4 },
  { x: 4, y: 4 },
  { x: 3, y: 4 },
  { x: 2, y: 4 },
  { x: 1, y: 4 },
  { x: 1, y: 3 },
];

export const TUTORIAL_STONE: PipeType = 'LRRL';

/** What the bar deals first. */
export const TUTORIAL_PIPES: readonly PipeType[] = [
  'LRRL',
  'LRRL',
  'RBBR',
  'TBBT',
  'LRRL',
  'TLLT',
  'RL',
  'LRRL',
  'TL',
  'LRRL',
  'TRRT',
  'BLLB',
];
