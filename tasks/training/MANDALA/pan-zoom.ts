import type { Point } from '#task-framework/core/screen-points';
import type { Size } from '#task-framework/game/phaser/fit';

export interface PanZoomOptions {
  largestScale: number;
  /** The element's middle stays within this area, which lies around its place. */
  area(): Size;
  isWheelBlocked(): boolean;
  /** One finger or the mouse has pressed something inside the element, and neither moved nor zoomed it. */
  onTap(event: PointerEvent): void;
}

/** Pinching: how much the scale grows with each pixel between the fingers. */
const SCALE_PER_PX = 0.3 / 80;
const WHEEL_STEP = 0.1;
/** Fingers never lie quite still. */
const TAP_REACH_PX = 10;
/** A mouse button that is held longer takes hold of the element. */
const LONGEST_CLICK_MS = 200;

/** Lets fingers, mouse and wheel move an element and enlarge it. */
export class PanZoom {
  private scale = 1;
  /** The way of the middle, in pixels of the element at its own size. */
  private shift: Point = { x: 0, y: 0 };
  private readonly pointers = new Map<number, Point>();
  private press?: PointerEvent;
  private isTap = false;
  private pinch = { distance: 0, scale: 1 };
  private readonly ending = new AbortController();

  constructor(
    private readonly element: HTMLElement,
    private readonly options: PanZoomOptions,
  ) {
    const { signal } = this.ending;
    element.addEventListener('pointerdown', (event) => this.onDown(event));
    element.addEventListener('wheel', (event) => this.onWheel(event), { passive: false });
    window.addEventListener('pointermove', (event) => this.onMove(event), { signal });
    window.addEventListener('pointerup', (event) => this.onUp(event), { signal });
    window.addEventListener('pointercancel', (event) => this.onUp(event), { signal });
  }

  /** Puts the element back where it was, at its own size. */
  reset(): void {
    this.scale = 1;
    this.shift = { x: 0, y: 0 };
    // Keeps the drawing on a layer of its own, so that it moves smoothly.
    this.element.style.transform = 'translateZ(0)';
  }

  destroy(): void {
    this.ending.abort();
  }

  private onDown(event: PointerEvent): void {
    if (event.button !== 0) return;
    this.pointers.set(event.pointerId, { x: event.clientX, y: event.clientY });
    this.isTap = this.pointers.size === 1;
    if (this.isTap) this.press = event;
    this.pinch = { distance: this.fingerDistance, scale: this.scale };
  }

  private onMove(event: PointerEvent): void {
    const last = this.pointers.get(event.pointerId);
    if (!last) return;
    const { clientX: x, clientY: y } = event;
    this.pointers.set(event.pointerId, { x, y });
    if (this.pointers.size > 1) {
      const growth = (this.fingerDistance - this.pinch.distance) * SCALE_PER_PX;
      this.zoomAt(this.middle, this.pinch.scale + growth);
      return;
    }
    const way = Math.hypot(x - this.press!.clientX, y - this.press!.clientY);
    if (way > TAP_REACH_PX) this.isTap = false;
    if (!this.isTap) this.moveBy((x - last.x) / this.scale, (y - last.y) / this.scale);
  }

  private onUp(event: PointerEvent): void {
    if (!this.pointers.delete(event.pointerId) || this.pointers.size > 0) return;
    const press = this.press!;
    const isHeld =
      press.pointerType === 'mouse' && event.timeStamp - press.timeStamp >= LONGEST_CLICK_MS;
    if (event.type === 'pointerup' && this.isTap && !isHeld) this.options.onTap(press);
  }

  private onWheel(event: WheelEvent): void {
    if (this.options.isWheelBlocked()) return;
    event.preventDefault();
    const step = event.deltaY < 0 ? WHEEL_STEP : -WHEEL_STEP;
    this.zoomAt({ x: event.clientX, y: event.clientY }, this.scale * Math.exp(step));
  }

  /** What lies under the point stays there. */
  private zoomAt(point: Point, wanted: number): void {
    const scale = Math.min(Math.max(wanted, 1), this.options.largestScale);
    const { left, top, width, height } = this.element.getBoundingClientRect();
    const change = 1 / scale - 1 / this.scale;
    const fromMiddle = {
      x: point.x - left - width / 2 + this.scale * this.shift.x,
      y: point.y - top - height / 2 + this.scale * this.shift.y,
    };
    this.scale = scale;
    this.moveBy(fromMiddle.x * change, fromMiddle.y * change);
  }

  private moveBy(x: number, y: number): void {
    const { width, height } = this.options.area();
    const within = (value: number, length: number) =>
      Math.min(Math.max(value, -length / 2), length / 2);
    this.shift = {
      x: within(this.shift.x + x, width),
      y: within(this.shift.y + y, height),
    };
    const { scale, shift } = this;
    this.element.style.transform = `scale(${scale}) translate(${shift.x}px, ${shift.y}px)`;
  }

  private get fingerDistance(): number {
    const [a, b = a] = this.pointers.values();
    return Math.hypot(a.x - b.x, a.y - b.y);
  }

  private get middle(): Point {
    const [a, b] = this.pointers.values();
    return { x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 };
  }
}
