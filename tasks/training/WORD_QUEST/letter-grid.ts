/*
 * Shows the letter grid of one trial and turns points on the board into tiles. Base picture and
 * repainted tiles share a still layer, which is redrawn after each change to them; whatever moves
 * or glows lies above it. Letters start out transparent until appear is called. Two maps, keyed by
 * tile, remember which tiles have a repainted picture and which have a bubble.
 */
import type { Point } from '#task-framework/core/screen-points';
import { type StillLayer, addStillLayer } from '#task-framework/game/phaser/still-layer';
import type { Game } from './game';
import { type Cell, type Grid, type LetterTile, tileAt } from './grid';
import { FIELD, SOUP, cellAt, cellsBetween, middleOf, tileSize } from './layout';
import { LetterBubble } from './letter-bubble';
import { type Look, drawLetters } from './letter-textures';
import { HINT_SQUARE_LENGTH } from './rules';

const FADE_MS = 200;
/** The letters of a word settle one after the other. */
const WAVE_MS = 30;
const WAVE_SCALE = 1.3;

/** The letters as one picture; over it lie those that look otherwise by now, the hint and the bubbles. */
export class LetterGrid {
  readonly group: Phaser.GameObjects.Container;
  private readonly still: StillLayer;
  private readonly letters: Phaser.GameObjects.Container;
  private readonly fading: Phaser.GameObjects.Container;
  private readonly hintSquare: Phaser.GameObjects.Graphics;
  private readonly bubbles: Phaser.GameObjects.Container;
  private readonly pictures = new Map<LetterTile, Phaser.GameObjects.Image>();
  /**
   * An entry stays until its bubble begins to fade, not just until the finger has left.
   */
  private readonly bubbleOf = new Map<LetterTile, LetterBubble>();

  constructor(
    private readonly task: Game,
    private readonly grid: Grid,
  ) {
    const { scene } = task;
    // Must come first: it creates the textures "letterGrid" and "letters" that the images here
    // name, and removes those of the same names from the trial before.
    drawLetters(scene, grid);
    const holder = scene.add.image(SOUP.x, SOUP.y, 'atlas', 'soup_holder').setOrigin(0);
    const letters = scene.add.image(FIELD.x, FIELD.y, 'letterGrid').setOrigin(0);
    // Repainted tiles join this container later, so they lie over the base picture and share its
    // alpha.
    this.letters = scene.add.container(0, 0, letters).setAlpha(0);
    this.still = addStillLayer(scene);
    this.still.add([holder.setDisplaySize(SOUP.side, SOUP.side), this.letters]);
    this.fading = scene.add.container();
    this.hintSquare = scene.add.graphics();
    this.bubbles = scene.add.container();
    // From back to front: the bubbles cover everything else.
    const layers = [this.still, this.fading, this.hintSquare, this.bubbles];
    this.group = scene.add.container(0, 0, layers);
  }

  destroy(): void {
    this.group.destroy();
  }

  appear(): void {
    // The still layer has to be redrawn at each step, or the fade would not show.
    const onUpdate = () => this.still.redraw();
    this.task.trial.tween(this.letters, { alpha: 1 }, FADE_MS, { onUpdate });
  }

  /** It lies in another place now. */
  onMoved(): void {
    this.still.redraw();
  }

  getTileAtPosition(point: Point): LetterTile | undefined {
    const cell = cellAt(this.grid.length, point);
    return cell && tileAt(this.grid, cell);
  }

  /** The tiles that a finger passes on its way. */
  getTilesBetween(from: Point, to: Point): LetterTile[] {
    // Cells outside the grid are dropped already, so each one here has a tile.
    return cellsBetween(this.grid.length, from, to).map((cell) => tileAt(this.grid, cell));
  }

  paint(tiles: readonly LetterTile[], look: Look): void {
    for (const tile of tiles) {
      // Must match the names given in drawLetters, such as "selected A". There are frames for
      // selected and completed, but none for plain.
      const frame = `${look} ${tile.letter}`;
      const picture = this.pictures.get(tile);
      // A tile keeps one picture and changes its frame, so pictures don't pile up.
      if (picture) picture.setFrame(frame);
      else this.pictures.set(tile, this.addPicture(this.letters, tile, frame));
    }
    this.still.redraw();
  }

  /** The letters of a word that is done fade to their last look. */
  fadeToCompleted(tiles: readonly LetterTile[]): void {
    // Each letter fades in above the still layer, which then needs no redraw at every step. In a
    // word of five the last letter starts after 120 ms and ends at 320 ms.
    tiles.forEach((tile, i) => {
      const next = this.addPicture(this.fading, tile, `completed ${tile.letter}`)
        .setAlpha(0)
        .setScale(WAVE_SCALE);
      this.task.trial.tween(next, { alpha: 1, scale: 1 }, FADE_MS, {
        delay: i * WAVE_MS,
        // The still layer takes over the look in the same step, so the tile doesn't fall back to
        // its earlier one.
        onEnd: () => {
          next.destroy();
          this.paint([tile], 'completed');
        },
      });
    });
  }

  /** Outlines a square from its upper left cell on, or nothing. */
  showHintSquare(cell?: Cell): void {
    const { hintSquare, grid } = this;
    // Clearing comes before the test, so a call without a cell removes the square.
    hintSquare.clear();
    if (!cell) return;
    const { width, height } = tileSize(grid.length);
    const { x, y } = middleOf(grid.length, cell);
    const sides = [HINT_SQUARE_LENGTH * width, HINT_SQUARE_LENGTH * height] as const;
    // The point is the middle of the cell, so half a tile is taken off to reach its corner.
    hintSquare.lineStyle(7, 0xff0000).strokeRoundedRect(x - width / 2, y - height / 2, ...sides, 4);
  }

  hasBubble(tile: LetterTile): boolean {
    return this.bubbleOf.has(tile);
  }

  /**
   * Expects a tile without a bubble: a second one would take over the map entry, and the first
   * could no longer be folded or sent away.
   */
  showBubble(tile: LetterTile, isRight: boolean): void {
    for (const earlier of this.bubbleOf.values()) earlier.fold();
    const bubble = new LetterBubble(this.task, tile, this.grid.length, isRight);
    this.bubbles.add(bubble.group);
    this.bubbleOf.set(tile, bubble);
  }

  /** The bubble stays a moment longer; then the tile can be pressed again. False when it is leaving already. */
  hideBubble(tile: LetterTile): boolean {
    const bubble = this.bubbleOf.get(tile);
    // A tile that has no bubble gives false as well.
    return bubble?.leave(() => this.bubbleOf.delete(tile)) ?? false;
  }

  private addPicture(
    parent: Phaser.GameObjects.Container,
    tile: LetterTile,
    frame: string,
  ): Phaser.GameObjects.Image {
    const { x, y } = middleOf(this.grid.length, tile);
    const picture = this.task.scene.add.image(x, y, 'letters', frame);
    parent.add(picture);
    return picture;
  }
}
