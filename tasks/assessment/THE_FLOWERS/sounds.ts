/*
 * Gives each of the two answer sounds its effect.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  soundCorrect: { effect: 'right' },
  soundFail: { effect: 'wrong' },
} satisfies Sounds;
