/*
 * Ties the scene to the levels and the score. Each level setup turns the current settings into
 * trial options and hands them to the factory, whose events come back here as the trial runs. Laid
 * pipes, moving juice and leftover pipes change the score, and the verdict on the flow decides
 * whether the level rises or stays.
 */
import { GAME_SIZE } from '#host-contract/task-keys';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import type { Size } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory, type TrialOptions } from './board';
import { getTotalTilesPlaced } from './grid';
import { sceneSize } from './layout';
import type { levelsConfig } from './levels';
import type { PipeColor } from './pipes';
import type { Placement } from './trial-board';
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
    // The constructor lays the scene out by itself, so a view change that comes before this
    // assignment can be skipped.
    const factory = (this.factory = new Factory(this));
    factory.on('tile:placed', (placement) => this.onTilePlaced(placement));
    // Replaced pipes have also been booked in the gain while the player was laying. Clearing it
    // here keeps them out of the sum shown at the monster.
    factory.on('board:startFlow', () => (this.gain = 0));
    factory.on('liquid:flow', () => this.score(1));
    factory.on('liquid:wrongPipes', ({ count }) => this.score(-count));
    factory.on('factory:trialCompleted', ({ isCorrect }) => this.onTrialCompleted(isCorrect));
    super.onCreate();
  }

  override worldFor(page: Size): Size {
    return sceneSize(page);
  }

  override onViewChange(): void {
    this.factory?.layOut();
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
    // Otherwise its end would still set the juice running.
    this.factory?.countdown.stop();
  }

  private onTilePlaced({ tile, replaced }: Placement): void {
    const factory = this.factory!;
    const board = factory.board!;
    factory.pipeBar.setNumber(getTotalTilesPlaced(board.grid));
    // Only a replacement costs points, and the loss is shown only if the score really changed.
    const loss = replaced ? this.score(-1) : 0;
    if (loss !== 0) board.tileOf(tile).showPoints(loss);
    factory.emit(replaced ? 'factory:replaced' : 'factory:placed');
  }

  private onTrialCompleted(isCorrect: boolean): void {
    // The tutorial ends with its own event, without a sum at the monster or a change of level.
    if (this.isTutorial()) {
      this.factory!.emit('factory:completed');
      return;
    }
    if (this.gain !== 0) this.factory!.monster.showPoints(this.gain);
    this.levels.follow(isCorrect ? 'up' : 'stay', this.checkGameState);
  }

  /** Every tile counts as much as the level's number. Answers by how much the score has changed. */
  private score(tiles: number): number {
    // With level number 3, four leftover pipes ask for -12. The gain takes what addScore returns,
    // not what was asked for.
    const change = this.levels.addScore(tiles * this.currentSettings.level.id);
    this.gain += change;
    return change;
  }
}
