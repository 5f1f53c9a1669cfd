import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  soundHitGround: { effect: 'softHit' },
  soundHelmetBrokes: { effect: 'woodHit' },
  soundMoleHitRight: { effect: 'right' },
  soundMoleHitWrong: { effect: 'wrong' },
  soundMoleExplodes: { effect: 'puff' },
  soundTargetChanges: { effect: 'reveal' },
  soundLevelUp: { effect: 'levelUp' },
  backgroundMusic: { music: 'play', seed: 15 },
} satisfies Sounds;
