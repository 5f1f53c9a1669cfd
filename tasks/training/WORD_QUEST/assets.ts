/*
 * Describes the files to load: a fixed set with the atlas and sounds, and apart from it one image
 * per entry of WORDS. An entry's key serves as both asset name and file name.
 */
import { type AssetDescription, defineAssets, sounds } from '#task-framework/task-folder/assets';
import { WORDS } from './words';

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  atlas: {
    type: 'atlasJSONHash',
    path: '/assets/img/atlas.png',
    additionalPath: '/assets/img/atlas.json',
    frames: ['letter_ok', 'letter_ko', 'ok', 'ko'],
  },
  backgroundImage: { type: 'image', path: '/assets/img/background.png' },
  ...sounds(['soundCorrect', 'soundFail', 'soundLevelUp', 'backgroundMusic']),
});

const picture = (path: string): AssetDescription => ({ type: 'image', path, palette: true });

export const LATE_ASSETS = defineAssets(
  Object.fromEntries(WORDS.map(({ key }) => [key, picture(`/assets/img/words/${key}.png`)])),
);
