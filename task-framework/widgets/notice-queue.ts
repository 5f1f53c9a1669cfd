import type { PlayingAreaBox } from '#host-contract/task-actions';
import { NoticeCard } from './notification';
import type { WidgetTask } from './widget';

interface NoticeTask extends WidgetTask {
  _getPaddings(): PlayingAreaBox;
}

/** The notices that a game has put up, the oldest first. Those taken off the list stay on the screen. */
export class quorvNotification {
  readonly _notifications: NoticeCard[] = [];

  constructor(readonly task: NoticeTask) {}

  /** Tells the player of a new level. */
  notify(): void {
    const { left, top } = this.task._getPaddings();
    const card = new NoticeCard(this.task, {
      meta: {
        title: 'Next Level!',
        description: 'You have unlocked a new level of difficulty',
      },
      icon: { default: 'lupa_reducir', basePath: this.task.urlOf('img/kids') },
      position: { x: `50% - ${left / 2}px`, y: `10px + ${top}px + 10px` },
      anchor: { x: 0.5, y: 0 },
      size: { width: '500px', height: '70px' },
    });
    this._notifications.push(card);
  }

  push(): void {}

  pop(): void {
    this._notifications.shift();
  }

  popAll(): void {
    this._notifications.length = 0;
  }
}
