/*
 * Declares what the task loads: two XML configurations, the atlas together with the frame names
 * expected in it, a background image, and the sounds, which are given by name alone.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { FRAMES } from './asset-names';

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  teaserConfig: { type: 'xml', path: '/assets/xml/teaserConfig.xml' },
  atlas: {
    type: 'atlasJSONHash',
    path: '/assets/img/atlas.png',
    additionalPath: '/assets/img/atlas.json',
    frames: FRAMES,
  },
  css_background: { type: 'image', path: '/assets/img/background.png' },
  ...sounds([
    'soundCorrect',
    'soundIncorrect',
    'soundSwitchOn',
    'soundSwitchOff',
    'soundTrafficJam',
    'soundExplosion',
    'soundTrain',
    'backgroundMusic',
  ]),
});
