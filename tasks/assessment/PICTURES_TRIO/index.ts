import { registerTask } from '#task-framework/classic/first-generation/entry';
import { ASSETS, POOLS } from './assets';
import { PICTURE_ROWS } from './pictures';
import { PicturesTrio } from './task';

registerTask('PICTURES_TRIO', PicturesTrio, ASSETS);

/** Tells the page what this version of the test is made of. */
const PICTURES_TRIO_CONFIG = {
  is2021_1: true,
  assetPools: POOLS,
  taskAssets: { essential: ASSETS.essential },
  icons: { essential: PICTURE_ROWS },
};
Object.assign(globalThis, { PICTURES_TRIO_CONFIG });
