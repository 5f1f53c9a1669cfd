/*
 * Guides the player through serving one car, in steps that wait for events such as 'shapePressed'
 * or 'carStopped'. The create method adds those steps in the order of play, then a step that
 * starts over after a wrong service, then the notices for later levels. The first step sets the
 * car that later steps point at, and pausedByTutorial holds the factory still until the player has
 * pressed.
 */
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';
import { COLOR_CHANGE_LEVEL, type Car, FUELS } from './rules';

const LANE = 1;
const YELLOW = 0;
/** Far enough in to be seen while the tutorial speaks of it. */
const START_WAY = 240;
const AT_THE_TOP = {
  position: { x: '10px', y: '10px' },
  anchor: { x: 0, y: 0 },
  style: { maxWidth: '27em' },
};

/** One guided car, and a notice when later levels bring something new. */
export class Tutorial extends QuorvTutorial<Game> {
  private car!: Car;

  override create(): void {
    const { factory } = this;
    // A function, because create runs before the first step has made the car.
    const car = () => factory.pictureOf(this.car);
    const bring = { key: 'TEXT_INTERACTIVE_TUTORIAL_3', ...AT_THE_TOP };

    this.addSteps([
      {
        on: 'start',
        first: () => (this.car = factory.addCar(LANE, YELLOW, START_WAY)),
        explain: 'TEXT_INTERACTIVE_TUTORIAL_1',
      },
      {
        // The car waits here until the press; the matching then lets it go on.
        first: () => (factory.pausedByTutorial = true),
        ask: [
          { key: 'TEXT_INTERACTIVE_TUTORIAL_2', ...AT_THE_TOP },
          {
            at: () => factory.row.buttons[YELLOW].picture,
            key: 'TEXT_TOOLTIP_PUMP',
            side: 'horizontal',
          },
        ],
        until: 'shapePressed',
        then: () => (factory.pausedByTutorial = false),
      },
      { ask: [bring], until: 'carStopped' },
      {
        ask: [
          bring,
          { at: car, key: 'TEXT_TOOLTIP_FUEL', side: 'bottom' },
          { at: car, key: 'TEXT_TOOLTIP_BAR', side: 'top' },
        ],
        until: 'shapeDropped',
      },
      { ask: [], until: 'fillShapeCompleted' },
      {
        ask: [
          { key: 'TEXT_INTERACTIVE_TUTORIAL_4', ...AT_THE_TOP },
          { at: car, key: 'TEXT_TOOLTIP_GATE', side: 'vertical', hand: true },
        ],
        until: 'carFinished',
      },
      {
        delayMs: 200,
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_5', button: 'TEXT_PLAYGAME', pause: false },
      },
    ]);

    // A wrong service sends the car away, and the next one comes.
    this.addStep({
      restriction: {
        middle: true,
        factoryEvent: 'carFinished',
        // A car that leaves with ok true goes on to the closing step instead.
        condition: ({ detail }: CustomEvent<{ ok: boolean }>) => this.hasStarted() && !detail.ok,
      },
      delay: { callback: 100 },
      callback: () => {
        this.restart();
        this.task.setupLevel();
      },
    });
    // Needs the exact number of pumps, so FUELS + 2 doesn't bring the notice for FUELS + 1 again.
    // Levels from COLOR_CHANGE_LEVEL on are left to the colour notice.
    const isExplained = (pumps: number) => () => {
      const { level, sublevel } = this.task.currentSettings;
      return level.id < COLOR_CHANGE_LEVEL && sublevel.number_of_pumps === pumps;
    };
    this.addNotice('TEXT_TOOLTIP_MECHANICAL', isExplained(FUELS + 1));
    this.addNotice('TEXT_TOOLTIP_WATER', isExplained(FUELS + 2));
    this.addNotice('TEXT_TOOLTIP_COLOR', () => {
      const { id, change_attendance: chance } = this.task.currentSettings.level;
      return id >= COLOR_CHANGE_LEVEL && chance > 0;
    });
  }

  override onEnd(): void {
    // Ending while the press is still awaited would otherwise leave the factory paused.
    this.factory.pausedByTutorial = false;
  }

  /** Shows once, at the start of the first run that brings it. */
  private addNotice(key: string, isDue: () => boolean): void {
    // The guided run has its own texts, so notices wait until it is not under way.
    const when = () => !this.hasStarted() && isDue();
    this.addSteps([{ notice: key, on: 'start', once: true, delayMs: 100, when }]);
  }
}
