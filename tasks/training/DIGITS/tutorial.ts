import { isUpright } from '#task-framework/game/phaser/fit';
import type { Lengths } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';
import { FIRST_WITH_RESERVE, type Tap } from './rules';

/** So much of the first grid the player finds without help. */
const FREE_PART = 0.4;

/** The first grid with some help, and later a notice for each new thing. */
export class Tutorial extends QuorvTutorial<Game> {
  private showed_6 = false;

  override create(): void {
    const {
      factory,
      task: { game },
    } = this;
    const overGrid = { button: 'continueButton', position: this.overGrid() };
    const belowGrid = {
      position: this.overGrid('100% - 20px'),
      anchor: { x: 0.5, y: 1 },
      style: { maxWidth: '25em' },
    };
    const found = ({ detail }: CustomEvent<Tap>, left: number) => detail.left === left;

    this.addSteps([
      { on: 'start', explain: { key: 'TEXT_TUTORIAL1', position: this.overGrid() } },
      {
        first: () => factory.enableCells((number) => number === factory.due),
        ask: [{ key: 'TEXT_TUTORIAL2', ...belowGrid }],
        until: 'number',
        when: (tap) => found(tap, Math.floor(FREE_PART * factory.trial.numbers)),
      },
      {
        first: () => factory.enableCells(() => true),
        ask: [{ key: 'TEXT_TUTORIAL3', ...belowGrid }],
        until: 'number',
      },
      { ask: [], until: 'number', when: (tap) => found(tap, 0) },
      // The stars of the last number.
      { show: [], forMs: 900 },

      {
        on: 'timer',
        when: () => this.hasRisen,
        // In time of play: a notice for the level comes first.
        delayMs: 500,
        // Higher than the others, or the tooltip would lie on it.
        notice: { key: 'TEXT_TIMER_LEVEL', ...overGrid, anchor: { x: 0.5, y: 1 } },
        beside: [
          {
            key: 'TEXT_TIMER',
            at: () => factory.new_timer!.group,
            // On a page held upright the panel stands beside it.
            side: () => (isUpright(game!.world) ? 'bottom' : 'horizontal'),
          },
        ],
        once: true,
      },
      {
        on: 'start',
        when: () => this.hasRisen && this.level === 6 && this.sublevel >= FIRST_WITH_RESERVE,
        notice: { key: 'TEXT_LVL65', ...overGrid },
        then: () => {
          if (this.showed_6) return;
          this.showed_6 = true;
          this.popup('TEXT_LVL6', overGrid.button, overGrid);
        },
        once: true,
      },
      {
        on: 'start',
        when: () =>
          this.hasRisen && !this.showed_6 && this.level === 6 && this.sublevel < FIRST_WITH_RESERVE,
        first: () => (this.showed_6 = true),
        notice: { key: 'TEXT_LVL6', ...overGrid },
        once: true,
      },
      {
        on: 'start',
        when: () => this.hasRisen && this.level >= 7,
        // Whoever has come so far knows the two orders.
        first: () => (this.showed_6 = true),
        notice: { key: 'TEXT_TIME_PENALIZATION', ...overGrid },
        once: true,
      },
    ]);
  }

  private get level(): number {
    return this.task.currentSettings.level.id;
  }

  private get sublevel(): number {
    return this.task.currentSettings.sublevel.id;
  }

  /** Nothing new comes on the way down. */
  private get hasRisen(): boolean {
    const { oldSettings } = this.task;
    return (
      !oldSettings || oldSettings.level.id < this.level || oldSettings.sublevel.id < this.sublevel
    );
  }

  /** A place over the middle of the grid. It follows when the device is turned. */
  private overGrid(y?: string): Lengths {
    const { factory } = this;
    return {
      get x() {
        return `${factory.grid_middle.x}px`;
      },
      get y() {
        return y ?? `${factory.grid_middle.y}px`;
      },
    };
  }
}
