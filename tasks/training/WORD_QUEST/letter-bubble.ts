import { back } from '#task-framework/core/easings';
import { fadeOut } from '#task-framework/game/marks';
import type { Game } from './game';
import type { LetterTile } from './grid';
import { middleOf, tileSize } from './layout';
import { LETTER_SCALE } from './letter-textures';

/** In tiles. */
const SIZE = 2.8;
/** Pixels from the upper edge of the tile to the tip. */
const TIP = 22;
const LETTER_BELOW_MIDDLE = 5;
/** The uppermost rows have no room above them. */
const MIN_LETTER_AMPLIFIER_SWITCH_POS = 2;

const POP_MS = 120;
const LINGER_MS = 400;
const FADE_MS = 200;

/** Shows the letter that a finger covers: its tile glows, and a bubble says it once more. */
export class LetterBubble {
  readonly group: Phaser.GameObjects.Container;
  private readonly bubble: Phaser.GameObjects.Container;
  private isLeaving = false;

  constructor(
    private readonly task: Game,
    tile: LetterTile,
    length: number,
    isRight: boolean,
  ) {
    const { scene, trial, game } = task;
    const { width, height } = tileSize(length);
    const isBelow = tile.row < MIN_LETTER_AMPLIFIER_SWITCH_POS;
    const toMiddle = (SIZE * height) / 2;
    const picture = scene.add
      .image(0, 0, 'atlas', isRight ? 'letter_ok' : 'letter_ko')
      .setDisplaySize(SIZE * width, SIZE * height)
      .setAngle(isBelow ? 180 : 0);
    const letter = scene.add.image(0, LETTER_BELOW_MIDDLE, 'letters', tile.letter);
    this.bubble = scene.add
      .container(0, TIP - height / 2 + (isBelow ? toMiddle : -toMiddle), [picture, letter])
      // A mouse hides nothing.
      .setVisible(!game?.useDesktopRules)
      .setScale(0.6);
    trial.tween(this.bubble, { scale: 1 }, POP_MS, { ease: back.out });

    const { x, y } = middleOf(length, tile);
    this.group = scene.add.container(x, y, [
      scene.add.image(0, 0, 'letters', isRight ? 'glow_ok' : 'glow_ko'),
      scene.add.image(0, 0, 'letters', tile.letter).setScale(LETTER_SCALE),
      this.bubble,
    ]);
  }

  /** Leaves the glow alone: the finger is at another letter. */
  fold(): void {
    this.bubble.setVisible(false);
  }

  /** Stays a moment longer. `onLeft` is called when it begins to fade. */
  leave(onLeft: () => void): boolean {
    if (this.isLeaving) return false;
    this.isLeaving = true;
    const { trial } = this.task;
    trial.after(LINGER_MS, () => {
      onLeft();
      fadeOut(trial, this.group, FADE_MS);
    });
    return true;
  }
}
