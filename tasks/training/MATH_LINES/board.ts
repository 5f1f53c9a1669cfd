import { GAME_EVENTS } from '#task-framework/core/constants';
import { DeviceDetector } from '#task-framework/core/device-detector';
import { Emitter } from '#task-framework/core/emitter';
import { random } from '#task-framework/core/random';
import type { Point } from '#task-framework/core/screen-points';
import { dropOtherPictures } from '#task-framework/game/pictures';
import { makeSmoke } from './cannon';
import type { Game } from './game';
import { LoadingSpinner } from './loading-spinner';
import { TRACKS_FOLDER, trackPictures } from './pictures';
import { type Round, type TrialOptions, newRound } from './round';
import { type Happening, step } from './rules';
import { type Edges, shoot } from './shots';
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

interface MathLinesEvents {
  /** A trial can be played now. */
  'factory:start': void;
  'factory:shoot': void;
  /** A fired number is about to leave the world. */
  'factory:out': Edges;
  'factory:collision': { score: number; place: Point };
  'factory:bonus': { extra: number; form: boolean; color: boolean };
  'trial:finished': void;
  [GAME_EVENTS]: { key: 'combo' };
}

/** Plays one trial after the other. */
export class Factory extends Emitter<MathLinesEvents> {
  round!: Round;
  table?: Table;
  /** The next loaded tokens have this number. */
  tutorialForceNumber?: number;
  private trialOptions!: MathLinesTrial;
  private isLoading = true;
  private readonly spinner: LoadingSpinner;
  /** Phones have a joystick and a button instead. */
  private readonly hasPointer = DeviceDetector.isDesktop();

  constructor(private readonly task: Game) {
    super();
    makeSmoke(task.scene);
    this.spinner = new LoadingSpinner(task.getHTMLContainer()!);
    if (!this.hasPointer) return;
    task.scene.input.on('pointerdown', () => {
      // A finger comes from nowhere: the gun hasn't followed it.
      this.aim();
      this.shoot();
    });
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
    const { round, table } = this;
    if (!table || this.isLoading) return;
    table.rail.updateImage();
    if (this.hasPointer) this.aim();
    for (const happening of step(round)) this.onHappening(happening, table);
    // The next trial may have begun.
    if (round === this.round) table.update(round);
  }

  /** Points the gun at the pointer, or away from it. */
  private aim(): void {
    const { table, task, trialOptions } = this;
    table?.cannon.aimAt(table.pointAt(task.scene.input.activePointer), trialOptions.invertMouse);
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
    this.emit('factory:shoot');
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
    table.layOut();
    this.spinner.hide();
    this.showLoaded(table);
    if (this.trialOptions.hideFichas) this.hideFichas(table);
    this.isLoading = false;
    this.emit('factory:start');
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
        this.emit('factory:out', happening.edges);
        break;
      case 'miss':
        this.collide(-1, happening.place, table);
        break;
      case 'removal':
        this.collide(happening.points, happening.place, table);
        this.rewardCombo(happening, table);
        break;
      case 'end':
        if (!this.task.isTutorial()) table.showVerdict(!this.round.lost);
        this.emit('trial:finished');
    }
  }

  private collide(score: number, place: Point, table: Table): void {
    table.mark(score > 0 ? 'bien.png' : 'mal.png', place);
    this.emit('factory:collision', { score, place });
  }

  /** Tokens with one form or one colour bring time. */
  private rewardCombo({ combo: { form, color }, place }: Removal, table: Table): void {
    if (!form && !color) return;
    table.mark('combo.png', { x: place.x, y: place.y + COMBO_BELOW });
    this.emit('factory:bonus', { extra: Number(form) + Number(color), color, form });
    this.emit(GAME_EVENTS, { key: 'combo' });
  }
}
