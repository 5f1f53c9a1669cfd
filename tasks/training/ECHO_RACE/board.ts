import { Emitter } from '#task-framework/core/emitter';
import { getText } from '#task-framework/core/texts';
import type { TrialBoard } from '#task-framework/game/trial-board';
import { hudScale, slideOut } from '#task-framework/widgets/hud';
import { ProgressionBar } from '#task-framework/widgets/progression-bar';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { Timer } from '#task-framework/widgets/timer';
import { BEHIND, BESIDE } from './chase-camera';
import { Controls } from './controls';
import type { Game } from './game';
import { css } from './hud.css';
import type { Item, ItemKind } from './items';
import { Minimap } from './minimap';
import { OilSplash } from './oil-splash';
import type { Color } from './road';
import { TrafficLights } from './traffic-lights';
import { type Trial, timeFor } from './trials';
import { type Vehicle, VehicleState } from './vehicle';

addStyleSheet('echo-race', css + slideOut('timer', 'top', '50% 0'));

/** The time of a card on which no race has been finished. */
export const NO_RECORD = Number.MAX_SAFE_INTEGER;
const HEART_MS = 10_000;
/** Degrees to both sides of the middle. */
const NEEDLE_TURN = 120;
const METER_SIZE = 0.8;

/** The race's part of a saved game. */
interface Save {
  tt: number;
  td?: number | null;
  r: number;
  l: number[];
  b: number[];
  c?: Color;
}

const SOUNDS = {
  candy: 'Ball',
  bonus: 'Ball',
  heart: 'Heart',
  change_color: 'ChangeColor',
  oil: 'Oil',
  pothole: 'Pothole',
  arc: 'Hits',
  alternating: 'Hits',
} as const;

/** A message over the road that doesn't hold the game. */
const BANNER = {
  className: 'timeout',
  minimize: false,
  position: { x: '50%', y: '50%' },
  anchor: { x: 0.5, y: 0.5 },
};

/** They lead the tutorial. */
interface FactoryEvents extends Record<`factory:see:${ItemKind}`, { item: Item }> {
  'factory:start': void;
  'factory:running': void;
  'factory:changeLane': { lastLane: number; lane: number };
  'factory:take': void;
  'factory:completed': void;
}

/**
 * The race's board: time and speed on the screen, laps and records. What happens on the road it hands on to the game
 * and to the tutorial.
 */
export class Factory extends Emitter<FactoryEvents> implements TrialBoard {
  levelOptions!: Trial;
  /** From 1. */
  current_lap = 1;
  /** Milliseconds that were left at the end of each lap, by its number. */
  laps: number[] = [];
  /** The countdown of a saved race, for its next start. */
  savedTime?: number;
  /** Milliseconds, by card. A record is the time that the last lap of a race was given. */
  best_time: number[] = Array<number>(6).fill(NO_RECORD);
  timer!: Timer;
  speedMeter!: ProgressionBar;
  private controls!: Controls;
  private minimap!: Minimap;
  private lights!: TrafficLights;

  constructor(private readonly task: Game) {
    super();
  }

  get vehicle(): Vehicle {
    return this.task.race.vehicle;
  }

  /** Milliseconds for the first lap. */
  get time_2_complete(): number {
    return timeFor(this.levelOptions);
  }

  /** For the present one: each lap has to beat the one before. */
  get current_2_complete(): number {
    return this.time_2_complete - this.laps.reduce((sum, left) => sum + left, 0);
  }

  get save_data(): Save {
    const { race, is_freemode_screen } = this.task;
    return {
      tt: this.vehicle.travelTime,
      td: is_freemode_screen ? undefined : this.timer.real_elapsed,
      r: this.current_lap,
      l: this.laps,
      b: this.best_time,
      c: race.road.length > 0 ? this.vehicle.color : undefined,
    };
  }

  create(): void {
    const { task } = this;
    const container = task.getHTMLContainer()!;
    this.minimap = new Minimap(task, container);
    this.lights = new TrafficLights(container);
    this.controls = new Controls(task);
    this.speedMeter = new ProgressionBar(task, {
      id: 'speedMeter',
      className: 'hid',
      anchor: { x: 1, y: 0 },
      position: { x: '100% - 25px - var(--inset-right)', y: '25px + var(--inset-top)' },
      size: { width: 256, height: 256 },
      backgroundImage: 'kids/velocimetro/fondo-reloj.png',
      icon: { default: 'flecha-reloj', basePath: task.urlOf('img/kids/velocimetro') },
      onUpdate(speed) {
        const needle = this.ui_element.firstElementChild as HTMLElement;
        needle.style.transform = `rotate(${NEEDLE_TURN * (2 * speed - 1)}deg)`;
      },
    });
    this.timer = new Timer(task, {
      id: 'timer',
      className: 'hid',
      anchor: { x: 0.5, y: 0 },
      position: { x: '50%', y: '10px + var(--inset-top)' },
      size: { width: 200, height: 40 },
      updateInterval: 1000 / 30,
      milliseconds: true,
      onEnd: () => this.endTime(),
    });
    this.listen();
  }

  /** Begins the present lap. */
  startTrial(): void {
    const { task, timer, levelOptions, current_lap: lap } = this;
    const { total_laps: laps } = levelOptions;
    timer.element().classList.remove('last');
    timer.stop();
    timer.hide();
    this.speedMeter.hide();
    if (lap === 1) {
      this.laps = Array<number>(laps).fill(0);
    } else {
      timer.element().classList.add('last');
      timer.element().dataset.last = timer.parse(this.current_2_complete);
    }

    task.race.startTrial(levelOptions);
    task.scenery.camera.setLerpPosition(BEHIND);
    this.minimap.show(task.race.road);
    this.lights.show(0);
    if (task.isFreeMode && !task.isTutorial()) {
      const text = getText(task.languageBundle, 'KEY_LAP_XY');
      // Only the last X and Y stand for numbers: the words may have others.
      this.banner(text.replace(/X[^X]*Y/, () => `${lap}/${laps}`));
    }
    this.emit('factory:start');
  }

  nextLap(): void {
    this.laps[this.current_lap] = this.timer.real_elapsed;
    this.current_lap++;
    this.startTrial();
  }

  keepRecord(card: number): void {
    this.best_time[card] = Math.min(this.best_time[card], this.current_2_complete);
  }

  updateTrial(seconds: number): void {
    this.controls.act();
    // After the player, so that it can hold the vehicle.
    if (this.task.isTutorial()) this.task.tutorial?.update(seconds);
  }

  resize(): void {
    const { task } = this;
    task.scenery.camera.resize();
    if (!task.has_init_game) return;
    this.timer.recalc();
    this.speedMeter.resize(METER_SIZE * hudScale(task)).recalc();
    task.tutorial?.resize();
  }

  fromSaveData(save?: Partial<Save>): void {
    this.current_lap = save?.r ?? 1;
    this.laps = save?.l ?? [];
    this.best_time = save?.b ?? this.best_time;
    this.savedTime = save?.td ?? undefined;
  }

  postfromSaveData(save?: Partial<Save>): void {
    if (this.task.is_freemode_screen) return;
    this.vehicle.travelTime = save?.tt ?? 1;
    this.vehicle.setColor(save?.c ?? 'r');
    this.task.race.updateCurve();
  }

  /** Comes after each frame: before it, the engine measures the page, which takes long after a change. */
  private refresh(): void {
    if (!this.task.has_init_game || this.task.stage?.isPaused) return;
    this.speedMeter.onUpdate(this.vehicle.getNormalizedVelocity());
    this.minimap.update(this.vehicle);
  }

  private listen(): void {
    const { task, timer, speedMeter, minimap } = this;
    const { scenery, raceEvents: race } = task;
    const splash = new OilSplash(task);
    task.app.on('frameend', () => this.refresh());
    race.on('game:curve', (_segment, items) => {
      for (const item of items) this.emit(`factory:see:${item.kind}`, { item });
    });
    race.on('game:item', (item, isHit) => {
      task[isHit && item.kind === 'candy' ? 'BallHit' : SOUNDS[item.kind]].play();
      scenery.figureOf(item)?.react(isHit);
      scenery.vehicle.burst(item, isHit);
    });
    race.on('game:bonus', () => task.bonus());
    race.on('game:heart', () => timer.increment(HEART_MS));
    race.on('game:take', () => {
      task.correct_orb();
      this.emit('factory:take');
    });
    race.on('game:oil', () => splash.start());
    race.on('game:accelerate', () => scenery.vehicle.puff());
    race.on('game:light', (lights) => {
      this.lights.show(lights);
      (lights < 4 ? task.Beep : task.FinalBeep).play();
    });
    race.on('game:running', () => this.startRunning());
    race.on('game:timeIsUp', () => task.Whistle.play());
    race.on('game:goal', () => {
      timer.stop();
      speedMeter.hide();
      minimap.hide();
      scenery.camera.setLerpPosition(BESIDE);
      scenery.celebrate();
      task.Confetti.play();
    });
    race.on('game:timeout', () => {
      task.tutorial?.clear();
      task.reload();
    });
    race.on('game:changeLane', (lastLane, lane) =>
      this.emit('factory:changeLane', { lastLane, lane }),
    );
  }

  private startRunning(): void {
    const { task, timer } = this;
    this.speedMeter.show();
    this.minimap.slideIn();
    timer.start(this.savedTime || this.current_2_complete);
    this.savedTime = undefined;
    timer.show();
    if (task.isTutorial()) timer.stop();
    else if (task.isFreeMode) task.tutorial?.clear();
    this.emit('factory:running');
  }

  private endTime(): void {
    this.banner(getText(this.task.languageBundle, 'KEY_TIME_OUT'));
    this.vehicle.setState(VehicleState.TIME_OUT);
  }

  private banner(text: string): void {
    this.task.tutorial?.popup('', [], { ...BANNER, text });
  }
}
