import { type Size, type View, isUpright } from '#task-framework/game/phaser/fit';
import { type Kind, frameOf } from './kinds';
import { WORLD } from './trunks';

const ICON_SCALE = 0.45;
const CORNER = 40;
const Y = 0.08 * WORLD.height;
const FROM_EDGE = 60;

/** Lists the kinds that belong on the beach or in the sea, in the order in which they came. */
export class Badge {
  readonly group: Phaser.GameObjects.Container;
  /** Behind the icons; tooltips point at it. */
  backing!: Phaser.GameObjects.Rectangle;

  constructor(
    private readonly scene: Phaser.Scene,
    private readonly side: 'left' | 'right',
    /** From icon to icon. */
    private readonly distance: number,
  ) {
    this.group = scene.add.container();
  }

  show(kinds: readonly Kind[]): void {
    const { scene, group, distance } = this;
    group.removeAll(true);
    const icons = [...new Set(kinds)].map((kind, i) =>
      scene.make
        .image({ x: i * distance, y: 0, key: 'atlas', frame: frameOf(kind, true) }, false)
        .setScale(ICON_SCALE),
    );
    const size = icons[0].displayWidth;
    const width = size + (icons.length - 1) * distance;
    this.backing = scene.add
      .rectangle(-45, -size / 2, width, size, 0xffffff, 0.5)
      .setOrigin(0)
      .setRounded(CORNER);
    group.add([this.backing, ...icons]);
  }

  /** Near an upper corner; that of the sea near a lower one where the sea lies below. */
  place({ ratio, insets }: View, world: Size, isPhone: boolean): void {
    const { group, backing, side } = this;
    const { width, height } = backing;
    const upright = isUpright(world);
    const fromEdge = insets[side] + (isPhone && !upright ? width / 2 : FROM_EDGE);
    const left = side === 'left' ? fromEdge : world.width - fromEdge - width;
    group.scaleY = (isPhone ? 1.07 : 1) / ratio;
    const isBelow = upright && side === 'right';
    const inset = insets[isBelow ? 'bottom' : 'top'];
    const y = Y + (isPhone ? inset + (height / 2) * group.scaleY : 0);
    group.setPosition(left - backing.x, isBelow ? world.height - y : y);
  }
}
