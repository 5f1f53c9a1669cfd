import { showMark } from '#task-framework/game/marks';
import { showPoints } from '#task-framework/game/show-points';
import { DisplayPart } from './display-part';
import type { Game } from './game';

const SHOWN_MS = 1000;
const POINTS_PLACE = { x: 210, y: 0 };

/** The mark in the middle of the screen after each race. */
export class Result extends DisplayPart {
  private readonly mark: Phaser.GameObjects.Image;

  constructor(task: Game) {
    super(task, 'result');
    this.mark = this.add('ok');
  }

  /** `points` are what the score has really won or lost. */
  tell(isGood: boolean, points: number): void {
    const { task, mark, group } = this;
    const sound = isGood ? task.correct : task.incorrect;
    sound.play({ volume: 0.8 });
    group.setAlpha(1);
    showMark(task.trial, mark, isGood, { wrong: 'error', scaleX: isGood ? 0.6 : 0.7 });
    task.trial.after(SHOWN_MS, () => this.hide(300));
    if (points === 0) return;
    const { x, y } = POINTS_PLACE;
    showPoints(task, points, x, y, { atlas: 'atlas_items', parent: group });
  }
}
