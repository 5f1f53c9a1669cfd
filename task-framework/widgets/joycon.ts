import type { Point } from '../core/screen-points';
import { bindCallback } from './callback';
import { createElement } from './elements';
import { css } from './joycon.css';
import { type PadShape, knobAt } from './joystick-pad';
import { addStyleSheet } from './style-sheet';
import { QuorvElement, type WidgetOptions, type WidgetTask } from './widget';

addStyleSheet('joycon', css);

export type Direction = 'left' | 'right' | 'top' | 'bottom';
type PointerCallback = (this: Joycon, event: PointerEvent) => unknown;
type DirectionCallback = (this: Joycon) => unknown;

export interface JoyconOptions extends WidgetOptions {
  /** Directions besides those of `horizontal` and `vertical`. The knob moves in no others. */
  arrows_direction?: Direction | Direction[];
  /** Left and right. Default: true. */
  horizontal?: boolean;
  /** Top and bottom. Default: true. */
  vertical?: boolean;
  /** What `joystick` reads at the edge of the pad. Default: 1. */
  range?: number;
  /** What holds the knob. Default: "box", with which it also gets into the corners. */
  shape?: PadShape;
  /** These three find the new `joystick`. */
  onDown?: PointerCallback;
  onMove?: PointerCallback;
  onUp?: PointerCallback;
  /** For the operations of the same names, which the game calls. */
  onLeft?: DirectionCallback;
  onRight?: DirectionCallback;
  onTop?: DirectionCallback;
  onBottom?: DirectionCallback;
}

/** A joystick for a thumb, on a pad that lies over the game. */
export class Joycon extends QuorvElement {
  declare readonly options: JoyconOptions;
  declare ui_joycon_joystick: HTMLElement;
  declare arrow_directions: Direction[];
  readonly _onDown: (event: PointerEvent) => unknown;
  readonly _onMove: (event: PointerEvent) => unknown;
  readonly _onUp: (event: PointerEvent) => unknown;
  readonly _onLeft: () => unknown;
  readonly _onRight: () => unknown;
  readonly _onTop: () => unknown;
  readonly _onBottom: () => unknown;
  /** How far the knob is from the centre; y grows downwards. */
  joystick: Point;
  /** The same in pixels of the page. */
  knobWay: Point;
  /** The finger that holds the pad, or the mouse. */
  private holder?: number;

  constructor(task: WidgetTask, options: JoyconOptions = {}) {
    super(task, options);
    this._onDown = bindCallback(this, options.onDown);
    this._onMove = bindCallback(this, options.onMove);
    this._onUp = bindCallback(this, options.onUp);
    this._onLeft = bindCallback(this, options.onLeft);
    this._onRight = bindCallback(this, options.onRight);
    this._onTop = bindCallback(this, options.onTop);
    this._onBottom = bindCallback(this, options.onBottom);
    this.joystick = { x: 0, y: 0 };
    this.knobWay = { x: 0, y: 0 };
  }

  override _createUI(): void {
    const { arrows_direction = [], horizontal = true, vertical = true } = this.options;
    this.arrow_directions = [arrows_direction].flat();
    if (horizontal) this.arrow_directions.push('left', 'right');
    if (vertical) this.arrow_directions.push('top', 'bottom');

    this.ui_element = createElement('div', 'ui--joycon');
    const pad = createElement('div', 'ui--joycon--wrapper', this.ui_element);
    const arrows = createElement('div', 'ui--joycon--arrows', pad);
    for (const direction of this.arrow_directions) {
      createElement('div', `ui--joycon--arrow ui--joycon--arrow--${direction}`, arrows);
    }
    this.ui_joycon_joystick = createElement('div', 'ui--joycon--joystick', pad);

    pad.addEventListener('pointerdown', (event) => {
      // Keeps the focus, and with it the keyboard, on the canvas.
      event.preventDefault();
      // A mouse, too, goes on steering outside the pad.
      pad.setPointerCapture(event.pointerId);
      this.onDown(event);
    });
    pad.addEventListener('pointermove', (event) => this.onMove(event));
    pad.addEventListener('pointerup', (event) => this.onUp(event));
    pad.addEventListener('pointercancel', (event) => this.onUp(event));
    super._createUI();
  }

  /** The newest press takes the pad over. */
  onDown(event: PointerEvent): void {
    if (this.isDisabled()) return;
    this.holder = event.pointerId;
    this.ui_joycon_joystick.classList.remove('ui--joycon--joystick--animate');
    this.follow(event);
    this._onDown(event);
  }

  onMove(event: PointerEvent): void {
    if (this.isDisabled() || event.pointerId !== this.holder) return;
    this.follow(event);
    this._onMove(event);
  }

  onUp(event: PointerEvent): void {
    if (this.isDisabled() || event.pointerId !== this.holder) return;
    this.holder = undefined;
    this.ui_joycon_joystick.classList.add('ui--joycon--joystick--animate');
    this.moveKnob({ x: 0, y: 0 }, { x: 0, y: 0 });
    this._onUp(event);
  }

  onLeft(): void {
    if (!this.isDisabled()) this._onLeft();
  }

  onRight(): void {
    if (!this.isDisabled()) this._onRight();
  }

  onTop(): void {
    if (!this.isDisabled()) this._onTop();
  }

  onBottom(): void {
    if (!this.isDisabled()) this._onBottom();
  }

  private follow({ clientX: x, clientY: y }: PointerEvent): void {
    const { share, way } = knobAt(
      this.ui_element.getBoundingClientRect(),
      { x, y },
      this.options.shape,
    );
    const isOpen = (direction: Direction) => this.arrow_directions.includes(direction);
    if (!isOpen(share.x < 0 ? 'left' : 'right')) share.x = way.x = 0;
    if (!isOpen(share.y < 0 ? 'top' : 'bottom')) share.y = way.y = 0;
    this.moveKnob(share, way);
  }

  private moveKnob(share: Point, way: Point): void {
    const { range = 1 } = this.options;
    this.joystick = { x: range * share.x, y: range * share.y };
    this.knobWay = way;
    this.ui_joycon_joystick.style.left = `${50 * (share.x + 1)}%`;
    this.ui_joycon_joystick.style.top = `${50 * (share.y + 1)}%`;
  }
}
