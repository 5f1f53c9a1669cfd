/*
 * Joins the race, its 3D scenery and the board into one task, and keeps the points. `buildScene`
 * makes the event hub, the race, the model store and the scenery; `onCreate` adds the factory and
 * the tutorial. `updateScene` moves the race first and the scenery after it, and what happens in
 * the race comes back through `raceEvents`. A finished lap ends in `completed_road`, a lap lost to
 * the clock in `reload`.
 */
import type { TaskOptions } from '#task-framework/core/task-options';
import { getText } from '#task-framework/core/texts';
import type { GameSound } from '#task-framework/game/game-sound';
import { type AppEvents, appEvents } from '#task-framework/scene3d/app-events';
import { ModelStore } from '#task-framework/scene3d/model-store';
import { Scene3DTask } from '#task-framework/scene3d/scene-3d-task';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import type { Form } from '#task-framework/widgets/form';
import type { LevelSelection } from '#task-framework/widgets/form-options';
import { Factory } from './board';
import type { RaceEvents } from './events';
import { difficultyOf, parseCard, vehicleCards } from './free-cards';
import { dressFreeForm, showRecord } from './free-form';
import type { levelsConfig } from './levels';
import { EchoRace } from './race';
import { Scenery } from './scenery';
import { POINTS, type Trial, trialOf } from './trials';
import { Tutorial } from './tutorial';

/** A drive along a winding road, against the clock and through the candies of the vehicle's color. */
export class Game extends Scene3DTask {
  static override options: TaskOptions = { freeScreen: 'carousel' };

  declare factory?: Factory;
  declare tutorial?: Tutorial;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare Beep: GameSound;
  declare FinalBeep: GameSound;
  declare Confetti: GameSound;
  declare Whistle: GameSound;
  declare Pothole: GameSound;
  declare Oil: GameSound;
  declare Heart: GameSound;
  declare Ball: GameSound;
  declare BallHit: GameSound;
  declare Hits: GameSound;
  declare ChangeColor: GameSound;

  raceEvents!: AppEvents<RaceEvents>;
  race!: EchoRace;
  models!: ModelStore;
  scenery!: Scenery;
  /** What this race has brought so far: it is lost when the time runs out. */
  points_accumulated!: number;

  override buildScene(): void {
    // The hub comes first, as the race fires into it. The scenery comes last, since it is handed
    // this task with the hub, the race and the models already on it.
    const events = (this.raceEvents = appEvents(this.app));
    this.race = new EchoRace((...event) => events.fire(...event));
    this.models = new ModelStore(this.app, this.solids);
    this.scenery = new Scenery(this);
  }

  override onCreate(): void {
    // Set before `super.onCreate()`, so that whatever it starts already finds the factory, the
    // tutorial and the listener.
    this.factory = new Factory(this);
    this.tutorial = new Tutorial(this);
    this.raceEvents.on('game:solved', () => this.completed_road());
    super.onCreate();
  }

  override trialObject(): Trial {
    this.points_accumulated = 0;
    return trialOf(this.currentSettings, this.isFreeMode);
  }

  override updateScene(seconds: number): void {
    // It may end the game.
    this.race.update(seconds);
    if (!this.destroyed) this.scenery.update(seconds);
  }

  /** The finish has been celebrated. */
  completed_road(): void {
    // A tutorial just tells the factory, a lap before the last one starts the next, and the last
    // lap ends the race. With three laps, laps 1 and 2 lead to `nextLap`, and lap 3 goes on to the
    // record and the report.
    const { factory, level } = this;
    if (!factory) return;
    factory.timer.hide();
    if (this.isTutorial()) return factory.emit('factory:completed');
    if (factory.current_lap < factory.levelOptions.total_laps) return factory.nextLap();
    if (this.isFreeMode) factory.keepRecord(this._freemode_level!);
    factory.current_lap = 1;
    // These points don't go through `gain`, so a later `reload` can't take them back.
    this.report('completed', POINTS.finish(level), { operation: 'SUBLEVEL_UP', extraTime: true });
  }

  bonus(): void {
    this.gain('coin', POINTS.bonus(this.level));
  }

  correct_orb(): void {
    this.gain('pass', POINTS.candy(this.level));
  }

  /** The time has run out: the lap begins anew, and the race's points are gone. */
  reload(): void {
    // Takes back what was gained since the count began: after gains of 5 and 10 it reports -15.
    // The report has to come before the count is cleared, or it would take back nothing.
    this.report('reload', -this.points_accumulated);
    this.points_accumulated = 0;
    this.factory?.startTrial();
  }

  /** Minutes, seconds and milliseconds. */
  parseTime(ms: number): string {
    return this.factory!.timer.parse(ms);
  }

  override freeModeForm(): object[] {
    return vehicleCards();
  }

  override parseFreeModeForm(values: { levels: string }): object {
    return parseCard(Number(values.levels));
  }

  override freeModeFormContext(_initial: unknown, form: unknown): void {
    dressFreeForm(this, form as Form);
  }

  override contextScreen(form: unknown, levels: LevelSelection, radios?: unknown): void {
    super.contextScreen(form, levels);
    showRecord(this, levels._current, radios as HTMLElement[]);
  }

  override _setDifficultyText(card = 0): void {
    this.labelOverride(getText(this.languageBundle, difficultyOf(card)).toUpperCase());
  }

  override onDestroy(): void {
    // The task may be destroyed before `onCreate` has made a factory.
    this.factory?.timer?.stop();
    super.onDestroy();
  }

  private get level(): number {
    return this.levels.getLevel();
  }

  private gain(key: string, points: number): void {
    // Counted as well as reported, since `reload` needs the sum.
    this.points_accumulated += points;
    this.report(key, points);
  }
}
