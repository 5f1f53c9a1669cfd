import { css } from './swipe-hint.css';
import { addStyleSheet } from './style-sheet';
import { TouchHint } from './touch';
import type { WidgetTask } from './widget';

addStyleSheet('swipe-hint', css);

/** A hand that shows swipes over the whole game. The task has it as `img/hand.png`, drawn like that of tutorials. */
export const createSwipeHint = (task: WidgetTask): TouchHint =>
  new TouchHint(task, {
    id: 'touch-controls',
    className: 'swipe-hint hid',
    position: { x: 0, y: 0 },
    anchor: { x: 0, y: 0 },
    size: { width: '100%', height: '100%' },
    icon: { default: 'hand', basePath: task.urlOf('img') },
    onAnimationEnd() {
      this.hide();
    },
  });
