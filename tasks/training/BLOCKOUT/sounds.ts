import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  PiecePlaced: { effect: 'woodHit' },
  LayerCleared: { effect: 'right' },
  TrialLost: { effect: 'levelDown' },
  soundLevelUp: { effect: 'levelUp' },
  backgroundMusic: { music: 'drive', seed: 23 },
} satisfies Sounds;
