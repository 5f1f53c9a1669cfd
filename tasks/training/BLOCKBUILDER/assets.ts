/*
 * Splits the task's files into two lists, those that the engine gets and those that the page
 * shows; `picture` builds the image entries from their names.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';

const picture = (id: string) => ({ type: 'image', path: `/assets/img/${id}.png` }) as const;

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  backgroundImage: picture('backgroundImage'),
  ...sounds(['backgroundMusic', 'Success', 'Wrong']),
});

/** Shown by the page, not by the engine. */
export const LATE_ASSETS = defineAssets({
  ok: picture('ok'),
  ko: picture('ko'),
  heart: picture('heart'),
  hint: picture('hint'),
});
