/*
 * Lists the steps of the tutorial and ties them to events of the game. The first field starts with
 * a sample bee and popups, then waits for a press of the start button. Two later trials add
 * explanations: the bee's colours at the start of level 3, and the bombs at the start of level 2.
 * Popups find their targets through functions, so these are looked up only when called, not while
 * the list is made.
 */
import { byShape } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Trial } from './board';
import type { Game } from './game';

const BOMBS_NOTIFICATION_SHOW_MS = 4000;
/** Balloons that ask to be popped. */
const POP_ME = [0, 4];
/** On a page held upright, between the start of the field and the lives. */
const ASIDE = {
  position: { x: '100% - 20px', y: byShape('20px', '38%') },
  anchor: { x: 1, y: 0 },
};
const BOUNCING = { className: 'hid bounce' };

/** A first field with popups, and a hint when bombs and colours come into play. */
export class Tutorial extends QuorvTutorial<Game> {
  override create(): void {
    const { factory } = this;
    // Steps spread this and add a text of their own. The last one also replaces `at`, so the same
    // kind of popup hangs on the bee.
    const lives = { at: () => factory.hud.sprite, side: 'left', ...BOUNCING } as const;
    this.addSteps([
      {
        on: 'start',
        first: () => factory.scenario!.showSampleBee(),
        explain: 'TEXT_INTERACTIVE_TUTORIAL_1',
      },
      {
        explain: 'TEXT_INTERACTIVE_TUTORIAL_2',
        beside: POP_ME.map((index) => ({
          // Index 4 needs a field of at least five balloons.
          at: () => factory.scenario!.balloons[index].sprite,
          key: 'TEXT_INTERACTIVE_BALLOON',
          side: 'left',
          ...BOUNCING,
        })),
      },
      {
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_3', ...ASIDE },
        beside: [{ ...lives, key: 'TEXT_INTERACTIVE_LIVESLEFT', anchor: { x: 1, y: 0 } }],
        // The sample bee goes before the button comes, as the button stands where the bee starts.
        // The next step then waits for the press.
        then: () => {
          factory.scenario!.hideSampleBee();
          factory.scenario!.startButton.show();
        },
      },
      { ask: [{ key: 'TEXT_INTERACTIVE_TUTORIAL_4', ...ASIDE }], until: 'start_click' },
      { on: 'completed', do: () => undefined },
      {
        on: 'start',
        when: () => this.isFirstOf(3),
        first: () => factory.scenario!.showSampleBee(),
        notice: { key: 'TEXT_DURINGTHEGAME_01', ...ASIDE },
        beside: [
          { ...lives, key: 'TEXT_BEECOLORS' },
          { ...lives, key: 'TEXT_BEECOLORS', at: () => factory.scenario!.bee.sprite },
        ],
        then: () => factory.scenario!.hideSampleBee(),
      },
    ]);
    this.addStep({
      restriction: { middle: true, factoryEvent: 'start', condition: () => this.isFirstOf(2) },
      callback: () => this.pointAtBombs(),
    });
  }

  /** Until the player has read of the bee's colours, it can't start. */
  explainsColours({ levelId, subLevelId }: Trial): boolean {
    // The same trial as `isFirstOf(3)`, but asked of a given trial instead of the current
    // settings. Change both together.
    return levelId === 3 && subLevelId === 0;
  }

  private isFirstOf(levelId: number): boolean {
    const { level, sublevel } = this.task.currentSettings;
    return level.id === levelId && sublevel.id === 0;
  }

  private pointAtBombs(): void {
    // Each bomb gets its own tooltip; a record without a `tooltip` setting falls back to
    // 'horizontal'.
    for (const { sprite, record } of this.factory.scenario!.bombs) {
      this.tooltip(sprite, 'TEXT_AVOIDBOMB', record.tooltip ?? 'horizontal', BOUNCING);
    }
    this.after(BOMBS_NOTIFICATION_SHOW_MS, () => this.clear());
  }
}
