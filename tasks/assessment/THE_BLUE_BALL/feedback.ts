import { TEST_SIZE } from '#host-contract/task-keys';
import type { Point } from '#task-framework/core/screen-points';
import type { Verdict } from './results';
import type { Skin } from './skins';

const POINTER_SCALE = 0.5;
const POINTER_FADE_MS = 500;
const WORDS_FADE_MS = 1000;

/** How far from the ball's middle the words begin, without the skin's own offset. */
const WORDS_DISTANCE = 36;
const LINE_WIDTH = 0.3 * TEST_SIZE.width;

/** A canvas that is shown narrower than this needs larger words. */
const NARROW_CANVAS = 768;
const WORDS_SIZE = { wide: 20, narrow: 35 };

type Fading = Phaser.GameObjects.Image | Phaser.GameObjects.Text;

/** Fades out and takes away. */
export function fadeOut(scene: Phaser.Scene, objects: Fading[], duration: number): void {
  scene.tweens.add({
    targets: objects,
    alpha: 0,
    duration,
    ease: 'Quad.easeOut',
    onComplete: () => objects.forEach((object) => object.destroy()),
  });
}

/** Says how well the ball was hit: at its upper right, or at another corner where the canvas ends. */
export function showVerdict(
  scene: Phaser.Scene,
  { pointers, words: look }: Skin,
  ball: Point,
  verdict: Verdict,
  words: string,
): void {
  const isNarrow = scene.game.canvas.clientWidth < NARROW_CANVAS;
  const text = scene.add.text(0, 0, look.isUpperCase ? words.toUpperCase() : words, {
    fontFamily: 'Lato',
    fontStyle: 'bold',
    fontSize: isNarrow ? WORDS_SIZE.narrow : WORDS_SIZE.wide,
    color: look.color,
    wordWrap: { width: LINE_WIDTH, useAdvancedWrap: true },
  });
  const distance = WORDS_DISTANCE + look.offset;
  const isAtRight = ball.x + distance + text.width <= TEST_SIZE.width;
  const isAbove = ball.y - distance - text.height >= 0;
  const [right, down] = [isAtRight ? 1 : -1, isAbove ? -1 : 1];
  text
    .setOrigin(isAtRight ? 0 : 1, isAbove ? 1 : 0)
    .setPosition(ball.x + right * distance, ball.y + down * distance)
    .setAlign(isAtRight ? 'left' : 'right');

  const { frame, origin } = pointers[verdict];
  const pointer = scene.add
    .image(ball.x, ball.y, 'atlas', frame)
    .setOrigin(origin.x, origin.y)
    .setScale(right * POINTER_SCALE, -down * POINTER_SCALE);

  fadeOut(scene, [text], WORDS_FADE_MS);
  fadeOut(scene, [pointer], POINTER_FADE_MS);
}
