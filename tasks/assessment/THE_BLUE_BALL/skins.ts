import type { Point } from '#task-framework/core/screen-points';
import type { Verdict } from './results';

/** How a skin shows the trials. Frames are those of its atlas. */
export interface Skin {
  ball: string;
  /** Lies on the ball as it goes. */
  overlay: { precise: string; other: string };
  /** Where the player touched. */
  touchMark: string;
  /** Lead from the ball's middle, which is their origin, to the words. */
  pointers: Record<Verdict, { frame: string; origin: Point }>;
  words: { color: string; isUpperCase: boolean; offset: number };
  distractor: { frames: readonly string[]; scale: number };
  /** Lies on a distractor that was touched. */
  cross: string;
  /** What the places of the trials are stretched by from left to right. */
  spread: number;
}

const centre: Point = { x: 0.5, y: 0.5 };

const essential: Skin = {
  ball: 'circle.png',
  overlay: { precise: 'ejes.png', other: 'ejes.png' },
  touchMark: 'circulo.png',
  pointers: {
    precise: { frame: 'pointer.png', origin: { x: 0.15, y: 0.85 } },
    imprecise: { frame: 'pointer_wrong.png', origin: { x: 0.25, y: 0.75 } },
  },
  words: { color: 'black', isUpperCase: true, offset: 20 },
  distractor: { frames: ['leaf.png'], scale: 0.3 },
  cross: 'ko.png',
  spread: 1,
};

/** There and back. */
const OLD_STEPS = [...Array(13).keys(), 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1];

export const SKINS: Readonly<Record<string, Skin>> = {
  essential,
  old: {
    ball: 'blueBall.png',
    overlay: { precise: 'blueBallRight.png', other: 'blueBallWrong.png' },
    touchMark: 'point.png',
    pointers: {
      precise: { frame: 'pointRight.png', origin: centre },
      imprecise: { frame: 'pointWrong.png', origin: centre },
    },
    words: { color: 'white', isUpperCase: false, offset: 0 },
    distractor: {
      frames: OLD_STEPS.map((step) => `${String(step + 1).padStart(2, '0')}.png`),
      scale: 1,
    },
    cross: 'wrong200x200.png',
    spread: 1,
  },
  driving: { ...essential, spread: 0.9 },
};

export const framesOf = ({
  ball,
  overlay,
  touchMark,
  pointers,
  distractor,
  cross,
}: Skin): string[] => [
  ball,
  ...Object.values(overlay),
  touchMark,
  ...Object.values(pointers).map(({ frame }) => frame),
  ...distractor.frames,
  cross,
];
