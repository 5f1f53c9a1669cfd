import { DOMContainer, PopupHTMLRenderer } from '../classic/popups';
import { PAUSE_REASONS } from '../core/constants';
import { Emitter } from '../core/emitter';
import { Logger } from '../core/logger';
import { type Point, getLocalToScreenPoint } from '../core/screen-points';
import type { Task } from '../core/task';
import { type LanguageBundle, getText } from '../core/texts';
import { Canvas2DTask } from '../game/canvas-2d-task';
import type { EngineGame } from '../game/phaser/stage';
import type { NotificationEvents } from '../tutorials/notification';
import type { Direction } from './joycon';

type Sprite = Phaser.GameObjects.Sprite;
type Position = Partial<Record<Direction, number>>;

const OPPOSITE = { left: 'right', right: 'left', top: 'bottom', bottom: 'top' } as const;

/** For a popup beside a sprite in that half of the screen: holds its middle level with the sprite. */
const MIDDLE_CLASS = {
  left: 'centerX',
  right: 'centerRightX',
  top: 'centerY',
  bottom: 'centerBottomY',
};

/** A notice that holds the game until its button is pressed. */
export class NotificationV1 extends Emitter<NotificationEvents> {
  readonly keysBeingShown: string[] = [];
  private readonly popup = new PopupHTMLRenderer();
  private readonly domContainer: DOMContainer;

  constructor(
    readonly game: EngineGame,
    readonly languageBundle: LanguageBundle,
    readonly task: Task,
  ) {
    super();
    this.domContainer = new DOMContainer(task.getHTMLContainer()!);
  }

  /** Settles when the player has gone on. Only one notice is shown at a time. */
  async show(key: string): Promise<void> {
    this.task.pause(PAUSE_REASONS.NOTIFICATION);
    this.keysBeingShown.push(key);
    this.emit('notification:open');

    await Canvas2DTask.isScaleFactorSet(this.game);
    await new Promise<unknown>((onButtonPressed) => {
      const text = getText(this.languageBundle, key);
      const buttonText = getText(this.languageBundle, 'TEXT_NEXT');
      const className = 'centerInScreen';
      this.domContainer.append(this.popup.render({ className, text, buttonText, onButtonPressed }));
    });
    this.task.resume(PAUSE_REASONS.NOTIFICATION);
    this.domContainer.clear();
    this.emit('notification:close');
  }

  /** Whether the notice is still new to the player. `show` doesn't ask. */
  shouldShow(key: string): boolean {
    return !this.keysBeingShown.includes(key);
  }

  /** Classes and place of a popup that points at a sprite, on the side that has more room. */
  static getRecommendedOptions(
    sprite: Sprite,
    game: EngineGame,
    direction: 'horizontal' | 'vertical' = 'horizontal',
  ): { className: string; position: Position } {
    const halves = halvesAt(sprite.getCenter(undefined, true), game);
    if (direction !== 'horizontal' && direction !== 'vertical') {
      Logger.log(`Unknown direction: ${String(direction)}`, 'error');
    } else if (halves) {
      const [side, other] =
        direction === 'horizontal' ? [halves.x, halves.y] : [halves.y, halves.x];
      return {
        className: `${MIDDLE_CLASS[other]} arrow_${side}`,
        position: this.getTransformedPosition(sprite, game, direction, OPPOSITE[side]),
      };
    }
    return { className: '', position: {} };
  }

  /** The middle of a sprite's side, in page pixels from the nearest corner of the screen. */
  static getTransformedPosition(
    sprite: Sprite,
    game: EngineGame,
    _direction: string,
    sense: Direction,
  ): Position {
    const point = sprite.getWorldPoint();
    if (sense === 'top') point.y -= sprite.displayHeight / 2;
    else if (sense === 'bottom') point.y += sprite.displayHeight / 2;
    else if (sense === 'left') point.x -= sprite.displayWidth / 2;
    else if (sense === 'right') point.x += sprite.displayWidth / 2;
    else Logger.log(`Unknown sense: ${String(sense)}`, 'error');

    const halves = halvesAt(point, game);
    if (!halves) return {};
    const { width, height } = game.world;
    const fromCorner = {
      x: halves.x === 'left' ? point.x : width - point.x,
      y: halves.y === 'top' ? point.y : height - point.y,
    };
    const { x, y } = getLocalToScreenPoint(fromCorner, game);
    return { [halves.x]: x, [halves.y]: y };
  }
}

/** In which halves of the game's world a point lies. */
function halvesAt({ x, y }: Point, { world }: EngineGame) {
  if (Number.isNaN(x + y)) {
    Logger.log(`Unable to determine region for ${x}, ${y}`, 'error');
    return undefined;
  }
  return {
    x: x <= world.width / 2 ? 'left' : 'right',
    y: y <= world.height / 2 ? 'top' : 'bottom',
  } as const;
}
