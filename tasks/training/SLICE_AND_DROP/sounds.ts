import type { Sounds } from '#task-framework/task-folder/sounds';

/** The game plays many of them softly, since they come in crowds. */
export default {
  cut: { effect: 'slide', playedAt: 0.5 },
  woodHit: { effect: 'woodHit', playedAt: 0.2 },
  chickenHit: { effect: 'softHit' },
  catHit: { notes: 'thump D3 -3; mute D4 -3', ms: 250, loudness: -23, playedAt: 0.2 },
  chickenFight: { effect: 'pop', playedAt: 0.3 },
  catFight: { effect: 'puff', playedAt: 0.1 },
  correct: { effect: 'right' },
  incorrect: { effect: 'wrong' },
  click: { effect: 'button' },
  over: { effect: 'select' },
  out: { effect: 'unselect' },
  levelUp: { effect: 'levelUp' },
  tryAgain: { effect: 'levelDown' },
  triangle: { effect: 'hint' },
  yeah: { effect: 'win' },
  backgroundMusic: { music: 'stroll', seed: 24 },
} satisfies Sounds;
