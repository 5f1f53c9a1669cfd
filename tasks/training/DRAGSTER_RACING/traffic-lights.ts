import { circ, quint } from '#task-framework/core/easings';
import type { EngineClock } from '#task-framework/core/engine-clock';
import { DisplayPart } from './display-part';
import type { Game } from './game';

/** Where the two stand, in shares of the screen's width. */
const PLACES = [0.21235, 0.78765];
const SLIDE_MS = 300;
const LEAVE_AFTER_GREEN_MS = 500;

/** From top to bottom: the place as a share of the height, and for how long the lamp rises. */
const LAMPS = [
  { frame: 'light_red', y: -0.328, ms: 600 },
  { frame: 'light_yellow', y: -0.145, ms: 300 },
  { frame: 'light_yellow', y: 0, ms: 300 },
  { frame: 'light_yellow', y: 0.145, ms: 300 },
  { frame: 'light_green', y: 0.328, ms: 600 },
];
const GREEN = LAMPS.length - 1;

class TrafficLight extends DisplayPart {
  readonly lamps: readonly Phaser.GameObjects.Image[];
  private readonly outside: number;

  constructor(
    task: Game,
    private readonly place: number,
  ) {
    const { width, height } = task.designSize;
    super(task, 0, height / 2);
    const housing = this.add('traffic_light');
    this.lamps = LAMPS.map(({ frame, y }) => this.add(frame, 0, y * housing.height));
    this.outside = place < 0.5 ? -housing.width / 2 : width + housing.width / 2;
    this.group.setAlpha(1);
    this.reset();
  }

  /** On a flat screen it stays below the lives. */
  override layOut(stretch: number): void {
    this.group.setScale(Math.min(1, 1 / stretch));
    super.layOut(stretch);
  }

  reset(): void {
    this.group.x = this.outside;
    for (const lamp of this.lamps) lamp.setAlpha(0);
  }

  slideIn(clock: EngineClock): void {
    const x = this.place * this.task.designSize.width;
    clock.tween(this.group, { x }, SLIDE_MS, { ease: circ.out });
  }

  slideOut(clock: EngineClock): void {
    const onEnd = () => this.reset();
    clock.tween(this.group, { x: this.outside }, SLIDE_MS, { ease: circ.in, onEnd });
  }
}

interface Signals {
  onSteady(): void;
  onGreen(): void;
  /** The lights are out of the way. */
  onGone(): void;
}

/** One light at each side of the road: red, three yellows, green. */
export class DragsterTrafficLights {
  private readonly lights: readonly TrafficLight[];

  constructor(
    private readonly task: Game,
    /** Holds what leads to the start; an early one empties it. */
    private readonly countdown: EngineClock,
    private readonly signals: Signals,
  ) {
    this.lights = PLACES.map((place) => new TrafficLight(task, place));
  }

  layOut(stretch: number): void {
    for (const light of this.lights) light.layOut(stretch);
  }

  show(): void {
    const { countdown } = this;
    for (const light of this.lights) light.slideIn(countdown);
    countdown.after(SLIDE_MS, () => {
      this.signals.onSteady();
      this.light(0);
    });
  }

  /** Out of sight, and dark. */
  stop(): void {
    for (const light of this.lights) light.slideOut(this.countdown);
  }

  reset(): void {
    for (const light of this.lights) light.reset();
  }

  /** One lamp after the other comes and goes. */
  private light(lamp: number): void {
    const { task, countdown, signals } = this;
    const { ms } = LAMPS[lamp];
    for (const { lamps } of this.lights) {
      countdown.tween(lamps[lamp], { alpha: 1 }, ms, { ease: quint.inOut, yoyo: true });
    }
    if (lamp < GREEN) {
      task.bleep.play({ volume: 0.3 });
      countdown.after(2 * ms, () => this.light(lamp + 1));
      return;
    }
    task.finalBleep.play();
    signals.onGreen();
    countdown.after(LEAVE_AFTER_GREEN_MS, () => {
      this.stop();
      countdown.after(SLIDE_MS, () => signals.onGone());
    });
  }
}
