/*
 * Gives each sound of the game its source: a named effect, written notes, a loop or seeded music.
 * `satisfies` checks the entries but keeps their exact types.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  soundPassing: { effect: 'slide' },
  // It comes every second.
  soundCorrect: { notes: 'thumb A5 -2; thumb D6 @75; wood D5 @75 -6', ms: 600, loudness: -24 },
  soundExplosion: { effect: 'puff' },
  soundIncorrect: { effect: 'wrong' },
  soundLevelUp: { effect: 'levelUp' },
  soundMotor: { loop: ['motor'], seconds: 2.4 },
  backgroundMusic: { music: 'drive', seed: 28 },
} satisfies Sounds;
