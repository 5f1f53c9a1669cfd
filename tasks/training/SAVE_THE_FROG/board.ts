/*
 * Joins the rules of a climb to what is seen and heard. Presses from keyboard and touch go to the
 * Climb, which is stepped once per update and reports back through events; show() turns these into
 * animations, sounds, score display and camera moves, and some are passed on as factory events.
 * create() has to run before the first startTrial(), since frog and display are made once and
 * reused, while climb, tower and flies are made anew for each trial. Delays and camera moves run
 * on the trial clock, which reset() empties.
 */
import { DeviceDetector } from '#task-framework/core/device-detector';
import { cubic } from '#task-framework/core/easings';
import type { Timed } from '#task-framework/core/engine-clock';
import { getRandom } from '#task-framework/core/random';
import { AbstractFactory } from '#task-framework/game/board';
import type { TrialBoard } from '#task-framework/game/trial-board';
import { setupAnimations } from './animations';
import { Climb, type ClimbEvent, type SavedClimb, type Trial } from './climb';
import { BASE_Y, MAX_STREAK } from './constants';
import { burst, petals, puff, reward } from './effects';
import { Flies } from './flies';
import { Frog } from './frog';
import type { Game } from './game';
import { Hud } from './hud';
import { Obstacle } from './obstacles';
import { BackgroundManager } from './scenery';
import { TowerView } from './tower-view';

const SPACE = 32;
/** Pixels from where the frog sits up to the middle of the view. */
const VIEW_ABOVE = 100;
const START_MS = 1500;
const CAMERA_MS = 500;
const FLIES_ABOVE_TARGET = 200;
/**
 * Longer than the 1000 ms the camera takes back to the ground, so the pan is over before the new
 * trial clears the clock.
 */
const LOST_MS = 1500;

/** What may be new in a trial. */
export type News = 'Woodenlog' | 'BrokenRock' | 'Birds' | 'Bats' | 'Moss' | 'Clouds';

/** When the tutorial hears of it. */
const NEWS: readonly [name: News, delayMs: number, isThere: (trial: Trial) => unknown][] = [
  ['Woodenlog', 0, ({ woodenlog }) => woodenlog],
  ['BrokenRock', 150, ({ brokenrock }) => brokenrock],
  ['Birds', 300, ({ bird }) => bird],
  ['Bats', 380, ({ bat }) => bat],
  ['Moss', 420, ({ moss }) => moss],
  ['Clouds', 450, ({ cloudsOffset }) => cloudsOffset],
];

/** They all lead the tutorial. */
type FrogEvents = Record<`factory:trialWith${News}`, void> & {
  'factory:trialReady': void;
  'factory:onGoodJump': void;
  'factory:badJump': void;
  /** It has looked at the flies. */
  'factory:cameraBack': void;
};

/** The board: shows a climb, and hands presses on to it. */
export class Factory extends AbstractFactory<FrogEvents> implements TrialBoard {
  declare levelOptions: Trial;
  readonly backgroundManager: BackgroundManager;
  hud?: Hud;
  climb?: Climb;
  private frog!: Frog;
  private tower?: TowerView;
  private flies?: Flies;
  private endPetals?: () => void;
  private startingTrialPoints = 0;
  /** The height that lies in the middle of the page. */
  readonly view = { middle: BASE_Y - VIEW_ABOVE };
  private pan?: Timed;

  constructor(private readonly task: Game) {
    super(task.game);
    this.backgroundManager = new BackgroundManager(task);
    setupAnimations(task.scene);
  }

  create(): void {
    const { task } = this;
    this.hud = new Hud(task);
    this.frog = new Frog(task);
    this.listenToTaps();
  }

  /**
   * Needs levelOptions to be set. The score is noted before the climb can add points, since
   * beginAgain() goes back to it when the last life is lost.
   */
  startTrial(save?: SavedClimb): void {
    const { task, levelOptions: trial, hud } = this;
    this.reset();
    this.startingTrialPoints = task.isFreeMode ? 0 : task.levels.getScore();
    // The climb is stored only once its constructor has returned, and show() reads it from there,
    // so events can be handled from then on. A save counts in free mode alone.
    const climb = (this.climb = new Climb(
      trial,
      {
        clock: task.trial,
        isTutorial: task.isTutorial(),
        addPoints: (points) => task.addPoints(points),
        tell: (event) => this.show(event),
      },
      task.isFreeMode ? save : undefined,
    ));
    this.tower = new TowerView(task, climb);
    this.flies = new Flies(task, climb.targetY - FLIES_ABOVE_TARGET);
    this.frog.idle();
    void this.backgroundManager.show(trial);
    hud!.start(trial.targetHeight, climb.progression, climb.lives);
    // Without a duration the view jumps there at once, so a trial does not open with a pan.
    this.scrollTo(climb.feet - VIEW_ABOVE);

    // The tutorial begins when the player has read what to do.
    if (!task.isTutorial()) task.trial.after(START_MS, () => climb.generator.resume());
    this.emit('factory:trialReady');
    for (const [name, delayMs, isThere] of NEWS) {
      // Waits on the trial clock, so a reset before the delay is over drops the announcement.
      // Absent or zero values in the trial announce nothing.
      if (isThere(trial)) task.trial.after(delayMs, () => this.emit(`factory:trialWith${name}`));
    }
  }

  /**
   * Leaves the climb undefined, which is what makes updates and taps do nothing until the next
   * start. The clock is emptied so that no timer of the old trial fires in the new one.
   */
  reset(): void {
    const { task } = this;
    this.tower?.destroy();
    this.flies?.clear();
    this.endPetals?.();
    this.endPetals = undefined;
    this.climb = undefined;
    task.trial.removeAll();
  }

  destroy(): void {
    this.reset();
    this.hud?.hide();
  }

  updateTrial(deltaMs: number): void {
    const { task } = this;
    // The press is handed on before the step, so a jump takes effect in this very update.
    if (task.keys.wasPressed(SPACE)) this.climb?.jump();
    this.climb?.step(deltaMs / 1000);
    // The step may have begun the next trial, or ended the task.
    const { climb, tower, frog } = this;
    if (!climb || task.destroyed) return;
    tower!.update();
    frog.update(climb, deltaMs / 1000);
    // In a fall the camera is tied to the feet on each update; at other times it moves by the pans
    // that showHeight() starts.
    if (climb.phase === 'falling') this.scrollTo(climb.feet - VIEW_ABOVE);
  }

  /** Moves the view until its middle lies there. */
  scrollTo(middle: number, ms = 0): void {
    const { trial } = this.task;
    // An earlier pan would go on writing to view.middle and pull against the new one, or undo a
    // jump.
    trial.remove(this.pan);
    if (ms > 0) {
      this.pan = trial.tween(this.view, { middle }, ms, {
        ease: cubic.out,
        onUpdate: () => this.layOut(),
      });
    } else {
      this.view.middle = middle;
      this.layOut();
    }
  }

  layOut(): void {
    const { game, scene } = this.task;
    // The camera wants its upper edge, not its middle: a middle of 0 in a world 800 high gives
    // -400.
    scene.cameras.main.scrollY = this.view.middle - game!.world.height / 2;
  }

  get save_data(): SavedClimb | undefined {
    return this.climb?.save;
  }

  /** A tap counts all over the page, of which the canvas may be a small part. A mouse has a keyboard beside it. */
  private listenToTaps(): void {
    const { task } = this;
    const container = task.getHTMLContainer()!;
    const isPhone = DeviceDetector.isMobile();
    const onTap = ({ target, pointerType }: PointerEvent) => {
      // Only direct hits on the container or the canvas count, so pressing a button that lies over
      // them does not make the frog jump.
      const isOnGame = target === container || target === task.getCanvas();
      const isTap = isPhone || pointerType !== 'mouse';
      if (isOnGame && isTap && !task.is_paused_task) this.climb?.jump();
    };
    // The signal takes the listener off when the task ends, so there is nothing to remove in
    // destroy().
    container.addEventListener('pointerdown', onTap, { signal: task.endSignal });
  }

  private show(event: ClimbEvent): void {
    const { task, frog } = this;
    const climb = this.climb!;
    // Points may have ended the run within this very step.
    if (task.destroyed) return;
    switch (event.type) {
      case 'jump':
        task.jump.play();
        frog.play('ranaSaltoAnim');
        break;
      case 'landing':
        this.showLanding(event.piece, event.isPerfect);
        break;
      case 'knock':
        puff(task, climb.frog.x, climb.frogY);
        // Whatever is neither an obstacle nor an animal gets the moss sound; rocks, logs, birds
        // and bats get one of the three others by chance.
        this.playBadSound(!(event.by instanceof Obstacle) && !event.by.isAnimal);
        frog.play('ranaGolpeAnim');
        if (!climb.isTutorial) this.hud!.lifePanel.onRemoveLife();
        this.emit('factory:badJump');
        break;
      case 'break':
        task.rocas.play();
        burst(task, event.rock);
        this.showHeight();
        break;
      case 'return':
        frog.blink();
        break;
      case 'free':
        frog.idle();
        break;
      case 'target':
        frog.play('ranaFinalAnim');
        this.flies!.finalAnimation();
        this.endPetals = petals(task, climb.frog.x, climb.frogY);
        break;
      case 'fall':
        // The petals end as the fall begins. Clearing the function afterwards keeps reset() from
        // calling it a second time.
        this.endPetals?.();
        this.endPetals = undefined;
        frog.play('ranaCaerAnim');
        break;
      case 'home':
        task.completeTrial();
        break;
      case 'lost':
        this.beginAgain();
        break;
    }
  }

  private showLanding(piece: Obstacle, isPerfect: boolean): void {
    const { task, frog } = this;
    const { streakCounter, frogY } = this.climb!;
    (piece.type.key === 'madera' ? task.hitMadera : task.hitPiedra).play({ volume: 0.3 });
    frog.play('ranaAterrizarAnim');
    if (isPerfect) {
      // Below MAX_STREAK a perfect landing plays the circles sound, from there on the frog's win
      // sound. The reward gets the counter plus one, so the first of a streak, at 0, counts as 1.
      (streakCounter < MAX_STREAK ? task.soundCircles : task.frogWin).play();
      reward(task, piece, frogY, streakCounter + 1);
    }
    this.showHeight();
    this.emit('factory:onGoodJump');
  }

  private showHeight(): void {
    const { generator, progression } = this.climb!;
    this.hud!.progression_ui.onUpdate(progression);
    // Heights grow downwards, so taking VIEW_ABOVE off places the middle of the view above the
    // spot where the frog sits.
    this.scrollTo(generator.startY - VIEW_ABOVE, CAMERA_MS);
  }

  private playBadSound(isMoss: boolean): void {
    const { bad1, bad2, bad3, badMusgo } = this.task;
    (isMoss ? badMusgo : getRandom([bad1, bad2, bad3])!).play();
  }

  /** The last life is lost: the same climb, with the score from before it. */
  private beginAgain(): void {
    const { task } = this;
    this.hud!.progression_ui.onUpdate(0);
    this.flies!.clear();
    // Must come before startTrial() below, which reads the score again as its new starting value;
    // otherwise the points of the lost run would be kept.
    task.levels.setScore(this.startingTrialPoints);
    this.scrollTo(BASE_Y - VIEW_ABOVE, 1000);
    task.trial.after(LOST_MS, () => {
      // Called without a save, so the climb starts from the bottom even in free mode.
      // returnToTower() then acts on the new climb, not on the lost one.
      this.startTrial();
      this.climb!.returnToTower();
    });
  }
}
