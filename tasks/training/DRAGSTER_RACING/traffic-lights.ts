import { circ, quint } from '#task-framework/core/easings';
import type { EngineClock } from '#task-framework/core/engine-clock';
import { DisplayPart } from './display-part';
import type { Game } from './game';
import type { Layout } from './layout';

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
  private readonly housing: Phaser.GameObjects.Image;
  private outside = 0;
  private inside = 0;
  private way = 0;

  constructor(
    task: Game,
    private readonly side: 0 | 1,
  ) {
    super(task);
    this.housing = this.add('traffic_light');
    this.lamps = LAMPS.map(({ frame, y }) => this.add(frame, 0, y * this.housing.height));
    this.group.setAlpha(1);
  }

  override layOut({ lights: { xs, y, scale, width }, stretch }: Layout): void {
    const half = this.housing.width / 2;
    this.outside = this.side === 0 ? -half : width + half;
    this.inside = xs[this.side];
    this.putAt({ x: 0, y, scale }, stretch);
    this.share = this.way;
  }

  /** How far it has come in, from 0 to 1. */
  get share(): number {
    return this.way;
  }

  set share(share: number) {
    this.way = share;
    this.group.x = this.outside + share * (this.inside - this.outside);
  }

  reset(): void {
    this.share = 0;
    for (const lamp of this.lamps) lamp.setAlpha(0);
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
    this.lights = [new TrafficLight(task, 0), new TrafficLight(task, 1)];
  }

  layOut(layout: Layout): void {
    for (const light of this.lights) light.layOut(layout);
  }

  show(): void {
    const { countdown } = this;
    for (const light of this.lights) {
      countdown.tween(light, { share: 1 }, SLIDE_MS, { ease: circ.out });
    }
    countdown.after(SLIDE_MS, () => {
      this.signals.onSteady();
      this.light(0);
    });
  }

  /** Out of sight, and dark. */
  stop(): void {
    for (const light of this.lights) {
      const onEnd = () => light.reset();
      this.countdown.tween(light, { share: 0 }, SLIDE_MS, { ease: circ.in, onEnd });
    }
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
