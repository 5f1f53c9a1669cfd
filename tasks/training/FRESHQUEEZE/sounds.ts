/*
 * Assigns the game's sounds to shared effects, short note sequences and music.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

/**
 * Ten beats, 1500 ms apart: the last starts at 13500, just within the 13600 ms of soundTickTock.
 * Change them together.
 */
const ticks = Array.from({ length: 10 }, (_, i) => `tap A4 @${1500 * i}; tap A5 @${1500 * i} -8`);

export default {
  soundBoardPlaced: { effect: 'drop' },
  soundFail: { effect: 'wrong' },
  soundFlood: { effect: 'splash', playedAt: 0.8 },
  soundFlow: { loop: ['brook'], seconds: 6 },
  soundGulp: { notes: 'bubble A4; bubble E4 @300; bubble D4 @700', ms: 1000, loudness: -22 },
  soundOk: { effect: 'pop' },
  soundPlacePipe: { effect: 'drop' },
  soundRing: { effect: 'timeLow', playedAt: 0.7 },
  soundSelectPipe: { effect: 'pickUp', playedAt: 0.5 },
  soundSendButton: { effect: 'start' },
  soundTickTock: { notes: ticks.join('; '), ms: 13_600, loudness: -28 },
  soundTileExpand: { effect: 'tick', playedAt: 0.5 },
  backgroundMusic: { music: 'stroll', seed: 20 },
} satisfies Sounds;
