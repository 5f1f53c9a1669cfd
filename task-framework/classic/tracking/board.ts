import { TEST_SIZE } from '#host-contract/task-keys';
import type { Point } from '../../core/screen-points';
import type { Closeness } from './steering';

/** The ball or the cursor. */
export interface Figure extends Point {
  setPosition(x: number, y: number): unknown;
  setFrame(name: string): unknown;
}

/** What the player sees of a tracking test. */
export interface TrackingBoard {
  ball: Figure;
  cursor: Figure;
  /** An arrow to the waiting ball, with a text, for players with a mouse. */
  hint: { alpha: number; setVisible(isVisible: boolean): unknown };
}

export interface BoardLook {
  /** Id of the atlas that holds the pictures. */
  atlas: string;
  /** The ball's pictures, by where the cursor is. */
  frames: Readonly<Record<Closeness, string>>;
  ballScale: number;
  cursorScale: number;
  hint: HintLook;
}

/** Where the text of the hint stands, from the ball, in widths and heights of the arrow. */
export interface HintLook extends Point {
  /** What of the text stands there; its middle when this is missing. */
  origin?: Point;
}

export function drawBoard(
  scene: Phaser.Scene,
  { atlas, frames, ballScale, cursorScale, hint }: BoardLook,
  start: Point,
  words: string,
): TrackingBoard {
  return {
    ball: scene.add.image(0, 0, atlas, frames.near).setScale(ballScale),
    hint: drawHint(scene, atlas, start, words, hint),
    // Beyond the corner, until the player moves it.
    cursor: scene.add.image(-50, -50, atlas, 'cursor.png').setScale(cursorScale),
  };
}

/** The text stands where there is more room: towards the middle of the field, and above the ball if it fits. */
function drawHint(
  scene: Phaser.Scene,
  atlas: string,
  ball: Point,
  words: string,
  { x, y, origin = { x: 0.5, y: 0.5 } }: HintLook,
): Phaser.GameObjects.Container {
  const arrow = scene.add.image(0, 0, atlas, 'placeCursorMark.png').setOrigin(0.5, 0.62);
  const { displayWidth: width, displayHeight: height } = arrow.setScale(0.5);
  const isOnRight = ball.x < TEST_SIZE.width / 2;
  const isBelow = ball.y < height;
  const [across, down] = [isOnRight ? 1 : -1, isBelow ? 1 : -1];
  // As it is drawn, the arrow comes from the upper left.
  arrow.setScale(-0.5 * across, -0.5 * down);

  const text = scene.add
    .text(across * x * width, down * y * height, words, {
      fontFamily: 'Lato',
      fontSize: 20,
      color: '#fff',
      lineSpacing: 4,
      align: isOnRight ? 'left' : 'right',
      wordWrap: { width: 200, useAdvancedWrap: true },
    })
    .setOrigin(isOnRight ? 1 - origin.x : origin.x, isBelow ? 1 - origin.y : origin.y);
  return scene.add.container(ball.x, ball.y, [arrow, text]).setVisible(false);
}
