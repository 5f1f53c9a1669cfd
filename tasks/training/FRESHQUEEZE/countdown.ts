import { Timer } from '#task-framework/widgets/timer';
import type { Game } from './game';

const TICKING_FROM_MS = 8000;
const TICKING_RATE = 1.5;
/** The share of the time after which it rings. */
const RING_AT = 0.8;

/** The time until the juice starts by itself. It isn't shown itself: the tank has the clock. */
export function newCountdown(
  task: Game,
  showTime: (text: string) => void,
  onEnd: () => void,
): Timer {
  let isTicking = false;
  let hasRung = false;
  return new Timer(task, {
    mode: 'COUNTDOWN',
    id: 'timer-level',
    style: { display: 'none' },
    onStart() {
      isTicking = false;
      hasRung = false;
    },
    onTick(elapsed) {
      showTime(this.parse(this.real_elapsed));
      if (!isTicking && elapsed >= TICKING_FROM_MS) {
        isTicking = true;
        task.soundTickTock.play({ rate: TICKING_RATE });
      }
      if (!hasRung && this.passed >= RING_AT) {
        hasRung = true;
        task.soundTickTock.stop();
        task.soundRing.play({ volume: 0.7 });
      }
    },
    onStop() {
      task.soundRing.stop();
      task.soundTickTock.stop();
    },
    onEnd,
  });
}
