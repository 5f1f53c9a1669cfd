/*
 * Says what is played under each name the task uses: a ready effect, notes with their length and
 * loudness, or music; `satisfies` checks the entries without widening their types.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  soundCorrect: { effect: 'right' },
  soundIncorrect: { effect: 'wrong' },
  soundSwitchOn: { effect: 'select' },
  soundSwitchOff: { effect: 'unselect' },
  // What is wrong, on a string.
  soundTrafficJam: {
    notes: 'string A4 -3; string E4 @140; string E3 @140 -4',
    ms: 900,
    loudness: -21,
  },
  soundExplosion: { effect: 'puff' },
  // A soft whistle.
  soundTrain: {
    notes: 'string D3; string A3 -2; string A4 -6; breath 450>800 220ms -4',
    ms: 1200,
    loudness: -25,
  },
  backgroundMusic: { music: 'drive', seed: 30 },
} satisfies Sounds;
