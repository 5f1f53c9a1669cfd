import { GAME_EVENTS } from '#task-framework/core/constants';
import { Emitter } from '#task-framework/core/emitter';
import type { Point } from '#task-framework/core/screen-points';
import { addressValue } from '#task-framework/core/standalone-run';
import { type Parts, isUpright, placeParts } from '#task-framework/game/phaser/fit';
import { dropOtherPictures } from '#task-framework/game/pictures';
import type { Game } from './game';
import { Hud } from './hud';
import { BOX } from './layouts';
import { SCENARIOS_FOLDER, backgroundOf, scenarioPicture } from './pictures';
import type { Points } from './points-tracker';
import type { RoundOptions } from './rules';
import { Scenario } from './scenario';
import { ScenarioEditor } from './scenario-editor';

export interface Trial extends RoundOptions {
  readonly levelId: number;
  readonly subLevelId: number;
  readonly lives: number;
  /** The id of the field, and of the one that comes next. */
  readonly graphics: number;
  readonly next: number;
}

const STARTED_AFTER_MS = 1000;
/** So near the pointer takes up a bee that it has left. */
const REACH = 70;
/** Until the pointer moves again. */
const UNKNOWN: Point = { x: Infinity, y: Infinity };
/** Around a field that lies on its side. */
const MARGIN = 20;

/** On a page held upright: the field on its side, and the lives below it. */
export const UPRIGHT: Parts = {
  board: { width: BOX.height + 2 * MARGIN, height: BOX.width + 2 * MARGIN },
  panel: { width: 800, height: 180 },
};

interface GardenEvents {
  /** These lead the tutorial. */
  'factory:start': void;
  'factory:start_click': void;
  'factory:completed': { isCorrect: true; level: number; sublevel: number };
  /** The last balloon is gone: "completed" follows. */
  'factory:cleared': void;
  'trial:points': { points: Points };
  [GAME_EVENTS]: { key: 'balloonExploded' | 'bombExploded' | 'killedByObstable' };
}

/** The board: one field at a time. */
export class Factory extends Emitter<GardenEvents> {
  /** Holds the field, which is turned on pages held upright. */
  readonly bed: Phaser.GameObjects.Container;
  readonly hud: Hud;
  scenario?: Scenario;
  /** The start button takes no press. */
  uiBlocked = false;
  /** Until the pointer fetches the bee, or a press calls it, it waits where it is. */
  isBeeLeft = true;
  /** The finger that leads the bee. */
  private pointer: Phaser.Input.Pointer;
  /** Where in the field it was last. */
  private target = UNKNOWN;
  private readonly inEditorMode: boolean;
  private turn = 0;
  private editor?: ScenarioEditor;

  constructor(private readonly task: Game) {
    super();
    this.inEditorMode = task.levels.isDevelopment() && addressValue('editor') !== undefined;
    const { input, add } = task.scene;
    // Below the lives and the pieces of balloons.
    this.bed = add.container().setDepth(-1);
    this.hud = new Hud(task);
    this.pointer = input.activePointer;
    input.on('pointerdown', (pointer: Phaser.Input.Pointer) => {
      if (this.follow(pointer)) this.isBeeLeft = false;
    });
    input.on('pointermove', (pointer: Phaser.Input.Pointer) => {
      if (!pointer.wasTouch || pointer === this.pointer) this.follow(pointer);
    });
    // Who presses Start leads the bee: another finger may rest on the page.
    this.on('factory:start_click', () => (this.pointer = input.activePointer));
    task.scene.events.on('resume', () => this.leaveBee());
  }

  async startTrial(trial: Trial): Promise<void> {
    const { task } = this;
    const scenario = await this.build(trial, task.tutorial.explainsColours(trial));
    // The field outlives its trial by the time that it takes to fade.
    if (scenario) task.trial.after(STARTED_AFTER_MS, () => this.emit('factory:start'));
  }

  /** Builds a field when the last one has gone. Of several calls the newest wins. */
  async build(trial: Trial, uiBlocked = false): Promise<Scenario | undefined> {
    const { task, hud } = this;
    const turn = ++this.turn;
    const pictures = [trial.graphics, trial.next].map(scenarioPicture);
    const [hedge] = await Promise.all([this.load(trial.graphics), this.scenario?.destroy()]);
    if (turn !== this.turn || task.destroyed) return undefined;

    task.setBackground(backgroundOf(trial.levelId));
    this.uiBlocked = uiBlocked;
    hud.init(trial.lives);
    this.editor?.destroy();
    if (this.inEditorMode) {
      this.editor = new ScenarioEditor(task, trial, hedge);
      return undefined;
    }
    this.scenario = new Scenario(task, this, trial, hedge);
    dropOtherPictures(task.scene, SCENARIOS_FOLDER, pictures);
    this.layOut();
    void this.load(trial.next);
    return this.scenario;
  }

  layOut(): void {
    const { bed, hud, task, scenario } = this;
    const { world } = task.game!;
    const { angle } = bed;
    if (isUpright(world)) {
      const { board, panel } = placeParts(world, UPRIGHT);
      const middle = { x: board.x + board.width / 2, y: board.y + board.height / 2 };
      bed.setPosition(middle.x + BOX.y, middle.y - BOX.x).setAngle(90);
      hud.layAcross(panel);
    } else {
      const { left, bottom } = task.view!.insets;
      bed.setPosition(0, 0).setAngle(0);
      hud.standAt(left, world.height - bottom);
    }
    scenario?.keepUpright(-bed.angle);
    if (bed.angle !== angle) this.leaveBee();
  }

  updateTrial(): void {
    const { scenario, target } = this;
    if (scenario) {
      const { x, y } = scenario.bee.sprite;
      this.isBeeLeft &&= Math.hypot(target.x - x, target.y - y) > REACH;
      scenario.onUpdate(this.isBeeLeft ? { x, y } : target);
    }
    this.editor?.onUpdate(target, this.pointer.isDown);
  }

  /** The pointer is elsewhere then, and would pull the bee straight through all that is red. */
  private leaveBee(): void {
    this.isBeeLeft = true;
    this.target = UNKNOWN;
  }

  /** A second finger changes nothing until the first has gone. */
  private follow(pointer: Phaser.Input.Pointer): boolean {
    if (pointer !== this.pointer && this.pointer.isDown) return false;
    this.pointer = pointer;
    this.target = this.bed.getLocalPoint(pointer.x, pointer.y);
    return true;
  }

  private load(field: number): Promise<string | undefined> {
    return this.task.loadPicture(scenarioPicture(field)).catch((error: Error) => {
      this.task.log(error.message, 'warn');
      return undefined;
    });
  }
}
