import { quad } from '#task-framework/core/easings';
import type { EngineClock, Timed } from '#task-framework/core/engine-clock';
import type { Point } from '#task-framework/core/screen-points';
import { getText } from '#task-framework/core/texts';
import { type StillLayer, addStillLayer } from '#task-framework/game/phaser/still-layer';
import type { Game } from './game';
import { PANEL } from './layout';

export const YELLOW = '#FFBB01';
export const BLACK = '#000000';

interface Look {
  size: number;
  color: string;
  /** Around the place; otherwise the text begins there. */
  isCentred?: boolean;
}

/** The slate beside the board, with its labels. Others put their figures and lamps on it. */
export class Panel {
  readonly group: Phaser.GameObjects.Container;
  private readonly still: StillLayer;

  constructor(private readonly task: Game) {
    const { scene, languageBundle } = task;
    this.still = addStillLayer(scene);
    this.group = scene.add.container(0, 0, this.still);

    const label = { size: 40, color: BLACK };
    const title = getText(languageBundle, 'TEXT_OPERATION').toLocaleUpperCase();
    const time = getText(languageBundle, 'TEXT_TIME');
    const extraTime = getText(languageBundle, 'TEXT_EXTRA_TIME');
    const size = 40 - 2 * Math.max(0, extraTime.length - 12);
    this.still.add([
      scene.add.image(0, 0, 'atlas', 'interface_right.png').setOrigin(0),
      this.addText(0.505, 0.1715, { ...label, isCentred: true }).setText(title),
      this.addText(0.15, 0.474, label).setText(time),
      this.addText(0.15, 0.562, { ...label, size }).setText(extraTime),
    ]);
  }

  moveTo({ x, y }: Point): void {
    this.group.setPosition(x, y);
    this.still.redraw();
  }

  /** At shares of the panel's width and height. */
  addText(x: number, y: number, { size, color, isCentred }: Look): Phaser.GameObjects.Text {
    const style = { fontFamily: 'Lato', fontStyle: '900', fontSize: size, color, align: 'center' };
    const text = this.task.scene.add.text(x * PANEL.width, y * PANEL.height, '', style);
    if (isCentred) text.setOrigin(0.5);
    this.group.add(text);
    return text;
  }

  addLamp(x: number, y: number, frame: string): Phaser.GameObjects.Image {
    const size = 0.17 * PANEL.width;
    const lamp = this.task.scene.add
      .image(x * PANEL.width, y * PANEL.height, 'atlas', frame)
      .setDisplaySize(size, size)
      .setAlpha(0);
    this.group.add(lamp);
    return lamp;
  }
}

const FLASH_MS = 450;
const FLASHES = 3;

/** A third of the time each to light up, to stay and to go out. */
const flash = (part: number) => quad.in(Math.min(1, 3 * part, 3 * (1 - part)));

/** Shows something a few times that can't be seen otherwise. */
export function blink(clock: EngineClock, target: { alpha: number }): Timed {
  target.alpha = 0;
  return clock.tween(target, { alpha: 1 }, FLASH_MS, { ease: flash, repeat: FLASHES - 1 });
}
