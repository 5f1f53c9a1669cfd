import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  soundCorrect: { effect: 'right' },
  soundIncorrect: { effect: 'wrong' },
  soundLevelUp: { effect: 'levelUp' },
  backgroundMusic: { music: 'drive', seed: 21 },
} satisfies Sounds;
