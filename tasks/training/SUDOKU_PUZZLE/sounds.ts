import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  soundCorrect: { effect: 'right' },
  soundIncorrect: { effect: 'wrong' },
  backgroundMusic: { music: 'still', seed: 20 },
} satisfies Sounds;
