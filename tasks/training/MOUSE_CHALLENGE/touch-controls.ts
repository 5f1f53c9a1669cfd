import { Button } from '#task-framework/widgets/button';
import { hudScale, slideOut } from '#task-framework/widgets/hud';
import { Joycon } from '#task-framework/widgets/joycon';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import type { Factory } from './board';
import type { Game } from './game';

addStyleSheet(
  'mouse-challenge-controls',
  slideOut('ok-button', 'left', '0% 100%') +
    slideOut('joycon', 'right', '100% 100%') +
    '#ok-button .ui--text { font-size: 26px; }',
);

/** With the knob at the edge the pointer moves by half of it in each step of play. */
const JOYSTICK_SPEED = 20;
/** On a page held upright they would be too small for a thumb. */
const LEAST_SCALE = 0.7;

/** A joystick that moves the pointer, and a button that presses. */
export class TouchControls {
  private readonly widgets: readonly [Button, Joycon];

  constructor(
    private readonly task: Game,
    factory: Factory,
  ) {
    const button = new Button(task, {
      id: 'ok-button',
      theme: 'black',
      className: 'hid',
      text: 'OK',
      size: { width: 80, height: 80 },
      position: { x: '30px', y: '100% - 30px' },
      anchor: { x: 0, y: 1 },
      onMouseDown: () => factory.onClick(),
    });
    function steer(this: Joycon): void {
      const { x, y } = this.joystick;
      factory.joystickMovement = { x: JOYSTICK_SPEED * x, y: JOYSTICK_SPEED * y };
    }
    const joystick = new Joycon(task, {
      id: 'joycon',
      theme: 'white',
      className: 'hid',
      range: 0.5,
      size: { width: 160, height: 160 },
      position: { x: '100% - 30px', y: '100% - 30px' },
      anchor: { x: 1, y: 1 },
      onDown: steer,
      onMove: steer,
      onUp: () => (factory.joystickMovement = { x: 0, y: 0 }),
    });
    this.widgets = [button, joystick];
    this.resize();
  }

  show(): void {
    for (const widget of this.widgets) widget.show();
  }

  resize(): void {
    const scale = hudScale(this.task, LEAST_SCALE);
    for (const widget of this.widgets) widget.resize(scale);
  }
}
