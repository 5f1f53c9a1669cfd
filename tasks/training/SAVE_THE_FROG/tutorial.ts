import type { StepRecord } from '#task-framework/tutorials/step-records';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Factory } from './factory';
import type { Game } from './game';

const PAN_MS = 1000;
const LOOK_MS = 2500;
const BACK_MS = 1500;
const FIRST_STONE_MS = 1000;
/** The flies stand in the middle of the view. */
const HALF_VIEW = 384;
/** Pixels between the page's edge and what the tutorial says. */
const ABOVE = 12;

/** What is new, the text for it, and its picture with its size. */
const NEWS: readonly [
  on: string,
  key: string,
  picture?: string,
  width?: string,
  height?: string,
][] = [
  ['trialWithWoodenlog', 'TEXT_WODENLOG', 'obstacles/madera', '40%', '270px'],
  ['trialWithBirds', 'TEXT_BIRD', 'pajaroPopup', '40%', '260px'],
  ['trialWithBats', 'KEY_BAT', 'murcielagoPopup', '40%', '260px'],
  ['trialWithBrokenRock', 'TEXT_BROKEN_ROCK', 'obstacles/piedra-rota', '50%', '300px'],
  ['trialWithMoss', 'KEY_MOSS', 'maderaMusgoPopup', '40%', '250px'],
  ['trialWithClouds', 'TEXT_CLOUDS'],
];

/** The first stones of a climb, and later a notice for each new thing. */
export class Tutorial extends QuorvTutorial<Game> {
  override create(): void {
    const { hud } = this.factory;
    // Above the frog, also on a phone.
    const above = {
      position: { x: '50%', y: `${ABOVE + this.task.paddings.top}px` },
      anchor: { x: 0.5, y: 0 },
      style: { maxWidth: '390px' },
    };
    this.addSteps([
      {
        explain: { key: 'TEXT_TUTORIAL_1', ...above },
        on: 'trialReady',
        then: () => this.cameraToFlies(),
      },
      {
        explain: { key: 'TEXT_TUTORIAL_2', ...above },
        on: 'cameraBack',
        then: () => this.startGenerating(),
      },
      { explain: { key: 'TEXT_TUTORIAL_3', ...above }, on: 'onGoodJump', delayMs: 100 },
      {
        pointOut: {
          at: () => hud!.lifePanel.element(),
          key: 'TEXT_LIFES',
          side: 'bottom',
        },
        hold: 'game',
      },
      {
        pointOut: { at: () => hud!.progression_ui.element(), key: 'TEXT_TUTORIAL_5', side: 'top' },
        hold: 'game',
      },
      ...NEWS.map(([on, key, picture, width, height]): StepRecord => ({
        notice: {
          key,
          className: 'hid centerScreen',
          ...(picture && {
            media_background_image: this.task.urlOf(`/assets/img/kids/${picture}.png`),
            style: { width, maxWidth: width, height },
          }),
        },
        on,
        once: true,
        when: () => !this.hasStarted(),
      })),
    ]);
  }

  private get board(): Factory {
    return this.task.factory!;
  }

  private cameraToFlies(): void {
    const { board, task } = this;
    const { climb } = board;
    climb!.canJump = false;
    const start = task.getCamera()!.scrollY;
    board.scrollTo(climb!.targetY - 200 - HALF_VIEW, PAN_MS);
    task.trial.after(LOOK_MS, () => {
      board.scrollTo(start, PAN_MS);
      task.trial.after(BACK_MS, () => board.send('cameraBack'));
    });
  }

  private startGenerating(): void {
    const { climb } = this.board;
    climb!.canJump = true;
    this.task.trial.after(FIRST_STONE_MS, () => climb!.generator.resume());
  }
}
