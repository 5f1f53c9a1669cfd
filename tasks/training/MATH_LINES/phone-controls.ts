import { byShape } from '#task-framework/tutorials/popup-options';
import { Button } from '#task-framework/widgets/button';
import { Joycon } from '#task-framework/widgets/joycon';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import type { Game } from './game';
import { css } from './phone-controls.css';

addStyleSheet('math-lines-controls', css);

/** On short pages it is smaller, or the line would pass below it. */
const JOYSTICK_SIZE = 'min(110px, 18vmax)';
const BUTTON_SIZE = 'clamp(50px, 20vmin / 1.5, 100px)';
/** From the page's edges, beside the track. */
const MARGIN = 'max(11%, 65px)';
const HEIGHT = 'max(80%, 100% - 70px)';
/** On a page held upright there is only room in the corners below the track. */
const inCorner = (size: string) => `(${size} / 2 + 8px)`;

/** A joystick that turns the gun, and a button that fires. They stay for the whole run. */
export function addPhoneControls(task: Game): void {
  const { factory } = task;
  const picture = (id: string) => `url("${task.fetchImage(id)}")`;
  function aim(this: Joycon): void {
    const { x, y } = this.knobWay;
    if (x !== 0 || y !== 0) factory?.turnGun((Math.atan2(-y, -x) * 180) / Math.PI - 90);
  }

  const joystick = new Joycon(task, {
    className: 'aim-stick',
    shape: 'circle',
    size: { width: JOYSTICK_SIZE, height: JOYSTICK_SIZE },
    position: {
      x: byShape(`100% - ${MARGIN}`, inCorner(JOYSTICK_SIZE)),
      y: byShape(HEIGHT, `100% - ${inCorner(JOYSTICK_SIZE)}`),
    },
    onDown: aim,
    onMove: aim,
  });
  joystick.element().style.setProperty('--picture', picture('joystick_back'));
  joystick.element().style.setProperty('--knob', picture('joystick_front'));

  const button = new Button(task, {
    className: 'shoot-button',
    text: 'TEXT_OK',
    size: { width: BUTTON_SIZE, height: BUTTON_SIZE },
    position: {
      x: byShape(MARGIN, `100% - ${inCorner(BUTTON_SIZE)}`),
      y: byShape(HEIGHT, `100% - ${inCorner(BUTTON_SIZE)}`),
    },
    style: { fontSize: `calc(${BUTTON_SIZE} / 4)` },
    onMouseDown: () => factory?.shoot(),
  });
  button.element().style.setProperty('--picture', picture('button'));
}
