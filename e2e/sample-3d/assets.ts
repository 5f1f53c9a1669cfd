/*
 * Names what the 3D sample loads: its levels, a background picture and four sounds.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  backgroundImage: { type: 'image', path: '/assets/img/background.jpg' },
  ...sounds(['soundCorrect', 'soundFail', 'walk', 'backgroundMusic']),
});
