/*
 * Gives each sound name of the game its sound: a ready effect, a line of notes with length and
 * loudness, or, for the background, seeded music. The check against Sounds finds wrong entries at
 * compile time.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

/**
 * Shared by the mission and the plain result, so a change is heard in both. Without "as const" the
 * effect would widen to string.
 */
const ok = { effect: 'win', playedAt: 0.8 } as const;
const fail = { effect: 'wrong', playedAt: 0.8 } as const;

export default {
  soundWinMission: ok,
  soundFailMission: fail,
  soundFail: fail,
  soundOk: ok,
  soundTransparentBrick: {
    notes: 'tap E4; mute D4 -3; bubble A4 -4',
    ms: 300,
    loudness: -23,
    playedAt: 0.8,
  },
  soundUnbreakableBrick: { notes: 'tap B5; tap E6 -3', ms: 150, loudness: -25, playedAt: 0.8 },
  soundColorBrick: { effect: 'reveal', playedAt: 0.8 },
  soundHardBrick: { effect: 'stoneHit' },
  soundRemoveBrick: { effect: 'woodHit', playedAt: 0.8 },
  soundShoot: { notes: 'bubble A5; tap A5 -10', ms: 160, loudness: -23, playedAt: 0.2 },
  soundHitPad: { effect: 'softHit' },
  soundExplosion: { effect: 'puff', playedAt: 0.4 },
  soundPill: { effect: 'bonus', playedAt: 0.8 },
  soundTimerMission: { effect: 'timeLow', playedAt: 0.8 },
  soundStartMission: { effect: 'start', playedAt: 0.8 },
  soundBallsCollision: { notes: 'thump D3 -3; tap A4', ms: 250, loudness: -23, playedAt: 0.8 },
  soundLevelUp: { effect: 'levelUp' },
  backgroundMusic: { music: 'play', seed: 16 },
} satisfies Sounds;
