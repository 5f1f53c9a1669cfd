import type { Sounds } from '#task-framework/task-folder/sounds';

const TICKS = [0, 250, 500, 750];

export default {
  soundOk: { effect: 'right' },
  soundFail: { effect: 'wrong' },
  soundLevelUp: { effect: 'levelUp' },
  soundNeuronAppears: { effect: 'pop', playedAt: 0.6 },
  soundBombAppears: { effect: 'reveal', playedAt: 0.5 },
  soundClock: {
    notes: TICKS.map((ms) => `tap A4 @${ms}; tap A5 @${ms} -8`).join('; '),
    ms: 840,
    loudness: -28,
    playedAt: 0.5,
  },
  soundCrash: { effect: 'puff', playedAt: 0.15 },
  soundEnterPortal: { effect: 'slide', playedAt: 0.5 },
  backgroundMusic: { music: 'play', seed: 31 },
} satisfies Sounds;
