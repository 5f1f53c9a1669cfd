/*
 * Names the effects, notes and music that the game plays.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

/**
 * The keys are the names under which other code plays a sound, such as task.soundOk, so renaming
 * one means changing its callers. Where tiles and twists play them, the volume equals playedAt:
 * 0.8 for soundOk, 0.5 for soundFall.
 */
export default {
  soundOk: { effect: 'right', playedAt: 0.8 },
  soundFail: { effect: 'wrong', playedAt: 0.8 },
  soundLevelUp: { effect: 'levelUp' },
  soundSublevelUp: { effect: 'sublevelUp' },
  soundClick: { effect: 'select', playedAt: 0.8 },
  soundOver: { effect: 'tick', playedAt: 0.8 },
  soundFall: { effect: 'tick', playedAt: 0.5 },
  soundHint: { effect: 'hint', playedAt: 0.8 },
  soundPower: { effect: 'power', playedAt: 0.3 },
  // Like a power, but plucked.
  soundHyper: {
    notes: 'thumb D5 -4; thumb A5 @80 -3; thumb D6 @160 -2',
    ms: 700,
    loudness: -20,
    playedAt: 0.3,
  },
  soundExplode: { effect: 'puff', playedAt: 0.5 },
  soundImplode: { effect: 'pop', playedAt: 0.5 },
  soundImplodeGroup: { effect: 'pickUp', playedAt: 0.5 },
  soundFlip: { effect: 'reveal', playedAt: 0.8 },
  soundTwistFail: { effect: 'softHit', playedAt: 0.8 },
  backgroundMusic: { music: 'stroll', seed: 25 },
} satisfies Sounds;
