import { getRandom } from '#task-framework/core/random';
import { getText } from '#task-framework/core/texts';
import { AbstractFactory } from '#task-framework/game/board';
import type { SampleTask } from './game';

const COLUMNS = 5;
const DISTANCE = 180;
const SIGN_STYLE = {
  position: 'absolute',
  top: '12px',
  left: '12px',
  padding: '8px 20px',
  borderRadius: '20px',
  background: '#fffdf8',
  color: '#173e41',
  font: '700 17px/24px Lato, sans-serif',
  whiteSpace: 'nowrap',
};

interface MeadowEvents {
  'factory:start': void;
  /** A tap on the open flower, or on a bud. */
  'factory:right': void;
  'factory:wrong': void;
}

/** The game's board. */
export class Meadow extends AbstractFactory<MeadowEvents> {
  /** The flower to find. */
  open!: Phaser.GameObjects.Image;
  /** Page element with what the player has to do. */
  readonly sign = document.createElement('div');
  private flowers: Phaser.GameObjects.Image[] = [];

  constructor(private readonly task: SampleTask) {
    super(task.game);
    const { width, height } = task.designSize;
    task.scene.add
      .tileSprite(0, height * 0.72, width, height * 0.28, 'atlas', 'grass')
      .setOrigin(0);
    Object.assign(this.sign.style, SIGN_STYLE);
    this.sign.textContent = getText(task.languageBundle, 'TEXT_FIND');
    task.getHTMLContainer()?.append(this.sign);
  }

  grow(buds: number): void {
    for (const flower of this.flowers) flower.destroy();
    this.flowers = Array.from({ length: buds + 1 }, (_, i) => this.plant(i, buds + 1));
    this.open = getRandom(this.flowers)!.setFrame('open');
    this.emit('factory:start');
  }

  /** The tutorial lets the player tap only when it is time to. */
  lock(isLocked: boolean): void {
    this.task.scene.input.enabled = !isLocked;
  }

  onDestroy(): void {
    this.sign.remove();
  }

  private plant(place: number, count: number): Phaser.GameObjects.Image {
    const { width, height } = this.task.designSize;
    const columns = Math.min(count, COLUMNS);
    const rows = Math.ceil(count / columns);
    const x = width / 2 + ((place % columns) - (columns - 1) / 2) * DISTANCE;
    const y = height * 0.36 + (Math.floor(place / columns) - (rows - 1) / 2) * DISTANCE;
    const flower = this.task.scene.add
      .image(x, y, 'atlas', 'bud')
      .setInteractive({ cursor: 'pointer' });
    return flower.on('pointerdown', () =>
      this.emit(flower === this.open ? 'factory:right' : 'factory:wrong'),
    );
  }
}
