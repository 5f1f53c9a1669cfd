import type { BirdType } from './rules';

/** Shares of the board's width. */
interface Places {
  board: number;
  panel: number;
}

/** What differs between the skins of the game. */
export interface Look {
  /** The point of a bird's picture that lies in the middle of its cell. */
  anchors: Readonly<Record<BirdType, readonly [x: number, y: number]>>;
  /** Of letters in the middle row, of all others, and of the solved word. */
  colours: { centre: string; any: string; solved: string };
  /** By the length of the word. */
  places: Readonly<Record<number, Places>>;
  panel: string;
  /** The same for a page held upright, where it lies above the board. */
  lyingPanel: string;
  /** The word's picture stands in a frame; otherwise it lies on the panel, with the clock below it. */
  hasFrame: boolean;
  /** Birds sit on wires, with a strip behind the middle row; otherwise each bird of that row has a tile. */
  hasWires: boolean;
  /** A bird blinks while it hides its letter or shows it again. */
  blinks: boolean;
}

const CENTRED = [0.475, 0.475] as const;

export const LOOKS = {
  kids: {
    anchors: { red: [0.5, 0.5], yellow: [0.6, 0.55], blue: [0.35, 0.55] },
    colours: { centre: '#e60000', any: '#000000', solved: '#00aa00' },
    places: {
      4: { board: 0.46, panel: 0.85 },
      5: { board: 0.45, panel: 0.85 },
      6: { board: 0.42, panel: 0.82 },
      7: { board: 0.46, panel: 0.9 },
    },
    panel: 'target_background2',
    lyingPanel: 'target_background2_lying',
    hasFrame: true,
    hasWires: true,
    blinks: false,
  },
  essential: {
    anchors: { red: CENTRED, yellow: CENTRED, blue: CENTRED },
    colours: { centre: '#ffffff', any: '#000000', solved: '#ffffff' },
    places: {
      4: { board: 0.52, panel: 0.85 },
      5: { board: 0.52, panel: 0.85 },
      6: { board: 0.42, panel: 0.82 },
      7: { board: 0.46, panel: 0.9 },
    },
    panel: 'target_background',
    lyingPanel: 'target_background_lying',
    hasFrame: false,
    hasWires: false,
    blinks: true,
  },
} satisfies Record<string, Look>;

/** The frames that the board names by itself. The build looks whether each is drawn. */
export function framesOf({ panel, lyingPanel, hasFrame, hasWires }: Look): string[] {
  const digits = Array.from({ length: 10 }, (_, digit) => `time_${digit}`);
  return [
    ...['red', 'blue', 'yellow_show', 'yellow_hide'],
    ...['left', 'right', 'up', 'down', ...(hasWires ? ['left_red', 'right_red'] : [])],
    ...(hasFrame
      ? ['normal', 'good', 'wrong'].map((state) => `target_imageContainer_${state}`)
      : []),
    ...(hasWires ? [] : ['white', 'green', 'red'].map((colour) => `word_bg_${colour}`)),
    ...[panel, lyingPanel, 'ok', 'ko', 'star', 'time_colon', ...digits],
  ];
}
