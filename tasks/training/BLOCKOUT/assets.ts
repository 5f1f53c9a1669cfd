/*
 * Declares what the task loads: an XML file of levels, a background image and five sounds.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  backgroundImage: { type: 'image', path: '/assets/img/backgroundImage.png' },
  ...sounds(['backgroundMusic', 'PiecePlaced', 'LayerCleared', 'TrialLost', 'soundLevelUp']),
});
