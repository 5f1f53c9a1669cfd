import { GAME_EVENTS } from '#task-framework/core/constants';
import type { GameSound } from '#task-framework/game/game-sound';
import { Scene3DTask } from '#task-framework/scene3d/scene-3d-task';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Board, type PitTrial } from './board';
import type { levelsConfig } from './levels';
import { PitView } from './pit-view';
import { Tutorial } from './tutorial';

/** Pieces fall into a deep pit. Whoever fills a whole layer clears it. */
export class Game extends Scene3DTask {
  declare factory?: Board;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare PiecePlaced: GameSound;
  declare LayerCleared: GameSound;
  declare TrialLost: GameSound;
  view!: PitView;

  override buildScene(): void {
    this.view = new PitView(this);
  }

  override onCreate(): void {
    this.factory = new Board(this);
    this.factory.on(GAME_EVENTS, (_, event) => this.onTaskCompleted(event));
    this.tutorial = new Tutorial(this);
    super.onCreate();
  }

  override trialObject(): PitTrial {
    const { level, sublevel } = this.currentSettings;
    return { ...level, ...sublevel, level: level.id, sublevel: sublevel.id };
  }

  override updateScene(seconds: number): void {
    this.view.step(seconds);
  }

  override pauseTask(): void {
    super.pauseTask();
    if (this.has_init_game && this.timer?.isPaused()) this.factory?.pause();
  }

  override resumeTask(): void {
    super.resumeTask();
    if (this.has_init_game && !this.timer?.isPaused()) this.factory?.resume();
  }

  /** The pit and what stands beside it share the free area. */
  override _setPaddings(): void {
    this.factory?.resize();
  }
}
