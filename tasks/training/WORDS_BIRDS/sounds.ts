/*
 * Gives each sound of the game its source: a named effect, written notes, a loop or music.
 * `satisfies` checks the table and still keeps the exact keys for whoever imports it.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  soundCorrect: { effect: 'right' },
  soundFail: { effect: 'wrong' },
  soundWordChange: { effect: 'reveal' },
  soundBirdJump: { effect: 'softHit' },
  soundBirdWing: { notes: 'breath 800>280 300ms', ms: 330, loudness: -26 },
  /** Three beats of many wings. */
  soundBirdFlying: {
    notes: 'breath 450>800 180ms; breath 450>800 180ms @150 -2; breath 450>800 180ms @300 -5',
    ms: 520,
    loudness: -27,
  },
  soundLevelUp: { effect: 'levelUp' },
  soundAmbienceBirds: { loop: ['birds'], seconds: 2.4 },
  soundBackground: { music: 'stroll', seed: 26 },
} satisfies Sounds;
