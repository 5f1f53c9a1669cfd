/** What differs between the skins of the game. All lengths are in pixels of the board. */
export interface Skin {
  /** The frames of the six services, and the kinds under which cars ask for them. */
  services: readonly string[];
  kinds: readonly string[];
  /** A car's frame is this with its colour. */
  car: string;
  /** Middles of the lanes, and how much lower cars stand in them. */
  laneY: readonly number[];
  carShift: number;
  /** Where the middle of a car comes to stand. */
  stopX: number;
  rowY: number;
  /** Drawn roads with a painted bay and a gate in each lane, and cars with a dial. Otherwise there are plain shapes. */
  hasRoad: boolean;
}

export const COLORS = ['Yellow', 'Blue', 'Purple', 'Red'];

export const SKINS: Readonly<Record<string, Skin>> = {
  kids: {
    services: ['fuelYellow', 'fuelBlue', 'fuelPurple', 'fuelRed', 'tools', 'water'],
    kinds: ['fuel', 'fuel', 'fuel', 'fuel', 'tools', 'water'],
    car: 'car',
    laneY: [232.2, 491.4, 750.6],
    carShift: 25,
    stopX: 1536,
    rowY: 972,
    hasRoad: true,
  },
  essential: {
    services: ['hexYellow', 'hexBlue', 'hexPurple', 'hexRed', 'circle', 'square'],
    kinds: ['hex', 'hex', 'hex', 'hex', 'circle', 'square'],
    car: 'rectangle',
    laneY: [270, 486, 702],
    carShift: 0,
    stopX: 1564.8,
    rowY: 918,
    hasRoad: false,
  },
};

/** What lies under a service: the place it stands in, or only its shadow while it is taken. */
export const placeOf = ({ services, kinds, hasRoad }: Skin, service: number) =>
  hasRoad ? `${services[service]}_background` : `${kinds[service]}_shadow`;

/** The frames that the board names by itself. The build looks whether each is drawn. */
export function framesOf(skin: Skin): string[] {
  const { services, kinds, car, hasRoad } = skin;
  return [
    ...COLORS.map((color) => car + color),
    ...services.flatMap((name, i) => [name, `${name}_hover`, placeOf(skin, i)]),
    ...kinds.map((kind) => `${kind}_black`),
    ...(hasRoad
      ? ['clockWhite', 'clockColors', 'clockInnerCircle', 'finish', 'gate_green']
      : ['clock_arrow']),
    ...['forbidden_shadow', 'arrow', 'ok', 'ko', 'star'],
  ];
}
