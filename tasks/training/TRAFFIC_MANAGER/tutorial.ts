import { isUpright } from '#task-framework/game/phaser/fit';
import { byShape } from '#task-framework/tutorials/popup-options';
import type { TooltipRecord } from '#task-framework/tutorials/step-records';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { StepEvent } from '#task-framework/tutorials/tutorial-step';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import type { Factory } from './board';
import type { Game } from './game';
import { type TrafficLight, isControlledPartially } from './lights';
import { css } from './teaser.css';

addStyleSheet('teaserIntro', css);

const NOTICE_MS = 4000;
const TEASER_VIDEO = 'img/TRAFFIC_MANAGER_TEASER.mp4';

interface Notice {
  on: StepEvent<Factory>;
  show(): TooltipRecord[];
  forMs?: number;
  delayMs?: number;
}

/** A first try at a light, notices when something new comes, and what leads into the teaser. */
export class Tutorial extends QuorvTutorial<Game> {
  override create(): void {
    const { task } = this;
    const offTheRoad = () => (this.isTurned ? 'bottom' : 'left');
    const training = () => task.isTrainingMode;
    const inPlay = () => training() && !this.hasStarted();

    this.addSteps([
      { on: 'trialReady', explain: 'TEXT_INTERACTIVE_TUTORIAL_01' },
      {
        explain: {
          key: 'TEXT_INTERACTIVE_TUTORIAL_02',
          // A phone that lies is too low for more lines.
          style: { maxWidth: byShape('30em', '21em') },
        },
      },
      {
        show: [
          {
            at: () => this.targetOf(this.firstLight(true)),
            key: 'TEXT_INTERACTIVE_TUTORIAL_03',
            side: offTheRoad,
            // The cars that wait at its left stay in sight, and the road below it.
            anchor: { x: 0.1, y: 0.9 },
            // No wider than the room beside the light.
            style: { maxWidth: `min(17em, ${byShape('37vw', '100vw')})` },
            className: 'hid bounce',
          },
        ],
        forMs: 7500,
      },
      {
        notice: 'TEXT_CRASHES_REACHED',
        on: 'tooManyCrashes',
        when: inPlay,
        then: () => task.levels.update('SUBLEVEL_DOWN', task.checkGameState),
      },
      {
        notice: 'TEXT_RESTART_LEVEL',
        on: 'restartLevel',
        when: training,
        then: () => task.checkGameState(),
      },
    ]);
    this.addNotice({
      on: 'train-tooltip',
      show: () => [
        {
          at: () => this.factory.firstRailTile,
          key: 'TEXT_DURINGTHEGAME_TRAIN',
          // The cars that wait above the rails stay in sight.
          side: () => (this.isTurned ? 'bottom' : 'top'),
        },
      ],
    });
    this.addNotice({
      on: 'uncontrol-tooltip',
      show: () => [
        {
          at: () => this.targetOf(this.firstLight(false)),
          key: 'TEXT_DURINGTHEGAME_UNCONTROL',
          side: offTheRoad,
          style: { maxWidth: '17em' },
        },
      ],
    });
    this.addNotice({
      on: 'auto-tooltip',
      show: () =>
        this.town.trafficLights.filter(isControlledPartially).map((light, i) => ({
          at: () => this.targetOf(light),
          key: 'TEXT_DURINGTHEGAME_AUTO',
          side: offTheRoad,
          // Its ring stays in sight.
          shift: { x: byShape('2.5%', i === 0 ? '-2.5%' : '2.5%'), y: byShape('0px', '-10%') },
          style: { maxWidth: byShape('min(20em, 30%)', 'min(20em, 44%)') },
        })),
    });
    this.addNotice({
      on: 'onTrafficJam',
      delayMs: 300,
      forMs: 2500,
      show: () => {
        const sign = task.lastEvent!.detail.trafficJamSprite;
        // It goes with its trial.
        if (!sign.active) return [];
        return [
          {
            at: () => sign,
            key: 'TEXT_DURINGTHEGAME_TRAFFICJAM',
            side: () => (this.isTurned ? 'top' : 'horizontal'),
            // On one line it leaves the lights in sight that end the jam.
            style: { maxWidth: '30em' },
          },
        ];
      },
    });
  }

  /** Words, a clip, and more words; then play goes on. */
  introduceTeaser(): void {
    const play = () => this.popup('TEASER_2', 'TEXT_PLAY');
    const explain = () => this.popup('TEASER_1', 'continueButton', { onButtonPressed: play });
    const showClip = () =>
      this.popup('', 'continueButton', {
        className: 'centerScreen',
        style: { width: '70%', maxWidth: '70%', height: '70%' },
        media_src: this.task.urlOf(TEASER_VIDEO),
        media_params: {
          onComplete: () => {
            this.clear();
            explain();
          },
        },
        onButtonPressed: explain,
      });
    this.popup('TEASER_INTRODUCTION', 'continueButton', {
      className: 'teaserIntro',
      onButtonPressed: showClip,
    });
  }

  /** Tooltips that come only once, in play, and go by themselves. */
  private addNotice({ on, show, forMs = NOTICE_MS, delayMs }: Notice): void {
    this.addStep({
      restriction: {
        middle: true,
        once: true,
        factoryEvent: on,
        condition: () => this.task.isTrainingMode && !this.hasStarted(),
      },
      delay: { callback: delayMs },
      callback: () => {
        for (const { at, key, side, shift, style } of show()) {
          this.tooltip(at(), key, side, { className: 'hid bounce', style }, shift);
        }
        this.after(forMs, () => this.clear());
      },
    });
  }

  /** Then the roads lie across the page: there is more room above a light than beside it. */
  private get isTurned(): boolean {
    return isUpright(this.task.game!.world);
  }

  private get town() {
    return this.factory.traffic!.town;
  }

  /** Of the first road that has lanes of this kind. */
  private firstLight(controlled: boolean): TrafficLight {
    const road = this.town.roads.find(({ lanes }) =>
      lanes.some((lane) => lane.controlled === controlled),
    );
    return road!.trafficLights[0];
  }

  private targetOf(light: TrafficLight) {
    return this.factory.targetOf(light);
  }
}
