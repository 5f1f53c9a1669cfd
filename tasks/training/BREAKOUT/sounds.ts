import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  ok: { effect: 'win', playedAt: 0.8 },
  fail: { effect: 'wrong', playedAt: 0.8 },
  removeBrick: { effect: 'woodHit', playedAt: 0.8 },
  hardBrick: { effect: 'stoneHit' },
  transparentBrick: {
    notes: 'tap E4; mute D4 -3; bubble A4 -4',
    ms: 300,
    loudness: -23,
    playedAt: 0.8,
  },
  unbreakableBrick: { notes: 'tap B5; tap E6 -3', ms: 150, loudness: -25, playedAt: 0.8 },
  colorBrick: { effect: 'reveal', playedAt: 0.8 },
  hitPad: { effect: 'softHit' },
  ballsCollision: { notes: 'thump D3 -3; tap A4', ms: 250, loudness: -23, playedAt: 0.8 },
  explosion: { effect: 'puff', playedAt: 0.4 },
  pill: { effect: 'bonus', playedAt: 0.8 },
  shoot: { notes: 'bubble A5; tap A5 -10', ms: 160, loudness: -23, playedAt: 0.2 },
  startMission: { effect: 'start', playedAt: 0.8 },
  timerMission: { effect: 'timeLow', playedAt: 0.8 },
  levelUp: { effect: 'levelUp' },
  backgroundMusic: { music: 'play', seed: 16 },
} satisfies Sounds;
