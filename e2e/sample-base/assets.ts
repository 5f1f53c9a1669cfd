import { defineAssets } from '#task-framework/task-folder/assets';

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
});
