import { create } from 'nipplejs';
import type { Point } from '../../core/screen-points';
import { createElement } from '../../widgets/elements';
import type { PagePopup } from '../popups';

type Joysticks = ReturnType<typeof create>;

/** The host's window keeps the joystick, so that there is never more than one. */
const host = () => window.parent as Window & { joystick?: Joysticks };

/** Its middle, from the edges of the page. On narrow screens a hint above it needs room. */
const PLACE = { right: 'max(11%, 85px)', bottom: '20%' };

/** A hint points at it from above, but from the left on upright pages: there a ball may wait above it. */
export function hintAtJoystick(upright: boolean): Pick<PagePopup, 'className' | 'position'> {
  const { right, bottom } = PLACE;
  const beyond = (middle: string) => `calc(${middle} + 54px)`;
  return upright
    ? { className: 'arrow_right centerBottomY', position: { right: beyond(right), bottom } }
    : { className: 'arrow_bottom centerRightX', position: { right, bottom: beyond(bottom) } };
}

/** A joystick on the page, at the lower right of a test. */
export class TouchJoystick {
  /** Pixels. */
  readonly SIZE = 75;
  readonly joystick: Joysticks;
  private readonly zone: HTMLElement;

  /** Takes the addresses of its two pictures. */
  constructor(parent: HTMLElement, pictures: { front: string; back: string }) {
    if (host().joystick) end(host().joystick!);

    this.zone = createElement('div', '', parent);
    Object.assign(this.zone.style, {
      position: 'absolute',
      ...PLACE,
      // A thumb that lands a little beside the joystick steers as well.
      width: '130px',
      height: '130px',
      transform: 'translate(50%, 50%)',
    });
    const cover = (url: string) => `center / cover url("${url}")`;
    this.joystick = create({
      zone: this.zone,
      mode: 'static',
      position: { top: '50%', left: '50%' },
      size: this.SIZE,
      restOpacity: 0.9,
      color: { front: cover(pictures.front), back: cover(pictures.back) },
      // The task's container moves when the host's score bar does.
      dynamicPage: true,
    });
    this.stick.ui.front.style.opacity = '1';
    host().joystick = this.joystick;
  }

  /** World units by which a step moves the cursor: up to 2.5, and 0 as soon as the knob is let go. */
  get movement(): Point {
    const { x, y } = this.stick.frontPosition;
    const speed = 5 / this.SIZE;
    return { x: x * speed, y: y * speed };
  }

  destroy(): void {
    this.zone.remove();
    // Another one may have taken its place, and ended it.
    if (host().joystick !== this.joystick) return;
    end(this.joystick);
    delete host().joystick;
  }

  private get stick() {
    return this.joystick.getJoystickByUid()!;
  }
}

function end({ all, factory }: Joysticks): void {
  // One that is still held would go on asking for the pressure of its finger.
  all.forEach((stick) => stick.end());
  factory.destroy();
}
