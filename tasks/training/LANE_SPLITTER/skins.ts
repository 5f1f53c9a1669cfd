/** What differs between the skins of the game. */
export interface Skin {
  /** The frames of the cars: what stands there twice comes twice as often. */
  cars: readonly string[];
  /** Oncoming cars have pictures of their own, whose names end in "_opposite". */
  hasOppositeCars: boolean;
  /** A drawn road with marks that pass by. Otherwise there are plain lines, and the counters stand on the canvas, too. */
  hasRoad: boolean;
  playerScale: number;
  /** How long the mark of an overtaken car stays, and how fast it goes then. */
  mark: { ms: number; fadeMs: number };
}

export const SKINS: Readonly<Record<string, Skin>> = {
  kids: {
    cars: [
      ...['car01', 'car02', 'car03', 'car04', 'car05', 'car05'],
      ...['car06', 'car09', 'car10', 'car11', 'car12'],
    ],
    hasOppositeCars: true,
    hasRoad: true,
    playerScale: 0.7,
    mark: { ms: 500, fadeMs: 0 },
  },
  essential: {
    cars: [
      ...['car01', 'car02', 'car03', 'car04', 'car05', 'car05'],
      ...['car06', 'car07', 'car08'],
    ],
    hasOppositeCars: false,
    hasRoad: false,
    playerScale: 0.9,
    mark: { ms: 300, fadeMs: 50 },
  },
};

export const CLOUDS = ['boom01', 'boom02', 'boom03', 'boom04'];

/** The frame of a car. */
export const lookOf = ({ hasOppositeCars }: Skin, car: string, isOpposite: boolean) =>
  isOpposite && hasOppositeCars ? `${car}_opposite` : car;

/** The frames that the board names by itself. The build looks whether each is drawn. */
export function framesOf(skin: Skin): string[] {
  const cars = new Set(
    [false, true].flatMap((way) => skin.cars.map((car) => lookOf(skin, car, way))),
  );
  return [...cars, 'player', ...CLOUDS, 'ok', 'star', ...(skin.hasRoad ? ['single_line'] : [])];
}
