import type { Sounds } from '#task-framework/task-folder/sounds';

const chain = Object.fromEntries(
  Array.from({ length: 12 }, (_, n) => [`soundCorrectChain${n}`, { chain: n }]),
);

export default {
  soundCorrect: { effect: 'right' },
  soundFail: { effect: 'wrong' },
  ...chain,
  soundLevelUp: { effect: 'levelUp' },
  backgroundMusic: { music: 'wonder', seed: 21 },
} satisfies Sounds;
