/*
 * Names the effect or music that stands behind each sound of the game; soundClock has an interval
 * of 1000 ms.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  soundCandyPlaced: { effect: 'drop' },
  soundCheckBox: { effect: 'select' },
  soundClock: { effect: 'tick', everyMs: 1000 },
  soundCurtainDown: { effect: 'close' },
  soundSignIn: { effect: 'start' },
  soundLevelUp: { effect: 'levelUp' },
  backgroundMusic: { music: 'stroll', seed: 3 },
} satisfies Sounds;
