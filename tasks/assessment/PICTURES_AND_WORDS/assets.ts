/*
 * Lists the files to load: the atlas, the background and the feedback sounds together, and the
 * spoken words apart from them.
 */
import { wordSounds } from '#task-framework/classic/spoken-words';
import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { AUDIOS, IMAGES } from './parts';

export const ASSETS = {
  essential: defineAssets({
    atlas: {
      type: 'atlasJSONHash',
      path: '/assets/img/essential/atlas.png',
      additionalPath: '/assets/img/essential/atlas.json',
      scale: 1.5,
      frames: [...IMAGES, 'btnDefault', 'btnOK', 'btnKO'].map((name) => `${name}.png`),
    },
    css_background: { type: 'image', path: '/assets/img/essential/background.jpg', scale: 2 },
    ...sounds(['soundCorrect', 'soundFail']),
  }),
};

/**
 * `{lang}` stands where the task's constructor puts the language key.
 */
export const LATE_ASSETS = wordSounds(AUDIOS, '{lang}');
