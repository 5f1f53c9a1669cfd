/*
 * Connects the rules, which know nothing of the screen, with the playfield, the controls and the
 * sounds. Input changes the round, `step` moves it on, the playfield shows the result, and then
 * the happenings the round has collected are turned into sounds, effects and events. `round` and
 * `playfield` come and go together; while they are missing, input and updates do nothing.
 */
import { GAME_EVENTS } from '#task-framework/core/constants';
import { DeviceDetector } from '#task-framework/core/device-detector';
import { Emitter } from '#task-framework/core/emitter';
import type { Timed } from '#task-framework/core/engine-clock';
import { coverWith } from '#task-framework/core/page-elements';
import type { GameSound } from '#task-framework/game/game-sound';
import type { TrialBoard } from '#task-framework/game/trial-board';
import type { Game } from './game';
import { type Layout, layOut } from './layout';
import { Playfield } from './playfield';
import type { Happening, Pill, Round, TrialOptions } from './round';
import {
  FADE_MS,
  changeField,
  checks,
  isShooting,
  lockDoubleTap,
  movePaddle,
  newRound,
  step,
} from './rules';
import { TouchControls, onDoubleTap } from './touch-controls';
import type { Brick } from './wall';

const SPACE = 32;
const LEFT = 37;
const RIGHT = 39;
/** Units a millisecond. */
const PADDLE_ARROW_MOVE_VELOCITY = 0.7;

/**
 * Outlasts the fade by 50 ms, so the old things can vanish before new ones appear.
 */
const BETWEEN_TRIALS_MS = FADE_MS + 50;

/**
 * The swing loses 0.2 of its 5 units every 50 ms, so a shake lasts about 1.25 seconds.
 */
const SHAKE = { everyMs: 50, reach: 5, loss: 0.2 };

type HitNature = Extract<Happening, { what: 'hit' }>['as'];

/**
 * The names of those members of `Game` that are sounds. `-?` keeps `undefined` out of the union,
 * so that a name taken from `SOUNDS` can be played without a check.
 */
type SoundId = { [Name in keyof Game]-?: Game[Name] extends GameSound ? Name : never }[keyof Game];

/** With their volumes. */
const SOUNDS: Partial<Record<Happening['what'] | HitNature, [SoundId, number]>> = {
  switch: ['soundColorBrick', 0.8],
  unbreakable: ['soundUnbreakableBrick', 0.8],
  hard: ['soundHardBrick', 0.8],
  hidden: ['soundTransparentBrick', 0.8],
  plain: ['soundRemoveBrick', 0.8],
  edge: ['soundUnbreakableBrick', 0.8],
  bounced: ['soundHitPad', 1],
  collided: ['soundBallsCollision', 0.8],
  exploded: ['soundExplosion', 0.4],
  caught: ['soundPill', 0.8],
  impulse: ['soundHardBrick', 1],
  shot: ['soundShoot', 0.2],
  lifeLost: ['soundFail', 0.8],
  missionStarted: ['soundStartMission', 0.8],
  missionTick: ['soundTimerMission', 0.8],
  missionWon: ['soundWinMission', 0.8],
  missionFailed: ['soundFailMission', 0.8],
};

/** What happens on the board; most of it leads the tutorial. */
interface BreakoutEvents {
  'factory:start': void;
  'factory:released': void;
  'factory:reset': void;
  'factory:impulse': void;
  'factory:droppedPill': { pill: Pill };
  'factory:brickDestroyed': { brick: Brick };
  'factory:completed': { isCorrect: boolean };
  /** The mouse has left the game, or come back. */
  'factory:window_blur': void;
  'factory:window_focus': void;
  [GAME_EVENTS]: { key: 'failure' };
}

/** The game's scene runs the rounds. */
export class BreakoutScene extends Emitter<BreakoutEvents> implements TrialBoard {
  /**
   * `begin` reads it, so it has to be set before the pause after `startTrial` is over.
   */
  declare levelOptions: TrialOptions;
  /** None while the last trial goes and the next one comes. */
  round?: Round;
  playfield?: Playfield;
  private readonly isMobile = DeviceDetector.isMobile();
  private frame!: Phaser.GameObjects.Image;
  /** All that shakes. */
  private group!: Phaser.GameObjects.Container;
  private touchControls?: TouchControls;
  private shaking?: Timed;

  constructor(private readonly task: Game) {
    super();
  }

  create(): void {
    const { scene } = this.task;
    this.frame = scene.add.image(0, 0, 'frame').setOrigin(0);
    // The frame is a child of the group, so it shakes along with the playfield.
    this.group = scene.add.container(0, 0, this.frame);
    // Animations have to exist before the first playfield is made, since a ball starts its flames
    // in its constructor.
    this.addAnimation('brickExplosion', 'explosion_', 5, { frameRate: 10 });
    this.addAnimation('fire', 'balls/fire/ball_', 3, { repeat: -1 });
    this.addAnimation('fireTail', 'balls/fire/ball_tail_', 3, { repeat: -1 });
    if (this.isMobile) {
      this.touchControls = new TouchControls(this.task, {
        onDrag: (x) => this.onPaddleMove(x),
        onStartButton: () => {
          if (this.round) lockDoubleTap(this.round);
          this.checks();
        },
        onAction: () => this.checks(),
      });
    } else {
      scene.input.on('pointermove', ({ worldX }: Phaser.Input.Pointer) =>
        this.onPaddleMove(worldX),
      );
    }
    // Separate from the choice above: a device with a mouse and a touch screen gets both pointer
    // moves and double taps.
    if (this.isMobile || DeviceDetector.hasTouch()) onDoubleTap(scene.input, () => this.checks());
  }

  /**
   * Dropping the round first makes moves, key presses and resizes harmless during the pause. The
   * group goes back to 0 in case a shake had moved it.
   */
  startTrial(): void {
    this.round = undefined;
    this.playfield?.leave();
    this.playfield = undefined;
    this.group.x = 0;
    this.task.trial.after(BETWEEN_TRIALS_MS, () => this.begin());
  }

  updateTrial(ms: number): void {
    // Local copies, so the remaining news still goes to the playfield it belongs to, even if a
    // report starts the next trial. `splice(0)` empties the list before the first report, so
    // nothing is told twice.
    const { round, playfield } = this;
    if (!round || !playfield) return;
    // Keys come before the step, so that they count in this very update; the playfield follows it
    // and shows the new state.
    this.useKeys(round, ms);
    step(round, ms);
    playfield.update(ms);
    // The paddle's place is relative to the field; adding the playfield's own gives the place on
    // the canvas. `onPaddleMove` does the reverse.
    this.touchControls?.update(round, playfield.x + round.paddle.x);
    // The last one may begin the next trial.
    for (const happening of round.news.splice(0)) this.report(happening, playfield);
  }

  /** The container has another shape. */
  layOut(): void {
    const { round, playfield } = this;
    // A resize between trials can be ignored, because `begin` measures the container again.
    if (!round || !playfield) return;
    const layout = this.placeParts();
    changeField(round, layout.field);
    playfield.layOut(layout);
    this.touchControls?.update(round, playfield.x + round.paddle.x);
  }

  private begin(): void {
    const { task, group } = this;
    const layout = this.placeParts();
    const background = `css_background_${task.currentSettings.level.id}`;
    coverWith(task.getHTMLContainer()!, task.fetchImage(background));

    const isTutorial = task.isTutorial();
    // The round needs the field from the layout, and the playfield needs the round. The event goes
    // out last, when listeners can find both.
    const round = (this.round = newRound(this.levelOptions, layout.field, isTutorial));
    this.playfield = new Playfield(group, task.engineClock, round, layout, isTutorial);
    this.emit('factory:start');
  }

  /** Puts frame and controls where the container has room for them, and answers where the rest goes. */
  private placeParts(): Layout {
    const { view, containerAspectRatio: ratio, game } = this.task;
    const { insets } = view!;
    const layout = layOut({ world: game!.world, insets, ratio, isMobile: this.isMobile });
    const { picture, x, y, scale } = layout.frame;
    this.frame.setTexture(picture).setPosition(x, y).setScale(scale);
    this.touchControls?.layOut(layout);
    return layout;
  }

  private useKeys(round: Round, ms: number): void {
    const { keys } = this.task;
    // At 16 ms an update this is 11.2 units, so the speed does not depend on the frame rate. With
    // both arrows held, left wins.
    const way = PADDLE_ARROW_MOVE_VELOCITY * ms;
    if (keys.isHeld(LEFT)) movePaddle(round, round.paddle.x - way);
    else if (keys.isHeld(RIGHT)) movePaddle(round, round.paddle.x + way);
    // A press counts once, but while the paddle is shooting a held key fires a check at every
    // update.
    if (keys.wasPressed(SPACE) || (keys.isHeld(SPACE) && isShooting(round))) checks(round);
  }

  /** `x` is a place on the canvas. */
  private onPaddleMove(x: number): void {
    if (this.round && this.playfield) movePaddle(this.round, x - this.playfield.x);
  }

  private checks(): void {
    // This calls the imported rule and not the method of the same name, which would need `this`.
    if (this.round) checks(this.round);
  }

  private report(happening: Happening, playfield: Playfield): void {
    const { task } = this;
    // Sounds are looked up for every happening; kinds without a case below, such as `caught`, are
    // done after this.
    this.playSound(happening);
    switch (happening.what) {
      case 'hit':
        return playfield.nudge(happening.brick);
      case 'exploded':
        return playfield.explode(happening.brick);
      case 'broken':
        return this.emit('factory:brickDestroyed', { brick: happening.brick });
      case 'served':
        return this.emit(GAME_EVENTS, { key: 'failure' });
      case 'lifeLost':
        return task.onLifeLost();
      case 'impulse':
        this.shake();
        return this.emit('factory:impulse');
      case 'droppedPill':
        return this.emit('factory:droppedPill', { pill: happening.pill });
      case 'completed':
        // Played here and not through `SOUNDS`, because it depends on the answer being correct.
        if (happening.isCorrect) task.soundOk.play({ volume: 0.8 });
        return this.emit('factory:completed', { isCorrect: happening.isCorrect });
      case 'released':
      case 'reset':
        return this.emit(`factory:${happening.what}`);
    }
  }

  private playSound(happening: Happening): void {
    // A hit sounds according to what was hit: one with `as` set to `hard` plays `soundHardBrick`.
    // Kinds without an entry stay silent.
    const sound = SOUNDS[happening.what === 'hit' ? happening.as : happening.what];
    if (sound) this.task[sound[0]].play({ volume: sound[1] });
  }

  private shake(): void {
    let amplitude = SHAKE.reach;
    let direction = -1;
    const { trial } = this.task;
    // Ends a shake that is still going, or two timers would pull the group to and fro.
    trial.remove(this.shaking);
    const shaking = (this.shaking = trial.every(SHAKE.everyMs, () => {
      // The lower bound of 0 makes sure the comparison below comes true, which repeated
      // subtraction of 0.2 alone might miss. The offsets go -4.8, 4.6, -4.4 and so on, and the
      // last tick puts the group back to 0.
      amplitude = Math.max(0, amplitude - SHAKE.loss);
      this.group.x = direction * amplitude;
      direction *= -1;
      if (amplitude === 0) trial.remove(shaking);
    }));
  }

  private addAnimation(
    key: string,
    prefix: string,
    end: number,
    settings: Phaser.Types.Animations.Animation,
  ): void {
    const { anims } = this.task.scene;
    // The names run from 1 to `end`, so `end` has to agree with the counts listed in `ASSETS`.
    const frames = anims.generateFrameNames('atlas', { prefix, start: 1, end });
    anims.create({ key, frames, ...settings });
  }
}
