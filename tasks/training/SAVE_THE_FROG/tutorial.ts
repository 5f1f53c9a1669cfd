import { byShape } from '#task-framework/tutorials/popup-options';
import type { StepRecord } from '#task-framework/tutorials/step-records';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Factory, News } from './board';
import type { Game } from './game';

const PAN_MS = 1000;
const LOOK_MS = 2500;
const BACK_MS = 1500;
const FIRST_STONE_MS = 1000;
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
    const { top } = this.task.paddings;
    // Above the frog, or beside it on a phone that lies; below it on a page held upright, which shows the flies.
    const aside = {
      position: {
        x: 'max(50%, min(100% - 134px, (500px - 100vh) * 9999))',
        y: byShape(`${ABOVE + top}px`, '100% - 230px'),
      },
      anchor: { x: 0.5, y: 0 },
      style: { maxWidth: 'max(244px, min(390px, (100vh - 500px) * 9999))' },
    };
    this.addSteps([
      {
        explain: { key: 'TEXT_TUTORIAL_1', ...aside },
        on: 'trialReady',
        then: () => this.cameraToFlies(),
      },
      {
        explain: { key: 'TEXT_TUTORIAL_2', ...aside },
        on: 'cameraBack',
        then: () => this.startGenerating(),
      },
      { explain: { key: 'TEXT_TUTORIAL_3', ...aside }, on: 'onGoodJump', delayMs: 100 },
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
            // On a page held upright that share is too little for the text.
            style: { width: `max(${width}, 250px)`, maxWidth: 'none', height },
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
    const start = board.view.middle;
    board.scrollTo(climb!.targetY - 200, PAN_MS);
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
