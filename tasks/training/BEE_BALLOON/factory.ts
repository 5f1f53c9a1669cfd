import { Emitter } from '#task-framework/core/emitter';
import { addressValue } from '#task-framework/core/standalone-run';
import { dropOtherPictures } from '#task-framework/game/pictures';
import type { Insets } from '#task-framework/game/phaser/fit';
import type { Game } from './game';
import { Hud } from './hud';
import { BOX } from './layouts';
import { SCENARIOS_FOLDER, backgroundOf, scenarioPicture } from './pictures';
import type { RoundOptions } from './rules';
import { Scenario } from './scenario';
import { ScenarioEditor } from './scenario-editor';

export interface Trial extends RoundOptions {
  readonly levelId: number;
  readonly subLevelId: number;
  readonly lives: number;
  /** The id of the field, and of the one that comes next. */
  readonly graphics: number;
  readonly next?: number;
}

const STARTED_AFTER_MS = 1000;
/** So near the pointer takes up a bee that it has left. */
const REACH = 70;
/** Beside the field on a narrow page. */
const MARGIN = 20;

/** The board: one field at a time. It tells what happens as "factory:<event>" and "trial:points". */
export class Factory extends Emitter {
  readonly hud: Hud;
  scenario?: Scenario;
  /** The start button takes no press. */
  uiBlocked = false;
  /** The finger that leads the bee. A second one changes nothing until it has gone. */
  private pointer: Phaser.Input.Pointer;
  /** Until the pointer fetches the bee, or a press calls it, it waits where it is. */
  private isBeeLeft = false;
  private readonly inEditorMode: boolean;
  private turn = 0;
  private editor?: ScenarioEditor;

  constructor(private readonly task: Game) {
    super();
    this.inEditorMode = task.levels.isDevelopment() && addressValue('editor') !== undefined;
    const { input } = task.scene;
    this.hud = new Hud(task);
    this.pointer = input.activePointer;
    const follow = (pointer: Phaser.Input.Pointer) => {
      if (!this.pointer.isDown) this.pointer = pointer;
    };
    input.on('pointerdown', (pointer: Phaser.Input.Pointer) => {
      follow(pointer);
      this.isBeeLeft = false;
    });
    input.on('pointermove', follow);
    // The pointer is elsewhere then, and would pull the bee straight through all that is red.
    task.scene.events.on('resume', () => (this.isBeeLeft = true));
  }

  async startTrial(trial: Trial): Promise<void> {
    const scenario = await this.build(trial, this.task.tutorial.explainsColours(trial));
    scenario?.clock.after(STARTED_AFTER_MS, () => this.send('start'));
  }

  /** Builds a field when the last one has gone. Of several calls the newest wins. */
  async build(trial: Trial, uiBlocked = false): Promise<Scenario | undefined> {
    const { task, hud } = this;
    const turn = ++this.turn;
    const pictures = [trial.graphics, trial.next ?? []].flat().map(scenarioPicture);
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
    if (trial.next) void this.load(trial.next);
    return this.scenario;
  }

  /** `insets` are the parts of the world that the page cuts off. */
  layOut({ left, right, bottom }: Insets): void {
    const { width, height } = this.task.designSize;
    const [x, y] = [width / 2, height / 2];
    const zoom = Math.min(1, (width - left - right) / (BOX.width + 2 * MARGIN));
    this.task.scene.cameras.main.setZoom(zoom);
    this.hud.place(x - (x - left) / zoom, y + (y - bottom) / zoom);
  }

  updateTrial(): void {
    const { worldX: x, worldY: y } = this.pointer;
    const { scenario } = this;
    if (scenario) {
      const { x: beeX, y: beeY } = scenario.bee.sprite;
      this.isBeeLeft &&= Math.hypot(x - beeX, y - beeY) > REACH;
      scenario.onUpdate(this.isBeeLeft ? { x: beeX, y: beeY } : { x, y });
    }
    this.editor?.onUpdate({ x, y }, this.pointer.isDown);
  }

  send(name: string, detail?: object): void {
    this.dispatchEvent(new CustomEvent(`factory:${name}`, { detail }));
  }

  private load(field: number): Promise<string | undefined> {
    return this.task.loadPicture(scenarioPicture(field)).catch((error: Error) => {
      this.task.log(error.message, 'warn');
      return undefined;
    });
  }
}
