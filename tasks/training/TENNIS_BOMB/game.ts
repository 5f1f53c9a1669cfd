/*
 * Connects the rules of the court to scores, sounds, drawing and the course of the levels.
 * `Tennis` decides what happens and fires events; the handlers set up in `onCreate` pass them to
 * the factory, add up points and report them. On each frame the rules advance first and the
 * scenery follows. The sums of points and coins belong to one trial and start again from zero with
 * the next.
 */
import type { TaskOptions } from '#task-framework/core/task-options';
import { getText } from '#task-framework/core/texts';
import type { GameSound } from '#task-framework/game/game-sound';
import { type AppEvents, appEvents } from '#task-framework/scene3d/app-events';
import { Scene3DTask } from '#task-framework/scene3d/scene-3d-task';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import type { Form } from '#task-framework/widgets/form';
import type { LevelSelection } from '#task-framework/widgets/form-options';
import { Factory } from './board';
import { steerRacket } from './controls';
import type { SoundName, TennisEvents } from './events';
import { FREE_CARDS } from './free-cards';
import { FreeModeDifficulties } from './free-mode';
import type { levelsConfig } from './levels';
import { Scenery } from './scenery';
import { Tennis } from './tennis';
import { POINTS, type Trial, trialOf } from './trials';
import { Tutorial } from './tutorial';

/** Ball machines throw all at once. Strike the balls whose color a ring shows, and let the others pass. */
export class Game extends Scene3DTask {
  static override options: TaskOptions = { freeScreen: 'slider' };

  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  /** What happens in the scene. */
  court!: AppEvents<TennisEvents>;
  tennis!: Tennis;
  scenery!: Scenery;
  freeMode!: FreeModeDifficulties;
  /** What the running trial has brought so far, and how many coins. */
  points_accumulated!: number;
  bonus_accumulated!: number;

  /**
   * Has to run before `onCreate`, which reads `court` to register its handlers.
   */
  override buildScene(): void {
    const court = (this.court = appEvents(this.app));
    this.tennis = new Tennis({
      fire: (...event) => court.fire(...event),
      // Sounds are fields of the game under their own names. They are looked up when played, so
      // they needn't exist yet when `Tennis` is built.
      playSound: (name) => (this as unknown as Record<SoundName, GameSound>)[name].play(),
    });
    this.scenery = new Scenery(this);
  }

  override onCreate(): void {
    const { court } = this;
    // Made before the handlers and the free-mode cards, since both hold on to this one factory.
    const factory = (this.factory = new Factory(this));
    this.tutorial = new Tutorial(this);
    this.freeMode = new FreeModeDifficulties(this, factory);
    steerRacket(this);

    court.on('balls:throw', (ball) => factory.emit('factory:balls_throw', { ball }));
    court.on('balls:backplane', (ball) => factory.emit('factory:balls_backplane', { ball }));
    court.on('life:take', () => factory.emit('factory:life:take'));
    court.on('correct:ball', (ball) => {
      factory.emit('factory:correct_ball', { ball });
      this.gain('correct_ball', POINTS.correct(this.level));
    });
    court.on('wrong:ball', () => this.gain('wrong_ball', POINTS.wrong(this.level)));
    court.on('take:bomb', () => this.gain('bomb', POINTS.bomb(this.level)));
    // A coin counts twice: as one piece for the card's total in free play, and as points for the
    // score.
    court.on('take:bonus', () => {
      this.bonus_accumulated++;
      this.gain('coin', POINTS.coin(this.level));
    });
    court.on('game:throw_balls', () => this.throw_balls());
    court.on('game:solved', () => this.solved());
    court.on('game:fail', () => this.reload());
    super.onCreate();
  }

  override trialObject(): Trial {
    // `reload` takes back what is summed here, so a sum carried over from an earlier trial would
    // be taken back wrongly.
    this.points_accumulated = this.bonus_accumulated = 0;
    return trialOf(this.currentSettings);
  }

  override updateScene(seconds: number): void {
    // It may end the game.
    this.tennis.update(seconds);
    // Handlers for a win or a loss run inside the update above, so the flag must be read after it.
    if (!this.destroyed) this.scenery.advance(seconds);
  }

  /** All throws are made, and a life is left. */
  solved(): void {
    // The tutorial gets no points and no step up for finishing its throws.
    if (this.isTutorial()) return;
    this.report('success', POINTS.solved(this.level), {
      operation: 'SUBLEVEL_UP',
      extraTime: true,
    });
  }

  /** The lives are gone. In training the trial begins anew, and what it had brought is gone, too. */
  reload(): void {
    // A free run ends when the lives do and still counts as a success. Its coins are added to the
    // card's total, and the points stay as reported.
    if (this.isFreeMode && !this.isTutorial()) {
      this.factory!.freemode_bonus[this._freemode_level!] += this.bonus_accumulated;
      return this.report('success', 0, { operation: 'SUBLEVEL_UP' });
    }
    // Cancels a gain but never refunds a loss: a sum of 35 reports -35, a sum of -10 reports zero.
    // This must come before the new trial resets the sum.
    this.report('reload', -Math.max(0, this.points_accumulated));
    // The host may have ended the task when it heard of the score.
    if (!this.destroyed) this.setupLevel();
  }

  /** In free play the throws come faster and faster. */
  throw_balls(): void {
    // The level counts from 0, so each volley takes 0.005 off on the first card and 0.015 on the
    // third.
    if (this.isFreeMode) this.tennis.incrementTimeLoop(-0.005 * (this._freemode_level! + 1));
  }

  freeModeFormDifficulties(): object[] {
    return this.freeMode.getFormDifficulties();
  }

  override freeModeFormContext(_initial: unknown, form: unknown): void {
    this.freeMode.dress(form as Form);
  }

  override contextScreen(form: unknown, selection: LevelSelection, cards?: unknown): void {
    super.contextScreen(form, selection);
    this.freeMode.contextScreen(selection, cards as HTMLElement[]);
  }

  override parseFreeModeLevel(card: number): object {
    return this.freeMode.parse(card);
  }

  override _setDifficultyText(card = 0): void {
    const { difficulty } = FREE_CARDS[card];
    this.labelOverride(getText(this.languageBundle, difficulty).toUpperCase());
  }

  override onDestroy(): void {
    // The task may be destroyed before the scene was built, and then there is no `tennis` to end.
    this.tennis?.end();
    super.onDestroy();
  }

  private get level(): number {
    return this.levels.getLevel();
  }

  /**
   * Keeps the sum and the reported score in step; points reported without it wouldn't be taken
   * back by `reload`.
   */
  private gain(key: string, points: number): void {
    this.points_accumulated += points;
    this.report(key, points);
  }
}
