import { getText } from '#task-framework/core/texts';
import { cutBelow } from './cut-below';
import type { Game } from './game';
import { PANEL } from './layout';
import type { Color } from './rules';

/** All in pixels of the pictures. */
const MIDDLE = 180;
const HIDDEN_Y = MIDDLE + 180;
const SHOWN_Y = MIDDLE - 60;
const WINDOW_BOTTOM = 314;
const CAPTION = { y: 400, width: 275 };

const MOVE_MS = 200;

/** The sign with the mole to hit, which looks out of a round window. */
export class TargetPanel {
  readonly group: Phaser.GameObjects.Container;
  readonly mole: Phaser.GameObjects.Image;

  constructor(private readonly task: Game) {
    const { scene, languageBundle } = task;
    const picture = (frame: string) => scene.add.image(0, 0, 'atlas', frame).setOrigin(0);
    this.mole = scene.add.image(MIDDLE, HIDDEN_Y, 'atlas', 'amber').setOrigin(0.5, 0);
    const caption = scene.add
      .text(MIDDLE, CAPTION.y, getText(languageBundle, 'TEXT_TOOLTIP_HITTHIS').toUpperCase(), {
        fontFamily: 'Lato',
        fontStyle: '900',
        fontSize: 35,
        color: '#FFFFFF',
        align: 'center',
        // It also breaks lines in languages without blanks.
        wordWrap: { width: CAPTION.width, useAdvancedWrap: true },
        // The canvas is enlarged with the board.
        resolution: 2,
      })
      .setOrigin(0.5, 1);
    this.group = scene.add.container(PANEL.x, PANEL.y, [
      scene.add.image(MIDDLE, CAPTION.y, 'atlas', 'post').setOrigin(0.5, 0),
      picture('target'),
      this.mole,
      picture('target_front'),
      caption,
    ]);
    this.cut();
  }

  show(color: Color): void {
    this.mole.setFrame(color);
  }

  rise(): void {
    this.move(SHOWN_Y);
  }

  sink(onHidden: () => void): void {
    this.move(HIDDEN_Y, onHidden);
  }

  private move(y: number, onEnd?: () => void): void {
    this.task.trial.tween(this.mole, { y }, MOVE_MS, { onUpdate: () => this.cut(), onEnd });
  }

  private cut(): void {
    cutBelow(this.mole, WINDOW_BOTTOM);
  }
}
