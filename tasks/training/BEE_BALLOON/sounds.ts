/*
 * Maps the task's sound names to named effects, plus seeded background music; a bee's death and a
 * wrong answer share one effect.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  balloonExplosion: { effect: 'pop' },
  beeKilled: { effect: 'wrong' },
  bombExplosion: { effect: 'puff' },
  buttonClick: { effect: 'button' },
  buttonOver: { effect: 'select' },
  correct: { effect: 'right' },
  incorrect: { effect: 'wrong' },
  levelUp: { effect: 'levelUp' },
  backgroundMusic: { music: 'play', seed: 19 },
} satisfies Sounds;
