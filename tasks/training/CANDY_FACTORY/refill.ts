import type { Game } from './game';
import type { Pot } from './pot';
import type { FactoryCandy } from './factory-candy';

/** A shorter press is a tap. */
const SHORTEST_DRAG_MS = 150;
/** And so is one that stays within so many pixels of the board: not every finger is quick. */
const TAP_REACH = 40;
/** So far above the finger a dragged candy moves, in pixels of the board. */
const LIFT = 80;

interface Hooks {
  onPressed(): void;
  onDropped(candy: FactoryCandy, pot: Pot): void;
}

/** The player's hand: it drags a candy into a pot, or taps the candy and then the pot. */
export class Refill {
  /** In the player's hand. */
  private dragged?: FactoryCandy;
  /** Tapped, and waiting for a pot. */
  private chosen?: FactoryCandy;
  /** The pot under the dragged candy. */
  private target?: Pot;
  /** On which pot the last press began, and when. */
  private press?: { pot: Pot; time: number };

  constructor(
    private readonly task: Game,
    private readonly candies: readonly FactoryCandy[],
    private readonly pots: readonly Pot[],
    private readonly hooks: Hooks,
  ) {
    for (const candy of candies) {
      candy.picture
        .on('dragstart', () => this.onDragStart(candy))
        .on('drag', (pointer: Phaser.Input.Pointer, x: number, y: number) =>
          this.onDrag(candy, pointer, x, y),
        )
        .on('dragend', (pointer: Phaser.Input.Pointer) => this.onDragEnd(candy, pointer));
    }
    for (const pot of pots) {
      pot.box
        .on('pointerdown', ({ downTime }: Phaser.Input.Pointer) => {
          this.press = { pot, time: downTime };
        })
        .on('pointerup', (pointer: Phaser.Input.Pointer) => this.onPotUp(pot, pointer));
    }
  }

  /** The player may take these now, and no others. */
  offer(candies: readonly FactoryCandy[]): void {
    // The engine doesn't tell when a candy is let go that can't be taken any more.
    this.letGo();
    for (const candy of this.candies) candy.offer(candies.includes(candy));
  }

  /** Forgets what is in the hand: a new trial has put it back. */
  reset(): void {
    this.dragged = this.chosen = this.target = undefined;
  }

  /** The candy that waits for a pot hangs on the mouse, where there is one. */
  update(): void {
    const { worldX, worldY, wasTouch } = this.task.scene.input.activePointer;
    if (!wasTouch) this.chosen?.picture.setPosition(worldX, worldY);
  }

  private onDragStart(candy: FactoryCandy): void {
    // A second finger has to wait.
    if (this.dragged) return;
    this.letGo();
    this.dragged = candy;
    candy.pickUp();
    this.hooks.onPressed();
  }

  private onDrag(candy: FactoryCandy, pointer: Phaser.Input.Pointer, x: number, y: number): void {
    if (candy !== this.dragged) return;
    const { width, height } = this.task.game!.world;
    const { picture } = candy;
    const lift = pointer.wasTouch ? Math.min(pointer.getDistance(), LIFT) : 0;
    picture.setPosition(x, Math.min(y - lift, height - picture.height / 2));

    const bounds = picture.getBounds();
    const isUnder = ({ box }: Pot) =>
      Phaser.Geom.Intersects.RectangleToRectangle(box.getBounds(), bounds);
    const distance = ({ mouth }: Pot) => Math.abs(mouth.x - picture.x);
    const [nearest] = this.pots
      .filter((pot) => pot.isWaiting && !pot.isDimmed && isUnder(pot))
      .sort((a, b) => distance(a) - distance(b));
    this.aimAt(nearest);
    if (bounds.top < 0 || bounds.left < 0 || bounds.right > width) this.putBack(candy);
  }

  private onDragEnd(candy: FactoryCandy, pointer: Phaser.Input.Pointer): void {
    // It may have flown home from the edge of the board.
    if (candy !== this.dragged) return;
    const isTap = pointer.getDuration() < SHORTEST_DRAG_MS || pointer.getDistance() < TAP_REACH;
    if (isTap) this.choose(candy);
    else if (this.target) this.drop(candy, this.target);
    else this.putBack(candy);
  }

  /** From now on it waits for a pot. */
  private choose(candy: FactoryCandy): void {
    this.aimAt(undefined);
    this.dragged = undefined;
    this.chosen = candy;
    candy.waitForPot();
    this.openPots(true);
  }

  /** It has found no pot. The tutorial's next step is a tap on one, so there it stays chosen. */
  private putBack(candy: FactoryCandy): void {
    if (this.task.isTutorial()) this.choose(candy);
    else this.letGo();
  }

  private onPotUp(pot: Pot, { downTime }: Phaser.Input.Pointer): void {
    const hasBegunHere = this.press?.pot === pot && this.press.time === downTime;
    if (hasBegunHere && this.chosen && !pot.isDimmed) this.drop(this.chosen, pot);
  }

  private drop(candy: FactoryCandy, pot: Pot): void {
    this.reset();
    this.openPots(false);
    this.hooks.onDropped(candy, pot);
  }

  /** The hand opens, away from any pot. */
  private letGo(): void {
    this.aimAt(undefined);
    (this.dragged ?? this.chosen)?.flyHome();
    this.reset();
    this.openPots(false);
  }

  private aimAt(pot: Pot | undefined): void {
    if (pot === this.target) return;
    this.target?.show(false);
    this.target = pot;
    this.target?.show(true);
  }

  /** Pots take a press only while a candy waits for one. */
  private openPots(isOpen: boolean): void {
    for (const pot of this.pots) pot.takesInput = isOpen;
  }
}
