/*
 * Turns the state of a board into moving pictures. A move first changes row and column in the
 * shared Bird objects, then the sprites slide to their new `home` and settle there. `isMoving`
 * lets one shift or swap run at a time, and the hooks tell the owner when to play sounds or check
 * the word. Timers and tweens run on the trial's clock, so clearing that clock stops them all. A
 * trial goes through `start`, `wake` and `finish`, with `layOut` before `start`.
 */
import { circ, quad } from '#task-framework/core/easings';
import { randomBelow, randomFraction } from '#task-framework/core/random';
import type { Point } from '#task-framework/core/screen-points';
import { Arrows } from './arrows';
import { SCALE } from './bird-picture';
import { BirdSprite, LETTER_SPACE_X, LETTER_SPACE_Y } from './bird-sprite';
import type { Game } from './game';
import { LOOKS, type Look } from './looks';
import {
  type Arrow,
  type Board,
  MIDDLE_ROW,
  ROWS,
  drawNeighbour,
  shiftLine,
  swapPlaces,
} from './rules';

/** The first wire, right under the feet of the first row, from the middle of the board. */
const LINES_Y = -258;
/**
 * Has to equal LETTER_SPACE_Y, or the wires drift away from the rows. The second wire lies at -98,
 * the third at 62.
 */
const LINES_SPACE_Y = 160;
const LINE_WIDTH = 6;
const STRIP_COLOURS = { normal: 0xffffff, good: 0xb9ffb8, wrong: 0xffcfcf };

/**
 * The Factory waits this long, too, before it gives the player the turn.
 */
export const FLIGHT_MS = 500;
const SLIDE_MS = 100;
const SWAP_MS = 250;
const HIDDEN_MS = 3000;
const RESULT_MS = 750;
const MARK_MS = 500;
const HOP = { height: 26, ms: 120, delayMs: 60 };

/**
 * Both ends can be drawn, hence the 1 that is added.
 */
const between = (least: number, most: number) => least + randomBelow(most - least + 1);
const untilHiding = () => between(5000, 10_000);
const untilSwap = () => between(5000, 15_000);

interface Hooks {
  /**
   * Answers false when the move is refused, as while another one runs.
   */
  onArrowPressed(arrow: Arrow): boolean;
  /** A yellow bird hides its letter. */
  onBirdHide(): void;
  /** A blue bird leaves its place, and has come to its new one. */
  onBirdMove(): void;
  /**
   * Comes after `isMoving` is false again, since the listener may end the trial from here.
   */
  onBirdMoved(): void;
}

/** Shows the birds of a trial, and lets them fly, hop, hide their letters and change places. */
class BoardGraphics {
  /** A shift or a swap is running: no other one may begin. */
  isMoving = false;
  /**
   * Not among `parts`, so it stays in place when the Factory moves its container aside for the
   * host.
   */
  readonly background: Phaser.GameObjects.Graphics;
  /** What stands on the background, from back to front. */
  readonly parts: Phaser.GameObjects.GameObject[];

  /**
   * Holds the same Bird objects as the sprites, which are found by identity. Copies would break
   * `shift` and `swapBird`.
   */
  private board!: Board;
  private sprites: BirdSprite[] = [];
  private readonly backgroundLine: Phaser.GameObjects.Rectangle;
  /** Behind the middle row, where there are no wires. */
  private readonly tiles: Phaser.GameObjects.Container;
  private readonly birdsGroup: Phaser.GameObjects.Container;
  private readonly arrows: Arrows;
  private readonly okko: Phaser.GameObjects.Image;

  constructor(
    private readonly task: Game,
    readonly look: Look,
    private readonly hooks: Hooks,
  ) {
    const { scene, trial } = task;
    const { width } = task.designSize;
    this.background = scene.add.graphics().fillStyle(0x000000, 0.5);
    for (let row = 0; look.hasWires && row < ROWS; row++) {
      this.background.fillRect(0, LINES_Y + LINES_SPACE_Y * row, width, LINE_WIDTH);
    }
    // Has no width until `layOut` gives it one.
    this.backgroundLine = scene.add
      .rectangle(0, 0, width, LINES_SPACE_Y - 8, STRIP_COLOURS.normal)
      .setOrigin(0, 0.5)
      .setVisible(false);
    this.tiles = scene.add.container();
    this.birdsGroup = scene.add.container();
    this.arrows = new Arrows(scene, trial, look.hasWires, (arrow) => hooks.onArrowPressed(arrow));
    this.okko = scene.add.image(0, 0, 'atlas', 'ok').setAlpha(0);
    this.parts = [this.backgroundLine, this.tiles, this.birdsGroup, this.arrows.group, this.okko];
  }

  /**
   * Expects a cleared trial clock, as old sprites are destroyed here, and a finished `layOut`, as
   * the birds' starting points depend on where their group stands.
   */
  start(board: Board): void {
    const { look, birdsGroup, arrows, task } = this;
    this.board = board;
    this.isMoving = false;
    this.backgroundLine.setVisible(look.hasWires).setFillStyle(STRIP_COLOURS.normal);
    this.tiles.removeAll(true);
    this.okko.setAlpha(0);
    birdsGroup.removeAll(true);
    this.sprites = board.birds.map((bird) => new BirdSprite(birdsGroup, look, bird));
    arrows.start(board.word.length);

    arrows.group.setAlpha(0);
    task.trial.tween(arrows.group, { alpha: 1 }, FLIGHT_MS);
    for (const sprite of this.sprites) this.animateInBird(sprite);
    // Tiles belong to looks without wires, and wait until the birds have landed.
    if (!look.hasWires) task.trial.after(FLIGHT_MS, () => this.addTiles());
  }

  /**
   * Puts the middle of the grid on `middle`. With 5 columns the first bird is 320 to the left of
   * it and the last 320 to the right.
   */
  layOut(middle: Point, columns: number, stripWidth: number): void {
    const x = middle.x - (LETTER_SPACE_X / 2) * (columns - 1);
    const y = middle.y - (LETTER_SPACE_Y / 2) * (ROWS - 1);
    for (const group of [this.tiles, this.birdsGroup, this.arrows.group]) {
      group.setPosition(x, y);
    }
    this.okko.copyPosition(middle);
    const { game, designSize } = this.task;
    // Stretched only sideways: the wires reach both edges and keep their thickness.
    this.background.setY(middle.y).setScale(game!.world.width / designSize.width, 1);
    // At a height of 152 the strip runs from 89 above the middle to 63 below it, which fills the
    // space between two wires.
    this.backgroundLine.setY(middle.y - 13).setSize(stripWidth, this.backgroundLine.height);
  }

  /** Turns a line by one place: the bird at its end flies round and comes in at the other one. */
  shift(arrow: Arrow, onReturn: () => void, onEnd: () => void): void {
    const { trial } = this.task;
    // Changes the birds' places at once, so from here on `home` is where a bird is going, while
    // its picture is still where it was.
    const { moved, wrapped } = shiftLine(this.board, arrow);
    // An arrow without a row belongs to a column and moves it along y.
    const [axis, space] =
      arrow.row === undefined ? (['y', LETTER_SPACE_Y] as const) : (['x', LETTER_SPACE_X] as const);
    const step = space * arrow.direction;
    this.isMoving = true;
    for (const sprite of this.sprites.filter(({ bird }) => moved.includes(bird))) {
      const { picture, home } = sprite;
      if (sprite.bird !== wrapped) {
        // Settling also renames the picture and colours the letter anew, as the bird may have
        // entered or left the middle row.
        trial.tween(picture, { [axis]: home[axis] }, SLIDE_MS, { onEnd: () => sprite.settle() });
        continue;
      }
      // With 5 columns and direction 1, the last bird fades out from x 640 to 800, is set down at
      // 0, moved back to -160, and slides in to 0. `settle` has to come first, because it sets the
      // position and makes the bird visible again.
      const comeBack = () => {
        sprite.settle();
        picture[axis] -= step;
        onReturn();
        trial.tween(picture, { [axis]: home[axis] }, SLIDE_MS, {
          onEnd: () => {
            // Cleared before `onEnd`, which may find the word solved and call `finish`; that sets
            // the flag again, and it must stay set. Only the wrapped bird clears it.
            this.isMoving = false;
            onEnd();
          },
        });
      };
      const out = { [axis]: picture[axis] + step, alpha: 0 };
      trial.tween(picture, out, SLIDE_MS, { onEnd: comeBack });
    }
  }

  /** Yellow and blue birds begin with what they do. */
  wake(): void {
    const { trial } = this.task;
    for (const sprite of this.sprites) {
      const { type } = sprite.bird;
      // Each bird draws its own delay, so they do not all act together.
      if (type === 'yellow') trial.after(untilHiding(), () => this.hideLetter(sprite));
      if (type === 'blue') trial.after(untilSwap(), () => this.swapBird(sprite));
    }
  }

  /** Shows the word and whether it was found, and lets all birds fly away. */
  finish(isSolved: boolean, onLeave: () => void, onGone: () => void): void {
    const { trial } = this.task;
    const { colours, hasWires } = this.look;
    const result = isSolved ? 'good' : 'wrong';
    // Refuses arrows until the next `start`.
    this.isMoving = true;
    for (const sprite of this.sprites) {
      const { bird, picture } = sprite;
      // A bird may have been stopped halfway or with its letter hidden. Its place is already the
      // new one, so it can sit down there.
      sprite.settle();
      if (bird.row === MIDDLE_ROW) {
        // Takes the letter from the word, not from the bird, so a lost trial shows the solution as
        // well.
        sprite.showSolution(this.board.word[bird.col], isSolved ? colours.solved : colours.centre);
        if (isSolved) this.hop(sprite);
      } else {
        picture.setAlpha(0.25);
      }
    }
    if (hasWires) this.backgroundLine.setFillStyle(STRIP_COLOURS[result]);
    for (const tile of this.tiles.list as Phaser.GameObjects.Image[]) {
      tile.setFrame(`word_bg_${isSolved ? 'green' : 'red'}`);
    }

    trial.after(RESULT_MS, () => {
      this.tiles.removeAll(true);
      this.showOKKO(isSolved ? 'ok' : 'ko');
    });
    // Birds leave after 1250 ms and `onGone` follows at about 1750, when the mark, shown from 750
    // to about 1650, has faded.
    trial.after(RESULT_MS + MARK_MS, () => {
      onLeave();
      for (const sprite of this.sprites) this.animateOutBird(sprite);
      trial.tween(this.arrows.group, { alpha: 0 }, FLIGHT_MS, { onEnd: onGone });
    });
  }

  private animateInBird({ picture, home }: BirdSprite): void {
    picture.copyPosition(this.pointOutside(picture));
    this.task.trial.tween(picture, home, FLIGHT_MS, { ease: circ.out });
  }

  private animateOutBird({ picture }: BirdSprite): void {
    this.task.trial.tween(picture, this.pointOutside(picture), FLIGHT_MS, { ease: circ.in });
  }

  /** Somewhere beyond any edge of the screen, in the birds' own pixels. */
  private pointOutside({ width, height }: Phaser.GameObjects.Image) {
    // The group's offset is taken off only at the left and upper edges: with the group at x 300, a
    // bird 150 wide starts at -450, which is -150 on the screen. At the other edges the offset
    // just puts it farther out.
    const { birdsGroup, task } = this;
    const screen = task.game!.world;
    const isBeyond = randomFraction() < 0.5;
    return randomFraction() < 0.5
      ? {
          x: randomFraction() * screen.width,
          y: isBeyond ? screen.height + height : -height - birdsGroup.y,
        }
      : {
          x: isBeyond ? screen.width + width : -width - birdsGroup.x,
          y: randomFraction() * screen.height,
        };
  }

  private hideLetter(sprite: BirdSprite): void {
    const { trial } = this.task;
    sprite.hideLetter(true);
    this.blink(sprite);
    this.hooks.onBirdHide();
    // Hiding and showing follow each other without end, until the trial's clock is cleared.
    trial.after(HIDDEN_MS, () => {
      sprite.hideLetter(false);
      this.blink(sprite);
      trial.after(untilHiding(), () => this.hideLetter(sprite));
    });
  }

  private blink({ picture }: BirdSprite): void {
    if (!this.look.blinks) return;
    this.task.trial.tween(picture, { alpha: 0 }, 150, {
      delay: 3,
      repeat: 1,
      // Both runs go towards alpha 0, so the bird would stay invisible without this.
      onEnd: () => picture.setAlpha(1),
    });
  }

  /** A bird changes places with a neighbour. When another move is running, it waits for its next turn. */
  private swapBird(sprite: BirdSprite): void {
    const { trial } = this.task;
    // A new random wait of 5 to 15 seconds, not a place in a queue.
    const waitForNext = () => trial.after(untilSwap(), () => this.swapBird(sprite));
    if (this.isMoving) {
      waitForNext();
      return;
    }

    const neighbour = drawNeighbour(this.board, sprite.bird);
    const other = this.sprites.find(({ bird }) => bird === neighbour)!;
    this.isMoving = true;
    this.hooks.onBirdMove();
    // Has to come before the tweens, which read the new places from `home`.
    swapPlaces(sprite.bird, neighbour);
    trial.tween(other.picture, other.home, SWAP_MS);
    trial.tween(sprite.picture, sprite.home, SWAP_MS, {
      onEnd: () => {
        for (const each of [sprite, other]) each.settle();
        this.isMoving = false;
        // Set before the hook: when the swap solves the word, the hook ends the trial and clears
        // this timer as well. Set afterwards, it would outlive the clearing.
        waitForNext();
        this.hooks.onBirdMoved();
      },
    });
  }

  /** The birds of the word are glad, one after another. */
  private hop({ picture, home, bird }: BirdSprite): void {
    // The first bird hops after 60 ms, the fifth after 300. Up and down take 240, so that one is
    // done at 540, before the mark appears at 750.
    this.task.trial.tween(picture, { y: home.y - HOP.height }, HOP.ms, {
      delay: HOP.delayMs * (bird.col + 1),
      ease: quad.out,
      yoyo: true,
    });
  }

  private showOKKO(frame: 'ok' | 'ko'): void {
    const { okko, task } = this;
    okko.setFrame(frame);
    task.trial.tween(okko, { alpha: 1 }, 100, {
      onEnd: () => task.trial.tween(okko, { alpha: 0 }, 100, { delay: 700 }),
    });
  }

  private addTiles(): void {
    const { scene } = this.tiles;
    for (const { bird, home } of this.sprites) {
      if (bird.row !== MIDDLE_ROW) continue;
      const [x, y] = this.look.anchors[bird.type];
      // `home` fits here because `layOut` gives the tiles and the birds the same position.
      const tile = scene.make.image({ key: 'atlas', frame: 'word_bg_white', ...home }, false);
      this.tiles.add(tile.setOrigin(x, y).setScale(0.95 * SCALE));
    }
  }
}

export class KidsBoardGraphics extends BoardGraphics {
  constructor(task: Game, hooks: Hooks) {
    super(task, LOOKS.kids, hooks);
  }
}

export class EssentialBoardGraphics extends BoardGraphics {
  constructor(task: Game, hooks: Hooks) {
    super(task, LOOKS.essential, hooks);
  }
}
