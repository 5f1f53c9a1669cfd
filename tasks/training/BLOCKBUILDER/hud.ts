/*
 * Builds the page elements over the scene and updates them when the board says so. It keeps no
 * state of the game: counts, times and the active colour come in as arguments, and presses go out
 * through `HudHooks`. Time shows in three ways, as text, as a bar and as large fading digits near
 * the end. The `room` element holds nothing; the board measures it to place the scene. Call
 * `setColorButtons` before `setActive`, which marks the buttons present at that moment.
 */
import { getText } from '#task-framework/core/texts';
import { timeText } from '#task-framework/scene3d/countdown';
import { createElement } from '#task-framework/widgets/elements';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import type { CubeColor } from './colors';
import type { Game } from './game';
import { css } from './hud.css';
import { SIGN_BOX } from './signs';

// Runs once, when the module is loaded, not for each `Hud`.
addStyleSheet('blockbuilder', css);

export interface HudHooks {
  /** The button of a colour in play has been pressed. */
  onColor(index: number): void;
  /**
   * The lamp button doesn't switch its own look; the board answers the press with `setTip`.
   */
  onTip(): void;
}

const MARK_MS = 500;
/** The last seconds show large, each for a moment. */
const LAST_SECONDS = 5;
const FADE_MS = 450;
/**
 * The digit fades down to this value and is then hidden at a stroke.
 */
const LAST_OPACITY = 0.1;

/** All that lies over the scene. */
export class Hud {
  readonly element: HTMLElement;
  /** The place that is left for the room. */
  readonly room: HTMLElement;
  private readonly tries: HTMLElement;
  private readonly time: HTMLElement;
  private readonly checks: HTMLElement;
  private readonly progress: HTMLElement;
  private readonly tip: HTMLElement;
  private readonly colors: HTMLElement;
  private readonly seconds: HTMLElement;
  private readonly marks: Record<'ok' | 'ko', HTMLElement>;

  constructor(
    private readonly task: Game,
    private readonly hooks: HudHooks,
  ) {
    const hud = createElement('div', 'builder-hud', task.getHTMLContainer()!);
    this.element = hud;
    this.room = createElement('div', 'builder-room', hud);
    this.tries = createElement('div', 'builder-tries', hud);
    const status = createElement('div', 'builder-status', hud);
    this.time = createElement('span', 'builder-time', status);
    this.checks = createElement('span', 'builder-checks', status);
    this.progress = createElement('i', '', createElement('div', 'builder-progress', status));
    this.tip = this.addButton(hud, 'builder-tip', 'SHAPES', () => hooks.onTip());
    this.addPicture('hint', '', this.tip);
    this.colors = createElement('div', 'builder-colors', hud);
    this.seconds = createElement('div', 'builder-seconds', hud);
    // These two serve as patterns: `showMark` clones them and never shows the originals.
    const mark = (name: 'ok' | 'ko') => this.addPicture(name, `builder-mark ${name}`, hud);
    this.marks = { ok: mark('ok'), ko: mark('ko') };
  }

  /** One button for each colour in play. */
  setColorButtons(pickedColors: readonly CubeColor[]): void {
    // The buttons are made anew for each figure, and their order gives the index that `onColor`
    // and `setActive` use.
    this.colors.replaceChildren();
    pickedColors.forEach(({ name, tone, sign }, index) => {
      const label = `COLOR_${name.toUpperCase()}`;
      const button = this.addButton(this.colors, 'builder-color', label, () =>
        this.hooks.onColor(index),
      );
      button.style.setProperty('--tone', tone);
      button.innerHTML = `<svg viewBox="0 0 ${SIGN_BOX} ${SIGN_BOX}"><path d="${sign}"/></svg>`;
    });
  }

  setActive(index: number): void {
    [...this.colors.children].forEach((button, i) =>
      button.classList.toggle('active', i === index),
    );
  }

  setTries(count: number): void {
    // At most one of the two loops runs. With three hearts and a count of 2, one is removed; at 0
    // the empty row is hidden.
    while (this.tries.childElementCount > count) this.tries.lastElementChild!.remove();
    while (this.tries.childElementCount < count) this.addPicture('heart', '', this.tries);
    this.tries.hidden = count === 0;
  }

  setChecks(count: number): void {
    this.checks.textContent = `x${count}`;
  }

  setTip(isOn: boolean): void {
    this.tip.classList.toggle('active', isOn);
  }

  resetTime(total: number): void {
    this.time.textContent = timeText(total);
    this.setProgress(0);
    // The last seconds of the trial before may still have been fading.
    this.seconds.style.opacity = '0';
  }

  showTime(text: string, seconds: number, total: number): void {
    this.time.textContent = text;
    // Counts the running second as used: with a total of 60, the bar stands at 1/60 when 60
    // seconds are left and is full at 1. At 0 the result is 61/60, which `setProgress` cuts to 1.
    this.setProgress((total + 1 - seconds) / total);
    if (seconds >= 1 && seconds <= LAST_SECONDS) this.showSeconds(seconds);
  }

  /** Says at a place of the scene whether the cube is right there. */
  showMark(at: pc.Vec3, isRight: boolean): void {
    const { camera, engineClock } = this.task;
    // The camera gives a point on the canvas; taking off the HUD's own offset turns it into a
    // place within the HUD.
    const { x, y } = camera.camera!.worldToScreen(at);
    const { offsetLeft, offsetTop } = this.element;
    // A fresh copy for each placement, so that two marks can show at once and each removes itself
    // after `MARK_MS`.
    const mark = this.marks[isRight ? 'ok' : 'ko'].cloneNode() as HTMLElement;
    Object.assign(mark.style, { left: `${x - offsetLeft}px`, top: `${y - offsetTop}px` });
    mark.classList.add('shown');
    this.element.append(mark);
    engineClock.after(MARK_MS, () => mark.remove());
  }

  private showSeconds(seconds: number): void {
    const { style } = this.seconds;
    this.seconds.textContent = String(seconds);
    // The tween works on this plain object, and each update copies the number into the style,
    // which holds text.
    const fade = { opacity: 1 };
    this.task.trial.tween(fade, { opacity: LAST_OPACITY }, FADE_MS, {
      onUpdate: () => (style.opacity = String(fade.opacity)),
      onEnd: () => (style.opacity = '0'),
    });
  }

  private setProgress(part: number): void {
    this.progress.style.width = `${100 * Math.min(part, 1)}%`;
  }

  private addPicture(name: string, classNames: string, parent: HTMLElement): HTMLImageElement {
    const picture = createElement('img', classNames, parent);
    picture.src = this.task.urlOf(`/assets/img/${name}.png`);
    // An empty text tells screen readers to pass over the picture.
    picture.alt = '';
    picture.draggable = false;
    return picture;
  }

  private addButton(
    parent: HTMLElement,
    classNames: string,
    label: string,
    onPressed: () => void,
  ): HTMLElement {
    const button = createElement('button', classNames, parent);
    // Keeps the button out of the Tab order, as the game has keys of its own.
    button.tabIndex = -1;
    button.ariaLabel = getText(this.task.languageBundle, label);
    // Acts when the finger or mouse button goes down, without waiting for the release.
    button.addEventListener('pointerdown', (event) => {
      // Keeps the keyboard on the game.
      event.preventDefault();
      // Button 0 is the main mouse button or a touch. Presses during a pause are dropped.
      if (event.button === 0 && !this.task.stage?.isPaused) onPressed();
    });
    return button;
  }
}
