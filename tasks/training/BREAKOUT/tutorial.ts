/*
 * Lines up the guided steps of the first wall, then hints tied to certain sublevels, and on
 * desktops a hint about the pointer. The steps wait for news of the round, such as 'released',
 * 'droppedPill' or 'impulse', so those names must match what the rules tell. Bricks and pills are
 * looked up by functions that run when a step needs them, because the round may not exist yet in
 * create. One step reaches into play: it halts the pill and the balls, and the steps after it set
 * them going again.
 */
import { DeviceDetector } from '#task-framework/core/device-detector';
import { byShape } from '#task-framework/tutorials/popup-options';
import type { TooltipRecord } from '#task-framework/tutorials/step-records';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';
import { PILL_SPEED } from './pills';
import type { Pill } from './round';
import { allowImpulse } from './rules';
import { BRICK_TYPES, type Brick } from './wall';

const NARROW = { maxWidth: '16em' };
/** Hints leave the wall in sight. */
const AT_THE_BOTTOM = {
  position: { x: '50%', y: '100% - 20px' },
  anchor: { x: 0.5, y: 1 },
  style: { maxWidth: '28em' },
};

/** A first wall with guidance, and a hint where something new comes up later. */
export class Tutorial extends QuorvTutorial<Game> {
  /** The pill that waits in the air to be explained. */
  private pill?: Pill;

  override create(): void {
    this.addSteps([
      { on: 'start', explain: 'TEXT_TUTORIAL1' },
      { ask: ['TEXT_TUTORIAL2'], until: 'released' },
      {
        delayMs: 500,
        pointOut: {
          // The wall of the tutorial must hold an explosive brick, or there is no picture to point
          // at.
          at: () => this.pictureOf(({ type }) => type === BRICK_TYPES.EXPLOSIVE_BRICK)!,
          key: 'TEXT_TUTORIAL3',
          // Below the wall, where it leaves the neighbors in sight.
          side: 'top',
          style: NARROW,
        },
        hold: 'game',
      },
      {
        on: 'droppedPill',
        delayMs: 900,
        // Keeps the pill in this.pill, which the lookup of the picture and the end of this step
        // both rely on.
        first: (event) => this.holdPlay((event as CustomEvent<{ pill: Pill }>).detail.pill),
        pointOut: {
          at: () => this.factory.playfield!.pictureOfPill(this.pill!)!,
          key: 'TEXT_PILL',
          side: 'horizontal',
          style: NARROW,
        },
        hold: 'clock',
        // Only the pill moves on here. The balls still have no speed, and the impulse asked for
        // next is what pushes them up.
        then: () => (this.pill!.speed = PILL_SPEED),
      },
      {
        // An impulse used earlier may still be recharging, and then the press asked for would do
        // nothing and the step would go on waiting.
        first: () => allowImpulse(this.factory.round!),
        ask: ['TEXT_TUTORIAL5'],
        until: 'impulse',
      },
      {
        delayMs: 1000,
        explain: {
          key: 'TEXT_TUTORIAL4',
          // On a page held upright, below the wall.
          position: { x: `${this.task.paddings.left + 16}px`, y: byShape('16px', '40%') },
          anchor: { x: 0, y: 0 },
        },
      },
    ]);
    this.addHints();
    if (DeviceDetector.isDesktop()) this.addPointerHint();
  }

  /** They come at each start of their sublevel. */
  private addHints(): void {
    // Returns a test instead of a result, so the level is compared when the event comes and not
    // while the steps are being added.
    const isAt = (level: number, sublevel: number) => () => {
      const { currentSettings: present } = this.task;
      return !this.hasStarted() && present.level.id === level && present.sublevel.id === sublevel;
    };
    // Gives a list of one tooltip, at the first brick that passes the test. For the colour
    // switches the test leaves out the colour already in force: with colour 2, a switch to 2 is
    // passed over and one to 5 is taken.
    const beside = (
      key: string,
      side: TooltipRecord['side'],
      isMeant: (brick: Brick) => boolean,
    ): TooltipRecord[] => [{ at: () => this.pictureOf(isMeant)!, key, side }];

    this.addSteps([
      { on: 'start', when: isAt(2, 0), delayMs: 300, notice: 'TEXT_HARD_BLOCK' },
      {
        on: 'start',
        when: isAt(3, 0),
        delayMs: 300,
        notice: { key: 'TEXT_HIDDEN_BLOCK', ...AT_THE_BOTTOM },
        beside: beside(
          'TEXT_TOOLTIP_HIT_BLOCK',
          'horizontal',
          ({ type }) => type === BRICK_TYPES.KEY_TRANSPARENT_BRICK,
        ),
      },
      {
        on: 'start',
        when: isAt(4, 0),
        delayMs: 300,
        notice: { key: 'TEXT_BREAK_COLOR_BLOCKS', ...AT_THE_BOTTOM },
        beside: beside(
          'TEXT_TOOLTIP_CHANGE_COLOR',
          'top',
          ({ type, special }) =>
            type === BRICK_TYPES.KEY_COLOR_BRICK &&
            special !== this.factory.round!.colorRestriction,
        ),
      },
      {
        on: 'start',
        when: isAt(4, 1),
        delayMs: 300,
        notice: { key: 'TEXT_SIDE_QUEST', ...AT_THE_BOTTOM },
        beside: beside(
          'TEXT_TOOLTIP_HIT_START_SIDE_QUEST',
          'right',
          ({ type }) => type === BRICK_TYPES.KEY_MISSION_BRICK,
        ),
      },
      {
        on: 'reset',
        // The rules tell 'reset' when a ball replaces those that stayed away from the paddle too
        // long.
        when: () => !this.hasStarted(),
        delayMs: 300,
        once: true,
        notice: { key: 'TEXT_BALL_RESET', button: 'TEXT_OK' },
      },
    ]);
  }

  /** The paddle follows the pointer only over the game. */
  private addPointerHint(): void {
    // Shared by the two steps below: the first fills it when the window loses focus, the second
    // takes the popup away.
    let hint: HTMLElement | undefined;
    const restriction = { middle: true, once: true };
    this.addStep({
      restriction: { ...restriction, factoryEvent: 'window_blur' },
      clear: false,
      callback: () => {
        hint = this.popup('TEXT_TUTORIAL1_BIS', [], {
          className: 'hid slide_top',
          position: { x: '10px', y: '100% - 20px' },
          anchor: { x: 0, y: 1 },
        });
      },
    });
    // The condition matters, as focus can come without a blur before it, and then there is no
    // popup to remove.
    this.addStep({
      restriction: { ...restriction, factoryEvent: 'window_focus', condition: () => !!hint },
      delay: { callback: 1000 },
      clear: false,
      callback: () => hint!.remove(),
    });
  }

  private holdPlay(pill: Pill): void {
    this.pill = pill;
    // Speeds are set to zero while the round itself goes on, so whoever calls this must see to it
    // that things move again.
    pill.speed = 0;
    for (const ball of this.factory.round!.balls) Object.assign(ball, { vx: 0, vy: 0 });
  }

  private pictureOf(isMeant: (brick: Brick) => boolean): Phaser.GameObjects.Image | undefined {
    const { round, playfield } = this.factory;
    // The first match in the order of the list. Without a round or a match the result is
    // undefined, which the callers rule out with "!".
    const brick = round?.bricks.find(isMeant);
    return brick && playfield?.pictureOf(brick);
  }
}
