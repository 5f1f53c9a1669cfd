/*
 * Maps the names of the task's sounds to an effect, a piece of music or a string of notes;
 * `satisfies` checks the table and still keeps its exact keys.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

/**
 * Only the first note differs: `bad('A4')` begins with `mute A4 -3` and goes on like the others.
 */
const bad = (firstNote: string) => ({
  notes: `mute ${firstNote} -3; mute E4 @140; mute E3 @140 -4; thump D3 -6`,
  ms: 450,
  loudness: -20,
});

export default {
  backgroundMusic: { music: 'play', seed: 19 },
  jump: { effect: 'pickUp' },
  hitPiedra: { effect: 'stoneHit', playedAt: 0.3 },
  hitMadera: { effect: 'woodHit', playedAt: 0.3 },
  soundCircles: { effect: 'bonus' },
  frogWin: { effect: 'sublevelUp' },
  bad1: bad('A4'),
  bad2: bad('F#4'),
  bad3: bad('B4'),
  badMusgo: {
    notes: 'mute A4 -3; mute E4 @140; mute E3 @140 -4; bubble D5 @60 -4',
    ms: 450,
    loudness: -20,
  },
  rocas: { effect: 'puff' },
  wings: {
    notes: 'breath 700>450 110ms',
    ms: 125,
    loudness: -28,
    everyMs: 125,
    playedAt: 0.75,
  },
  soundCorrect: { effect: 'right' },
  soundFail: { effect: 'wrong' },
  levelUp: { effect: 'levelUp' },
} satisfies Sounds;
