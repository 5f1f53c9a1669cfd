/*
 * Ties the town to the task framework. Level settings become a trial, which the factory starts;
 * what then happens in the traffic comes back as factory events, and the handlers here turn it
 * into score, the end of a sublevel or a message for the tutorial. It also tells the town how it
 * lies on the page, upright or wide. One flag, reset with each new trial, keeps a counted trial
 * from ending twice.
 */
import type { ScoreBarAttributes } from '#host-contract/task-reports';
import { SCORE_BAR_PARTS } from '#host-contract/task-reports';
import { isPhoneVersion } from '#task-framework/core/device-detector';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import { type Size, type View, isUpright } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory, type TrafficJam } from './board';
import type { levelsConfig } from './levels';
import { type Trial, haveReachedEnoughVehicles, haveTooManyCollisions } from './rules';
import { DESIGN } from './town';
import { turnedWorld, viewLying, viewTurned } from './town-view';
import { type TrialSettings, trialOf } from './trial';
import { Tutorial } from './tutorial';

type Settings = LevelSettings<typeof levelsConfig>;

const NOTICE_DELAY_MS = 300;
/** What levels bring that is new, by their numbers. */
const NOTICES: Readonly<Record<number, `factory:${'train' | 'uncontrol' | 'auto'}-tooltip`>> = {
  4: 'factory:train-tooltip',
  5: 'factory:uncontrol-tooltip',
  6: 'factory:auto-tooltip',
};

/** Wide screens show the upper part of a desktop's canvas, for which towns are laid out. */
const isWide = ({ width, height }: Size) => height / width <= 0.5625;

/** Traffic lights in a town: so many cars have to come through, and only few may crash. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = {
    designSize: { ...DESIGN, height: isPhoneVersion() ? DESIGN.height : 1245 },
    // A container of 1920 by 1080 gives just 0.5625 and counts as wide; one of 1600 by 1200 gives
    // 0.75 and is stretched.
    fit: (container) => (isWide(container) ? { fill: DESIGN.height } : 'stretch'),
    frameTweens: true,
  };

  /**
   * `declare` only states the types. Plain fields could be initialised to undefined after the base
   * constructor and wipe out what it had assigned.
   */
  declare factory?: Factory;
  declare currentSettings: Settings;
  declare soundCorrect: GameSound;
  declare soundExplosion: GameSound;
  declare soundSwitchOff: GameSound;
  declare soundSwitchOn: GameSound;
  declare soundTrafficJam: GameSound;
  declare soundTrain: GameSound;
  /** The last one, for the notice about it. */
  lastEvent?: CustomEvent<TrafficJam>;
  /** A trial ends once, whatever else happens in its last moment. */
  private hasTrialEnded!: boolean;

  override get teaser_scorebar(): ScoreBarAttributes {
    return {
      barStyle: 'noTargetScore',
      logoStyle: 'default',
      scoreTextAlignment: 'center',
      hiddenElements: SCORE_BAR_PARTS.level,
    };
  }

  /**
   * The town, the tutorial and the handlers are in place before the base class goes on, so nothing
   * it sets off finds them missing.
   */
  override onCreate(): void {
    const factory = (this.factory = new Factory(this));
    this.tutorial = new Tutorial(this);
    factory.on('vehicle:ok', ({ score }) => this.onVehicleOK(score));
    factory.on('vehicle:ko', () => this.onVehicleKO());
    factory.on('traffic-jam', (_, event) => this.onTrafficJam(event));
    factory.on('time-end', () => this.onSublevelFinished());
    super.onCreate();
  }

  override onCreated(): void {
    this.showNotificationIfNeeded();
  }

  override worldFor(page: Size): Size | undefined {
    return isUpright(page) ? turnedWorld(page) : undefined;
  }

  /**
   * The ratio matters only on wide containers; a stretched canvas gets 1. An upright world gets
   * the turned town instead.
   */
  override onViewChange({ ratio, insets }: View): void {
    const { clientWidth: width, clientHeight: height } = this.getHTMLContainer()!;
    const { world } = this.game!;
    this.factory?.resize(
      isUpright(world)
        ? viewTurned(world, insets, this.designSize.height)
        : viewLying(isWide({ width, height }) ? ratio : 1, insets),
    );
  }

  /**
   * The flag is cleared before the trial starts, since the factory emits events while starting it.
   */
  override setupLevel(): void {
    super.setupLevel();
    this.hasTrialEnded = false;
    this.factory?.startTrial(this.trialObject());
    if (this.isTeaserMode) {
      this.trial.after(NOTICE_DELAY_MS, () => (this.tutorial as Tutorial).introduceTeaser());
    }
  }

  override trialObject(): Trial {
    return super.trialObject() as Trial;
  }

  /**
   * The sublevel is spread last, so its values win where both have the same key, as with `id`.
   */
  override getTrainingModeTrialObject(): Trial {
    const { level, sublevel } = this.currentSettings;
    return trialOf({ ...level, ...sublevel });
  }

  override getTeaserModeTrialObject(): Trial {
    return trialOf(this.levels.getCurrentLevelSettings<TrialSettings>());
  }

  override checkGameState(operation?: string): void {
    super.checkGameState(operation);
    if (operation?.endsWith('_UP')) this.showNotificationIfNeeded();
  }

  /** The teaser explains itself. */
  override startTutorial(): void {
    if (!this.isTeaserMode) super.startTutorial();
  }

  private onVehicleOK(score: number): void {
    this.levels.addScore(score);
    if (haveReachedEnoughVehicles(this.factory!.traffic!)) this.onSublevelFinished();
  }

  private onVehicleKO(): void {
    this.levels.addScore(-1);
    if (haveTooManyCollisions(this.factory!.traffic!)) this.onSublevelFinished();
  }

  /**
   * The event is kept before the factory reports the jam, because that report carries no data and
   * listeners have to look here for the sign.
   */
  private onTrafficJam(event: CustomEvent<TrafficJam>): void {
    this.lastEvent = event;
    this.levels.addScore(-1);
    this.factory?.emit('factory:onTrafficJam');
  }

  /** In the tutorial and in the teaser, traffic goes on. */
  private onSublevelFinished(): void {
    const factory = this.factory!;
    const traffic = factory.traffic!;
    // Elsewhere the flag stays false, so this method may run to its end again and again within one
    // trial.
    const counts = this.isTrainingMode && !this.isTutorial();
    if (this.hasTrialEnded) return;
    this.hasTrialEnded = counts;

    // Success is looked at first: if the last car needed gets through in the same step in which
    // the time runs out, the trial is won.
    if (haveReachedEnoughVehicles(traffic)) {
      if (counts) this.levels.update('SUBLEVEL_UP', this.checkGameState);
    } else {
      // With too few cars through and not too many crashes, only the end of the time can have led
      // here.
      factory.emit(
        haveTooManyCollisions(traffic) ? 'factory:tooManyCrashes' : 'factory:restartLevel',
      );
    }
  }

  /** Points at what a level has brought, once the player has had a look at the town. */
  private showNotificationIfNeeded(): void {
    if (!this.isTrainingMode) return;
    this.trial.after(NOTICE_DELAY_MS, () => {
      // Settings are read when the delay is over, not when the notice was asked for. Only the
      // first sublevel, with id 0, brings one.
      const { level, sublevel } = this.currentSettings;
      const notice = NOTICES[level.id];
      if (notice && sublevel.id === 0) this.factory?.emit(notice);
    });
  }
}
