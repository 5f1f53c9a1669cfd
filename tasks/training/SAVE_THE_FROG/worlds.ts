/** Pond, wood, quarry, swamp, coast, cave, summit and night sky: one for each level. */
const WORLDS = 8;
/** The last worlds have the clouds of the one before. */
const CLOUDY_WORLDS = 6;
export const CLOUDS = 3;
/** Pixels by which the ground goes on below the canvas of the design: high pages show them. */
export const GROUND_BELOW = 640;

export const PICTURES_FOLDER = '/assets/img/kids/';

export const backdropOf = (world: number) => `${PICTURES_FOLDER}backgrounds/fondo${world}.png`;
export const startStoneOf = (world: number) =>
  `${PICTURES_FOLDER}obstacles/piedra-inicio-${world}.png`;
export const cloudOf = (world: number, cloud: number) =>
  `${PICTURES_FOLDER}clouds/${Math.min(CLOUDY_WORLDS, world)}-nube${cloud}.png`;

const countTo = (count: number) => Array.from({ length: count }, (_, i) => i + 1);

/** By their ids. */
export const WORLD_PICTURES: readonly (readonly [id: string, path: string])[] = [
  ...countTo(WORLDS).flatMap((world) => [
    [`piedraInicio${world}`, startStoneOf(world)] as const,
    [`fondo${world}`, backdropOf(world)] as const,
  ]),
  ...countTo(CLOUDY_WORLDS).flatMap((world) =>
    countTo(CLOUDS).map((cloud) => [`${world}_nube${cloud}`, cloudOf(world, cloud)] as const),
  ),
];
