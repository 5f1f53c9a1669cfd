import { Canvas2DTask } from '#task-framework/classic/canvas-2d-task';
import { DOMContainer, PopupHTMLRenderer } from '#task-framework/classic/popups';
import { Emitter } from '#task-framework/core/emitter';
import { type LanguageBundle, getText } from '#task-framework/core/texts';
import type { Game } from './game';

/** A text in the middle of the screen, with a button that leads on. */
export function renderNotice(texts: LanguageBundle, key: string, onNext: () => void): HTMLElement {
  return new PopupHTMLRenderer().render({
    className: 'centerInScreen',
    text: getText(texts, key),
    buttonText: getText(texts, 'TEXT_NEXT'),
    onButtonPressed: onNext,
  });
}

interface NoticeEvents {
  'notification:open': void;
  'notification:close': void;
}

/** Tells players what is new in a level, once in a run. The game stands still meanwhile, but not its time. */
export class Notification extends Emitter<NoticeEvents> {
  readonly keysBeingShown: string[] = [];
  private readonly domContainer: DOMContainer;

  constructor(private readonly task: Game) {
    super();
    this.domContainer = new DOMContainer(task.getHTMLContainer()!);
  }

  showLevel2(): void {
    this.show('LEVEL_2-4_TEXT_1', () => this.show('LEVEL_2-4_TEXT_2'));
  }

  /** Calls `callback` when the player has gone on, but not for a notice that was shown before. */
  show(key: string, callback?: () => void): void {
    if (!this.shouldShow(key)) return;
    this.hold(true);
    this.keysBeingShown.push(key);
    this.emit('notification:open');
    const onNext = () => {
      this.hold(false);
      this.domContainer.clear();
      this.emit('notification:close');
      callback?.();
    };
    void Canvas2DTask.isScaleFactorSet().then(() =>
      this.domContainer.append(renderNotice(this.task.languageBundle, key, onNext)),
    );
  }

  shouldShow(key: string): boolean {
    return !this.keysBeingShown.includes(key);
  }

  private hold(isHeld: boolean): void {
    const { engineClock, game } = this.task;
    if (isHeld) engineClock.stop();
    else engineClock.start();
    game.input.enabled = !isHeld;
  }
}
