/*
 * Gives each sound name that the court plays its effect, and sets the background music; satisfies
 * checks the entries against Sounds.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  Reload: { effect: 'levelDown' },
  Solved: { effect: 'sublevelUp' },
  Machine: { effect: 'softHit' },
  Basket: { effect: 'right' },
  Bonus: { effect: 'bonus' },
  Heal: { effect: 'power' },
  Bomb: { effect: 'puff' },
  Wrong: { effect: 'wrong' },
  Hit: { effect: 'woodHit' },
  backgroundMusic: { music: 'play', seed: 37 },
} satisfies Sounds;
