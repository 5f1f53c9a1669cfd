import { css } from './arrow-keys.css';
import { hudScale } from './hud';
import { Key } from './key';
import { addStyleSheet } from './style-sheet';
import type { WidgetTask } from './widget';

addStyleSheet('arrow-keys', css);

const MARGIN = 20;
const DISTANCE = 80;

/** Column and row in the block, from its lower left corner, and the turn of an arrow that points down to the right. */
const KEYS = {
  up: { keyCode: 38, turn: -135, column: 1, row: 1 },
  left: { keyCode: 37, turn: 135, column: 0, row: 0 },
  down: { keyCode: 40, turn: 45, column: 1, row: 0 },
  right: { keyCode: 39, turn: -45, column: 2, row: 0 },
};
type KeyName = keyof typeof KEYS;
const KEY_NAMES = Object.keys(KEYS) as KeyName[];

/** The arrow keys as they lie on a keyboard, hidden at first, in the lower left corner of the game. */
export function createArrowKeys(task: WidgetTask): Record<KeyName, Key> {
  const create = (name: KeyName) =>
    new Key(task, KEYS[name].keyCode, {
      className: 'arrow-key hid',
      anchor: { x: 0, y: 1 },
      text: `<i class="key-arrow" style="transform: rotate(${KEYS[name].turn}deg)"></i>`,
    });
  const keys = {
    up: create('up'),
    left: create('left'),
    down: create('down'),
    right: create('right'),
  };
  placeArrowKeys(keys);
  return keys;
}

/** Fits the keys to the size of the game: to be called when that has changed. */
export function placeArrowKeys(keys: Record<KeyName, Key>): void {
  const scale = hudScale(keys.up.task);
  for (const name of KEY_NAMES) {
    const { column, row } = KEYS[name];
    const x = MARGIN + column * DISTANCE * scale;
    const y = MARGIN + row * DISTANCE * scale;
    keys[name].resize(scale).setPosition(x, `100% - ${y}px`).recalc();
  }
}
