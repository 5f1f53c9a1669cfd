import { defineAssets } from '#task-framework/task-folder/assets';

const atlas = (name: string) => ({
  type: 'atlasJSONHash' as const,
  path: `/assets/img/essential/${name}.png`,
  additionalPath: `/assets/img/essential/${name}.json`,
  scale: 2,
});

export const ASSETS = {
  essential: defineAssets({
    atlas: atlas('atlas0'),
    numbers: atlas('numbers'),
    soundCorrect: { type: 'audio', path: '/assets/sound/soundCorrect.mp3' },
    soundFail: { type: 'audio', path: '/assets/sound/soundFail.mp3' },
    css_background: {
      type: 'image',
      path: '/assets/img/essential/background.jpg',
      from: 'background',
      scale: 2,
    },
  }),
};
