/*
 * Draws the box with the error count and, inside it, the hint button with its own count. It keeps
 * no numbers itself: both counts stay empty until the update methods are called with them. All
 * parts hang in one group and so move together.
 */
import { getText } from '#task-framework/core/texts';
import { FACE_Y, PanelButton } from './button';
import { CONTROL_FRAMES } from './frames';
import type { Game } from './game';
import { HINTS_BUTTON, PANEL_SCALE } from './layout';

/** Counts errors and hints. */
export class ErrorsPanel {
  readonly group: Phaser.GameObjects.Container;
  readonly hintsButton: PanelButton;
  private readonly errors: Phaser.GameObjects.Text;
  private readonly hints: Phaser.GameObjects.Text;

  constructor(
    private readonly task: Game,
    panel: Phaser.GameObjects.Container,
    onHint: () => void,
  ) {
    const { scene, languageBundle } = task;
    const { errorsBox, tips } = CONTROL_FRAMES;
    // With its origin at the top left corner, shares of the width and height serve directly as
    // positions in the group.
    const picture = scene.add.image(0, 0, 'atlas', errorsBox).setOrigin(0).setScale(PANEL_SCALE);
    this.group = scene.add.container(0, 0, picture);
    panel.add(this.group);

    const { displayWidth: width, displayHeight: height } = picture;
    const title = this.addText(this.group, 0.1 * width, 0.28 * height, 54);
    title.setText(getText(languageBundle, 'TITLE_ERRORS'));
    // Anchored at its right edge, a longer count grows to the left and stays in the box.
    this.errors = this.addText(this.group, 0.9 * width, 0.28 * height, 100).setOrigin(1, 0.5);

    const buttonWidth = HINTS_BUTTON.width * PANEL_SCALE;
    // PanelButton takes a top left corner. In a box 400 wide, a button of 300 starts at 50.
    const place = { x: (width - buttonWidth) / 2, y: 0.52 * height };
    this.hintsButton = new PanelButton(task, this.group, tips, place, onHint);
    const { group } = this.hintsButton;
    // Inside a button, positions count from its middle, hence the negative x for the left side.
    const hint = this.addText(group, -0.3 * buttonWidth, FACE_Y, 48, '#FFFFFF');
    hint.setText(getText(languageBundle, 'TITLE_HINT').toLocaleUpperCase());
    this.hints = this.addText(group, 0.42 * buttonWidth, FACE_Y, 48, '#FFFFFF').setOrigin(1, 0.5);
  }

  updateErrorsText(current: number, limit: number): void {
    this.errors.setText(`${current}/${limit}`);
  }

  updateHintsText(current: number, limit: number): void {
    this.hints.setText(`${current} / ${limit}`);
    // At 3 of 3 the button fades, yet a press still calls onHint. A limit of 0 fades it from the
    // start.
    this.hintsButton.dim(current >= limit ? 0.7 : 1);
  }

  private addText(
    parent: Phaser.GameObjects.Container,
    x: number,
    y: number,
    size: number,
    color = '#111111',
  ): Phaser.GameObjects.Text {
    // The font size carries the panel's scale, so the text itself stays unscaled.
    const fontSize = size * PANEL_SCALE;
    const style = { fontFamily: 'Lato', fontStyle: '700', fontSize, color };
    const text = this.task.scene.add.text(x, y, '', style).setOrigin(0, 0.5);
    parent.add(text);
    return text;
  }
}
