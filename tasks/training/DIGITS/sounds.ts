/*
 * Ties the task's sound names to effects and to seeded background music.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  soundCorrect: { effect: 'right' },
  soundCorrectFlip: { effect: 'bonus' },
  soundFail: { effect: 'wrong' },
  backgroundMusic: { music: 'stroll', seed: 21 },
} satisfies Sounds;
