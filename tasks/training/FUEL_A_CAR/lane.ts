import type { Timed } from '#task-framework/core/engine-clock';
import { cubic } from '#task-framework/core/easings';
import type { Game } from './game';
import { type Car, type Phase, type Station, brightnessOf } from './rules';
import type { Skin } from './skins';

const HEIGHT = 216;
/** The part of the bay's picture that is shown. */
const BAY_WIDTH = 864;
/** To the right of the bay's middle. */
const GATE_X = 230.4;
const ARROW_X = { road: 326.4, plain: 259.2 };
const PLAIN_WIDTH = 326.4;
/** What is wholly transparent would take no presses. */
const FAINTEST = 0.01;
const GATE_MS = 180;
const OPEN_GATE = 0.18;

/** Where cars are served in a lane. A press lets them go. */
export class Lane {
  readonly marker: Phaser.GameObjects.Container;
  private readonly bay: Phaser.GameObjects.Image | Phaser.GameObjects.Rectangle;
  private readonly gate?: Phaser.GameObjects.Image;
  private gateMove?: Timed;
  private isOpen = false;

  constructor(
    private readonly task: Game,
    skin: Skin,
    field: Phaser.GameObjects.Container,
    index: number,
    onPressed: () => void,
  ) {
    const { scene } = task;
    const arrow = scene.add.image(0, 0, 'atlas', 'arrow');
    this.marker = scene.add.container(skin.stopX, skin.laneY[index]);
    field.add(this.marker);
    if (skin.hasRoad) {
      this.bay = scene.add.image(0, 0, 'atlas', 'finish').setCrop(0, 0, BAY_WIDTH, HEIGHT);
      this.gate = scene.add.image(GATE_X, -HEIGHT / 2, 'atlas', 'gate_green').setOrigin(0.5, 0);
      this.marker.add([this.bay, arrow.setPosition(ARROW_X.road, 0).setScale(0.8), this.gate]);
    } else {
      this.bay = scene.add.rectangle(0, 0, PLAIN_WIDTH, HEIGHT, 0xffffff, 0.3);
      this.marker.add([this.bay, arrow.setPosition(ARROW_X.plain, 0)]);
    }
    this.bay.setInteractive({ cursor: 'pointer' }).on('pointerdown', onPressed);
  }

  show(station: Station, cars: readonly Car[]): void {
    const served = cars.find(isServed);
    this.bay.input!.enabled = served !== undefined;
    this.marker.setAlpha(served ? Math.max(FAINTEST, brightnessOf(station, served)) : 1);
    const isAny = (phases: readonly Phase[]) => cars.some(({ phase }) => phases.includes(phase));
    this.openGate(isAny(['ready', 'finished', 'leaving']) && !isAny(['waiting', 'filling']));
  }

  private openGate(isOpen: boolean): void {
    if (isOpen === this.isOpen || !this.gate) return;
    this.isOpen = isOpen;
    // It may still be moving when the next trial begins.
    const { engineClock } = this.task;
    engineClock.remove(this.gateMove);
    const scaleY = isOpen ? OPEN_GATE : 1;
    this.gateMove = engineClock.tween(this.gate, { scaleY }, GATE_MS, { ease: cubic.out });
  }
}

/** The bay belongs to this car. */
export const isServed = ({ phase }: Car) => phase === 'filling' || phase === 'ready';
