import { GAME_SIZE } from '#host-contract/task-keys';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import type { Size } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory, type TrialOptions } from './factory';
import type { Placement } from './board';
import { getTotalTilesPlaced } from './grid';
import { sceneSize } from './layout';
import type { levelsConfig } from './levels';
import type { PipeColor } from './pipes';
import { Tutorial } from './tutorial';

/** Lay pipes so that the juices reach the monster in time. A board that fails is followed by another one like it. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = { designSize: GAME_SIZE };

  declare factory?: Factory;
  declare tutorial: Tutorial;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundBoardPlaced: GameSound;
  declare soundFail: GameSound;
  declare soundFlood: GameSound;
  declare soundFlow: GameSound;
  declare soundGulp: GameSound;
  declare soundOk: GameSound;
  declare soundPlacePipe: GameSound;
  declare soundRing: GameSound;
  declare soundSelectPipe: GameSound;
  declare soundSendButton: GameSound;
  declare soundTickTock: GameSound;
  declare soundTileExpand: GameSound;

  /** What the juice of the present board has brought so far. */
  private gain!: number;

  override onCreate(): void {
    this.tutorial = new Tutorial(this);
    const factory = (this.factory = new Factory(this));
    factory.addEventListener<Placement>('tile:placed', ({ detail }) => this.onTilePlaced(detail));
    factory.addEventListener('board:startFlow', () => (this.gain = 0));
    factory.addEventListener('liquid:flow', () => this.score(1));
    factory.addEventListener<{ count: number }>('liquid:wrongPipes', ({ detail }) =>
      this.score(-detail.count),
    );
    factory.addEventListener<{ isCorrect: boolean }>('factory:trialCompleted', ({ detail }) =>
      this.onTrialCompleted(detail.isCorrect),
    );
    if (this.view) this.onViewChange();
    super.onCreate();
  }

  override worldFor(page: Size): Size {
    return sceneSize(page);
  }

  override onViewChange(): void {
    this.factory?.layOut(this.game!.world);
  }

  override setupLevel(): void {
    super.setupLevel();
    this.factory?.startTrial(this.trialObject());
  }

  override trialObject(): TrialOptions {
    const { level, sublevel } = this.currentSettings;
    return {
      size: level.size,
      directionalPercent: level.directionalPercent,
      portals: level.portals,
      colors: level.colors.split(',') as PipeColor[],
      fixedBlocks: sublevel.fixedBlocks,
      liquidSpeed: sublevel.liquidSpeed,
      percent: sublevel.percent,
      time: sublevel.time,
    };
  }

  /** The engine goes on for a moment after the end. */
  override beforeFinish(): void {
    this.trial.stop();
    this.factory?.countdown.stop();
  }

  private onTilePlaced({ tile, replaced }: Placement): void {
    const { pipeBar, board } = this.factory!;
    pipeBar.setNumber(getTotalTilesPlaced(board!.grid));
    if (replaced && !this.isTutorial()) board!.tileOf(tile).showPoints(this.score(-1));
    this.factory!.send(replaced ? 'factory:replaced' : 'factory:placed');
  }

  private onTrialCompleted(isCorrect: boolean): void {
    if (this.isTutorial()) {
      this.factory!.send('factory:completed');
      return;
    }
    if (this.gain !== 0) this.factory!.monster.showPoints(this.gain);
    if (isCorrect) this.levels.update('SUBLEVEL_UP', this.checkGameState);
    else this.checkGameState();
  }

  /** Every tile counts as much as the level's number. */
  private score(tiles: number): number {
    const points = tiles * this.currentSettings.level.id;
    // It ignores the points of the tutorial.
    this.levels.setScore(this.levels.getScore() + points);
    this.gain += points;
    return points;
  }
}
