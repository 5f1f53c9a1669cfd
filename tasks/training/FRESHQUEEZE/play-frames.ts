import type { EngineClock } from '#task-framework/core/engine-clock';

/** Shows frames one after the other, and then removes the picture. */
export function playFrames(
  clock: EngineClock,
  picture: Phaser.GameObjects.Image,
  frames: readonly string[],
  perSecond: number,
  done: () => void,
): void {
  const left = [...frames];
  const showNext = () => {
    const frame = left.shift();
    if (frame) {
      picture.setFrame(frame);
      return;
    }
    clock.remove(loop);
    picture.destroy();
    done();
  };
  const loop = clock.every(1000 / perSecond, showNext);
  showNext();
}
