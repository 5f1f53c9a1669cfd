import type { Timed } from '#task-framework/core/engine-clock';
import type { Point } from '#task-framework/core/screen-points';
import type { StillLayer } from '#task-framework/game/phaser/still-layer';
import { type Piece, addPiece } from '#task-framework/game/piece';
import { type Look, figureFrame } from './figures';
import type { ShapeFrames } from './frames';
import type { Game } from './game';
import { BOARD_SCALE } from './layout';
import { type Cell, isWrong } from './rules';

/** A cell lights up, stays so and goes out. */
const FLASH_MS = { rightCell: [200, 1000, 150], wrongCell: [200, 1000, 200] } as const;
type Flash = keyof typeof FLASH_MS;

/** Notes stand in three rows of three. Shares of the cell's size from its middle. */
const NOTE_STEP = 0.28;

/** What all cells of a board are drawn with. */
export interface CellPictures {
  frames: ShapeFrames;
  /** The picture with the symbols. */
  figures: string;
}

/** A cell as it lies on the tray. */
export class SudokuCell {
  readonly sprite: Piece;
  isEnabled = true;
  private isMarked = false;
  /** Its number has been found while it is marked. */
  private isNew = false;
  private borderCell?: Phaser.GameObjects.Image;
  private figure?: Phaser.GameObjects.Image;
  private light?: Phaser.GameObjects.Image;
  private flashing?: Timed;
  private notes: Phaser.GameObjects.Image[] = [];

  constructor(
    private readonly task: Game,
    readonly cell: Cell,
    { x, y }: Point,
    private readonly pictures: CellPictures,
    private readonly ground: StillLayer,
  ) {
    const { frames } = pictures;
    this.sprite = addPiece(task.scene, x, y, 'atlas', frames.cell).setScale(BOARD_SCALE);
    this.update();
    ground.add(this.sprite);
  }

  /** The tutorial also shows cells that it doesn't let the player choose. */
  enable(isEnabled = true, isLit = isEnabled): void {
    this.isEnabled = isEnabled;
    this.sprite.setAlpha(isLit ? 1 : 0.5);
    this.ground.redraw();
  }

  /** It takes the next number. */
  mark(): void {
    this.isMarked = true;
    this.sprite.picture.setFrame(this.pictures.frames.newCell);
    this.highlight();
  }

  highlight(): void {
    this.rise();
    this.borderCell ??= this.add('atlas', this.pictures.frames.border);
    this.borderCell.setVisible(true);
    // Its frame reaches over its neighbours.
    this.sprite.parentContainer.bringToTop(this.sprite);
  }

  unmark(): void {
    this.borderCell?.setVisible(false);
    if (!this.isMarked) return;
    this.isMarked = this.isNew = false;
    this.sprite.picture.setFrame(this.pictures.frames.cell);
    this.update();
  }

  /** The player has found its number, perhaps right after a wrong one. */
  showFound(): void {
    this.isNew = true;
    this.task.trial.remove(this.flashing);
    this.light?.setAlpha(0);
    this.update();
  }

  /** Shows its number or its notes as they are now. */
  update(): void {
    this.rise();
    const { currentAnswer, comments } = this.cell;
    for (const note of this.notes) note.destroy();
    this.notes = [];
    if (currentAnswer === undefined) {
      this.figure?.setVisible(false);
      this.notes = comments.map((value, i) => this.addNote(value, i));
    } else {
      this.figure ??= this.add(this.pictures.figures);
      this.figure.setFrame(figureFrame(this.look, currentAnswer)).setVisible(true);
    }
  }

  /** A new light takes the place of the one before. */
  flash(frame: Flash): void {
    this.rise();
    const { trial } = this.task;
    const [rise, stay, fall] = FLASH_MS[frame];
    trial.remove(this.flashing);
    if (!this.light) {
      this.light = this.add('atlas');
      this.sprite.moveTo(this.light, 1);
    }
    const light = this.light.setFrame(this.pictures.frames[frame]).setAlpha(0);
    const goOut = () => (this.flashing = trial.tween(light, { alpha: 0 }, fall, { delay: stay }));
    this.flashing = trial.tween(light, { alpha: 1 }, rise, { onEnd: goOut });
  }

  /** From the first thing that happens to it, it lies above all that stands still. */
  private rise(): void {
    const { sprite, ground } = this;
    if (sprite.parentContainer !== ground) return;
    ground.parentContainer.add(sprite);
    ground.redraw();
  }

  private get look(): Look {
    if (isWrong(this.cell)) return 'wrong';
    return this.isNew ? 'right' : 'value';
  }

  private addNote(value: number, i: number): Phaser.GameObjects.Image {
    const step = NOTE_STEP * this.sprite.width;
    const note = this.add(this.pictures.figures, figureFrame('comment', value));
    return note.setPosition(((i % 3) - 1) * step, (Math.floor(i / 3) - 1) * step);
  }

  private add(key: string, frame?: string): Phaser.GameObjects.Image {
    const image = this.task.scene.make.image({ key, frame }, false);
    // Symbols are drawn at the size at which they show.
    if (key === this.pictures.figures) image.setScale(1 / BOARD_SCALE);
    this.sprite.add(image);
    return image;
  }
}
