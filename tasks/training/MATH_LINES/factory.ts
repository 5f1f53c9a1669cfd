import { GAME_EVENTS } from '#task-framework/core/constants';
import { DeviceDetector } from '#task-framework/core/device-detector';
import { Emitter } from '#task-framework/core/emitter';
import { random } from '#task-framework/core/random';
import type { Point } from '#task-framework/core/screen-points';
import type { View } from '#task-framework/game/phaser/fit';
import { dropOtherPictures } from '#task-framework/game/pictures';
import { makeSmoke } from './cannon';
import type { Game } from './game';
import { LoadingSpinner } from './loading-spinner';
import { TRACKS_FOLDER, trackPictures } from './pictures';
import { type Round, type TrialOptions, newRound } from './round';
import { type Happening, step } from './rules';
import { shoot } from './shots';
import { Table } from './table';

/** The tutorial's line: the first loaded number flies away, and the next one fits the token at 24. */
const TUTORIAL_CONGA = [
  8, 9, 6, 5, 6, 7, 5, 6, 5, 2, 3, 4, 9, 8, 9, 7, 2, 5, 1, 7, 9, 5, 3, 1, 4, 1, 4, 1, 8, 1, 8, 7,
];
const TUTORIAL_FIRST_NUMBER = 4;

const WAIT_MS = 500;
const OUT_MS = 100;
const COMBO_BELOW = 85;
const BACK_MS = 200;
/** In the first sublevels the answers to the loaded token pulse. */
const HINTED_SUBLEVELS = 3;
const FADE_NUMBER_MS = 1000;
const HIDDEN_MS = 4000;

type Removal = Extract<Happening, { type: 'removal' }>;

export interface MathLinesTrial extends TrialOptions {
  sublevel: number;
  invertMouse?: boolean;
  hideShoot?: boolean;
  hideFichas?: boolean;
}

/** Plays one trial after the other. It tells of "factory:<event>", and of "trial:finished". */
export class Factory extends Emitter {
  round!: Round;
  table?: Table;
  /** The next loaded tokens have this number. */
  tutorialForceNumber?: number;
  private trialOptions!: MathLinesTrial;
  private isLoading = true;
  private pixels: View['pixels'] = { x: 1, y: 1 };
  private readonly spinner: LoadingSpinner;
  /** Phones have a joystick and a button instead. */
  private readonly hasPointer = DeviceDetector.isDesktop();

  constructor(private readonly task: Game) {
    super();
    makeSmoke(task.scene);
    this.spinner = new LoadingSpinner(task.getHTMLContainer()!);
    if (this.hasPointer) task.scene.input.on('pointerdown', () => this.shoot());
  }

  layOut(pixels: View['pixels']): void {
    this.pixels = pixels;
    this.table?.layOut(pixels);
  }

  startTrial(trial: MathLinesTrial): void {
    const { task } = this;
    const isTutorial = task.isTutorial();
    const conga = { numbers: TUTORIAL_CONGA, itemsInitial: TUTORIAL_CONGA.length };
    this.trialOptions = trial;
    this.tutorialForceNumber = isTutorial ? TUTORIAL_FIRST_NUMBER : undefined;
    const round = newRound(isTutorial ? { ...trial, ...conga } : trial, this.tutorialForceNumber);
    round.static_conga = isTutorial;
    this.round = round;
    this.isLoading = true;
    this.table?.leave();
    this.spinner.show();
    task.trial.after(WAIT_MS, () => void this.load(round));
  }

  /** One step of play. */
  updateTrial(): void {
    const { round, table, task, trialOptions } = this;
    if (!table || this.isLoading) return;
    table.rail.updateImage();
    if (this.hasPointer) {
      const { worldX: x, worldY: y } = task.scene.input.activePointer;
      table.cannon.aimAt(table.pointAt({ x, y }), trialOptions.invertMouse);
    }
    for (const happening of step(round)) this.onHappening(happening, table);
    // The next trial may have begun.
    if (round === this.round) table.update(round);
  }

  /** Points the gun where the joystick is pushed, or away from there. */
  turnGun(degrees: number): void {
    const { table, trialOptions } = this;
    if (!table) return;
    table.cannon.angle = degrees - table.group.angle + (trialOptions.invertMouse ? 180 : 0);
  }

  shoot(): void {
    const { round, table, task, tutorialForceNumber } = this;
    // The button lies in the page, and doesn't stand still with the game.
    if (!table || this.isLoading || task.stage?.isPaused) return;
    table.pictureOf(round.bullet)?.showNumber();
    const muzzle = table.cannon.shoot();
    if (!muzzle) return;
    const fired = shoot(round, muzzle, table.cannon.cannonGun.angle, tutorialForceNumber);
    table.lift(fired, true);
    this.send('factory:shoot');
    this.showLoaded(table);
    table.pictureOf(round.bullet)?.popUp();
  }

  /** Dims the line but for one token: shots fly through the others. */
  dimLine(alpha: number, brightIndex?: number): void {
    this.round.collection.forEach((token, i) => {
      token.isFaded = alpha < 1 && i !== brightIndex;
      this.table?.pictureOf(token)?.fade(token.isFaded ? alpha : 1, BACK_MS);
    });
  }

  private async load(round: Round): Promise<void> {
    const { task } = this;
    const pictures = Object.values(trackPictures(round.options.graphics));
    const load = (path: string) =>
      task.loadPicture(path).catch((error: Error) => task.log(error.message, 'warn'));
    await Promise.all(pictures.map(load));
    // Meanwhile another trial may have begun.
    if (round !== this.round || task.destroyed) return;

    this.table?.destroy();
    dropOtherPictures(task.scene, TRACKS_FOLDER, pictures);
    const table = (this.table = new Table(task, round));
    table.layOut(this.pixels);
    this.spinner.hide();
    this.showLoaded(table);
    if (this.trialOptions.hideFichas) this.hideFichas(table);
    this.isLoading = false;
    this.send('factory:start');
  }

  private showLoaded(table: Table): void {
    const { round, trialOptions } = this;
    const { bullet, options } = round;
    table.update(round);
    table.lift(bullet, true);
    if (trialOptions.hideShoot) table.pictureOf(bullet)?.fadeNumber(0, 1500, 500);
    table.rail.showNumber(trialOptions.hideShoot ? undefined : bullet.number, options.targetNumber);
    this.aumentaFichaCompatible(table);
  }

  private aumentaFichaCompatible(table: Table): void {
    const { bullet, collection, options } = this.round;
    if (options.level > 1 || this.trialOptions.sublevel >= HINTED_SUBLEVELS) return;
    for (const token of collection) {
      table.pictureOf(token)?.pulse(token.number + bullet.number === options.targetNumber);
    }
  }

  /** Batches of numbers fade away and come back, from the front of the line to its end. */
  private hideFichas(table: Table, firstHide = 0): void {
    const { trial } = this.task;
    const { collection } = this.round;
    const limit = Math.min(firstHide + random(3, 10), collection.length);
    const batch = collection.slice(firstHide, limit);
    for (const token of batch) table.pictureOf(token)?.fadeNumber(0, FADE_NUMBER_MS);
    trial.after(FADE_NUMBER_MS, () => {
      for (const token of batch) table.pictureOf(token)?.fadeNumber(1, FADE_NUMBER_MS, HIDDEN_MS);
      const next = limit >= collection.length ? 0 : limit;
      trial.after(HIDDEN_MS + FADE_NUMBER_MS, () => this.hideFichas(table, next));
    });
  }

  private onHappening(happening: Happening, table: Table): void {
    switch (happening.type) {
      case 'hit':
        table.pictureOf(happening.token)?.fade(1, BACK_MS);
        table.lift(happening.token, false);
        this.aumentaFichaCompatible(table);
        break;
      case 'out':
        table.pictureOf(happening.token)?.fade(0, OUT_MS);
        this.send('factory:out', happening.edges);
        break;
      case 'miss':
        this.score(-1, happening.place, table);
        break;
      case 'removal':
        this.score(happening.points, happening.place, table);
        this.rewardCombo(happening, table);
        break;
      case 'end':
        if (!this.task.isTutorial()) table.showVerdict(this.round.lost ? 'ko' : 'ok');
        this.send('trial:finished');
    }
  }

  private score(score: number, place: Point, table: Table): void {
    table.mark(score > 0 ? 'bien.png' : 'mal.png', place);
    if (!this.task.isTutorial()) table.showPoints(score, place);
    this.send('factory:collision', { score });
  }

  /** Tokens with one form or one colour bring time. */
  private rewardCombo({ combo: { form, color }, place }: Removal, table: Table): void {
    if (!form && !color) return;
    table.mark('combo.png', { x: place.x, y: place.y + COMBO_BELOW });
    this.send('factory:bonus', { extra: Number(form) + Number(color), color, form });
    this.send(GAME_EVENTS, { key: 'combo' });
  }

  private send(name: string, detail?: object): void {
    this.dispatchEvent(new CustomEvent(name, { detail }));
  }
}
