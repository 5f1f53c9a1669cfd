import type { Timed } from '#task-framework/core/engine-clock';
import { getRandom } from '#task-framework/core/random';
import { ARROWS, type Arrow } from './controls';
import { DisplayPart } from './display-part';
import type { Game } from './game';
import { KeyPin } from './key-pin';
import { KEY_SIZE, KeyboardKey, type PromptKey, ScreenKey } from './prompt-key';

/** Seconds until the first prompt. */
const RACE_KEYS_GRACE_TIME = 1;
const OPENS_AFTER_MS = 150;
const NEXT_AFTER_MS = 300;
const PIN_STAYS_MS = 150;

interface Hooks {
  onTap(arrow: Arrow): void;
  onAnswer(isCorrect: boolean): void;
}

/** Asks for one arrow key after the other. Each has its time. */
export class DragsterKeyPrompts extends DisplayPart {
  /** Seconds for each key. */
  time = 0;
  private readonly keys: Record<Arrow, PromptKey>;
  private readonly pin: KeyPin;
  private selectedKey?: Arrow;
  /** What comes next: a prompt, its opening, or its end. */
  private pending?: Timed;

  constructor(
    task: Game,
    private readonly hooks: Hooks,
  ) {
    super(task, 'keys');
    const add = (arrow: Arrow, place: number): PromptKey => {
      const middle = (place + 0.5) * KEY_SIZE;
      const Key = task.isTouch ? ScreenKey : KeyboardKey;
      const key = new Key(task, arrow, middle, () => hooks.onTap(arrow));
      this.group.add(key.group);
      return key;
    };
    this.keys = { left: add('left', 0), down: add('down', 1), right: add('right', 2) };
    this.pin = new KeyPin(task);
    this.group.add(this.pin.group);
  }

  get lastKey(): Phaser.GameObjects.Container {
    return this.keys.right.group;
  }

  start(): void {
    this.next(RACE_KEYS_GRACE_TIME * 1000, () => this.selectRandomKey());
  }

  stop(): void {
    this.task.trial.remove(this.pending);
    this.selectedKey = undefined;
    this.unmarkKeys();
    this.pin.hide(100);
    this.hide(100);
  }

  /** One step of play, with the keys that are down or tapped. */
  update(arrows: readonly Arrow[]): void {
    for (const arrow of ARROWS) this.keys[arrow].press(arrows.includes(arrow));
    if (!this.selectedKey || arrows.length === 0) return;
    this.finish(arrows.includes(this.selectedKey) ? this.selectedKey : arrows[0]);
  }

  private selectRandomKey(): void {
    const arrow = getRandom(ARROWS)!;
    const { group } = this.keys[arrow];
    this.unmarkKeys();
    this.pin.standOn(group.x, group.y - 0.4 * KEY_SIZE);
    this.next(OPENS_AFTER_MS, () => this.open(arrow));
  }

  private open(arrow: Arrow): void {
    this.selectedKey = arrow;
    this.pin.fillWithin(this.time * 1000);
    this.next(this.time * 1000, () => this.finish());
  }

  /** Without an answer the time is up. */
  private finish(answer?: Arrow): void {
    const isCorrect = answer === this.selectedKey;
    this.selectedKey = undefined;
    if (answer) this.keys[answer].show(isCorrect ? 'ok' : 'error');
    this.pin.judge(isCorrect);
    this.hooks.onAnswer(isCorrect);
    this.next(PIN_STAYS_MS, () => {
      this.pin.hide();
      this.next(NEXT_AFTER_MS - PIN_STAYS_MS, () => this.selectRandomKey());
    });
  }

  private unmarkKeys(): void {
    for (const key of Object.values(this.keys)) key.show('normal');
  }

  private next(ms: number, run: () => void): void {
    const { trial } = this.task;
    trial.remove(this.pending);
    this.pending = trial.after(ms, run);
  }
}
