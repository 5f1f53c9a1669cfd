import { TEST_SIZE } from '#host-contract/task-keys';
import type { ShapeSize, Side } from './trials';

export interface Point {
  x: number;
  y: number;
}

export interface TextLook {
  /** Height in pixels. */
  size: number;
  isBold?: boolean;
  color: string;
}

/** How a skin lays out the canvas. Frames are those of its atlas. */
export interface Skin {
  shapes: Record<Side, Record<ShapeSize, Point & { frame: string }>>;
  /** Taps count on the disc of a shape; else on its whole frame. */
  isRound: boolean;
  digits: TextLook & Record<Side, Point>;
  word: TextLook & Point & { panel?: string };
  /** The steps in which a mark is drawn. */
  marks: Record<'right' | 'wrong', string[]>;
  markScale: number;
  /** Place of the mark for a tap on a shape. */
  markAt(side: Side, shape: Point & { width: number }, isCorrect: boolean): Point;
}

const at = (x: number, y: number): Point => ({ x: x * TEST_SIZE.width, y: y * TEST_SIZE.height });

const LEFT = at(0.3, 0.55);
const RIGHT = at(0.7, 0.55);
const discs = (place: Point) => ({
  SMALL: { ...place, frame: 'shapeSmall.png' },
  BIG: { ...place, frame: 'shapeBig.png' },
});
const DISCS = { shapes: { LEFT: discs(LEFT), RIGHT: discs(RIGHT) }, isRound: true };
/** Of the old skin, whose digits are larger. */
const SMALL_DISC_SIZE = 340;

const steps = (name: string) =>
  Array.from({ length: 14 }, (_, i) => `${name}_${String(i).padStart(5, '0')}.png`);

const INK = '#173e41';
const WHITE = '#fffdf8';

export const SKINS: Readonly<Record<string, Skin>> = {
  essential: {
    ...DISCS,
    digits: { size: 175, isBold: true, color: WHITE, LEFT, RIGHT },
    word: { size: 75, isBold: true, color: INK, ...at(0.5, 0.2) },
    marks: { right: ['ok.png'], wrong: ['ko.png'] },
    markScale: 0.5,
    // Just inside the outer edge of the shape.
    markAt: (side, { x, y, width }) => ({ x: x + (side === 'LEFT' ? -0.45 : 0.45) * width, y }),
  },
  old: {
    ...DISCS,
    digits: { size: 250, color: WHITE, LEFT, RIGHT },
    word: { size: 110, color: INK, ...at(0.5, 0.1) },
    marks: { right: steps('right'), wrong: steps('wrong') },
    markScale: 1,
    markAt: (_side, { x, y }) => ({ x: x + SMALL_DISC_SIZE / 2, y: y + SMALL_DISC_SIZE / 2 }),
  },
  driving: {
    shapes: {
      LEFT: {
        SMALL: { ...at(0.55, 0.8), frame: 'truck_left_small.png' },
        BIG: { ...at(0.5, 0.8), frame: 'truck_left_big.png' },
      },
      RIGHT: {
        SMALL: { ...at(0.45, 0.2), frame: 'truck_right_small.png' },
        BIG: { ...at(0.5, 0.2), frame: 'truck_right_big.png' },
      },
    },
    isRound: false,
    digits: { size: 120, color: WHITE, LEFT: at(0.5, 0.8), RIGHT: at(0.5, 0.2) },
    word: { size: 60, color: WHITE, ...at(0.5, 0.5), panel: 'recuadro.png' },
    marks: { right: ['ok.png'], wrong: ['ko.png'] },
    markScale: 1,
    markAt: (side, _shape, isCorrect) =>
      at(0.5, (side === 'LEFT' ? 0.65 : 0.05) + (isCorrect ? 0 : 0.02)),
  },
};

export const framesOf = ({ shapes, marks, word }: Skin): string[] => [
  ...Object.values(shapes).flatMap(({ SMALL, BIG }) => [SMALL.frame, BIG.frame]),
  ...Object.values(marks).flat(),
  ...(word.panel ? [word.panel] : []),
];
