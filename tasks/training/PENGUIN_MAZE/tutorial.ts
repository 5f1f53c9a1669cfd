import { TIMER_REASONS } from '#task-framework/core/constants';
import { DeviceDetector } from '#task-framework/core/device-detector';
import type { LevelSettings } from '#task-framework/levels/level-file';
import type { Sense } from '#task-framework/tutorials/placing';
import { type TooltipTarget, byShape } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Timed } from '#task-framework/core/engine-clock';
import { createArrowKeys, placeArrowKeys } from '#task-framework/widgets/arrow-keys';
import { TouchHint } from '#task-framework/widgets/touch';
import type { Game } from './game';

/** So narrow, a text leaves the pond beside it in sight on a phone. */
const NARROW = { maxWidth: '14em' };
const SWITCH_MS = 3500;

interface Tip {
  on: 'coin' | 'directioner' | 'teleport' | 'maxmovements' | 'timer';
  key: string;
  /** Only there is the subject new. */
  level?: number;
  delayMs?: number;
}

const TIPS: readonly Tip[] = [
  { on: 'coin', key: 'KEY_COIN', level: 1 },
  { on: 'directioner', key: 'KEY_DIRECTIONER', level: 2 },
  { on: 'teleport', key: 'KEY_TELEPORT', level: 3 },
  { on: 'maxmovements', key: 'MAXMOVEMENT', level: 4, delayMs: 1000 },
  { on: 'timer', key: 'TIMER' },
];
const TIP_DELAY_MS = 1500;

/** A small maze with the controls in sight, and a tip for each new thing later on. */
export class Tutorial extends QuorvTutorial<Game> {
  /** The next trial puts the score right. */
  tutorialEnded = false;
  private arrowKeys!: ReturnType<typeof createArrowKeys>;
  private swipeHint!: TouchHint;
  private alternation?: Timed;

  override create(): void {
    const { task } = this;
    this.arrowKeys = createArrowKeys(task);
    this.swipeHint = new TouchHint(task, {
      id: 'touch-controls',
      className: 'hid',
      anchor: { x: 0, y: 1 },
      size: { width: '200px', height: '100px' },
      icon: { default: 'hand', basePath: task.urlOf('img') },
    });
    this.resizeKeys();

    const beside = {
      position: {
        x: `100% - ${40 + task.paddings.right}px`,
        // On a page held upright there is room only below the pond, and the tip for the button lies there, too.
        y: byShape('50%', 'min(76%, 100% - 170px)'),
      },
      anchor: { x: 1, y: 0.5 },
      style: NARROW,
    };
    const isDesktop = DeviceDetector.isDesktop();
    const className = 'hid bounce';
    this.addSteps([
      {
        ask: [
          isDesktop
            ? {
                at: () => this.arrowKeys.right.element(),
                key: 'USE_CONTROLS',
                side: 'left',
                className,
              }
            : {
                at: () => this.swipeHint.element(),
                key: 'USE_CONTROLS_MOBILE',
                side: 'bottom',
                className,
                style: { maxWidth: '12em' },
              },
        ],
        until: 'clean',
        delayMs: 700,
        first: () => this.showKeysInTurn(),
        then: () => this.showControls(false),
      },
      { explain: { key: 'KEY_TEXT_1', ...beside } },
      {
        explain: { key: 'KEY_TEXT_2', ...beside },
        beside: [
          {
            at: () => this.factory.reloadButton.element(),
            key: 'RELOAD',
            side: 'left',
            className,
            style: { maxWidth: byShape('24em', '13em') },
          },
        ],
      },
      { on: 'tutorial_clean', delayMs: 500, do: () => this.clear() },
    ]);
    for (const tip of TIPS) this.addTip(tip);
  }

  override getLevelSettings(): LevelSettings {
    return { level: { id: 1 }, sublevel: { id: 0, mazesize: '5,5', seed: 5 } };
  }

  override onStart(): void {
    this.showControls(true);
    this.resizeKeys();
  }

  override onEnd(): void {
    this.clear();
    this.showControls(false);
    this.tutorialEnded = true;
  }

  resizeKeys(): void {
    placeArrowKeys(this.arrowKeys);
    const { isUpright, timer, widgetScale } = this.factory;
    // A tutorial has no countdown, so its place is free.
    this.swipeHint.setPosition(isUpright ? timer.position : { x: 20, y: '100% - 20px' });
    this.swipeHint.resize(widgetScale).recalc();
  }

  private showControls(areShown: boolean): void {
    const widgets = DeviceDetector.isDesktop() ? Object.values(this.arrowKeys) : [this.swipeHint];
    for (const widget of widgets) {
      if (areShown) widget.show();
      else widget.hide();
    }
    if (!areShown) this.task.engineClock.remove(this.alternation);
  }

  /** Up and left lead on from the start. */
  private showKeysInTurn(): void {
    const { up, left } = this.arrowKeys;
    let [next, last] = [left, up];
    this.alternation = this.task.engineClock.every(SWITCH_MS, () => {
      last.unpress();
      next.press();
      [next, last] = [last, next];
    });
  }

  private addTip({ on, key, level, delayMs = TIP_DELAY_MS }: Tip): void {
    const { task } = this;
    const step = this.addStep({
      restriction: {
        factoryEvent: on,
        condition: () =>
          !task.shouldPlayVideoTutorial &&
          (level === undefined || task.currentSettings.level.id === level),
        middle: true,
      },
      clear: false,
      callback: (event) => {
        const { element = this.factory.timer.element() } = (event?.detail ?? {}) as {
          element?: TooltipTarget;
        };
        task.trial.after(delayMs, () => {
          // Who leaves the pond before that gets the tip in the next one.
          if (this.factory.isChangingPonds) return;
          step.disarm();
          this.showTip(key, element);
        });
      },
    });
  }

  /** Holds the game until the player has read it. */
  private showTip(key: string, target: TooltipTarget): void {
    const { task } = this;
    task.pause(TIMER_REASONS.NOTIFICATION, true, true);
    const tooltip = this.tooltip(target, key, () => this.sideOf(target), {
      keys_buttons: ['TEXT_NEXT'],
      style: NARROW,
      onButtonPressed: () => this.clear(),
    });
    if (!tooltip) this.clear();
  }

  /** Above or below what lies in the middle of the screen, beside all else. */
  private sideOf(target: TooltipTarget): Sense {
    if (target instanceof Element) return 'left';
    const { task } = this;
    const { x, y } = target as Phaser.GameObjects.Image;
    const { matrixCombined } = task.getCamera()!;
    const share = matrixCombined.transformPoint(x, y).x / task.game!.world.width;
    return share > 0.25 && share < 0.75 ? 'vertical' : 'horizontal';
  }
}
