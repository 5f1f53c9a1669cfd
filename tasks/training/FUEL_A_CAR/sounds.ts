/*
 * Ties the events of the game to effects, short note patterns and the background music, as plain
 * data.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

/**
 * With satisfies the entries are checked against Sounds, while the type keeps these exact keys.
 */
export default {
  soundClickService: { effect: 'pickUp' },
  soundCarStops: { notes: 'thumb A4', ms: 1000, loudness: -21 },
  soundFuelOn: { notes: 'wood D4; tap D5 -4; bubble A4 @90 -4', ms: 400, loudness: -23 },
  soundFixOn: { effect: 'woodHit' },
  soundWaterOn: { effect: 'splash' },
  soundBarrierActive: { effect: 'reveal' },
  soundCorrect: { effect: 'right' },
  soundIncorrect: { effect: 'wrong' },
  soundCarLeaves: { effect: 'slide' },
  soundLevelUp: { effect: 'levelUp' },
  soundRequestOn: { effect: 'hint' },
  backgroundMusic: { music: 'stroll', seed: 27 },
} satisfies Sounds;
