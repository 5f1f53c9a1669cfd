/*
 * Lists what is to be loaded for each skin. Both skins share the same set of entries, with paths
 * that contain the skin's name, and kids adds the two pictures of the road.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { SKINS, framesOf } from './skins';

const picture = (skin: string, file: string) =>
  ({ type: 'image', path: `/assets/img/${skin}/${file}` }) as const;

/**
 * The name serves both as folder and as key in SKINS, so it has to be a key there.
 */
const inSkin = (skin: string) =>
  defineAssets({
    levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
    atlas: {
      type: 'atlasJSONHash',
      path: `/assets/img/${skin}/atlas-hd.png`,
      additionalPath: `/assets/img/${skin}/atlas-hd.json`,
      frames: framesOf(SKINS[skin]),
      // Cars touch by the edges of their frames.
      trim: false,
    },
    backgroundImage: picture(skin, 'background.jpg'),
    ...sounds({
      soundBarrierActive: 'barrierActive',
      soundCarLeaves: 'carLeaves',
      soundCarStops: 'carStops',
      soundClickService: 'clickService',
      soundCorrect: 'correct',
      soundFixOn: 'fixOn',
      soundFuelOn: 'fuelOn',
      soundIncorrect: 'incorrect',
      soundLevelUp: 'levelUp',
      soundRequestOn: 'requestOn',
      soundWaterOn: 'waterOn',
      backgroundMusic: 'music_carfuel',
    }),
  });

/**
 * The two extra names are the ones addBackground fetches when a skin has a road.
 */
export const ASSETS = {
  kids: [
    ...inSkin('kids'),
    ...defineAssets({
      road_background: picture('kids', 'road.jpg'),
      forecourt: picture('kids', 'forecourt.png'),
    }),
  ],
  essential: inSkin('essential'),
};

/** No host asks for the other one yet. */
export const SHIPPED_SKINS = ['kids'];
