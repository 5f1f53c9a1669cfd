import type { Point } from '#task-framework/core/screen-points';
import { getText } from '#task-framework/core/texts';
import { type StillLayer, addStillLayer } from '#task-framework/game/phaser/still-layer';
import type { Game } from './game';
import { LAYOUTS } from './layout';
import { trackPictures } from './pictures';
import type { Round } from './round';
import { FIGURES } from './token-picture';

/** Steps for which each picture of the belt shows. */
const BELT_STEPS = 9;
const PLAIN_BELT = [
  { width: 90, colour: 0xcbb591 },
  { width: 84, colour: 0xeadcc3 },
];
/** `room` is that at the left of all tracks. */
const MARKER = {
  room: 250,
  top: 35,
  height: 300,
  scale: 0.67,
  uprightScale: 0.8,
  largestScale: 1.3,
};

/** The scenery of a trial: the belt from the gate to the hole, what lies over it, and the target. */
export class Rail {
  /** What the tokens ride on: the belt on its ground, with the slats in two places. */
  readonly below: readonly StillLayer[];
  /** What they disappear under. */
  readonly above: StillLayer;
  readonly marker: Phaser.GameObjects.Container;
  readonly numberText: Phaser.GameObjects.Text;
  private steps = 0;

  constructor(task: Game, { options, path }: Round) {
    const { scene } = task;
    const { middle, hole, gate, obstacle } = LAYOUTS[options.graphics];
    const { ground, belt, movedBelt } = trackPictures(options.graphics);
    // Without a connection some pictures may not have arrived.
    const addTracks = (keys: readonly string[], scale: number) =>
      keys
        .filter((key) => scene.textures.exists(key))
        .map((key) => scene.add.image(middle.x, middle.y, key).setScale(scale));
    const belts = addTracks([belt, movedBelt], 0.8);
    this.below = (belts.length > 0 ? belts : [plainBelt(scene, path)]).map((picture) => {
      const layer = addStillLayer(scene);
      layer.add([...addTracks([ground], 0.9), picture]);
      return layer;
    });

    this.above = addStillLayer(scene);
    const add = ({ x, y, angle = 0 }: { x: number; y: number; angle?: number }, frame: string) => {
      const picture = scene.add.image(x, y, 'atlas', frame).setAngle(angle);
      this.above.add(picture);
      return picture;
    };
    add(hole, 'agujero.png').setScale(0.9);
    add(gate, 'salida.png').setScale(gate.isMirrored ? -0.8 : 0.8, 0.8);
    if (options.obstacles) add(obstacle, obstacle.frame).setScale(0.8);

    this.numberText = scene.add.text(0, -20, '', FIGURES).setOrigin(0.5);
    const caption = scene.add
      .text(0, 85, getText(task.languageBundle, 'TEXT_TARGET_NUMBER'), { ...FIGURES, fontSize: 35 })
      .setOrigin(0.5);
    this.marker = scene.add.container(0, 0, [
      scene.add.image(0, 0, 'target_box_background'),
      this.numberText,
      caption,
      scene.add.image(0, 0, 'target_box_foreground'),
    ]);
  }

  /** The equation for the loaded token; without one it stays a secret. */
  showNumber(number: number | undefined, targetNumber: number): void {
    this.numberText.setText(`${number ?? 'X'} + ? = ${targetNumber}`);
  }

  /** The marker moves and grows into the free space around the board. */
  placeMarker(free: Point, angle: number): void {
    const room = MARKER.room + free.x;
    const grown = Math.min((MARKER.scale * room) / MARKER.room, MARKER.largestScale);
    // On a page held upright there is room beside the track, too, and the table is shown smaller.
    const scale = angle === 0 ? grown : Math.max(grown, MARKER.uprightScale);
    this.marker
      .setPosition(room / 2 - free.x, MARKER.top - free.y + (MARKER.height / 2) * scale)
      .setScale(scale)
      .setAngle(angle);
  }

  /** The table has been moved, or fades. */
  redraw(): void {
    for (const layer of [...this.below, this.above]) layer.redraw();
  }

  /** One step of play. */
  updateImage(): void {
    const shown = Math.floor(this.steps++ / BELT_STEPS) % this.below.length;
    this.below.forEach((belt, i) => belt.setVisible(i === shown));
  }
}

/** What the tokens ride on when no picture of the belt has arrived. */
function plainBelt(scene: Phaser.Scene, path: readonly Point[]): Phaser.GameObjects.Graphics {
  const graphics = scene.add.graphics();
  for (const { width, colour } of PLAIN_BELT) {
    graphics.lineStyle(width, colour).beginPath().moveTo(path[0].x, path[0].y);
    for (const { x, y } of path) graphics.lineTo(x, y);
    graphics.strokePath();
  }
  return graphics;
}
