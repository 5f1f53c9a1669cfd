import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  slidePenguin: { effect: 'slide' },
  falling_hole: { notes: 'breath 800>280 300ms', ms: 400, loudness: -24 },
  hole: { effect: 'reveal' },
  hitting_wall: { effect: 'softHit' },
  soundBonus: { effect: 'bonus' },
  snowflakes: { loop: ['wind'], seconds: 2.4 },
  soundLevelUp: { effect: 'levelUp' },
  backgroundMusic: { music: 'wonder', seed: 12 },
} satisfies Sounds;
