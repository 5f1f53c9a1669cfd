import { maskBy } from '#task-framework/game/phaser/masks';
import { Carousel } from './carousel';
import type { Game } from './game';
import { COLUMN } from './layout';

const MIDDLE = COLUMN.x + COLUMN.width / 2;

/** Pictures show between these heights, and fade towards them. */
const TOP = 43;
const BOTTOM = 756;
const BACKGROUND = 0x9dc248;
/** So far bands reach into the fading pictures: a gap would shine through on a canvas of other pixels. */
const OVERLAP = 2;
/** How far the upper picture reaches out of the column. */
const ABOVE = 300;

const ARROW_SIZE = 70;
/** An arrow can be pressed from the middle picture to the end of the column. */
const ARROWS = [
  { step: -1, y: 109, essentialY: 54, from: 0, to: 172 },
  { step: 1, y: 695, essentialY: 745, from: 606, to: 806 },
] as const;

/** What of the pictures shows on a background that isn't plain. */
const ESSENTIAL_WINDOW = [1248, 97, 500, 600] as const;

/** The carousel of pictures, with an arrow above and below. */
export class Column {
  readonly group: Phaser.GameObjects.Container;
  readonly carousel: Carousel;
  private readonly arrows: readonly Phaser.GameObjects.Image[];
  private readonly touchAreas: readonly Phaser.GameObjects.Zone[];

  constructor(task: Game, onPressed: (step: 1 | -1) => void) {
    const { scene, designSize, skin } = task;
    this.carousel = new Carousel(task);
    this.group = scene.add.container(0, 0, this.carousel.group);
    if (skin === 'essential') {
      maskBy(this.carousel.group, scene.make.graphics().fillRect(...ESSENTIAL_WINDOW));
    } else {
      const addBand = (y: number, height: number) =>
        scene.add.rectangle(COLUMN.x, y, COLUMN.width, height, BACKGROUND).setOrigin(0);
      this.group.add([
        addBand(-ABOVE, ABOVE + TOP + OVERLAP),
        scene.add.image(COLUMN.x, TOP, 'atlas', 'gradient_up').setOrigin(0),
        scene.add.image(COLUMN.x, BOTTOM, 'atlas', 'gradient_down').setOrigin(0, 1),
        addBand(BOTTOM - OVERLAP, designSize.height - BOTTOM),
      ]);
    }
    this.arrows = ARROWS.map(({ step, y, essentialY }) =>
      scene.add
        .image(MIDDLE, skin === 'essential' ? essentialY : y, 'atlas', 'arrow')
        .setDisplaySize(ARROW_SIZE, ARROW_SIZE)
        .setAngle(step > 0 ? 180 : 0),
    );
    this.touchAreas = ARROWS.map(({ step, from, to }) =>
      scene.add
        .zone(MIDDLE, (from + to) / 2, COLUMN.width, to - from)
        .setInteractive({ cursor: 'pointer' })
        .on('pointerdown', () => onPressed(step)),
    );
    this.group.add([...this.arrows, ...this.touchAreas]);
  }

  /** Where the player may choose among the pictures. */
  get hasArrows(): boolean {
    return this.arrows[0].visible;
  }

  set hasArrows(hasArrows: boolean) {
    for (const arrow of this.arrows) arrow.setVisible(hasArrows);
    for (const { input } of this.touchAreas) input!.enabled = hasArrows;
  }
}
