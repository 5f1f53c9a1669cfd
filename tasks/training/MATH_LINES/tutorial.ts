/*
 * Describes the tutorial as a list of steps that is handed over once, in create. The steps first
 * make the game easy to follow, with a fixed number, a slower cannon and a dimmed line, then wait
 * for a shot that leaves, one that scores and one that collides, and at last put the game back to
 * normal. The notices at the end of the list are for play outside the tutorial. The steps share
 * state through the factory and its round, so their order matters.
 */
import { type Lengths, byShape } from '#task-framework/tutorials/popup-options';
import type { StepRecord } from '#task-framework/tutorials/step-records';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';
import type { Edges } from './shots';

/**
 * The alpha of what should step back while the player looks at something else.
 */
const DIMMED = 0.25;
const FIRED_NUMBER = 6;
/** Places in the tutorial's line: one token answers the fired number, the other doesn't. */
const ANSWER = 24;
/**
 * Both places count from 0 in the line and depend on how the tutorial's line is built, as does the
 * fired number 6.
 */
const NO_ANSWER = 20;

/** Popups are moved into the page: this one's upper left corner, beside the target. */
const CORNER = { x: '0px', y: '0px' };
/** At the lower edge, off the gun, or above the board on a page held upright, where the joystick lies below. */
const AWAY_FROM_SIGN = {
  position: { x: byShape('50%', CORNER.x), y: byShape('100% - 6px', CORNER.y) },
  anchor: { x: 0.5, y: 1 },
  className: 'hid slide_top',
  style: { maxWidth: byShape('21em', '12em') },
};
/** Beside the board, whose middle and line stay in sight. */
const besideOr = (upright: Lengths) => ({
  position: {
    x: byShape('100% - 20px', upright.x),
    y: byShape('min(200px, 30%)', upright.y),
  },
  anchor: { x: 1, y: 0.5 },
  className: 'hid slide_left',
  style: { maxWidth: '13em' },
});
const bouncing = { className: 'hid bounce' };

/** First shots at a line that stands, and a notice when something new comes. */
export class Tutorial extends QuorvTutorial<Game> {
  /**
   * The callbacks look up the table and the round when they are called, not while this list is
   * built, so neither has to exist yet when create runs.
   */
  override create(): void {
    const { factory, task } = this;
    this.addSteps([
      {
        on: 'start',
        first: () => {
          factory.tutorialForceNumber = FIRED_NUMBER;
          factory.table!.cannon.shootRate = 700;
        },
        explain: {
          key: 'TEXT_INTERACTIVE_TUTORIAL_1',
          button: 'NEXT',
          ...besideOr({ x: '50% + 6.5em', y: '100%' }),
        },
        beside: [
          {
            // The popup hangs on the loaded token's picture, which must exist by the time this is
            // called; the exclamation marks check nothing at run time.
            at: () => factory.table!.pictureOf(factory.round.bullet)!.group,
            key: 'TEXT_CURRENT_TOKEN',
            side: 'bottom',
            ...bouncing,
          },
          {
            at: () => factory.table!.rail.marker,
            key: 'TEXT_TARGET_NUMBER',
            side: 'left',
            ...bouncing,
          },
        ],
      },
      {
        // The line is dimmed to 0 for the first shot, to 0.25 for the next ones, and comes back
        // with 1 in the last step.
        first: () => factory.dimLine(0),
        ask: [
          {
            at: () => factory.table!.cannon.cannonBase,
            key: 'TEXT_INTERACTIVE_TUTORIAL_2',
            side: 'top',
            ...bouncing,
          },
        ],
        until: 'out',
      },
      {
        first: () => factory.dimLine(DIMMED, ANSWER),
        ask: [{ key: 'TEXT_INTERACTIVE_TUTORIAL_3', ...AWAY_FROM_SIGN }],
        until: 'bonus',
      },
      ...this.letLineMove(),
      {
        first: () => factory.dimLine(DIMMED, NO_ANSWER),
        ask: [{ key: 'TEXT_INTERACTIVE_TUTORIAL_4', ...AWAY_FROM_SIGN }],
        until: 'collision',
      },
      ...this.letLineMove(),
      {
        first: () => {
          factory.dimLine(DIMMED);
          factory.table!.showSector(true);
        },
        ask: [{ key: 'TEXT_INTERACTIVE_TUTORIAL_5', ...AWAY_FROM_SIGN }],
        until: 'out',
        // A shot that leaves by another edge doesn't count here, unlike in the first shooting
        // step, which takes any 'out'.
        when: ({ detail }: CustomEvent<Edges>) => detail.right,
        // Takes back what this step's first has switched on.
        then: () => factory.table!.showSector(false),
      },
      {
        // Undoes what the earlier steps have set: the line may move again, numbers are no longer
        // forced to 6, and the cannon goes from 700 to 267. Whatever a step adds to this state has
        // to be undone here too.
        first: () => {
          factory.round.static_conga = false;
          factory.tutorialForceNumber = undefined;
          factory.table!.cannon.shootRate = 267;
          factory.dimLine(1);
        },
        explain: {
          key: 'TEXT_INTERACTIVE_TUTORIAL_6',
          button: 'TEXT_PLAYGAME',
          pause: false,
          ...besideOr(CORNER),
        },
      },
      this.notice(
        'TEXT_TARGET_CHANGED',
        () =>
          task.oldSettings !== undefined &&
          task.oldSettings.sublevel.targetNumber !== task.currentSettings.sublevel.targetNumber,
      ),
      this.notice('TEXT_CANNON_REVERSED', () => task.currentSettings.sublevel.invertMouse),
      this.notice('TEXT_TOKENS_HIDE', () => task.currentSettings.level.hideFichas),
      this.notice('TEXT_NEXT_BULLET_HIDE', () => task.currentSettings.level.hideShoot),
    ]);
  }

  /** The line closes or opens, and stands again. */
  private letLineMove(): StepRecord<'start'>[] {
    const { factory } = this;
    // The first record releases the line and the second holds it again after 500 ms. Without that
    // pause the gap left by a shot, or the token put in, would have no time to settle before the
    // next step.
    return [
      { do: () => (factory.round.static_conga = false) },
      { delayMs: 500, do: () => (factory.round.static_conga = true) },
    ];
  }

  /**
   * Builds a step that shows a popup at the start of a trial once its condition holds.
   */
  private notice(key: string, isDue: () => boolean | undefined): StepRecord<'start'> {
    const { task } = this;
    return {
      on: 'start',
      // The condition is asked last, so it isn't evaluated during the tutorial or before a video.
      // Boolean turns a setting that is left out into false.
      when: () => !task.isTutorial() && !task.shouldPlayVideoTutorial && Boolean(isDue()),
      once: true,
      delayMs: 500,
      notice: { key, ...AWAY_FROM_SIGN },
    };
  }
}
