import { assetUrl } from '../core/asset-url';
import type { FormTask } from './form-options';
import type { TimerTask } from './timer';

/** A task as widgets see it, with a container in the page and a clock that is set by hand. */
export function fakeTask(parts: Partial<FormTask & TimerTask> = {}) {
  const container = document.createElement('div');
  document.body.replaceChildren(container);
  const clock = { now: 0, getPlayedTime: () => clock.now };
  return {
    languageBundle: { TEXT_NEW: 'New <b>board</b>' },
    uiBlocked: false,
    destroyed: false,
    timer: clock,
    endSignal: new AbortController().signal,
    getHTMLContainer: () => container,
    urlOf: (path: string) => assetUrl('tasks/PAIRS', path),
    container,
    clock,
    ...parts,
  };
}
