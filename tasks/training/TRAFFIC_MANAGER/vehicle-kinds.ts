/** Speed in pixels a second, before the level's factor. */
interface Kind {
  readonly possibleSprites: readonly string[];
  readonly speed: number;
  readonly points: number;
  /** Of those that gather speed slowly. */
  readonly acceleration?: number;
}

export const VEHICLES = {
  camion: { possibleSprites: ['camion_naranja', 'camion_verde'], speed: 750, points: 2 },
  lorry: { possibleSprites: ['trailer_amarillo', 'trailer_rojo'], speed: 650, points: 3 },
  furgo: { possibleSprites: ['furgoneta_azul', 'furgoneta_verde'], speed: 850, points: 2 },
  moto: { possibleSprites: ['moto_amarillo', 'moto_azul'], speed: 1100, points: 1 },
  police: { possibleSprites: ['coche_blanco'], speed: 1000, points: 1 },
  delorean: { possibleSprites: ['coche_azul'], speed: 1200, points: 1 },
  jeep: { possibleSprites: ['coche_morado', 'coche_rojo'], speed: 950, points: 2 },
  corsa: { possibleSprites: ['coche_verde', 'coche_amarillo'], speed: 1100, points: 1 },
  train: { possibleSprites: ['tren'], speed: 850, points: 0, acceleration: 0.5 },
} as const satisfies Record<string, Kind>;

export type VehicleType = keyof typeof VEHICLES;

/** Length and width of the pictures, by the beginning of their names. All of them drive to the right. */
export const SIZES = {
  moto: [84, 36],
  coche: [110, 50],
  furgoneta: [130, 50],
  camion: [180, 50],
  trailer: [260, 50],
  tren: [1000, 56],
} as const;

export const sizeOf = (sprite: string) => SIZES[sprite.split('_')[0] as keyof typeof SIZES];

/** What road and rail vehicles are shown at. */
export const VEHICLE_SCALE = 0.8;
