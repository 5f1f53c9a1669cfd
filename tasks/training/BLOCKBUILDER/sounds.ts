/*
 * Assigns effects to two events, and music to the background.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  Success: { effect: 'right' },
  Wrong: { effect: 'wrong' },
  backgroundMusic: { music: 'stroll', seed: 22 },
} satisfies Sounds;
