import { defineAssets } from '#task-framework/task-folder/assets';
import { SKINS, framesOf } from './skins';

const picture = (skin: string, file: string) =>
  ({ type: 'image', path: `/assets/img/${skin}/${file}` }) as const;
const sound = (file: string) => ({ type: 'audio', path: `/assets/sound/${file}.mp3` }) as const;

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
    soundBarrierActive: sound('barrierActive'),
    soundCarLeaves: sound('carLeaves'),
    soundCarStops: sound('carStops'),
    soundClickService: sound('clickService'),
    soundCorrect: sound('correct'),
    soundFixOn: sound('fixOn'),
    soundFuelOn: sound('fuelOn'),
    soundIncorrect: sound('incorrect'),
    soundLevelUp: sound('levelUp'),
    soundRequestOn: sound('requestOn'),
    soundWaterOn: sound('waterOn'),
    backgroundMusic: sound('music_carfuel'),
  });

export const ASSETS = {
  kids: [...inSkin('kids'), ...defineAssets({ road_background: picture('kids', 'road.jpg') })],
  essential: inSkin('essential'),
};

/** No host asks for the other one yet. */
export const SHIPPED_SKINS = ['kids'];
