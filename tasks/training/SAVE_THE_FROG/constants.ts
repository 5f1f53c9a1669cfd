/** The canvas. The frog stays on its middle line. */
export const WIDTH = 1024;
export const HEIGHT = 768;
export const MIDDLE = WIDTH / 2;

/** Where the frog's feet stand on the start stone: the bottom of the tower. */
export const BASE_Y = 384;

/** Body and picture of what slides through. Sizes and places are pixels of the picture, shown at `scale`. */
export interface Kind {
  /** Its picture, and its name in saved games. */
  readonly key: string;
  readonly picture: { readonly w: number; readonly h: number };
  readonly size: { readonly w: number; readonly h: number };
  readonly offset: { readonly x: number; readonly y: number };
  readonly scale: number;
  /** How far below the middle of the picture the ring of a perfect landing lies. */
  readonly effectOffset: number;
}

const rock = {
  key: 'piedra',
  picture: { w: 600, h: 580 },
  size: { w: 320, h: 150 },
  offset: { x: 140, y: 250 },
  scale: 0.4,
  effectOffset: -24,
};

export const OBSTACLES = {
  trunk: {
    key: 'madera',
    picture: { w: 440, h: 600 },
    size: { w: 320, h: 150 },
    offset: { x: 60, y: 225 },
    scale: 0.4,
    effectOffset: -45,
  },
  rock,
  brokenRock: { ...rock, key: 'prePiedraRota' },
  /** Birds and bats. */
  bird: {
    key: 'pajaro',
    picture: { w: 256, h: 256 },
    size: { w: 51, h: 60 },
    offset: { x: 102.5, y: 98 },
    scale: 0.7,
    effectOffset: 0,
  },
} satisfies Record<string, Kind>;

export const FROG_DATA = {
  scale: 0.5,
  bodySize: { w: 100, h: 100 },
  /** From the frog's middle. */
  bodyOffset: { x: -50, y: -60 },
};

export const BROKEN_ROCK_PROB = 0.15;
/** Pixels between the middle of a piece and that of the canvas. */
export const PERFECT_JUMP_THRESHOLD = 16;
export const MAX_STREAK = 4;
export const MOST_LIVES = 3;
