import { GAME_EVENTS } from '#task-framework/core/constants';
import type { GameSound } from '#task-framework/game/game-sound';
import { Scene3DTask } from '#task-framework/scene3d/scene-3d-task';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Builder, type BuilderTrial } from './board';
import type { levelsConfig } from './levels';
import { Room } from './room';
import { Tutorial } from './tutorial';

/** A hidden figure of cubes throws coloured shadows on the floor and the walls. Build it again, cube by cube. */
export class Game extends Scene3DTask {
  declare factory?: Builder;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare Wrong: GameSound;
  room!: Room;

  override buildScene(): void {
    this.room = new Room(this);
  }

  override onCreate(): void {
    this.factory = new Builder(this);
    this.factory.on(GAME_EVENTS, (_, event) => this.onTaskCompleted(event));
    this.tutorial = new Tutorial(this);
    super.onCreate();
  }

  override trialObject(): BuilderTrial {
    return this.currentSettings.sublevel;
  }

  /** The score is what the board counts: the points for a finished figure last until the next tick. */
  override beforeTick(): void {
    this.levels.setScore(this.factory!.score, false);
  }

  override pauseTask(): void {
    super.pauseTask();
    this.factory?.pause();
  }

  override resumeTask(): void {
    super.resumeTask();
    this.factory?.resume();
  }

  /** The view has a place of its own between the insets. */
  override _setPaddings(): void {
    this.factory?.resize();
  }
}
