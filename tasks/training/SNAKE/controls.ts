import { DeviceDetector } from '#task-framework/core/device-detector';
import type { Factory } from './board';
import type { Game } from './game';
import type { Direction } from './grid';
import { Joystick } from './joystick';
import { Sliders } from './sliders';

/** What a thumb steers with. */
export interface Controls {
  /** They lie to the left and right of the board. */
  readonly needSides?: boolean;
  /** The direction that is held, for those that are asked again and again. */
  direction?(): Direction | undefined;
  /** The canvas has another place in the page. */
  layOut?(): void;
  destroy(): void;
}

export type InputType = 'joystick' | 'sliders' | 'buttons';

const ARROW_KEYS: readonly (readonly [number, Direction])[] = [
  [37, 'left'],
  [39, 'right'],
  [38, 'up'],
  [40, 'down'],
];

export const heldArrowKey = ({ keys }: Game): Direction | undefined =>
  ARROW_KEYS.find(([code]) => keys.isHeld(code))?.[1];

/** Computers with a touch screen have them beside their keys. */
export const hasTouchControls = () => DeviceDetector.isMobile() || DeviceDetector.hasTouch();

export function createControls(type: InputType, task: Game, factory: Factory): Controls {
  switch (type) {
    case 'sliders':
      return new Sliders(task, factory.paddings);
    case 'buttons':
      return turnButtons(task, factory);
    default:
      return new Joystick(task, factory);
  }
}

/** One button turns the snake to its own left, the other one to its right. */
function turnButtons({ scene, designSize: { width, height } }: Game, factory: Factory): Controls {
  factory.centreBoard();
  const { left, right } = factory.paddings;
  const add = (x: number, direction: Direction, scaleX: number) =>
    scene.add
      .image(x, height / 2, 'atlas_input', 'button')
      .setScale(scaleX, 1.35)
      .setInteractive()
      .on('pointerdown', () => factory.turnPlayer(direction, true));
  const buttons = [add(left / 2, 'left', -1.35), add(width - right / 2, 'right', 1.35)];
  return { needSides: true, destroy: () => buttons.forEach((button) => button.destroy()) };
}
