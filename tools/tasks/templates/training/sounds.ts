import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  soundCorrect: { effect: 'right' },
  soundFail: { effect: 'wrong' },
  soundLevelUp: { effect: 'levelUp' },
  backgroundMusic: { music: 'stroll', seed: 1 },
} satisfies Sounds;
