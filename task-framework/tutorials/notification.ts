import { PAUSE_REASONS, TIMER_REASONS } from '../core/constants';
import { Emitter } from '../core/emitter';
import type { LogLevel } from '../core/logger';
import { PageTimers } from '../core/page-timers';
import type { ResolvedOptions } from '../core/task-options';
import { type LanguageBundle, getText } from '../core/texts';
import { addStyleSheet } from '../widgets/style-sheet';
import { css as colours } from '../widgets/widget.css';
import { type MeasuringTask, measureTarget } from './measuring';
import type { SenseChoice } from './placing';
import { type PopupPage, PopupContainer } from './popup-container';
import { css } from './popup-layer.css';
import type { Lengths, PopupOptions, TooltipTarget } from './popup-options';
import { PopupRenderer } from './popup-renderer';

addStyleSheet('widget', colours);
addStyleSheet('popupLayer', css);

/** What the popups use of their task. */
export interface NotifiedTask extends MeasuringTask, PopupPage {
  readonly options: Pick<ResolvedOptions, 'clock' | 'popupInput'>;
  readonly languageBundle?: LanguageBundle;
  pause(reason: string, pauseGame: boolean): void;
  resume(reason: string, resumeGame: boolean): void;
  focusCanvas(): void;
  log(message: string, mode?: LogLevel, sender?: string): void;
}

/** The reason for which a waiting popup holds the task's kind of clock. */
export const notificationReason = ({ options }: Pick<NotifiedTask, 'options'>): string =>
  options.clock === 'single' ? PAUSE_REASONS.NOTIFICATION : TIMER_REASONS.NOTIFICATION;

export interface NotificationEvents {
  'notification:open': void;
  'notification:close': void;
}

/** Shows messages over the game: popups, and tooltips that point at things. */
export class NotificationV2 extends Emitter<NotificationEvents> {
  private readonly timers = new PageTimers();
  private readonly renderer: PopupRenderer;
  private readonly container: PopupContainer;
  /** Texts of the popups for which the game is held. */
  private readonly keysBeingShown = new Set<string>();

  constructor(private readonly task: NotifiedTask) {
    super();
    const parent = task.getHTMLContainer();
    if (!parent) throw new Error('Popups need the task\'s container "taskContainer" in the page');
    this.renderer = new PopupRenderer(task.languageBundle, this.timers);
    this.container = new PopupContainer(parent, task, this.timers);
  }

  /** With buttons it holds the game until one is pressed. Any button takes all popups and tooltips away. */
  popup(
    textKey: string,
    buttonKeys: string | readonly string[] = [],
    options: PopupOptions = {},
  ): HTMLElement {
    const { task } = this;
    const keys = options.keys_buttons ?? [buttonKeys].flat();
    const holdsGame = keys.length > 0 && (options.pause ?? true);
    const reason = notificationReason(task);

    const onButtonPressed = (key: string) => {
      if (holdsGame) {
        task.resume(reason, true);
        this.keysBeingShown.delete(textKey);
      }
      this.clear();
      task.focusCanvas();
      this.emit('notification:close');
      options.onButtonPressed?.(key);
    };
    const popup = this.show(textKey, { ...options, keys_buttons: keys, onButtonPressed });

    if (holdsGame) {
      task.pause(reason, true);
      this.keysBeingShown.add(textKey);
    }
    this.emit('notification:open');
    return popup;
  }

  /**
   * Shows a text beside its target, with an arrow. Nothing comes back when there is no such target to be seen.
   * Its buttons do only what `onButtonPressed` does.
   */
  tooltip(
    target: TooltipTarget,
    textKey: string,
    sense?: SenseChoice | null,
    options: PopupOptions = {},
    offset?: Lengths,
  ): HTMLElement | null {
    const measure = () => measureTarget(target, this.task);
    if (!measure()) {
      const message = `The tooltip "${textKey}" has nothing to point at`;
      this.task.log(message, 'error', 'NotificationV2');
      return null;
    }
    const className = typeof options.className === 'string' ? options.className : 'hid';
    return this.show(textKey, { ...options, className }, { measure, sense, offset });
  }

  /** Takes all popups and tooltips away. The game stays held. */
  clear(): void {
    this.container.clear();
  }

  /** False while the game is held for a popup with this text. */
  shouldShow(textKey: string): boolean {
    return !this.keysBeingShown.has(textKey);
  }

  onDestroy(): void {
    this.timers.end();
    this.container.onDestroy();
  }

  private show(
    textKey: string,
    options: PopupOptions,
    pointer?: Parameters<PopupContainer['append']>[2],
  ): HTMLElement {
    const text = options.text ?? (textKey && getText(this.task.languageBundle, textKey));
    const popup = this.renderer.render({ ...options, text });
    // A tooltip lies at what the player has to press, and has nothing to fold.
    const takesPresses = this.task.options.popupInput && !pointer;
    if (!takesPresses) popup.classList.add('no-pointer-events');
    this.container.append(popup, options, pointer);
    return popup;
  }
}
