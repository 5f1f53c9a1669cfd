/*
 * Guides the player through one trial, as a list of steps that create hands over once. A step
 * explains something or asks for an action, and names the event that it waits for. Between steps,
 * callbacks change the factory itself: they leave only one candy and one pot in play, then free
 * everything for the question, and open pots or panel just when they are asked for. The order of
 * the steps therefore has to follow the order of the game's events.
 */
import type { Timed } from '#task-framework/core/engine-clock';
import { byShape } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';

const DIMMED_AFTER_MS = 500;
/** Popups leave the pots in sight, and the one at the side the question, too. An upright page has room above the pots. */
const ABOVE_POTS = 'min(46%, 100% - 310px)';
const ON_TOP = {
  position: { x: '50%', y: byShape('12px', ABOVE_POTS) },
  anchor: { x: 0.5, y: 0 },
};
const AT_THE_SIDE = {
  position: { x: byShape('0px', '50% - 9em'), y: byShape('0px', ABOVE_POTS) },
  anchor: { x: 0, y: 0 },
  style: { maxWidth: byShape('min(18em, 40vw)', '18em') },
};

/** One guided trial with two pots. */
export class Tutorial extends QuorvTutorial<Game> {
  /**
   * The delayed fading of the candies. It is kept so that a later step can call it off.
   */
  private dimming?: Timed;

  override create(): void {
    // Both helpers below give back functions, so a box or picture is looked up when a popup needs
    // it and not while the steps are listed.
    const { factory } = this;
    const pot = (i: number) => () => factory.pots[i].box;
    const candy = (i: number) => () => factory.candyFor(i).picture;

    this.addSteps([
      {
        on: 'show_sign',
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_2', ...ON_TOP },
        beside: [
          { at: pot(0), key: 'TEXT_TOOLTIP_PUMPKIN', side: 'right' },
          { at: pot(1), key: 'TEXT_TOOLTIP_PUMPKIN', side: 'left' },
        ],
      },
      { explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_3', ...ON_TOP } },
      {
        ask: [{ at: () => factory.clock.face, key: 'TEXT_TOOLTIP_TIMER', side: 'top' }],
        until: 'onShowPotTimerFinished',
        then: () => this.prepare(0),
      },
      {
        ask: [{ at: candy(0), key: 'TEXT_INTERACTIVE_TUTORIAL_4', side: 'left', hand: true }],
        until: 'pressedShape',
      },
      {
        ask: [{ at: pot(0), key: 'TEXT_INTERACTIVE_TUTORIAL_5', side: 'left', hand: true }],
        until: 'droppedShape',
        then: () => this.prepare(1),
      },
      {
        ask: [{ at: candy(1), key: 'TEXT_INTERACTIVE_TUTORIAL_6', side: 'left', hand: true }],
        until: 'pressedShape',
      },
      {
        ask: [{ at: pot(1), key: 'TEXT_INTERACTIVE_TUTORIAL_5', side: 'right', hand: true }],
        until: 'droppedShape',
        then: () => this.prepareAll(),
      },
      {
        on: 'showQuestion',
        // The blind comes down first, and the candies show again.
        delayMs: 400,
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_7', ...AT_THE_SIDE },
      },
      {
        // The pots take marks in this step alone; the next one closes them again, so the mark
        // can't be changed before the answer is confirmed.
        first: () => factory.openPots(true),
        ask: [
          {
            // Pot 1 is the correct one in the tutorial's fixed question, so the popup can point at
            // it.
            at: () => factory.pots[1].radio,
            key: 'TEXT_INTERACTIVE_TUTORIAL_8',
            side: 'bottom',
            // So flat that the question above it can be read.
            style: { maxWidth: '36em' },
          },
        ],
        until: 'radiobuttonPressed',
      },
      {
        first: () => {
          factory.openPots(false);
          factory.panel.takesInput = true;
        },
        ask: [
          {
            at: () => factory.panel.button,
            key: 'TEXT_INTERACTIVE_TUTORIAL_9',
            side: 'bottom',
            shift: { x: '0px', y: '-8px' },
          },
        ],
        until: 'buttonPressed',
      },
      // The marks speak for themselves.
      { show: [], forMs: 1000 },
    ]);
  }

  /** Leaves the player one pot and its candy. */
  private prepare(i: number): void {
    const { candies, pots, refill } = this.factory;
    const wanted = this.factory.candyFor(i);
    // Only this candy is on offer, so the player can't fill the pot with a wrong one.
    refill.offer([wanted]);
    for (const pot of pots) pot.isDimmed = pot.index !== i;
    // Fading that is still due from the earlier candy must not run after this one's, or the wrong
    // candy would stay bright.
    this.task.trial.remove(this.dimming);
    this.dimming = this.task.trial.after(DIMMED_AFTER_MS, () => {
      for (const candy of candies) candy.picture.setAlpha(candy === wanted ? 1 : 0.5);
    });
  }

  private prepareAll(): void {
    const { candies, pots } = this.factory;
    // Without this, candies could fade again up to 500 ms after they were made fully visible here.
    this.task.trial.remove(this.dimming);
    for (const candy of candies) candy.picture.setAlpha(1);
    for (const pot of pots) pot.isDimmed = false;
  }
}
