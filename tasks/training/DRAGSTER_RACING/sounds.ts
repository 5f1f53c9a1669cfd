/*
 * Declares the game's sounds by key, as effects, notes, loops or music; `satisfies` checks the
 * entries against `Sounds` while keeping the type of each key exact.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  bleep: { effect: 'countdown', playedAt: 0.3 },
  finalBleep: { effect: 'start' },
  motor: { loop: ['motor'], seconds: 2.4 },
  startVehicle: { notes: 'breath 450>800 220ms; thump D3 -3', ms: 300, loudness: -26 },
  brake: { notes: 'breath 600>1100 180ms', ms: 260, loudness: -24 },
  explosion: { effect: 'puff' },
  correct: { effect: 'right' },
  incorrect: { effect: 'wrong' },
  levelUp: { effect: 'levelUp' },
  backgroundMusic: { music: 'drive', seed: 18 },
} satisfies Sounds;
