import { DeviceDetector } from '#task-framework/core/device-detector';
import { byShape } from '#task-framework/tutorials/popup-options';
import type { TooltipRecord } from '#task-framework/tutorials/step-records';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Field } from './field';
import type { Game } from './game';
import type { Item, Neuron } from './items';

/** Turns before the neurons come, and right neurons before the other things. */
const TUTORIAL_STEP_02_MOVEMENTS = 4;
const TUTORIAL_STEP_03_NEURONS_EATEN = 2;

const CLEARING_MS = 500;
const POINTED_OUT_MS = 3000;

const AT_LOWER_LEFT = { position: { x: '20px', y: '100% - 20px' }, anchor: { x: 0, y: 1 } };
const AT_UPPER_LEFT = {
  position: { x: '5px', y: '55px' },
  anchor: { x: 0, y: 0 },
  style: { maxWidth: '10em' },
};
/** The snake may run below it. On a phone lying it is narrow, and stands beside the board; upright, above it. */
const DURING_PLAY = {
  ...AT_LOWER_LEFT,
  position: { x: '5px', y: byShape('100% - 20px', '0px') },
  style: { opacity: '0.75', maxWidth: 'clamp(9em, 100vh - 14em, 21em)' },
};
const bouncing = { side: 'horizontal', className: 'hid bounce' } as const;

/** Steering, eating in order, and a look at what else will be on the board. */
export class Tutorial extends QuorvTutorial<Game> {
  private step02Movements = 0;
  private step03NeuronsEaten = 0;

  override create(): void {
    const { factory } = this;
    factory.on('player:changeDirection', () => this.onTurn());
    factory.on('neuron:eaten', ({ isCorrect }) => this.onNeuronEaten(isCorrect));

    this.addSteps([
      {
        on: 'start',
        delayMs: 500,
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_1', ...AT_LOWER_LEFT },
        beside: [
          {
            at: () => factory.playerPicture,
            key: 'TEXT_TOOLTIP_HARVESTER',
            ...bouncing,
            // It stands right under the target.
            side: 'top',
          },
          { at: () => factory.targetsBar.currentPicture!, key: 'TEXT_TOOLTIP_TARGET', ...bouncing },
        ],
      },
      {
        first: () => {
          this.step02Movements = 0;
          factory.startPlayersMovement();
        },
        ask: [{ key: 'TEXT_INTERACTIVE_TUTORIAL_2', ...DURING_PLAY }],
        until: 'step3',
        then: () => factory.addNeurons(),
      },
      {
        first: () => {
          this.step03NeuronsEaten = 0;
          this.after(500, () => this.pointOutNeuron());
        },
        ask: [{ key: 'TEXT_INTERACTIVE_TUTORIAL_3', ...DURING_PLAY }],
        until: 'step4',
        then: () => {
          factory.stopPlayersMovement();
          factory.addTutorialItems();
        },
      },
      { delayMs: 1000, show: this.thingsToKnow(), forMs: 7500 },
      {
        explain: {
          key: 'TEXT_INTERACTIVE_TUTORIAL_4',
          button: 'TEXT_PLAYGAME',
          ...(DeviceDetector.isDesktop() ? AT_LOWER_LEFT : AT_UPPER_LEFT),
        },
      },
      { first: () => factory.clear(), show: [], forMs: CLEARING_MS },
    ]);
  }

  private onTurn(): void {
    if (!this.hasStarted()) return;
    this.step02Movements++;
    if (this.step02Movements === TUTORIAL_STEP_02_MOVEMENTS) this.factory.emit('factory:step3');
  }

  private onNeuronEaten(isCorrect: boolean): void {
    if (!this.hasStarted() || !isCorrect) return;
    this.step03NeuronsEaten++;
    if (this.step03NeuronsEaten === TUTORIAL_STEP_03_NEURONS_EATEN)
      this.factory.emit('factory:step4');
  }

  /** Of the right neurons, the one nearest the upper left corner. */
  private pointOutNeuron(): void {
    const { neurons, targets } = this.factory.field;
    const distance = ({ cell: { x, y } }: Neuron) => x + y;
    const [nearest] = neurons
      .filter(({ color }) => color === targets.current?.color)
      .sort((a, b) => distance(a) - distance(b));
    if (!nearest) return;
    const { picture } = this.factory.view.figureOf(nearest);
    const tooltip = this.tooltip(picture, 'TEXT_TOOLTIP_CORRECT_NEURON', 'horizontal', {
      className: 'hid bounce',
      style: { opacity: '0.75' },
    });
    this.after(POINTED_OUT_MS, () => tooltip?.remove());
  }

  /** Phones have room for three tooltips only. */
  private thingsToKnow(): TooltipRecord[] {
    const { factory } = this;
    const pictureOf = (find: (field: Field) => Item | undefined) => () =>
      factory.view.figureOf(find(factory.field)!)!.picture;
    const enemy = { at: () => factory.enemyPicture, key: 'TEXT_TOOLTIP_ENEMY' };
    const bomb = { at: pictureOf((field) => field.bomb), key: 'TEXT_TOOLTIP_BOMBS' };
    const belt = {
      at: pictureOf(({ transporters }) => transporters[0]),
      key: 'TEXT_TOOLTIP_TRANSPORTER',
    };
    if (!factory.isDesktop) {
      return [
        { ...bouncing, ...enemy, side: 'left' },
        { ...bouncing, ...bomb, side: 'top' },
        { ...bouncing, ...belt, side: 'bottom' },
      ];
    }
    const holes = [0, 1].map((i) => ({
      at: pictureOf(({ portals }) => portals[i]),
      key: 'TEXT_TOOLTIP_PORTALS',
    }));
    const blocks = {
      at: pictureOf(({ obstacles }) => obstacles[0]),
      key: 'TEXT_TOOLTIP_BLOCKS',
      // The other blocks lie to the right.
      side: 'right' as const,
    };
    return [enemy, bomb, belt, ...holes, blocks].map((one) => ({ ...bouncing, ...one }));
  }
}
