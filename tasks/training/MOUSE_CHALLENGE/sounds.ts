import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  soundCorrect: { effect: 'right' },
  soundFail: { effect: 'wrong' },
  soundLevelUp: { effect: 'levelUp' },
  beam_sound: { effect: 'slide' },
  backgroundMusic: { music: 'play', seed: 19 },
} satisfies Sounds;
