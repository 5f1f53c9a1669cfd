/*
 * Maps the names of the game's sounds to effects, and its music to a track with a seed;
 * `satisfies` checks the entries but keeps their exact types.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  Beep: { effect: 'countdown' },
  FinalBeep: { effect: 'start' },
  Confetti: { effect: 'win' },
  Whistle: { effect: 'timeUp' },
  Pothole: { effect: 'softHit' },
  Oil: { effect: 'splash' },
  Heart: { effect: 'power' },
  Ball: { effect: 'right' },
  BallHit: { effect: 'wrong' },
  Hits: { effect: 'woodHit' },
  ChangeColor: { effect: 'reveal' },
  soundLevelUp: { effect: 'levelUp' },
  backgroundMusic: { music: 'drive', seed: 31 },
} satisfies Sounds;
