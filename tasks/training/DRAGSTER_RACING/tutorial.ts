/*
 * Scripts one guided race as a list of steps handed to the base class, then two later hints that
 * pause the game. The steps steer the race through shared fields of the factory: uiBlocked,
 * allowInput and race.started. waitingForBreak links them with updateTrial: one step sets it,
 * updateTrial then watches the road and emits the notice, and the step for that notice clears it.
 * onStart shuts the controls, the steps open them bit by bit, and onEnd opens them again.
 */
import { TIMER_REASONS } from '#task-framework/core/constants';
import { isUpright } from '#task-framework/game/phaser/fit';
import type { SenseChoice } from '#task-framework/tutorials/placing';
import { type TooltipTarget, byShape } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';
import { hasReached } from './rules';

/** Percent of the road. */
const BRAKES_AT = 65;
/** Below the vehicles. */
const AT_THE_BOTTOM = { position: { x: '50%', y: '100% - 20px' }, anchor: { x: 0.5, y: 1 } };
/** On pages that lie, right of the road: a phone's has no room below the vehicles. */
const BESIDE_VEHICLES = {
  ...AT_THE_BOTTOM,
  position: { x: byShape('85%', '50%'), y: AT_THE_BOTTOM.position.y },
  style: { maxWidth: byShape('28vw', '21em') },
};
const AT_THE_TOP = { position: { x: '50%', y: '10%' }, anchor: { x: 0.5, y: 0 } };

interface Hint {
  on: 'keys' | 'equilibrium';
  delayMs: number;
  at(): TooltipTarget;
  key: string;
  side: SenseChoice;
}

/** One guided race, and a hint for each new thing that comes later. */
export class Tutorial extends QuorvTutorial<Game> {
  /** The player has to be told when. */
  private waitingForBreak = false;

  override create(): void {
    const { factory, task } = this;

    this.addSteps([
      {
        on: 'start',
        delayMs: 500,
        first: () => (factory.uiBlocked = false),
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_01', ...BESIDE_VEHICLES },
      },
      {
        on: 'race_steady',
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_02', ...AT_THE_BOTTOM },
      },
      {
        on: 'race_start',
        do: () => factory.popup.show('TEXT_START'),
      },
      {
        // onStart shut the input, so the player can't set off before this step asks for it.
        first: () => (factory.allowInput = true),
        ask: [{ key: 'TEXT_INTERACTIVE_TUTORIAL_03', ...AT_THE_TOP }],
        until: 'player_start',
        // The player's own start sets the race going. Input is shut again until the braking step,
        // so keys pressed during the explanations in between have no effect.
        then: () => {
          factory.race.started = true;
          factory.allowInput = false;
        },
      },
      {
        delayMs: task.isTouch ? 2000 : 2500,
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_04', ...AT_THE_BOTTOM },
        beside: [
          {
            at: () => factory.track.speedometer.dial,
            key: 'TEXT_TOOLTIP_YOURSPEED',
            side: 'right',
            className: 'hid bounce',
          },
          {
            at: () => factory.track.playerVehicle.positionSprite,
            key: 'TEXT_TOOLTIP_YOURPOSITION',
            side: 'right',
            className: 'hid bounce',
          },
        ],
        // From here on updateTrial checks the player's place. If the mark has been reached by
        // then, the notice goes out at the next update.
        then: () => (this.waitingForBreak = true),
      },
      {
        on: 'tutorial_break_notice',
        // The vehicle stays past the mark, so without this updateTrial would emit the notice again
        // at each update.
        first: () => (this.waitingForBreak = false),
        explain: {
          key: 'TEXT_INTERACTIVE_TUTORIAL_05',
          ...AT_THE_BOTTOM,
        },
        // The race holds still until the player brakes.
        then: () => {
          // Input has to be open before the race stops, since only the player's brake, awaited by
          // the next step, sets race.started again.
          factory.allowInput = true;
          factory.race.started = false;
          factory.popup.show('TEXT_BREAK');
        },
      },
      { ask: [], until: 'player_brake', then: () => (factory.race.started = true) },
      {
        on: 'race_finish',
        delayMs: 500,
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_06', ...AT_THE_BOTTOM },
        then: () => factory.complete(),
      },
      {
        delayMs: 4000,
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_07', ...AT_THE_BOTTOM },
        beside: [
          {
            at: () => factory.hud.lastHeart,
            key: 'TEXT_TOOLTIP_LIVES',
            side: 'left',
            className: 'hid bounce',
          },
        ],
      },
      { explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_08', ...AT_THE_BOTTOM } },

      {
        on: 'readyPopup',
        when: () => task.levels.level === 1 && task.levels.sublevel === 1,
        // It takes the place of the popup that says when to start.
        first: () => factory.popup.hide(0),
        notice: { key: 'TEXT_DURINGTHEGAME_VEHICLE', className: '', ...AT_THE_BOTTOM },
        // Puts back the popup that was hidden above, now that the notice has had its turn.
        then: () => factory.popup.show('TEXT_START'),
        once: true,
      },
      {
        on: 'crashed',
        // The first level passes without this notice, so it comes with the first crash on a later
        // one.
        when: () => task.levels.level !== 1,
        notice: { key: 'TEXT_DURINGTHEGAME_CRASH', ...AT_THE_BOTTOM },
        once: true,
      },
    ]);
    this.addHint({
      on: 'keys',
      delayMs: 800,
      at: () => factory.keys.lastKey,
      key: 'TEXT_DURINGTHEGAME_KEYS',
      side: 'left',
    });
    this.addHint({
      on: 'equilibrium',
      delayMs: 1200,
      // The ball stays in sight, and also the slider for the finger, which lies below.
      at: () => factory.track.speedometer.dial,
      key: 'TEXT_DURINGTHEGAME_MOUSE',
      // A function, because the shape of the screen and the game's world are read when the side is
      // needed, not while create runs. A touch screen that lies gives 'left', for example, and an
      // upright one 'bottom'.
      side: () => (isUpright(task.game!.world) ? 'bottom' : task.isTouch ? 'left' : 'top'),
    });
  }

  override onStart(): void {
    this.factory.uiBlocked = true;
    this.factory.allowInput = false;
    this.waitingForBreak = false;
  }

  /**
   * Does nothing outside the stretch between the two steps that set and clear waitingForBreak.
   */
  override updateTrial(): void {
    if (!this.waitingForBreak) return;
    if (!hasReached(this.factory.race.player, BRAKES_AT)) return;
    this.factory.emit('factory:tutorial_break_notice');
  }

  /**
   * Undoes the locks of onStart whatever step was reached, so that a tutorial that ends midway
   * doesn't leave the controls shut.
   */
  override onEnd(): void {
    this.waitingForBreak = false;
    this.factory.uiBlocked = false;
    this.factory.allowInput = true;
    this.task.resume(TIMER_REASONS.GAME, true);
  }

  /** Points at a new control, once, while the game stands still. */
  private addHint({ on, delayMs, at, key, side }: Hint): void {
    const { task } = this;
    // Resumes with the same reason and flag that the pause below was given, so the two match.
    const onButtonPressed = () => {
      this.clear();
      task.resume(TIMER_REASONS.GAME, true);
    };
    this.addStep({
      restriction: { factoryEvent: on, condition: () => true, middle: true, once: true },
      delay: { callback: delayMs },
      // at() is called only now, after the event and the delay, so the target is the one that
      // exists at this moment and not when create ran.
      callback: () => {
        task.pause(TIMER_REASONS.GAME, true);
        this.tooltip(at(), key, side, { keys_buttons: ['TEXT_NEXT'], onButtonPressed });
      },
    });
  }
}
