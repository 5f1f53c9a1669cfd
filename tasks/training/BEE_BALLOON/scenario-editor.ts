/*
 * Lets a field be edited by mouse and prints the result to the console. A click on the ground goes
 * to the current mode, which adds to a list of points, measures a circle, or adds, grabs or
 * removes an item. The labels at the top switch mode and size, export and clear. Places are kept
 * in world coordinates on the sprites and become percentages when they are exported. Dragging
 * needs `onUpdate` to be called repeatedly with the pointer.
 */
import { getRandom } from '#task-framework/core/random';
import type { EngineClock } from '#task-framework/core/engine-clock';
import type { Point } from '#task-framework/core/screen-points';
import type { Trial } from './board';
import { Field } from './field';
import type { Game } from './game';
import { BOX, type ItemRecord, SCENARIOS, SIZES, type SizeName, pointAt } from './layouts';
import { ObstacleView } from './obstacle-view';

type Kind = 'balloon' | 'bomb';

/**
 * Holds no position of its own: the sprite's place is the item's place, for dragging as for the
 * export.
 */
interface Item {
  kind: Kind;
  size: SizeName;
  sprite: Phaser.GameObjects.Image;
}

/**
 * Only the modes that work on items have a `kind`, so a switch on `does` tells the compiler where
 * it can be read.
 */
type Mode = { text: string } & (
  { does: 'outline' | 'obstacle' | 'circle' } | { does: 'add' | 'move' | 'remove'; kind: Kind }
);

export const EDITOR_MODES: readonly Mode[] = [
  { text: 'Add points', does: 'outline' },
  { text: 'Add points for obstacle', does: 'obstacle' },
  { text: 'Add balloons', does: 'add', kind: 'balloon' },
  { text: 'Move balloons', does: 'move', kind: 'balloon' },
  { text: 'Remove balloons', does: 'remove', kind: 'balloon' },
  { text: 'Add bombs', does: 'add', kind: 'bomb' },
  { text: 'Move bombs', does: 'move', kind: 'bomb' },
  { text: 'Remove bombs', does: 'remove', kind: 'bomb' },
  { text: 'Add circles', does: 'circle' },
];
const SIZE_NAMES = Object.keys(SIZES) as SizeName[];
const GAP = 10;

/**
 * Gives a number again, not the text of `toFixed`, so 12.3456 becomes 12.35 and 5 stays 5 in the
 * export.
 */
const rounded = (value: number) => Number(value.toFixed(2));

/** As layouts have it: percentages of the field, from its middle. */
export const getRelativePosition = ({ x, y }: Point): [number, number] => [
  rounded((100 * (x - BOX.x)) / BOX.width),
  rounded((100 * (y - BOX.y)) / BOX.height),
];

/** An obstacle has its place first, and then its corners from there. */
export function addPoint(points: readonly number[], [x, y]: [number, number], isObstacle: boolean) {
  // Outlines, and the first point of an obstacle, count from the middle of the field. Later
  // corners of an obstacle count from its first point, which stays absolute at the head of the
  // list.
  const [firstX, firstY] = isObstacle && points.length > 0 ? points : [0, 0];
  return [...points, rounded(x - firstX), rounded(y - firstY)];
}

/**
 * For those who make fields: the game's own page opens it with `?level=2&sublevel=1&editor` in the place of that field.
 * What is exported to the console can go into `layouts.json`.
 */
export class ScenarioEditor {
  private mode = EDITOR_MODES.findIndex(({ text }) => text === 'Add balloons');
  /**
   * An index into `SIZE_NAMES`, as `mode` is one into `EDITOR_MODES`.
   */
  private currentSize = 1;
  /**
   * Flat pairs of x and y in percent, shared by the outline, obstacle and circle modes. A change
   * of mode doesn't empty it.
   */
  private points: number[] = [];
  private items: Item[] = [];
  private dragged?: Item;
  private readonly clock: EngineClock;
  private readonly group: Phaser.GameObjects.Container;
  private readonly obstacles: ObstacleView;
  private readonly circle: Phaser.GameObjects.Graphics;
  private readonly readOut: Phaser.GameObjects.Text;

  constructor(
    private readonly task: Game,
    private readonly trial: Trial,
    hedge = '',
  ) {
    const { scene, engineClock, designSize } = task;
    const { width, height } = designSize;
    const layout = SCENARIOS[trial.graphics];
    // A branch of its own, so that `destroy` ends what runs for the editor and leaves the engine's
    // clock alone.
    this.clock = engineClock.branch();
    this.obstacles = new ObstacleView(scene, new Field(layout, this.clock).obstacles);
    this.circle = scene.add.graphics();
    // Takes the clicks for the whole field. The item images are not interactive themselves;
    // `itemAt` finds them from the place of the click.
    const ground = scene.add.zone(BOX.x, BOX.y, BOX.width, BOX.height).setInteractive();
    ground.on('pointerdown', (pointer: Phaser.Input.Pointer) =>
      this.onClick({ x: pointer.worldX, y: pointer.worldY }),
    );
    const edge = scene.add.image(BOX.x, BOX.y, hedge);
    this.group = scene.add.container(0, 0, [ground, ...this.obstacles.pictures, edge, this.circle]);
    // The items that the layout already has go into the same list as new ones, so they can be
    // moved, removed and exported too. The group has to exist by now, because `add` puts the
    // sprites into it.
    for (const { position, size } of layout.balloons) this.add('balloon', pointAt(position), size);
    for (const { position, size } of layout.bombs) this.add('bomb', pointAt(position), size);

    this.readOut = this.write('', width - GAP, height - GAP).setOrigin(1);
    let right = width - GAP;
    // Places the controls from right to left, each one left of the control before. The text is a
    // function because the label is read anew after every press, when mode or size may have
    // changed.
    const addControl = (text: () => string, onPress: () => void) => {
      const control = this.write(text(), right, GAP).setOrigin(1, 0).setInteractive();
      control.on('pointerdown', () => {
        onPress();
        control.setText(text());
      });
      right -= control.width + GAP;
    };
    addControl(
      () => 'Export data',
      () => this.exportData(),
    );
    addControl(
      () => 'Clear data',
      () => this.clearData(),
    );
    addControl(
      () => `Size: ${SIZES[SIZE_NAMES[this.currentSize]]}`,
      () => (this.currentSize = (this.currentSize + 1) % SIZE_NAMES.length),
    );
    addControl(
      () => `Editor mode: ${EDITOR_MODES[this.mode].text}`,
      () => (this.mode = (this.mode + 1) % EDITOR_MODES.length),
    );
  }

  onUpdate({ x, y }: Point, isDown: boolean): void {
    // The release is handled before the move, so a dropped item stays where the last update with
    // the button down had put it.
    if (!isDown) this.dragged = undefined;
    this.dragged?.sprite.setPosition(x, y);
    this.obstacles.update();
    const [left, top] = getRelativePosition({ x, y });
    this.readOut.setText(`X: ${left} - Y: ${top}`);
  }

  destroy(): void {
    this.clock.destroy();
    this.group.destroy();
  }

  private write(text: string, x: number, y: number): Phaser.GameObjects.Text {
    const label = this.task.scene.add.text(x, y, text, {
      fontFamily: 'Helvetica',
      fontStyle: 'bold',
      fontSize: 20,
      color: '#000',
    });
    // Being in the group, the label goes when the group is destroyed.
    this.group.add(label);
    return label;
  }

  private onClick(place: Point): void {
    const mode = EDITOR_MODES[this.mode];
    const position = getRelativePosition(place);
    switch (mode.does) {
      case 'outline':
      case 'obstacle':
        this.points = addPoint(this.points, position, mode.does === 'obstacle');
        break;
      case 'circle':
        // The first click only stores its place; the second one measures from there and empties
        // the list, so the next click begins another circle.
        if (this.points.length === 0) this.points = position;
        else this.measureCircle(position);
        break;
      case 'add':
        this.add(mode.kind, place, SIZE_NAMES[this.currentSize]);
        break;
      case 'move':
        // Only picks the item up; `onUpdate` then carries it while the button is down. A click
        // beside all items leaves nothing to drag.
        this.dragged = this.itemAt(place, mode.kind);
        break;
      case 'remove': {
        const item = this.itemAt(place, mode.kind);
        item?.sprite.destroy();
        // Where no item was hit, `item` is undefined and the filter keeps the whole list.
        this.items = this.items.filter((other) => other !== item);
      }
    }
  }

  private itemAt({ x, y }: Point, kind: Kind): Item | undefined {
    // The item added last is drawn on top, so the search runs from the end. The kind is checked
    // only afterwards: a bomb that covers a balloon makes the balloon modes find nothing there,
    // rather than reach through it.
    const item = this.items.findLast(({ sprite }) => sprite.getBounds().contains(x, y));
    return item?.kind === kind ? item : undefined;
  }

  private add(kind: Kind, { x, y }: Point, size: SizeName): void {
    // Balloons have a frame for each colour, bombs don't. The colour is drawn only for the picture
    // and isn't exported.
    const frame = kind === 'bomb' ? kind : `${kind}_${getRandom(this.trial.colors)}`;
    const sprite = this.task.scene.add.image(x, y, 'atlas', `${frame}_${size}`);
    this.group.add(sprite);
    this.items.push({ kind, size, sprite });
  }

  /** Around the second point; its radius is half the way from the first one. */
  private measureCircle(position: [number, number]): void {
    const [x, y] = this.points;
    const radius = Math.hypot(position[0] - x, position[1] - y) / 2;
    const [from, to] = [pointAt([x, y]), pointAt(position)];
    // Clearing first leaves only the latest circle on show, with a blue dot at its middle and a
    // green one at the first click.
    this.circle
      .clear()
      .fillStyle(0xff0000, 0.5)
      .fillCircle(to.x, to.y, (radius * BOX.width) / 100)
      .fillStyle(0x0000ff)
      .fillCircle(to.x, to.y, 4)
      .fillStyle(0x00ff00)
      .fillCircle(from.x, from.y, 4);
    console.log('Circle:', ...position, radius);
    this.points = [];
  }

  private exportData(): void {
    const records = (wanted: Kind) =>
      this.items
        .filter(({ kind }) => kind === wanted)
        .map(({ size, sprite }): ItemRecord => ({ position: getRelativePosition(sprite), size }));
    console.log('Points:', JSON.stringify(this.points));
    console.log('Balloons:', JSON.stringify(records('balloon')));
    console.log('Bombs:', JSON.stringify(records('bomb')));
  }

  private clearData(): void {
    // The sprites have to go before the list is emptied, since it holds the references to them.
    for (const { sprite } of this.items) sprite.destroy();
    this.items = [];
    this.points = [];
    this.circle.clear();
    console.log('Cleared data!');
  }
}
