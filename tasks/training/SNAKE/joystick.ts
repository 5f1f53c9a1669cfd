import { isUpright } from '#task-framework/game/phaser/fit';
import { Joycon } from '#task-framework/widgets/joycon';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import type { Controls } from './controls';
import type { Factory } from './board';
import type { Game } from './game';
import type { Direction } from './grid';
import { css } from './joystick.css';

addStyleSheet('snake-joystick', css);

/** Page pixels. */
const SIZE = 100;
/** Height of the page that it takes below the board. */
export const JOYSTICK_ROOM = SIZE + 20;
/** What the rim counts as, and from where on the snake turns. */
const RANGE = 50;
const JOYSTICK_MIN_DISTANCE = 0.7;

/** For the right thumb, between the board and the page's edge; on a page held upright it lies below the board. */
export class Joystick implements Controls {
  private readonly joycon: Joycon;

  constructor(
    private readonly task: Game,
    private readonly factory: Factory,
  ) {
    const picture = (id: string) => `url("${task.fetchImage(id)}")`;
    const steer = () => {
      const direction = this.direction();
      if (direction) factory.turnPlayer(direction);
    };
    this.joycon = new Joycon(task, {
      className: 'snake-joystick',
      shape: 'circle',
      range: RANGE,
      size: { width: SIZE, height: SIZE },
      onDown: steer,
      onMove: steer,
    });
    const { style } = this.joycon.element();
    style.setProperty('--picture', picture('joystick_back'));
    style.setProperty('--knob', picture('joystick_front'));
  }

  /** A thumb that rests there asks again, since the snake takes one turn in each step. */
  direction(): Direction | undefined {
    const { x, y } = this.joycon.joystick;
    if (Math.hypot(x, y) < JOYSTICK_MIN_DISTANCE * RANGE) return undefined;
    if (Math.abs(x) > Math.abs(y)) return x < 0 ? 'left' : 'right';
    return y < 0 ? 'up' : 'down';
  }

  layOut(): void {
    const { task, factory, joycon } = this;
    const { clientWidth, clientHeight } = task.getHTMLContainer()!;
    const { pixels } = task.view!;
    const { width, height } = task.designSize;
    if (isUpright(task.game!.world)) {
      const boardEnd = (height - task.getCamera()!.scrollY) / pixels.y;
      joycon.setPosition('50%', `${boardEnd + JOYSTICK_ROOM / 2}px`);
    } else {
      const boardEnd = clientWidth / 2 + (width / 2 - factory.paddings.right) / pixels.x;
      const y = clientHeight / 2 + (0.1 * height) / pixels.y;
      joycon.setPosition(`${(boardEnd + clientWidth) / 2}px`, `${y}px`);
    }
    joycon.recalc();
  }

  destroy(): void {
    this.joycon.element().remove();
  }
}
