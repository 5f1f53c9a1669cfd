/*
 * Gives each sound key its effect or music; `satisfies` checks the shape.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  soundCorrect: { effect: 'right' },
  soundIncorrect: { effect: 'wrong' },
  soundLevelUp: { effect: 'levelUp' },
  backgroundMusic: { music: 'wonder', seed: 132 },
} satisfies Sounds;
