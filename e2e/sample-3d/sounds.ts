import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  soundCorrect: { effect: 'right' },
  soundFail: { effect: 'wrong' },
  walk: { effect: 'woodHit' },
  backgroundMusic: { music: 'still', seed: 3 },
} satisfies Sounds;
