import type { EngineClock } from '#task-framework/core/engine-clock';
import { randomFraction } from '#task-framework/core/random';
import type { Balance } from './controls';
import type { Game } from './game';
import type { Slider } from './slider';
import type { DragsterSpeedometer } from './speedometer';

const CHECK_MS = 300;
const SHOWN_AFTER_MS = 800;
/** So much colour each moment off balance takes, up to so many. */
const COLOUR_STEP = 10;
const MOST_COLOUR_STEPS = 8;

interface Parts {
  speedometer: DragsterSpeedometer;
  balance: Balance;
  /** Only where fingers play. */
  slider?: Slider;
  /** Told again and again, with the moments off balance less those on it. */
  onCheck(imbalance: number): void;
}

/** The player follows a ball that wanders along the slider below the dial. */
export class DragsterEquilibrium {
  private readonly clock: EngineClock;
  private imbalance = 0;
  /** From green at 100 to red at 0. */
  private colour = 100;

  constructor(
    task: Game,
    private readonly parts: Parts,
  ) {
    this.clock = task.trial.branch();
  }

  /** The slider with the ball. */
  get target(): DragsterSpeedometer['slider'] {
    return this.parts.speedometer.slider;
  }

  show(onShown: () => void): void {
    this.target.percentage = 50;
    this.target.showColour(100);
    this.target.show(300, { delay: SHOWN_AFTER_MS, onEnd: onShown });
    const { slider } = this.parts;
    if (!slider) return;
    slider.percentage = 50;
    slider.show(300);
  }

  start(): void {
    this.imbalance = 0;
    this.colour = 100;
    this.clock.every(CHECK_MS, () => this.check());
    this.wander();
    this.fadeColour();
  }

  stop(): void {
    this.clock.removeAll();
    this.target.hide(300);
    this.parts.slider?.hide(300);
  }

  private check(): void {
    const { balance, onCheck } = this.parts;
    const change = balance.follows(this.target) ? -1 : 1;
    this.imbalance = Math.max(this.imbalance + change, balance.leastImbalance);
    onCheck(this.imbalance);
  }

  private wander(): void {
    const ms = 1000 * (1 + randomFraction());
    const onEnd = () => this.wander();
    this.clock.tween(this.target, { percentage: 100 * randomFraction() }, ms, { onEnd });
  }

  private fadeColour(): void {
    const steps = Math.max(0, Math.min(this.imbalance, MOST_COLOUR_STEPS));
    const fade = { colour: this.colour };
    this.colour = 100 - COLOUR_STEP * steps;
    this.clock.tween(fade, { colour: this.colour }, CHECK_MS, {
      onUpdate: () => this.target.showColour(fade.colour),
      onEnd: () => this.fadeColour(),
    });
  }
}
