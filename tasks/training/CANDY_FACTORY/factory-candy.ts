import { cubic } from '#task-framework/core/easings';
import type { Point } from '#task-framework/core/screen-points';
import type { Game } from './game';
import { DESIGN } from './layout';
import type { Pot } from './pot';
import { type Candy, kindOf } from './rules';
import { type Skin, frameOf } from './skins';

const FLIGHT_MS = 200;
const FADE_MS = 100;

/** A candy of the factory, with its place. */
export class FactoryCandy {
  readonly picture: Phaser.GameObjects.Image;
  isInPlay = false;

  private readonly name: string;
  private originalPosition!: Point;
  private readonly forbidden: Phaser.GameObjects.Image;
  private readonly shadow?: Phaser.GameObjects.Image;
  private isOffered = false;
  /** It waits for a pot or is on its way: nobody can take it. */
  private isBusy = false;

  constructor(
    private readonly task: Game,
    private readonly skin: Skin,
    private readonly group: Phaser.GameObjects.Container,
    readonly id: Candy,
  ) {
    this.name = frameOf(skin, id);
    const add = (frame: string) => {
      const picture = task.scene.add.image(0, 0, 'atlas', frame);
      group.add(picture);
      return picture;
    };
    this.forbidden = add('forbidden');
    if (skin.hasShadows) this.shadow = add(`${skin.kinds[kindOf(id)]}_shadow`);
    this.picture = add(this.name).setName(this.name);
    this.picture.setInteractive({ cursor: 'pointer', draggable: true });
  }

  /** `shift` is how far to the right its machine is from where it was drawn. */
  layOut(shift: number): void {
    const [x, y] = this.skin.places[this.id];
    const home = { x: x * DESIGN.width + shift, y: y * DESIGN.height };
    this.originalPosition = home;
    this.forbidden.copyPosition(home);
    this.shadow?.copyPosition(home);
    if (!this.isBusy) this.picture.copyPosition(home);
  }

  /** Back to its place for a new trial, in whatever state it was. */
  reset(isInPlay: boolean): void {
    this.isInPlay = isInPlay;
    this.isOffered = false;
    this.forbidden.setVisible(!isInPlay);
    this.picture.setVisible(isInPlay);
    this.settle();
  }

  /** The player may take it now. */
  offer(isOffered: boolean): void {
    this.isOffered = isOffered;
    this.updateInput();
  }

  /** The player has it in hand. */
  pickUp(): void {
    this.shadow?.setVisible(true);
    this.picture.setFrame(`${this.name}_over`);
    this.group.bringToTop(this.picture);
  }

  /** Chosen by a tap: it keeps its glow. */
  waitForPot(): void {
    this.setBusy(true);
    this.picture.copyPosition(this.originalPosition);
  }

  flyHome(): void {
    this.setBusy(true);
    this.picture.setFrame(this.name);
    this.task.trial.tween(this.picture, this.originalPosition, FLIGHT_MS, {
      ease: cubic.out,
      onEnd: () => this.settle(),
    });
  }

  /** Leaves the hand for a pot; another one like it then appears at its place. */
  fallInto(pot: Pot, onFallen: () => void): void {
    const { trial } = this.task;
    this.setBusy(true);
    this.picture.setFrame(this.name).setVisible(!this.skin.showsContents);
    const fall = { ...pot.mouth, scale: 0.4 };
    trial.tween(this.picture, fall, FLIGHT_MS, {
      ease: cubic.in,
      onEnd: () => {
        this.settle();
        this.picture.setVisible(true).setAlpha(0);
        trial.tween(this.picture, { alpha: 1 }, FADE_MS);
        onFallen();
      },
    });
  }

  private settle(): void {
    this.shadow?.setVisible(false);
    this.picture.setFrame(this.name).setScale(1).setAlpha(1).copyPosition(this.originalPosition);
    this.setBusy(false);
  }

  private setBusy(isBusy: boolean): void {
    this.isBusy = isBusy;
    this.updateInput();
  }

  private updateInput(): void {
    const { input } = this.picture;
    if (input) input.enabled = this.isInPlay && this.isOffered && !this.isBusy;
  }
}
