export interface PointerOptions {
  /** Hears only this kind of pointer; every kind when left out. */
  only?: 'mouse' | 'touch';
  /** What it has to be pressed on, when that isn't the game's canvas. */
  element?: HTMLElement;
  onPress?(x: number, y: number): void;
  /** The pointer has moved so far to the right and down, in page pixels, since the press or the last call. */
  onDrag?(dx: number, dy: number): void;
  /** How far it has to move to the side, up or down for each `onDrag`. Every move counts when left out. */
  dragPx?: number;
  onRelease?(): void;
  onDoubleTap?(): void;
  /** The longest time between two taps, from press to press. */
  doubleTapMs?: number;
  /** The longest way between them; any when left out. */
  doubleTapPx?: number;
}

/** A finger that moves farther doesn't tap. */
const LONGEST_TAP_PX = 20;

interface Press {
  id: number;
  x: number;
  y: number;
  /** The place and time of the press itself, while it may still become a tap. */
  tap?: { x: number; y: number; ms: number };
}

/** Follows one finger, or the mouse, from a press to its end. While it drags, further fingers are ignored. */
export class Pointer {
  private press?: Press;
  private lastTap?: Press['tap'];

  constructor(
    element: HTMLElement,
    private readonly options: PointerOptions,
    /** Whether the game stands still. */
    private readonly isHeld: () => boolean,
    signal: AbortSignal,
  ) {
    element.style.touchAction = 'none';
    element.addEventListener('pointerdown', (event) => this.onDown(event), { signal });
    element.addEventListener('pointermove', (event) => this.onMove(event), { signal });
    element.addEventListener('pointerup', (event) => this.onUp(event), { signal });
    element.addEventListener('pointercancel', () => this.drop(), { signal });
  }

  get isDown(): boolean {
    return this.press !== undefined;
  }

  /** Forgets the press under way, and the last tap. */
  drop(): void {
    const wasDown = this.isDown;
    this.press = this.lastTap = undefined;
    if (wasDown) this.options.onRelease?.();
  }

  private onDown(event: PointerEvent): void {
    const { only, onPress, onDoubleTap } = this.options;
    const { pointerId: id, pointerType, clientX: x, clientY: y, timeStamp: ms } = event;
    const isOther = only !== undefined && only !== (pointerType === 'mouse' ? 'mouse' : 'touch');
    if (isOther || event.button !== 0 || this.isHeld()) return;
    // One that only rests leaves the say to the next.
    if (this.press?.tap) this.drop();
    if (this.press) return;

    // Otherwise it is lost when it leaves the element.
    (event.currentTarget as HTMLElement).setPointerCapture(id);
    const tap = { x, y, ms };
    const isDouble = this.isSecondTap(tap);
    this.lastTap = undefined;
    this.press = { id, x, y, tap: isDouble ? undefined : tap };
    onPress?.(x, y);
    if (isDouble) onDoubleTap?.();
  }

  private onMove({ pointerId, clientX: x, clientY: y, buttons }: PointerEvent): void {
    const { press, options } = this;
    if (press?.id !== pointerId) return;
    // Let go where nobody heard it.
    if (buttons === 0) return this.drop();

    const { tap } = press;
    if (tap && Math.hypot(x - tap.x, y - tap.y) > LONGEST_TAP_PX) press.tap = undefined;
    const [dx, dy] = [x - press.x, y - press.y];
    if (Math.max(Math.abs(dx), Math.abs(dy)) <= (options.dragPx ?? 0)) return;
    Object.assign(press, { x, y });
    options.onDrag?.(dx, dy);
  }

  private onUp({ pointerId }: PointerEvent): void {
    if (this.press?.id !== pointerId) return;
    const { tap } = this.press;
    this.drop();
    this.lastTap = tap;
  }

  private isSecondTap({ x, y, ms }: NonNullable<Press['tap']>): boolean {
    const { doubleTapMs = 0, doubleTapPx = Infinity } = this.options;
    const first = this.lastTap;
    if (!first || ms - first.ms >= doubleTapMs) return false;
    return Math.hypot(x - first.x, y - first.y) < doubleTapPx;
  }
}
