import { Logger } from '../core/logger';
import type { PageTimers } from '../core/page-timers';
import { type LanguageBundle, getText } from '../core/texts';
import { addClasses, createElement, describeBy } from '../widgets/elements';
import type { PopupOptions, VideoSettings } from './popup-options';

/** Builds the page elements of popups and tooltips. */
export class PopupRenderer {
  constructor(
    private readonly languageBundle: LanguageBundle | undefined,
    private readonly timers: PageTimers,
  ) {}

  /** The popup isn't in the page yet. */
  render(options: PopupOptions): HTMLElement {
    const { text = '', className = '', media_src: source, style } = options;
    const names = className.split(' ').filter((name) => name.length > 2);
    const popup = createElement('div', 'quorvaneGamesLib_popup');
    addClasses(popup, names.join(' '));

    const box = createElement('div', 'popup-container', popup);
    if (source) addMedia(box, source, options.media_params);
    if (/\.(png|jpg)$/.test(options.media_background_image ?? '')) {
      const media = createElement('div', 'popup_media', box);
      media.style.backgroundImage = `url("${options.media_background_image}")`;
    }
    // A paragraph's end comes as four line feeds.
    const paragraph = createElement('p', '', box);
    paragraph.innerHTML = text.replace(/\n{3,}/g, '\n\n');
    this.addButtons(box, paragraph, options);
    if (options.hand) createElement('i', 'hand', popup);
    Object.assign(popup.style, style);
    return popup;
  }

  private addButtons(box: HTMLElement, text: HTMLElement, options: PopupOptions): void {
    const { keys_buttons: keys = [], onButtonPressed, blockedTime = 0 } = options;
    if (keys.length === 0 || !onButtonPressed) return;
    const row = createElement('div', 'buttons_container', box);
    for (const key of keys) {
      const button = createElement('button', 'initial-pointer-events', row);
      button.type = 'button';
      describeBy(button, text);
      createElement('span', '', button).textContent = getText(this.languageBundle, key);
      button.addEventListener('click', () => onButtonPressed(key));
      button.addEventListener('keydown', onKeyDown);
      if (blockedTime > 0) this.block(button, blockedTime);
    }
  }

  /** The bar in the button fills until it can be pressed. */
  private block(button: HTMLButtonElement, ms: number): void {
    const bar = createElement('i', 'time-bar', button);
    bar.style.transitionDuration = `${(ms / 1000).toFixed(2)}s, 0.5s`;
    // Not before the bar has been drawn empty.
    this.timers.after(1, () => (button.disabled = true));
    this.timers.after(ms, () => (button.disabled = false));
  }
}

function addMedia(box: HTMLElement, source: string, settings: VideoSettings = {}): void {
  if (/\.(gif|png|jpg)$/.test(source)) {
    const image = createElement('img', '', createElement('div', 'popup_media', box));
    Object.assign(image, { src: source, alt: '' });
  } else if (/\.(mp4|ogg)$/.test(source)) {
    const video = createElement('video', '', createElement('div', 'popup_media', box));
    const { autoplay = true, loop = false, muted = true, playsInline = true } = settings;
    Object.assign(video, { autoplay, loop, muted, playsInline, src: source });
    video.addEventListener('ended', () => settings.onComplete?.());
  } else {
    Logger.log(`Undefined media Type: ${source}`, 'error');
  }
}

const STEPS: Record<string, number> = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 };

/**
 * The engine and the frame's page cancel what keys do by themselves, so a button handles them and lets them go no
 * further.
 */
function onKeyDown(event: KeyboardEvent): void {
  const button = event.currentTarget as HTMLButtonElement;
  const buttons = [...(button.parentElement?.children ?? [])] as HTMLButtonElement[];
  const step = event.key === 'Tab' ? (event.shiftKey ? -1 : 1) : STEPS[event.key];
  const isPress = event.key === 'Enter' || event.key === ' ';
  if (!isPress && (step === undefined || buttons.length === 1)) return;

  event.preventDefault();
  event.stopPropagation();
  if (!isPress) buttons.at((buttons.indexOf(button) + step) % buttons.length)?.focus();
  // A key still held from play, or pressed before the popup can be seen, means the game.
  else if (!event.repeat && !button.closest('.hid')) button.click();
}
