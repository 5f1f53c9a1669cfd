import type { Timed } from '#task-framework/core/engine-clock';
import { addStyles } from '#task-framework/core/styles';
import type { Game } from './game';
import names, { css } from './loader.module.css';

/** Most pictures are there at once, and then nothing should flash. The style sheet waits as long. */
const PATIENCE_MS = 250;

/** Turns in the middle of the page while pictures are on their way. The game itself is hidden so long. */
export class Loader {
  private hiding?: Timed;
  private readonly elements: readonly HTMLElement[];

  constructor(private readonly task: Game) {
    const sheet = addStyles(css);
    task.endSignal.addEventListener('abort', () => sheet.remove());
    this.elements = [names.outerLoader, names.innerLoader].map((className) => {
      const element = document.createElement('div');
      element.className = className;
      element.hidden = true;
      return element;
    });
    task.getHTMLContainer()?.append(...this.elements);
  }

  show(isShown: boolean): void {
    const { trial, scene } = this.task;
    trial.remove(this.hiding);
    if (isShown) this.hiding = trial.after(PATIENCE_MS, () => scene.scene.setVisible(false));
    else scene.scene.setVisible(true);
    for (const element of this.elements) element.hidden = !isShown;
  }
}
