/*
 * Keeps the first tile that was tapped and, when a neighbour follows, asks whether the two may be
 * exchanged. Refused pairs glide there and back; allowed ones are twisted in the grid, and the
 * pass goes to the bed to be played. Meanwhile four corner pictures open around the first tile and
 * stretch over the second. Their running tweens are kept in one list, so that a new movement can
 * cancel the old one.
 */
import type { Timed } from '#task-framework/core/engine-clock';
import type { Bed } from './bed';
import { availableMovement, twist } from './matches';
import { TILE_SWAP_TIME, type Tile } from './tile';

const TWISTER_SELECT_TIME = 150;
/** The frame is drawn at this scale, and its measures are those before it. */
const SCALE = 0.5;

/** In which direction from the middle each corner lies. */
const CORNERS = [
  { frame: 'selector_top_left', x: -1, y: -1 },
  { frame: 'selector_top_right', x: 1, y: -1 },
  { frame: 'selector_bottom_left', x: -1, y: 1 },
  { frame: 'selector_bottom_right', x: 1, y: 1 },
];

/** Turns taps on tiles into twists, and frames what is chosen. */
export class Twister {
  firstTile?: Tile;
  private readonly selector: Phaser.GameObjects.Container;
  private readonly corners: { x: number; y: number; picture: Phaser.GameObjects.Image }[];
  private readonly selectorDiff: number;
  private showingSelector = false;
  private moves: Timed[] = [];

  constructor(private readonly bed: Bed) {
    const { scene } = bed.task;
    this.selectorDiff = bed.tileWidth / 4;
    this.corners = CORNERS.map(({ frame, x, y }) => ({
      x,
      y,
      picture: scene.add.image(0, 0, 'atlas_ui', frame),
    }));
    const pictures = this.corners.map(({ picture }) => picture);
    this.selector = scene.add.container(0, 0, pictures).setScale(SCALE).setAlpha(0);
    bed.group.add(this.selector);
  }

  click(tile: Tile): void {
    const { firstTile: first } = this;
    if (first && tile.item.isNextTo(first.item)) {
      tile.select();
      this.stretchTo(first, tile);
      this.firstTile = undefined;
      this.movement(first, tile);
      return;
    }
    // This clears firstTile, but the copy in first remains. A second tap on the same tile
    // therefore only drops the choice, while a tap further away moves it there.
    this.unselect();
    if (tile === first) return;
    this.firstTile = tile;
    tile.select();
    this.openAround(tile);
  }

  /** Forgets what is chosen. */
  unselect(): void {
    this.hideSelector();
    this.firstTile?.unselect();
    this.firstTile = undefined;
  }

  hideSelector(): void {
    if (!this.showingSelector) return;
    this.showingSelector = false;
    this.startMoves(TWISTER_SELECT_TIME, () => ({ x: 0, y: 0 }));
    this.fadeTo(0);
  }

  private openAround({ sprite }: Tile): void {
    this.showingSelector = true;
    this.selector.copyPosition(sprite);
    // All corners begin in the middle and spread from there.
    for (const { picture } of this.corners) picture.setPosition(0);
    const x = sprite.width / 2 + this.selectorDiff;
    const y = sprite.height / 2 + this.selectorDiff;
    this.startMoves(TWISTER_SELECT_TIME, (corner) => ({ x: corner.x * x, y: corner.y * y }));
    this.fadeTo(1);
  }

  /** Only the corners on the second tile's side move on. */
  private stretchTo(first: Tile, second: Tile): void {
    const dx = second.item.x - first.item.x;
    const dy = second.item.y - first.item.y;
    const { width, height } = second.sprite;
    // Measured before the scale of 0.5. With tiles 100 wide, pictures 104 wide and middles 100
    // apart, this gives 100 + 156 + 25 - 4 = 277, or 138.5 on the screen. That is 38.5 beyond the
    // second middle, as far as openAround goes from the first.
    const reach = (distance: number, size: number) =>
      Math.abs(distance) + 1.5 * size + this.selectorDiff - 4;
    const x = dx * reach(second.sprite.x - this.selector.x, width);
    const y = dy * reach(second.sprite.y - this.selector.y, height);
    this.startMoves(TILE_SWAP_TIME, (corner) => {
      // For two tiles side by side dy is 0, which no corner has, so only the corners on one side
      // match.
      if (corner.x === dx) return { x };
      if (corner.y === dy) return { y };
      return {};
    });
    // startMoves has just cancelled the fade, which may still have been running after a quick
    // second tap.
    this.fadeTo(1);
  }

  /** A new move takes the place of one that still runs. */
  private startMoves(ms: number, endsOf: (corner: { x: number; y: number }) => object): void {
    const { clock } = this.bed;
    for (const move of this.moves) clock.remove(move);
    this.moves = this.corners.map((corner) => clock.tween(corner.picture, endsOf(corner), ms));
  }

  private fadeTo(alpha: number): void {
    // Joins the list that startMoves has just replaced, so it has to be called after it; the other
    // way round the fade would be cancelled at once.
    this.moves.push(this.bed.clock.tween(this.selector, { alpha }, TWISTER_SELECT_TIME));
  }

  private movement(first: Tile, second: Tile): void {
    const { bed } = this;
    // Set before the glide begins. A refusal ends in bed.rest, an accepted twist is handed to
    // bed.play.
    bed.isMoving = true;
    if (!availableMovement(bed.grid, first.item, second.item)) {
      this.refuse(first, second);
    } else if (first.item.isHyper() || second.item.isHyper()) {
      // A magic tile stays where it is and takes the other one's colour away.
      this.accept(first, second);
    } else {
      // Only the pictures move here. The items keep their cells until twist exchanges them in the
      // grid, after both have arrived.
      first.glideTo(second.item);
      second.glideTo(first.item, () => {
        for (const tile of [first, second]) tile.unselect();
        this.accept(first, second);
      });
    }
  }

  private accept(first: Tile, second: Tile): void {
    const { bed } = this;
    // Read before twist runs, which can change the kind of an item at once. Without a current
    // target the twist counts as aimless.
    const { currentTarget } = bed.factory.target;
    // Once all is over there may be another target, and the tiles may have become something else.
    const isAimless = ![first, second].some(({ item }) => currentTarget?.match(item));
    bed.play(twist(bed.grid, first.item, second.item), () => {
      bed.task.soundOk.play({ volume: 0.8 });
      bed.factory.emit('factory:twist', { isAimless });
    });
  }

  /** There and back. */
  private refuse(first: Tile, second: Tile): void {
    const { bed } = this;
    bed.task.soundFail.play({ volume: 0.8 });
    bed.task.soundTwistFail.play({ volume: 0.8 });
    first.glideTo(second.item);
    second.glideTo(first.item, () => {
      // The trial in availableMovement was taken back, so each item still names the cell its tile
      // came from.
      first.glideTo(first.item);
      second.glideTo(second.item, () => {
        this.hideSelector();
        for (const tile of [first, second]) tile.unselect();
        bed.rest();
      });
    });
  }
}
