import type { StepRecord } from '#task-framework/tutorials/step-records';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Factory, News } from './board';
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
  news: News,
  key: string,
  picture?: string,
  width?: string,
  height?: string,
][] = [
  ['Woodenlog', 'TEXT_WODENLOG', 'obstacles/madera', '40%', '270px'],
  ['Birds', 'TEXT_BIRD', 'pajaroPopup', '40%', '260px'],
  ['Bats', 'KEY_BAT', 'murcielagoPopup', '40%', '260px'],
  ['BrokenRock', 'TEXT_BROKEN_ROCK', 'obstacles/piedra-rota', '50%', '300px'],
  ['Moss', 'KEY_MOSS', 'maderaMusgoPopup', '40%', '250px'],
  ['Clouds', 'TEXT_CLOUDS'],
];

/** The first stones of a climb, and later a notice for each new thing. */
export class Tutorial extends QuorvTutorial<Game> {
  override create(): void {
    const { hud } = this.factory;
    // Above the frog, or beside it where the page is too low for both: on a phone that lies.
    const above = {
      position: {
        x: 'max(50%, min(100% - 134px, (500px - 100vh) * 9999))',
        y: `${ABOVE + this.task.paddings.top}px`,
      },
      anchor: { x: 0.5, y: 0 },
      style: { maxWidth: 'max(244px, min(390px, (100vh - 500px) * 9999))' },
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
      ...NEWS.map(([news, key, picture, width, height]): StepRecord<`trialWith${News}`> => ({
        notice: {
          key,
          className: 'hid centerScreen',
          ...(picture && {
            media_background_image: this.task.urlOf(`/assets/img/kids/${picture}.png`),
            style: { width, maxWidth: width, height },
          }),
        },
        on: `trialWith${news}`,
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
      task.trial.after(BACK_MS, () => board.emit('factory:cameraBack'));
    });
  }

  private startGenerating(): void {
    const { climb } = this.board;
    climb!.canJump = true;
    this.task.trial.after(FIRST_STONE_MS, () => climb!.generator.resume());
  }
}
