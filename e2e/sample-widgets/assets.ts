import { defineAssets } from '#task-framework/task-folder/assets';

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  hand: { type: 'image', path: '/assets/img/hand.png' },
  heart: { type: 'image', path: '/assets/img/heart.png' },
  snowflake: { type: 'image', path: '/assets/img/snowflake.png' },
});
