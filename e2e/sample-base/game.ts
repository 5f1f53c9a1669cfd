/// <reference types="phaser" />
import { GAME_EVENTS } from '#task-framework/core/constants';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTaskV3 } from '#task-framework/game/canvas-2d-task-v3';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import type { FormChoice, RadioInput } from '#task-framework/widgets/form-options';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { Lamps, type LampsTrial } from './lamps';
import type { levelsConfig } from './levels';

// What a hidden form looks like is up to each game.
addStyleSheet('sample-base', '.ui--form.hid { display: none }');

/** Shows a game on the common game base: it reports what was tapped, and the base does the rest. */
export class SampleBase extends Canvas2DTaskV3 {
  static override options: TaskOptions = {
    designSize: { width: 1024, height: 768 },
    fit: 'width',
    freeScreen: 'inputs',
  };

  declare factory?: Lamps;
  declare currentSettings: LevelSettings<typeof levelsConfig>;

  override onCreate(): void {
    this.factory = new Lamps(this);
    this.factory.on(GAME_EVENTS, (_, event) => this.onTaskCompleted(event));
    super.onCreate();
  }

  override trialObject(): LampsTrial {
    return { lamps: this.currentSettings.level.lamps };
  }

  /** The camera keeps the lit lamp clear of the insets. */
  override _setPaddings(): void {}

  override freeModeForm(): RadioInput[] {
    const values = [2, 3, 4].map((lamps) => ({ value: lamps, title: String(lamps) }));
    return [{ type: 'radio', name: 'lamps', title: 'LAMPS', values }];
  }

  override parseFreeModeForm({ lamps }: FormChoice): object {
    return { level: { lamps: Number(lamps) }, sublevel: {} };
  }
}
