/*
 * Builds the frame names by which pictures are found in the atlas, so that callers pass a lane
 * count, type or orientation instead of a file name. The list at the end runs the same functions
 * over the vehicle sprites and over one to four lanes, and the asset declaration takes it as the
 * atlas's frames.
 */
import type { Orientation } from './layouts';
import { VEHICLES } from './vehicle-kinds';

/** The frames of the atlas. */
export const AssetNames = {
  getTreeName: () => 'arbol.png',
  getBuildingName: (type: number) => `edificio${type}.png`,
  getRoadName: (lanes: number) => `carretera-${lanes}.png`,
  getRailName: () => 'via.png',
  // The smaller count comes first, so a crossing of 3 and 1 lanes and one of 1 and 3 both give
  // cruce-1-3.png.
  getCrossroadName: (a: number, b: number) => `cruce-${Math.min(a, b)}-${Math.max(a, b)}.png`,
  getCrossrailName: (lanes: number) => `cruce-via-${lanes}.png`,
  getTrafficLightName: (orientation: Orientation) => `semaforo-${orientation}.png`,
  getTrafficLightArrowName: () => 'flecha_i.png',
  getTrafficLightRedName: () => 'luz-roja-on.png',
  getTrafficLightGreenName: () => 'luz-verde-on.png',
  getHandStopName: () => 'mano-stop-on.png',
  getHandGoName: () => 'mano-go-on.png',
  getVehicleName: (sprite: string) => `${sprite}.png`,
  getSuccessfulName: () => 'bien.png',
  getTrafficJamName: () => 'peligro-atascos.png',
  getSmokeName: (k: number) => `humo-${k}.png`,
  getExplosionName: () => 'explosion.png',
  getHudName: () => 'marcador.png',
};

/**
 * The smoke frames are counted with the same numbers. A road of five lanes would need a 5 here for
 * its frames to be listed.
 */
const LANES = [1, 2, 3, 4];

/** All of them, for the build to look whether each is drawn. */
export const FRAMES = [
  ...Object.values(VEHICLES).flatMap(({ possibleSprites }) =>
    possibleSprites.map(AssetNames.getVehicleName),
  ),
  ...LANES.flatMap((a) => [
    AssetNames.getRoadName(a),
    AssetNames.getCrossrailName(a),
    AssetNames.getSmokeName(a),
    ...LANES.map((b) => AssetNames.getCrossroadName(a, b)),
  ]),
];
