import type { Arrow } from './controls';
import type { Game } from './game';

export type Face = 'normal' | 'ok' | 'error';

/** One of the three keys that players are asked to press. */
export interface PromptKey {
  readonly group: Phaser.GameObjects.Container;
  show(face: Face): void;
  press(isDown: boolean): void;
}

export const KEY_SIZE = 200;
const TURNS: Record<Arrow, number> = { left: 180, down: 90, right: 0 };

const addGroup = (task: Game, x: number, frames: readonly string[]) => {
  const { add } = task.scene;
  const pictures = frames.map((frame) => add.image(0, 0, 'atlas_items', frame));
  return { group: add.container(x, -KEY_SIZE / 2, pictures), pictures };
};

/** A picture of the key on the keyboard. Only fingers can press it. */
export class KeyboardKey implements PromptKey {
  readonly group: Phaser.GameObjects.Container;
  private readonly key: Phaser.GameObjects.Image;
  private readonly face: Phaser.GameObjects.Image;

  constructor(
    task: Game,
    private readonly arrow: Arrow,
    x: number,
    onTap: () => void,
  ) {
    const frames = ['keyboard_key_background', `keyboard_key_arrow_${arrow}_normal`];
    const { group, pictures } = addGroup(task, x, frames);
    this.group = group;
    [this.key, this.face] = pictures;
    this.key.setInteractive().on('pointerdown', ({ wasTouch }: Phaser.Input.Pointer) => {
      if (wasTouch) onTap();
    });
  }

  show(face: Face): void {
    this.face.setFrame(`keyboard_key_arrow_${this.arrow}_${face}`);
  }

  press(isDown: boolean): void {
    this.key.setFrame(`keyboard_key_background${isDown ? '_pressed' : ''}`);
    this.face.y = isDown ? 12 : 0;
  }
}

/** A button to be tapped. */
export class ScreenKey implements PromptKey {
  readonly group: Phaser.GameObjects.Container;
  private readonly button: Phaser.GameObjects.Image;

  constructor(task: Game, arrow: Arrow, x: number, onTap: () => void) {
    const { group, pictures } = addGroup(task, x, ['button', 'button_arrow']);
    this.group = group;
    this.button = pictures[0].setInteractive({ cursor: 'pointer' }).on('pointerdown', onTap);
    pictures[1].setAngle(TURNS[arrow]).setScale(0.85).setY(-8);
  }

  show(face: Face): void {
    this.button.setFrame(face === 'normal' ? 'button' : `button_${face}`);
  }

  press(): void {}
}
