import { cubic } from '#task-framework/core/easings';
import { showMark } from '#task-framework/game/marks';
import type { Game } from './game';
import { COLUMN } from './layout';
import { pictureOf } from './pictures';
import { type Round, neighbourOf } from './rules';

/** Where the upper edges of the three cards rest. */
const REST = [-270.8, 172.8, 584.8];
const FADED = 0.5;

const STEP_MS = 300;
const PAUSE_MS = 200;

/** A card with the picture of a word. */
class Card {
  readonly group: Phaser.GameObjects.Container;
  private readonly picture: Phaser.GameObjects.Image;
  /** Stands in for a picture that couldn't be loaded. */
  private readonly name: Phaser.GameObjects.Text;
  private readonly tick: Phaser.GameObjects.Image;

  constructor(private readonly task: Game) {
    const { scene } = task;
    const card = scene.add.image(0, 0, 'atlas', 'image_holder');
    this.picture = scene.add.image(0, 0, 'atlas', 'ok');
    this.name = scene.add
      .text(0, 0, '', { fontFamily: 'Lato', fontStyle: '900', fontSize: 64, color: '#173E41' })
      .setOrigin(0.5);
    this.tick = scene.add.image(5, 5, 'atlas', 'ok');
    this.group = scene.add
      .container(COLUMN.x + COLUMN.width / 2, 0, [card, this.picture, this.name, this.tick])
      .setScale(COLUMN.width / card.width);
  }

  show({ key, word }: { key: string; word: string }): void {
    const texture = pictureOf(key);
    const hasPicture = this.task.scene.textures.exists(texture);
    if (hasPicture) this.picture.setTexture(texture);
    this.picture.setVisible(hasPicture);
    this.name.setText(hasPicture ? '' : word);
    this.tick.setVisible(false);
  }

  showTick(isRight: boolean): void {
    showMark(this.task.trial, this.tick, isRight);
  }

  /** -1 is the upper place, 0 the middle, 1 the lower one. */
  place(at: number): void {
    const [upper, middle, lower] = REST;
    const y = middle + at * (at < 0 ? middle - upper : lower - middle);
    this.group.setY(y + COLUMN.width / 2).setAlpha(1 - FADED * Math.min(1, Math.abs(at)));
  }
}

/** The pictures of a trial, one above the other: the middle one is that of the current word. */
export class Carousel {
  readonly group: Phaser.GameObjects.Container;
  private cards: readonly Card[];
  private round!: Round;
  /** The picture in the middle. */
  private shown!: number;

  constructor(private readonly task: Game) {
    this.cards = REST.map(() => new Card(task));
    const groups = this.cards.map((card) => card.group);
    this.group = task.scene.add.container(0, 0, groups).setVisible(false);
  }

  start(round: Round): void {
    this.round = round;
    this.shown = round.current;
    this.group.setVisible(true);
    this.cards.forEach((card, i) => {
      const at = i - 1;
      card.show(
        this.wordAt(at === 0 ? this.shown : neighbourOf(round, this.shown, at > 0 ? 1 : -1)),
      );
      card.place(at);
    });
  }

  showTick(isRight: boolean): void {
    this.cards[1].showTick(isRight);
  }

  /** Turns to the current picture, whichever way it lies. */
  turnToCurrent(onEnd: () => void): void {
    const distance = this.round.current - this.shown;
    if (distance === 0) {
      onEnd();
      return;
    }
    const steps = Math.abs(distance);
    const ms = steps === 1 ? STEP_MS : (2 * STEP_MS) / Math.max(steps, 3);
    const turnOn = () => {
      if (this.shown === this.round.current) onEnd();
      else this.turn(distance > 0 ? 1 : -1, turnOn, ms);
    };
    turnOn();
  }

  /** Turns to the next picture, or with -1 to the one before. */
  turn(step: 1 | -1, onEnd: () => void, ms = STEP_MS): void {
    const { round, cards } = this;
    const { trial } = this.task;
    this.shown = neighbourOf(round, this.shown, step);
    cards[1 + step].show(this.wordAt(this.shown));
    const leaving = cards[1 - step];
    let isAround = false;

    const way = { part: 0 };
    const onUpdate = () => {
      cards.forEach((card, i) => card.place(i - 1 - step * way.part));
      if (way.part < 0.5) return;
      // The card that leaves at one end comes in again at the other.
      if (!isAround) leaving.show(this.wordAt(neighbourOf(round, this.shown, step)));
      isAround = true;
      leaving.place(step * (2 - way.part));
    };
    trial.tween(way, { part: 1 }, ms, { ease: cubic.inOut, onUpdate });
    trial.after(ms + PAUSE_MS, () => {
      this.cards = cards.map((_, i) => cards[(i + step + cards.length) % cards.length]);
      onEnd();
    });
  }

  private wordAt(index: number) {
    return this.round.images[index].word;
  }
}
