/// <reference types="phaser" />
/// <reference types="playcanvas" />
import { GAME_EVENTS } from '#task-framework/core/constants';
import type { GameSound } from '#task-framework/game/game-sound';
import { Scene3DTask } from '#task-framework/scene3d/scene-3d-task';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { Board, type GardenTrial } from './board';
import { type Garden, buildGarden } from './garden';
import { css } from './hud.css';
import type { levelsConfig } from './levels';
import { Tutorial } from './tutorial';

addStyleSheet('sample-3d', css);

/** Shows how a 3D game is made: a beetle walks over a bed to its flower. */
export class Sample3D extends Scene3DTask {
  declare factory?: Board;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundCorrect: GameSound;
  declare soundFail: GameSound;
  declare walk: GameSound;
  garden!: Garden;

  override buildScene(): void {
    this.garden = buildGarden(this);
  }

  override onCreate(): void {
    this.factory = new Board(this);
    this.factory.on(GAME_EVENTS, (_, event) => this.onTaskCompleted(event));
    this.tutorial = new Tutorial(this);
    super.onCreate();
  }

  override trialObject(): GardenTrial {
    return this.currentSettings.level;
  }
}
