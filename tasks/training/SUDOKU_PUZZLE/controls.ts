/*
 * Lays out the buttons below one board and repaints them as the way of entering changes. A press
 * goes straight to the callbacks handed in. Nothing here remembers a mode, so the owner must call
 * showMode again after each change of mode or of the selected cell's notes.
 */
import { FACE_Y, OFF_ALPHA, PanelButton } from './button';
import { drawFigures, figureFrame } from './figures';
import { CONTROL_FRAMES, type ShapeFrames, framesOf } from './frames';
import type { Game } from './game';
import { panelPlaces } from './layout';
import { type SudokuTrial, lengthOf } from './rules';

interface Presses {
  onNumber(index: number): void;
  onEraser(): void;
  onComment(): void;
}

/** What a press does now. */
interface Mode {
  eraserMode: boolean;
  commentMode: boolean;
  /** Notes of the selected cell. */
  comments?: readonly number[];
}

/** The buttons for one sublevel: its symbols, the eraser and the pencil. */
export class Controls {
  readonly numberButtons: readonly PanelButton[];
  readonly eraserButton: PanelButton;
  readonly commentButton: PanelButton;
  private readonly group: Phaser.GameObjects.Container;
  private readonly frames: ShapeFrames;

  constructor(
    task: Game,
    panel: Phaser.GameObjects.Container,
    trial: SudokuTrial,
    { onNumber, onEraser, onComment }: Presses,
  ) {
    const { scene } = task;
    const group = (this.group = scene.add.container());
    panel.add(group);
    const frames = (this.frames = framesOf(trial));
    // This also makes sure the picture exists before its frames are asked for below. A board of
    // the same shape and symbols reuses it.
    const figures = drawFigures(scene, trial);
    const { numbers, eraser, comment } = panelPlaces(trial);

    const { number } = CONTROL_FRAMES;
    // Callbacks get an index from 0, while symbols count from 1: the button with frame 'button 1'
    // calls onNumber(0).
    this.numberButtons = numbers.map((place, i) => {
      const button = new PanelButton(task, group, number, place, () => onNumber(i));
      const frame = figureFrame('button', i + 1);
      button.group.add(scene.make.image({ key: figures, frame, y: FACE_Y }, false));
      return button;
    });
    this.eraserButton = new PanelButton(task, group, frames.eraser, eraser, onEraser);
    const pencil = new PanelButton(task, group, frames.comment, comment, onComment);
    // On the smallest board the pencil has the same plain picture as a number button, so an icon
    // has to tell them apart.
    if (lengthOf(trial) === 4) {
      const frame = CONTROL_FRAMES.pencilIcon;
      pencil.group.add(scene.make.image({ key: 'atlas', frame, y: FACE_Y }, false));
    }
    this.commentButton = pencil;
  }

  showMode({ eraserMode, commentMode, comments = [] }: Mode): void {
    const { frames } = this;
    this.eraserButton.show(eraserMode ? frames.activeEraser : frames.eraser);
    this.commentButton.show(commentMode ? frames.activeComment : frames.comment);
    const { number, commentNumber } = CONTROL_FRAMES;
    this.numberButtons.forEach((button, i) => {
      button.show(commentMode ? commentNumber : number);
      // Notes hold values from 1: with comments [2], the button at index 1 fades. Leaving comment
      // mode brings all back to 1.
      button.dim(commentMode && comments.includes(i + 1) ? OFF_ALPHA : 1);
    });
  }

  /**
   * The buttons go with their container. The drawn symbols stay in the texture manager for the
   * next board.
   */
  destroy(): void {
    this.group.destroy();
  }
}
