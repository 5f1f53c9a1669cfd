import type { Point } from '#task-framework/core/screen-points';
import { type Candy, flavourOf, kindOf } from './rules';

export interface ClockLook {
  face: { x: number; y: number; scale: number };
  handScale: number;
  colour: number;
  /** Of the time that is left. */
  sectorColour: number;
  /** Where light lies on the glass. */
  shine?: Point;
}

/** What differs between the skins of the game. */
export interface Skin {
  /** The four kinds and two flavours, as they stand in the names of the frames. */
  kinds: readonly string[];
  flavours: readonly string[];
  /** Middles of the factory's places, as shares of the board. */
  places: readonly (readonly [x: number, y: number])[];
  hasMachines: boolean;
  /** A sign slides up behind each pot's candy, which shows only then. */
  hasSigns: boolean;
  /** A candy's place keeps its shadow while the candy is away. */
  hasShadows: boolean;
  /** Candies are to be seen in the pots; otherwise filled pots shine until the question. */
  showsContents: boolean;
  pot: { scale: number; originX: number; originY: number };
  /** That for memorising, and that for the answer. The names of their frames begin with theirs. */
  clocks: { clock: ClockLook; clockBig: ClockLook };
  /** The clock for memorising stays when its time is over. */
  keepsClock: boolean;
  textColour: string;
  button: { colour: number; edgeColour: number };
}

export const SKINS: Readonly<Record<string, Skin>> = {
  kids: {
    kinds: ['candy01', 'candy02', 'candy03', 'candy04'],
    flavours: ['pink', 'green'],
    places: [
      [0.188, 0.262],
      [0.284, 0.262],
      [0.188, 0.453],
      [0.284, 0.453],
      [0.69, 0.262],
      [0.786, 0.262],
      [0.69, 0.453],
      [0.786, 0.453],
    ],
    hasMachines: true,
    hasSigns: true,
    hasShadows: false,
    showsContents: false,
    pot: { scale: 0.85, originX: 0.05, originY: 0.1 },
    clocks: {
      clock: {
        face: { x: -18.275, y: -144.72, scale: 1 },
        handScale: 0.8,
        colour: 0xffbb01,
        sectorColour: 0x333333,
        shine: { x: 17.2, y: -16.2 },
      },
      clockBig: {
        face: { x: 0, y: 0, scale: 1 },
        handScale: 1,
        colour: 0xffbb01,
        sectorColour: 0x333333,
        shine: { x: 32, y: -22 },
      },
    },
    keepsClock: true,
    textColour: '#FFFFFF',
    button: { colour: 0xbf001d, edgeColour: 0x7d0013 },
  },
  essential: {
    kinds: ['circle', 'triangle', 'hex', 'square'],
    flavours: ['white', 'yellow'],
    places: [
      [0.15, 0.2],
      [0.3, 0.2],
      [0.15, 0.45],
      [0.3, 0.45],
      [0.7, 0.2],
      [0.85, 0.2],
      [0.7, 0.45],
      [0.85, 0.45],
    ],
    hasMachines: false,
    hasSigns: false,
    hasShadows: true,
    showsContents: true,
    pot: { scale: 1, originX: 0, originY: 0 },
    clocks: {
      clock: {
        face: { x: 0, y: 0, scale: 0.95 },
        handScale: 1,
        colour: 0x79837e,
        sectorColour: 0x494e4a,
      },
      clockBig: {
        face: { x: 0, y: 0, scale: 1 },
        handScale: 1,
        colour: 0x484d49,
        sectorColour: 0x494e4a,
      },
    },
    keepsClock: false,
    textColour: '#000000',
    button: { colour: 0x000000, edgeColour: 0x000000 },
  },
};

/** The frames that the board names by itself. The build looks whether each is drawn. */
export function framesOf({ kinds, flavours, hasSigns, hasShadows, clocks }: Skin): string[] {
  const candies = kinds.flatMap((kind) => flavours.map((flavour) => `${kind}_${flavour}`));
  const clockFrames = Object.entries(clocks).flatMap(([name, { shine }]) =>
    ['background', 'foreground', ...(shine ? ['shine'] : [])].map((part) => `${name}_${part}`),
  );
  return [
    ...candies.flatMap((candy) => [candy, `${candy}_over`]),
    ...(hasSigns ? flavours.map((flavour) => `stamp_${flavour}`) : []),
    ...(hasShadows ? kinds.map((kind) => `${kind}_shadow`) : []),
    ...clockFrames,
    ...['box_off', 'box_on', 'radioButton_off', 'radioButton_on'],
    ...['ok', 'ko', 'forbidden', 'star'],
  ];
}

/** The frame of a candy. */
export const frameOf = ({ kinds, flavours }: Skin, candy: Candy) =>
  `${kinds[kindOf(candy)]}_${flavours[flavourOf(candy)]}`;
