import { TIMER_REASONS } from '../../core/constants';
import { Form } from '../../widgets/form';
import type { CancelInput, FormOptions } from '../../widgets/form-options';
import { addStyleSheet } from '../../widgets/style-sheet';
import type { QuorvGame } from '../quorv-game';
import { css } from './panels.css';

addStyleSheet('development-panels', css);

/** A form that waits at the edge of the game. While it is open the game stands still. */
export function addPanel(game: QuorvGame, id: string, options: FormOptions): Form {
  const toggle: CancelInput = { type: 'cancel', title: '×', styleName: `${id}_toggle` };
  const panel = new Form(game, {
    theme: 'white',
    id,
    className: 'hid',
    ...options,
    form: [toggle, ...(options.form ?? [])],
    onCancel() {
      if (element.classList.contains('hid')) {
        this.show();
        game.pause(TIMER_REASONS.DEBUG, true);
      } else {
        this.hide();
        game.resume(TIMER_REASONS.DEBUG, true);
        game.focusCanvas();
      }
    },
  });
  const element = panel.element();
  // What is typed here isn't meant for the game.
  for (const type of ['keydown', 'keypress', 'keyup']) {
    element.addEventListener(type, (event) => event.stopPropagation());
  }
  game.endSignal.addEventListener('abort', () => element.remove());
  return panel;
}
