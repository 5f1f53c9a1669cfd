/*
 * Names the effect each game sound plays, and the background music with the seed that goes with
 * it.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  soundSelect: { effect: 'select' },
  soundUnselect: { effect: 'unselect' },
  soundCorrect: { effect: 'right' },
  soundError: { effect: 'wrong' },
  soundHint: { effect: 'hint' },
  soundLevelUp: { effect: 'levelUp' },
  backgroundMusic: { music: 'stroll', seed: 8 },
} satisfies Sounds;
