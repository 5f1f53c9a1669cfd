import type { Point } from '#task-framework/core/screen-points';
import { getText } from '#task-framework/core/texts';
import type { Game } from './game';
import { LAYOUTS } from './layout';
import { trackPictures } from './pictures';
import { FIGURES } from './token-picture';
import type { LayoutId } from './track';

/** Steps for which each picture of the belt shows. */
const BELT_STEPS = 9;
/** `room` is that at the left of all tracks. */
const MARKER = { room: 260, top: 35, height: 300, scale: 0.7, largestScale: 1.3 };

/** The scenery of a trial: the belt from the gate to the hole, what lies over it, and the target. */
export class Rail {
  /** What the tokens ride on, and what they disappear under. */
  readonly below: Phaser.GameObjects.Image[] = [];
  readonly above: Phaser.GameObjects.Image[] = [];
  readonly marker: Phaser.GameObjects.Container;
  readonly numberText: Phaser.GameObjects.Text;
  private readonly belts: (Phaser.GameObjects.Image | undefined)[];
  private steps = 0;

  constructor(task: Game, layout: LayoutId, hasObstacle: boolean) {
    const { scene } = task;
    const { middle, hole, gate, obstacle } = LAYOUTS[layout];
    const { ground, belt, movedBelt } = trackPictures(layout);
    const addTrack = (key: string, scale: number) => {
      // A picture that hasn't arrived leaves the lawn to be seen.
      if (!scene.textures.exists(key)) return undefined;
      const picture = scene.add.image(middle.x, middle.y, key).setScale(scale);
      this.below.push(picture);
      return picture;
    };
    addTrack(ground, 0.9);
    this.belts = [belt, movedBelt].map((key) => addTrack(key, 0.8));

    const add = ({ x, y, angle = 0 }: { x: number; y: number; angle?: number }, frame: string) => {
      const picture = scene.add.image(x, y, 'atlas', frame).setAngle(angle);
      this.above.push(picture);
      return picture;
    };
    add(hole, 'agujero.png').setScale(0.9);
    add(gate, 'salida.png').setScale(gate.isMirrored ? -0.8 : 0.8, 0.8);
    if (hasObstacle) add(obstacle, obstacle.frame).setScale(0.8);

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
    const scale = Math.min((MARKER.scale * room) / MARKER.room, MARKER.largestScale);
    this.marker
      .setPosition(room / 2 - free.x, MARKER.top - free.y + (MARKER.height / 2) * scale)
      .setScale(scale)
      .setAngle(angle);
  }

  /** One step of play. */
  updateImage(): void {
    const shown = Math.floor(this.steps++ / BELT_STEPS) % 2;
    this.belts.forEach((belt, i) => belt?.setVisible(i === shown));
  }
}
