import { coverWith } from '#task-framework/core/page-elements';
import type { TaskOptions } from '#task-framework/core/task-options';
import { getText } from '#task-framework/core/texts';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import type { GameSound } from '#task-framework/game/game-sound';
import { showPoints } from '#task-framework/game/show-points';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { byShape } from '#task-framework/tutorials/popup-options';
import { backgroundOf } from './assets';
import { Factory, UPRIGHT } from './board';
import type { levelsConfig } from './levels';
import { Tutorial } from './tutorial';

const TUTORIAL_SCENARIO = 1;
/** From the lower edge, above the mark where a chicken has left. */
const POINTS_HEIGHT = 220;
/** Nearer to a side they would be cut off. */
const POINTS_EDGE = 130;
/** The only scene with walls at its sides. */
const WALLED = { level: 8, sublevel: 4 };

/** Planks and ropes are cut until all chickens have fallen out of the picture, and none has met a cat. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = {
    gameModes: false,
    gameEvents: true,
    tutorial: 'direct',
    fit: 'fill',
    popupInput: true,
    upright: UPRIGHT,
  };

  declare factory?: Factory;
  declare tutorial: Tutorial;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare catFight: GameSound;
  declare catHit: GameSound;
  declare chickenFight: GameSound;
  declare chickenHit: GameSound;
  declare correct: GameSound;
  declare cut: GameSound;
  declare incorrect: GameSound;
  declare woodHit: GameSound;
  /** The player is asked about the hint, or sees it: nothing can be cut. */
  isPaused!: boolean;

  override onCreate(): void {
    this.isPaused = false;
    this.factory = new Factory(this);
    this.tutorial = new Tutorial(this);
    super.onCreate();
  }

  override onCreated(): void {
    const factory = this.factory!;
    // The tutorial has to hear of an end before the next scene is on its way.
    factory.on('factory:completed', ({ isCorrect }) => this.onTrialCompleted(isCorrect));
    factory.on('scenario:birdDropped', ({ x }) => this.onBirdDropped(x));
    factory.on('scenario:reloaded', () => this.onScenarioReloaded());
  }

  override onViewChange(): void {
    this.factory?.layOut();
  }

  override setupLevel(): void {
    super.setupLevel();
    const { level, sublevel } = this.currentSettings;
    this.factory!.startTrial({
      level: level.id,
      scenario: this.isTutorial() ? TUTORIAL_SCENARIO : sublevel.scenario,
      slices: sublevel.slices,
      hasVideo: level.hasVideo ?? false,
      threshold: sublevel.threshold,
      hasWalls: level.id === WALLED.level && sublevel.id === WALLED.sublevel,
    });
  }

  displayBackground(level: number): void {
    coverWith(this.getHTMLContainer()!, this.urlOf(backgroundOf(level)));
  }

  /** Offers to show the solution, once in a run. */
  onHintButtonClick(): void {
    const { tutorial } = this;
    const [blocked, warning] = ['TEXT_HINT_BLOCKED', 'TEXT_HINT_WARNING'].map((key) =>
      getText(this.languageBundle, key),
    );
    this.isPaused = true;
    tutorial.clear();
    tutorial.popup('', ['TEXT_HINT_CANCEL', 'TEXT_HINT_ACCEPT'], {
      text: `${blocked}<br><br>${warning}`,
      className: 'hid slide_bottom',
      pause: false,
      onButtonPressed: (key) => {
        if (key === 'TEXT_HINT_ACCEPT') this.showSolution();
        else this.endHint();
      },
    });
  }

  private showSolution(): void {
    const { level, sublevel } = this.currentSettings;
    const width = byShape('70%', '94%');
    this.emitGameEvent('hint');
    this.factory!.hintButtonUsed = true;
    this.tutorial.popup('', 'TEXT_HINT_ACCEPT', {
      media_src: this.urlOf(`video/${this.skin}/bar_${level.id}.${sublevel.id}.mp4`),
      // Large enough to see the cuts on a phone.
      style: { width, maxWidth: width, height: byShape('85%', '45%') },
      pause: false,
      onButtonPressed: () => this.endHint(),
    });
  }

  private endHint(): void {
    this.isPaused = false;
    this.factory!.offerHint();
  }

  private onBirdDropped(x: number): void {
    const { scenario, table } = this.factory!;
    const { width, height } = this.game!.world;
    const place = Math.min(Math.max(table.x + x * table.scaleX, POINTS_EDGE), width - POINTS_EDGE);
    this.reward(place, height - POINTS_HEIGHT);
    if (scenario!.puzzle.isWon) this.factory!.emit('factory:completed', { isCorrect: true });
  }

  private onTrialCompleted(isCorrect: boolean): void {
    const factory = this.factory!;
    if (factory.scenario?.destroying) return;
    if (this.isTutorial()) {
      // The practice scene stays until the tutorial goes on.
      if (factory.levelOptions.scenario === TUTORIAL_SCENARIO) factory.reloadScenario();
    } else if (isCorrect) {
      this.emitGameEvent('success');
      const { width, height } = this.game!.world;
      this.reward(width / 2, height / 2);
      this.addExtraTime();
      this.levels.update('SUBLEVEL_UP', this.checkGameState);
    } else {
      factory.reloadScenario();
    }
  }

  /** Takes back what the attempt has brought, unless it is over already. */
  private onScenarioReloaded(): void {
    const { destroying, puzzle } = this.factory!.scenario!;
    this.emitGameEvent('reload');
    if (!destroying) this.levels.addScore(-puzzle.droppedBirds * this.currentSettings.level.id);
  }

  /** Each chicken and each scene count as much as the level's number. */
  private reward(x: number, y: number): void {
    if (this.isTutorial()) return;
    const { id } = this.currentSettings.level;
    showPoints(this, id, x, y, { atlas: 'atlas_items' });
    // Last, since the host may end the task when it hears of them.
    this.levels.addScore(id);
  }
}
