import { createElement } from './elements';
import { css } from './life-panel.css';
import { addStyleSheet } from './style-sheet';
import { QuorvElement, type WidgetOptions, type WidgetTask } from './widget';

addStyleSheet('life-panel', css);

/** The player's lives as a row of pictures. The game counts, and calls `onCreateLifes` to have them shown. */
export class LifePanel extends QuorvElement {
  declare lifesContainer: HTMLElement;
  lifeDivs: HTMLElement[];

  constructor(
    task: WidgetTask,
    options: WidgetOptions = {},
    public currentLifes: number,
    public maxLifes = 3,
    /** Address of the picture of a life. */
    readonly lifeImage: string,
  ) {
    super(task, options);
    this.lifeDivs = [];
  }

  override _createUI(): void {
    this.ui_element = createElement('div', 'ui--lifepanel');
    this.lifesContainer = createElement('div', 'ui--lifepanel--wrapper', this.ui_element);
    super._createUI();
  }

  /** Adds the lives to those that are shown: `onCleanLifes` comes first. */
  onCreateLifes(): void {
    this.lifeDivs = Array.from({ length: this.maxLifes }, () =>
      createElement('div', 'ui--life--icon', this.lifesContainer),
    );
    this.fill(this.currentLifes);
  }

  onRemoveLife(): void {
    if (this.currentLifes <= 0) return;
    this.currentLifes--;
    const life = this.lifeDivs.at(this.currentLifes);
    if (life) life.style.backgroundImage = 'none';
  }

  onResetLifes(): void {
    this.currentLifes = this.maxLifes;
    this.fill(this.maxLifes);
  }

  onCleanLifes(): void {
    for (const life of this.lifeDivs) life.remove();
    this.lifeDivs = [];
  }

  /** A CSS size for the pictures that are there now. */
  adjustLifeSize(size = '100%'): void {
    for (const life of this.lifeDivs) life.style.backgroundSize = size;
  }

  private fill(count: number): void {
    for (const life of this.lifeDivs.slice(0, count)) {
      life.style.backgroundImage = `url("${this.lifeImage}")`;
    }
  }
}
