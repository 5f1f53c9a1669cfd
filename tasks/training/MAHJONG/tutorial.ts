import { byShape } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';
import { type Token, inDrawingOrder, isGoodExample, isOnTwoRows } from './rules';

/** Popups leave the board in sight: narrow where it lies beside them, flat where it lies below. */
const IN_THE_CORNER = {
  position: { x: '10px', y: '10px' },
  anchor: { x: 0, y: 0 },
  style: { maxWidth: 'min(21em, max(14em, 100vh - 40vw))' },
};
/** On a phone that lies it leaves room for a tooltip before the board. The lower the page, the wider it has to be. */
const BESIDE_TOOLTIP = {
  ...IN_THE_CORNER,
  style: { maxWidth: `min(21em, ${byShape('max(475px - 100vh, 50vw - 190px)', '100vh - 40vw')})` },
};
/** Leaves the counters below the board in sight. */
const ABOVE_COUNTERS = {
  position: { x: '50%', y: 'min(50%, 100% - 150px)' },
  style: { maxWidth: 'min(30em, 100vw - 40px)' },
};
/** So narrow that there is room beside the board on a page held upright. */
const narrow = (maxWidth: string) => ({ className: 'hid bounce', style: { maxWidth } });

/** The first pairs, on a board of its own, and two notices for later. */
export class Tutorial extends QuorvTutorial<Game> {
  override create(): void {
    this.addSteps([
      { on: 'start', explain: 'TEXT_INTERACTIVE_TUTORIAL_1' },
      {
        ask: [
          { key: 'TEXT_INTERACTIVE_TUTORIAL_2', ...BESIDE_TOOLTIP },
          {
            at: () => this.example[0],
            key: 'TEXT_TOOLTIP_TILE',
            side: 'right',
            ...narrow('min(7em, 28vw)'),
          },
          {
            at: () => this.example[1],
            key: 'TEXT_TOOLTIP_TILE',
            side: 'left',
            ...narrow('min(7em, 28vw)'),
          },
        ],
        // After the first pair another one is marked.
        until: ['pairOk', 'trialOk'],
        when: ({ type }) => type === 'factory:trialOk',
      },
      {
        first: () => this.openBoard(false),
        explain: {
          key: 'TEXT_INTERACTIVE_TUTORIAL_3',
          pause: false,
          ...IN_THE_CORNER,
        },
        beside: [
          {
            at: () => this.factory.pictureOf(this.free),
            key: 'TEXT_TOOLTIP_TILENOTBLOCKED',
            side: 'left',
            ...narrow('min(10.5em, 28vw)'),
          },
          {
            at: () => this.factory.pictureOf(this.blocked),
            key: 'TEXT_TOOLTIP_TILEBLOCKED',
            // Its neighbours are the reason, so they stay in sight. The arrow reaches over its edge, to be seen.
            side: 'top',
            shift: { x: '0px', y: '-14px' },
            ...narrow('10.5em'),
          },
        ],
      },
      {
        explain: {
          key: 'TEXT_INTERACTIVE_TUTORIAL_4',
          button: 'TEXT_PLAYGAME',
          ...ABOVE_COUNTERS,
        },
      },
      { notice: 'TEXT_DOWN_LEVEL', on: 'trialFailed', once: true },
      { notice: 'MESSAGE_NO_PAIRS', on: 'trialReset', once: true },
    ]);
  }

  /** A skipped tutorial, too, gives the game its input back. */
  override onEnd(): void {
    this.openBoard(true);
  }

  private openBoard(isOpen: boolean): void {
    this.task.scene.input.enabled = isOpen;
  }

  /** The left one first. */
  private get example() {
    const { freePairs } = this.factory.round;
    const pair = freePairs.find(isGoodExample) ?? freePairs.find(isOnTwoRows) ?? [];
    return this.picturesOf([...pair].sort(inDrawingOrder));
  }

  /** The lowest one, whose tooltip hides the fewest others. */
  private get blocked(): Token {
    return this.factory.round.tokens.filter(({ isFree }) => !isFree).at(-1)!;
  }

  /** At the right end of the same row, since a tile further down may be hidden. */
  private get free(): Token {
    const { y } = this.blocked;
    return this.factory.round.tokens.filter((token) => token.y === y).at(-1)!;
  }

  private picturesOf(tokens: readonly Token[]) {
    return tokens.map((token) => this.factory.pictureOf(token));
  }
}
