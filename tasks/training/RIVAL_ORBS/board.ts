import { GAME_EVENTS } from '#task-framework/core/constants';
import { DeviceDetector } from '#task-framework/core/device-detector';
import { back } from '#task-framework/core/easings';
import { Emitter } from '#task-framework/core/emitter';
import type { Point } from '#task-framework/core/screen-points';
import { fadeOut } from '#task-framework/game/marks';
import { Badge } from './badge';
import type { Game } from './game';
import { Layers } from './layers';
import { OrbFigure } from './orb-figure';
import { turned } from './upright';
import { type Crossing, type Round, type TrialRecord, newRound, stepRound } from './rules';
import { WORLD } from './trunks';

/** From a trial's start until its orbs move, and from its end until the next one. */
const PAUSE_MS = 500;
const FADE_MS = 150;
const FADE_DELAY_MS = 200;
const MARK_FADE_MS = 100;
const MARK_SHOWN_MS = 750;

interface OrbEvents {
  'factory:start': void;
  'score:up': void;
  'score:down': void;
  'trial:ok': void;
  'trial:ko': void;
  [GAME_EVENTS]: { key: 'success' | 'failure' };
}

/** Things that drift over beach and sea, and the trunks between. */
export class Factory extends Emitter<OrbEvents> {
  readonly leftBadge: Badge;
  readonly rightBadge: Badge;
  /** The pictures of the orbs. */
  figures: readonly OrbFigure[] = [];
  round?: Round;
  private readonly orbs: Phaser.GameObjects.Container;
  private readonly marks: Phaser.GameObjects.Container;
  private readonly layers: Layers;
  /** The mouse, or the finger that touched last. */
  private pointer?: Phaser.Input.Pointer;
  /** Where on the board it was last. Once the page is turned, its own numbers mean another place. */
  private pointerY = WORLD.height / 2;

  constructor(private readonly task: Game) {
    super();
    const { scene } = task;
    this.orbs = scene.add.container();
    this.leftBadge = new Badge(scene, 'left', 75);
    this.rightBadge = new Badge(scene, 'right', 81.25);
    this.marks = scene.add.container();
    this.layers = new Layers(task);
    scene.input.on('pointerdown', (pointer: Phaser.Input.Pointer) => this.follow(pointer));
    scene.input.on('pointermove', (pointer: Phaser.Input.Pointer) => {
      if (!pointer.wasTouch || pointer === this.pointer) this.follow(pointer);
    });
  }

  startTrial(trial: TrialRecord): void {
    const { task, orbs } = this;
    const round = (this.round = newRound(trial, task.isTutorial(), this.round));
    orbs.removeAll(true);
    this.figures = round.orbs.map((orb) => new OrbFigure(task, orb));
    orbs.add(this.figures.map(({ group }) => group)).setAlpha(0);
    const kindsOf = (isWater: boolean) =>
      round.orbs.filter((orb) => orb.isWater === isWater).map(({ kind }) => kind);
    this.leftBadge.show(kindsOf(false));
    this.rightBadge.show(kindsOf(true));
    this.layOut();
    task.trial.tween(orbs, { alpha: 1 }, FADE_MS, { delay: FADE_DELAY_MS });
    task.trial.after(PAUSE_MS, () => {
      round.isRunning = !task.isTutorial();
      this.emit('factory:start');
    });
  }

  updateTrial(): void {
    const { round, task, figures, pointerY } = this;
    if (!round) return;
    const { world } = task.game!;
    const pixels = turned(world, task.view!.pixels);
    const surface = { pixels, isPhone: DeviceDetector.isMobile() };
    const { result, crossings } = stepRound(round, pointerY, surface);
    for (const figure of figures) figure.show();
    this.layers.show(round.trunks);
    if (result) this.finishTrial(result);
    for (const { orb, kind } of crossings) this.showMark(kind === 'home' ? 'ok' : 'ko', orb);
    // Last, since the host may end the task when it hears of one.
    for (const { kind } of crossings) this.tell(kind);
  }

  /** The host may have ended the task when it heard of the last event. */
  override dispatchEvent(event: Event): void {
    if (!this.task.destroyed) super.dispatchEvent(event);
  }

  /** The task ends: what moves now decides nothing any more. */
  stop(): void {
    if (this.round) this.round.isRunning = false;
  }

  /** Fits everything to the canvas as it lies in the page now. */
  layOut(): void {
    const { task, round, figures, leftBadge, rightBadge } = this;
    if (!round) return;
    for (const figure of figures) figure.layOut();
    for (const badge of [leftBadge, rightBadge]) {
      badge.place(task.view!, task.game!.world, DeviceDetector.isMobile());
    }
    this.layers.layOut();
    this.layers.show(round.trunks);
  }

  private follow(pointer: Phaser.Input.Pointer): void {
    this.pointer = pointer;
    this.pointerY = turned(this.task.game!.world, pointer).y;
  }

  private finishTrial(result: 'ok' | 'ko'): void {
    const { trial } = this.task;
    if (result === 'ok') for (const figure of this.figures) figure.celebrate(FADE_MS);
    trial.tween(this.orbs, { alpha: 0 }, FADE_MS);
    trial.after(PAUSE_MS, () => this.emit(`trial:${result}`));
  }

  private tell(kind: Crossing['kind']): void {
    const isHome = kind === 'home';
    this.emit(isHome ? 'score:up' : 'score:down');
    if (kind !== 'escaped') this.emit(GAME_EVENTS, { key: isHome ? 'success' : 'failure' });
  }

  /** It may outlast its trial. */
  private showMark(frame: 'ok' | 'ko', place: Point): void {
    const { scene, engineClock, view, game } = this.task;
    const { x, y } = turned(game!.world, place);
    const mark = scene.make.image({ x, y, key: 'atlas', frame }, false).setAlpha(0);
    this.marks.add(mark.setScale(0.5));
    const shown = { alpha: 1, scaleX: 1, scaleY: 1 / view!.ratio };
    engineClock.tween(mark, shown, MARK_FADE_MS, { ease: back.out });
    fadeOut(engineClock, mark, MARK_FADE_MS, MARK_FADE_MS + MARK_SHOWN_MS);
  }
}
