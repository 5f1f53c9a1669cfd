import { GAME_EVENTS } from '#task-framework/core/constants';
import { Emitter } from '#task-framework/core/emitter';
import type { EngineClock } from '#task-framework/core/engine-clock';
import { Controls, pointerBalance, sliderBalance } from './controls';
import { DragsterEquilibrium } from './equilibrium';
import type { Game } from './game';
import { DragsterKeyPrompts } from './key-prompts';
import type { Layout } from './layout';
import { DragsterLivesHud } from './lives';
import { DragsterRacePopups } from './popups';
import { Result } from './result';
import {
  type Race,
  type RaceEvent,
  type RaceSettings,
  type Verdict,
  brake,
  completeRace,
  drawDelays,
  judgeBalance,
  judgeKey,
  lineUp,
  newRace,
  setOff,
  stepRace,
} from './rules';
import { Slider } from './slider';
import { Track } from './track';
import { DragsterTrafficLights } from './traffic-lights';
import { VEHICLE_PROPERTIES } from './vehicle-types';

const LIGHTS_AFTER_MS = 1000;
const INPUT_AFTER_MS = 1000;
/** Whoever hasn't set off so long after green is late. */
const TIME_PLAYER_FAILED_START = 3000;
const POINTS_FAILED_RACE = 2;
const FAILED_START_MS = 2000;
const RESULT_AFTER_MS = 1000;
const NEXT_RACE_AFTER_MS = 500;

type ResultKey = Verdict['key'] | 'early' | 'late';

export interface RaceTrial extends RaceSettings {
  /** Lives. */
  stars: number;
  keys: boolean;
  mouse: boolean;
  /** Seconds for a key. */
  keyTime?: number;
  /** Nobody loses a life in the very first trial. */
  firstLevel: boolean;
}

/** What happens in a race, and what it brings. */
interface RaceEvents {
  'factory:start': void;
  /** The player may start. */
  'factory:readyPopup': void;
  'factory:race_steady': void;
  'factory:race_start': void;
  'factory:player_start': void;
  'factory:keys': void;
  'factory:equilibrium': void;
  'factory:tutorial_break_notice': void;
  'factory:player_notice': void;
  'factory:player_brake': void;
  'factory:crashed': void;
  'factory:race_finish': void;
  'trial:points': { points: number };
  'trial:completed': { isCorrect: boolean };
  [GAME_EVENTS]: { key: ResultKey };
}

/**
 * The board runs the races of a trial, from the lights to the result. After each one the last vehicle drops out, and
 * whoever wins the race of two has won.
 */
export class Factory extends Emitter<RaceEvents> {
  readonly track: Track;
  readonly popup: DragsterRacePopups;
  readonly hud: DragsterLivesHud;
  readonly keys: DragsterKeyPrompts;
  readonly equilibrium: DragsterEquilibrium;
  /** From the first trial on. */
  race!: Race;
  /** The race stands still, and takes no input. */
  uiBlocked = false;
  /** The player may start and brake. */
  allowInput = false;

  private readonly controls: Controls;
  private readonly trafficLights: DragsterTrafficLights;
  private readonly result: Result;
  /** All that lies over the road. */
  private readonly parts: readonly { layOut(layout: Layout): void }[];
  /** What is on it ends with the race, or with an early start. */
  private readonly raceClock: EngineClock;
  private trial!: RaceTrial;

  constructor(private readonly task: Game) {
    super();
    this.raceClock = task.trial.branch();
    // From back to front.
    this.track = new Track(task);
    this.trafficLights = new DragsterTrafficLights(task, this.raceClock, {
      onSteady: () => {
        this.track.startMotor();
        this.emit('factory:race_steady');
      },
      onGreen: () => this.start(),
      onGone: () => this.track.showUI(),
    });
    this.hud = new DragsterLivesHud(task);

    const slider = task.isTouch ? addFingerSlider(task) : undefined;
    this.controls = new Controls(task.keys);
    this.keys = new DragsterKeyPrompts(task, {
      onTap: (arrow) => this.controls.tap(arrow),
      onAnswer: (isCorrect) => this.onKeyAnswer(isCorrect),
    });
    this.equilibrium = new DragsterEquilibrium(task, {
      speedometer: this.track.speedometer,
      balance: slider ? sliderBalance(slider) : pointerBalance(task.scene.input),
      slider,
      onCheck: (imbalance) => judgeBalance(this.race, imbalance),
    });
    this.popup = new DragsterRacePopups(task, () => this.controls.tap('action'));
    this.result = new Result(task);
    const parts = [this.trafficLights, this.hud, this.keys, this.popup, this.result];
    this.parts = slider ? [...parts, slider] : parts;
  }

  layOut(layout: Layout): void {
    this.track.layOut(layout);
    if (this.race) this.track.update(this.race);
    for (const part of this.parts) part.layOut(layout);
  }

  startTrial(trial: RaceTrial): void {
    this.trial = trial;
    // A tutorial may have broken off the last trial.
    this.stopExtras();
    this.trafficLights.reset();
    this.popup.hide(0);
    this.result.hide();
    this.track.clear();

    this.hud.init(trial.stars);
    this.keys.time = trial.keyTime ?? 0;
    this.race = newRace(trial);
    this.prepare();
    this.emit('factory:start');
  }

  /** One step of play. */
  updateTrial(ms: number): void {
    if (this.uiBlocked) return;
    if (this.controls.wantsAction) this.act();
    if (this.race.started) {
      for (const event of stepRace(this.race, ms, this.task.isTutorial())) this.answer(event);
      this.track.update(this.race);
      if (this.trial.keys) this.keys.update(this.controls.arrows);
    }
    this.controls.endStep();
  }

  private prepare(): void {
    const { task, raceClock } = this;
    const isTutorial = task.isTutorial();
    raceClock.removeAll();
    this.track.lineUp(this.race);
    raceClock.after(LIGHTS_AFTER_MS, () => {
      this.track.playerVehicle.showArrow();
      this.trafficLights.show();
      if (!isTutorial) this.popup.show('TEXT_START');
    });
    raceClock.after(LIGHTS_AFTER_MS + INPUT_AFTER_MS, () => {
      if (!isTutorial) this.allowInput = true;
      this.emit('factory:readyPopup');
    });
  }

  /** The light is green. */
  private start(): void {
    const { race } = this;
    this.emit('factory:race_start');
    drawDelays(race);
    // The tutorial lets the race begin with its player.
    if (this.task.isTutorial()) return;
    race.started = true;
    this.raceClock.after(TIME_PLAYER_FAILED_START, () => {
      if (!race.player.stopped) return;
      this.track.hideUI();
      this.failStart('late');
    });
  }

  /** The player starts or brakes. */
  private act(): void {
    const { task, race } = this;
    const { player } = race;
    if (!this.allowInput || race.finished || task.timer?.isPaused()) return;
    if (!race.started && !task.isTutorial()) {
      this.raceClock.removeAll();
      this.trafficLights.stop();
      this.failStart('early');
      return;
    }
    this.popup.hide(task.isTouch ? 0 : undefined);
    if (player.stopped) this.startPlayer();
    else if (!player.parachuted) this.brakePlayer();
  }

  private startPlayer(): void {
    const { race, trial, keys, equilibrium } = this;
    setOff(race, race.player);
    this.track.react({ type: 'setOff', vehicle: race.player });
    this.emit('factory:player_start');
    // Neither begins for a player who brakes before they are there.
    const onKeysShown = () => {
      this.emit('factory:keys');
      keys.start();
    };
    const onBallShown = () => {
      this.emit('factory:equilibrium');
      equilibrium.start();
    };
    if (trial.keys) keys.show(300, { onEnd: onKeysShown });
    if (trial.mouse) equilibrium.show(onBallShown);
  }

  private brakePlayer(): void {
    const { race } = this;
    brake(race, race.player);
    this.track.react({ type: 'brake', vehicle: race.player });
    this.stopExtras();
    this.emit('factory:player_brake');
  }

  private stopExtras(): void {
    this.keys.stop();
    this.equilibrium.stop();
  }

  private failStart(key: 'early' | 'late'): void {
    this.allowInput = false;
    this.popup.hide(0);
    this.popup.show(key === 'early' ? 'TEXT_EARLY' : 'TEXT_FAIL');
    this.tellResult(key, -POINTS_FAILED_RACE);
    this.task.trial.after(FAILED_START_MS, () => this.goOn({ hasFailed: true }));
  }

  private onKeyAnswer(isCorrect: boolean): void {
    const { correct, incorrect } = this.task;
    judgeKey(this.race, isCorrect);
    (isCorrect ? correct : incorrect).play();
  }

  private answer(event: RaceEvent): void {
    const { task, race } = this;
    switch (event.type) {
      case 'crash':
        this.track.react(event);
        if (event.vehicle.isPlayer) {
          this.allowInput = false;
          this.popup.hide(0);
        }
        this.emit('factory:crashed');
        break;
      case 'notice':
        this.popup.show('TEXT_BREAK');
        this.stopExtras();
        this.raceClock.after(VEHICLE_PROPERTIES[race.type].noticeSeconds * 1000, () =>
          this.popup.hide(),
        );
        this.emit('factory:player_notice');
        break;
      case 'standstill':
        this.allowInput = false;
        this.stopExtras();
        task.trial.after(RESULT_AFTER_MS, () => this.complete());
        break;
      case 'finished':
        this.emit('factory:race_finish');
        // The tutorial has something to say first.
        if (!task.isTutorial()) task.trial.after(RESULT_AFTER_MS, () => this.complete());
        break;
      default:
        this.track.react(event);
    }
  }

  /** Tells the result, and goes on to the next race. */
  complete(): void {
    const verdict = completeRace(this.race);
    this.tellResult(verdict.key, verdict.points);
    this.track.hideUI();
    this.goOn(verdict);
  }

  private tellResult(key: ResultKey, points: number): void {
    const { levels } = this.task;
    const before = levels.getScore();
    if (points !== 0) this.emit('trial:points', { points });
    this.result.tell(key === 'success', levels.getScore() - before);
    this.emit(GAME_EVENTS, { key });
  }

  private goOn({ hasFailed, hasWonFinal }: { hasFailed: boolean; hasWonFinal?: boolean }): void {
    this.popup.hide();
    this.track.leave();
    this.task.trial.after(NEXT_RACE_AFTER_MS, () => {
      if (hasFailed && !this.trial.firstLevel) this.hud.removeLife();
      const isLost = hasFailed && this.hud.lives === 0;
      if (isLost || hasWonFinal) {
        this.emit('trial:completed', { isCorrect: !isLost });
        return;
      }
      lineUp(this.race);
      this.prepare();
    });
  }
}

function addFingerSlider(task: Game): Slider {
  const slider = new Slider(task, { bar: 'slider_bar', ball: 'slider_ball' }, 'slider');
  slider.takeDrags();
  return slider;
}
