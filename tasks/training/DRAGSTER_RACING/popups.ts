import type { Timed } from '#task-framework/core/engine-clock';
import { getText } from '#task-framework/core/texts';
import { DisplayPart } from './display-part';
import type { Game } from './game';
import type { Layout } from './layout';

/** Of the info popup; all texts keep within it. */
const WIDTH = 640;
const HEIGHT = 300;
const INK = '#173E41';
const WHITE = '#FFFDF8';

/** What the player is told, by the key of its text. */
export type RacePopupType = 'TEXT_START' | 'TEXT_BREAK' | 'TEXT_EARLY' | 'TEXT_FAIL';

class Popup extends DisplayPart {
  constructor(task: Game, background: string) {
    super(task, 'popup');
    this.add(background);
  }

  protected addText(y: number, size: number, color: string) {
    const text = this.task.scene.add
      .text(0, y, '', {
        fontFamily: 'Lato',
        fontStyle: '900',
        fontSize: size,
        color,
        align: 'center',
        lineSpacing: -3,
        wordWrap: { width: WIDTH - 60 },
      })
      .setOrigin(0.5);
    this.group.add(text);
    return text;
  }

  protected upperCase(key: string): string {
    const { languageBundle } = this.task;
    const locale = languageBundle?.['languageKey']?.replace('_', '-');
    return getText(languageBundle, key).toLocaleUpperCase(locale);
  }
}

/** Says when to start and to brake, with the button for it or a picture of the key. */
class InfoPopup extends Popup {
  private readonly message: Phaser.GameObjects.Text;
  private readonly label: Phaser.GameObjects.Text;
  private readonly key: Phaser.GameObjects.Image;
  private pressing?: Timed;

  constructor(task: Game, onPressed: () => void) {
    super(task, 'popup_1_background');
    this.message = this.addText(-0.25 * HEIGHT, 38, INK);
    const frame = task.isTouch ? 'popup_button_mobile' : 'keyboard_key_spacebar_background';
    this.key = this.add(frame, 0, 0.425 * HEIGHT)
      .setOrigin(0.5, 1)
      .setScale(0.9);
    const middle = this.key.y - 0.6 * this.key.displayHeight;
    this.label = this.addText(middle, task.isTouch ? 72 : 42, task.isTouch ? WHITE : INK);
    this.key.setInteractive({ cursor: task.isTouch ? 'pointer' : '' });
    this.key.on('pointerdown', ({ wasTouch }: Phaser.Input.Pointer) => {
      // A mouse can't press the picture of a key.
      if (this.isShown && (wasTouch || task.isTouch)) onPressed();
    });
  }

  say(message: 'TEXT_START' | 'TEXT_BREAK'): void {
    const button = message === 'TEXT_START' ? 'TEXT_BUTTON_START' : 'TEXT_BUTTON_STOP';
    this.message.setText(this.upperCase(message));
    this.label.setText(this.upperCase(this.task.isTouch ? button : 'TEXT_SPACEBAR'));
    if (!this.task.isTouch) this.showPresses();
  }

  override hide(ms?: number): void {
    this.task.trial.remove(this.pressing);
    super.hide(ms);
  }

  /** The drawn key goes down twice in every second. */
  private showPresses(): void {
    const { trial } = this.task;
    let tenth = 0;
    trial.remove(this.pressing);
    this.pressing = trial.every(100, () => {
      tenth = (tenth + 1) % 10;
      const isDown = tenth === 0 || tenth === 2;
      this.key.setFrame(`keyboard_key_spacebar_${isDown ? 'pressed_' : ''}background`);
      this.label.setOrigin(0.5, isDown ? 0.3 : 0.5);
    });
  }
}

/** Says why a start has failed. */
class ErrorPopup extends Popup {
  constructor(task: Game, background: string, key: RacePopupType) {
    super(task, background);
    // Beside the sign of the picture.
    this.addText(-4, 52, WHITE).setX(48).setText(this.upperCase(key));
  }
}

/** The messages near the lower edge of the screen. One shows at a time. */
export class DragsterRacePopups {
  private readonly info: InfoPopup;
  private readonly errors: Record<'TEXT_EARLY' | 'TEXT_FAIL', ErrorPopup>;

  constructor(
    private readonly task: Game,
    onPressed: () => void,
  ) {
    this.info = new InfoPopup(task, onPressed);
    this.errors = {
      TEXT_EARLY: new ErrorPopup(task, 'button_red_1', 'TEXT_EARLY'),
      TEXT_FAIL: new ErrorPopup(task, 'button_red_2', 'TEXT_FAIL'),
    };
  }

  layOut(layout: Layout): void {
    for (const popup of this.all) popup.layOut(layout);
  }

  show(type: RacePopupType): void {
    if (type === 'TEXT_EARLY' || type === 'TEXT_FAIL') {
      this.errors[type].show(100);
      return;
    }
    this.info.say(type);
    // Every moment counts before the finish zone.
    this.info.show(type === 'TEXT_BREAK' && !this.task.isTutorial() ? 20 : 300);
  }

  hide(ms = 300): void {
    for (const popup of this.all) popup.hide(ms);
  }

  private get all(): readonly Popup[] {
    return [this.info, ...Object.values(this.errors)];
  }
}
