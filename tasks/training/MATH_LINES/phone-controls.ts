import { byShape } from '#task-framework/tutorials/popup-options';
import { Button } from '#task-framework/widgets/button';
import { Joycon } from '#task-framework/widgets/joycon';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import type { Game } from './game';
import { css } from './phone-controls.css';

addStyleSheet('math-lines-controls', css);

/** Page pixels. */
const JOYSTICK_SIZE = 110;
const MARGIN = 'max(11%, 65px)';
/** On a page held upright numbers come in at the lower right, where the smaller button hides none. */
const JOYSTICK_X = byShape(`100% - ${MARGIN}`, MARGIN);
const BUTTON_X = byShape(MARGIN, `100% - ${MARGIN}`);
/** There is room below the board then. */
const HEIGHT = 'max(80%, 100% - 70px)';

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
    position: { x: JOYSTICK_X, y: HEIGHT },
    onDown: aim,
    onMove: aim,
  });
  joystick.element().style.setProperty('--picture', picture('joystick_back'));
  joystick.element().style.setProperty('--knob', picture('joystick_front'));

  const size = Math.max(Math.min(0.2 * Math.min(innerHeight, innerWidth), 150), 75) / 1.5;
  const button = new Button(task, {
    className: 'shoot-button',
    text: 'TEXT_OK',
    size: { width: size, height: size },
    position: { x: BUTTON_X, y: HEIGHT },
    style: { fontSize: `${size / 4}px` },
    onMouseDown: () => factory?.shoot(),
  });
  button.element().style.setProperty('--picture', picture('button'));
}
