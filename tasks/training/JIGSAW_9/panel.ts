/*
 * Draws the move counter, a recommendation and two buttons at fixed places of the board, all
 * inside one container. Moving that container moves the whole panel, so a new layout never touches
 * the single parts. Titles and button labels are written once on creation, while the counter and
 * the recommendation stay empty until their first update.
 */
import { getText } from '#task-framework/core/texts';
import type { Place } from '#task-framework/game/phaser/fit';
import { type Piece, addPiece } from '#task-framework/game/piece';
import type { Game } from './game';

/** The middle of all that is in it, and its upper edge. */
const PANEL_X = 1550;
const TOP = 190;
/** Above and below a button: on a phone it is lower than a fingertip. */
const MORE_TO_TOUCH = 10;
const TEXT_COLOUR = '#173E41';

/** What stands beside the picture: the player's moves, and two buttons. */
export class Panel {
  readonly group: Phaser.GameObjects.Container;
  readonly restartButton: Piece;
  readonly newPictureButton: Piece;
  private readonly counter: Phaser.GameObjects.Text;
  private readonly recommendation: Phaser.GameObjects.Text;

  constructor(
    private readonly task: Game,
    { onRestart, onNewPicture }: { onRestart(): void; onNewPicture(): void },
  ) {
    this.group = task.scene.add.container();
    // The background goes in first, because a container draws its children in order and the rest
    // must lie on top.
    this.group.add(task.scene.add.image(PANEL_X, 395, 'atlas', 'state'));
    this.write(235, 45, { fontStyle: '700' }).setText(this.textOf('NUMBER_OF_STEPS'));
    this.counter = this.write(365, 160, { fontStyle: '900' });
    this.recommendation = this.write(565, 40, { align: 'center', wordWrap: { width: 500 } });
    this.restartButton = this.addButton(725, 'RESTART_PICTURE', onRestart);
    this.newPictureButton = this.addButton(855, 'NEW_PICTURE', onNewPicture);
  }

  /** Without a place it stands where it was drawn. */
  layOut(place?: Place): void {
    // Shifts the group so that PANEL_X lands on the middle of the place and TOP on its upper edge.
    // For x 100, width 400 and y 250 the group goes to (100 + 200 - 1550, 250 - 190) = (-1250,
    // 60).
    if (place) this.group.setPosition(place.x + place.width / 2 - PANEL_X, place.y - TOP);
    else this.group.setPosition(0, 0);
  }

  showMoves(moves: number, limit: number): void {
    this.counter.setText(`${moves}/${limit}`);
  }

  recommend(moves: number): void {
    this.recommendation.setText(`${this.textOf('RECOMMENDED_STEPS')} ${moves}`);
  }

  private addButton(y: number, key: string, onPressed: () => void): Piece {
    const button = addPiece(this.task.scene, PANEL_X, y, 'atlas', 'button');
    const label = this.write(0, 40, { fontStyle: '700', color: '#FFFFFF' });
    // The y given to write above doesn't matter: inside the button, the label's place counts from
    // the button's middle.
    button.add(label.setPosition(0, -4).setText(this.textOf(key).toUpperCase()));
    this.group.add(button);
    const { width, height } = button;
    // The hit area is measured from the button's upper left corner. A button 80 high would answer
    // from -10 to 90.
    const hitArea = new Phaser.Geom.Rectangle(0, -MORE_TO_TOUCH, width, height + 2 * MORE_TO_TOUCH);
    const hitAreaCallback = Phaser.Geom.Rectangle.Contains;
    button.setInteractive({ hitArea, hitAreaCallback, cursor: 'pointer' });
    return button.on('pointerdown', onPressed);
  }

  private write(y: number, fontSize: number, style: Phaser.Types.GameObjects.Text.TextStyle) {
    // The style comes last, so that a caller's colour replaces the default one.
    const look = { fontFamily: 'Lato', fontSize, color: TEXT_COLOUR, ...style };
    const text = this.task.scene.add.text(PANEL_X, y, '', look).setOrigin(0.5);
    this.group.add(text);
    return text;
  }

  private textOf(key: string): string {
    return getText(this.task.languageBundle, key);
  }
}
