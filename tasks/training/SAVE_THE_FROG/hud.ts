/*
 * Puts the climb's progress and lives over the canvas as two page widgets. The constructor builds
 * both with the class 'hid', start() fills and shows them for a climb, and hide() takes them away
 * again. Later progress goes straight to the public widgets.
 */
import type { PlayingAreaBox } from '#host-contract/task-actions';
import { hudScale } from '#task-framework/widgets/hud';
import { LifePanel } from '#task-framework/widgets/life-panel';
import { ProgressionBar } from '#task-framework/widgets/progression-bar';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { MOST_LIVES } from './constants';
import type { Game } from './game';
import { css } from './save-the-frog.css';

addStyleSheet('save-the-frog', css);

const MARGIN = 10;

/** How high the frog is, and how many lives it has left. */
export class Hud {
  readonly progression_ui: ProgressionBar;
  readonly lifePanel: LifePanel;

  constructor(private readonly task: Game) {
    const picture = (file: string) => `url("${task.urlOf(`/assets/img/kids/${file}`)}")`;
    this.progression_ui = new ProgressionBar(task, {
      id: 'progression-level',
      className: 'hid',
      position: { x: '50%', y: '100% - 20px' },
      anchor: { x: 0.5, y: 1 },
      size: { width: '270px', height: '40px' },
      icon: { template: '<div id="loader"></div>' },
      // A method and not an arrow function, because `this` has to be the bar and not the Hud.
      onUpdate(passed) {
        this.setText(String(Math.round(passed)));
        const loader = this.ui_element.querySelector<HTMLElement>('#loader')!;
        // The width is the share of the whole way: 90 passed of 360 gives 25%. The bar's
        // progression must therefore be set, and not 0, before this runs.
        loader.style.width = `${(100 * passed) / this.progression!}%`;
      },
    });
    const bar = this.progression_ui.element();
    const loader = bar.querySelector<HTMLElement>('#loader')!;
    loader.style.backgroundImage = picture('ui/loading.png');
    loader.parentElement!.style.backgroundImage = picture('ui/normal.png');
    const flag = document.createElement('div');
    flag.className = 'rightImage';
    flag.style.backgroundImage = picture('height.svg');
    bar.firstElementChild!.append(flag);

    this.lifePanel = new LifePanel(
      task,
      {
        theme: 'black',
        id: 'visualize',
        className: 'hid',
        anchor: { x: 0, y: 0 },
        size: { width: '120px', height: '35px' },
      },
      MOST_LIVES,
      MOST_LIVES,
      task.urlOf('/assets/img/kids/corazon.png'),
    );
    // Comes last because it moves the life panel, which must exist by then. Later changes arrive
    // through the game's _setPaddings.
    this.setPaddings(task.paddings);
  }

  start(targetHeight: number, progression: number, lives: number): void {
    const { progression_ui, lifePanel } = this;
    this.resize();
    progression_ui.start(targetHeight);
    // A restored climb doesn't begin at 0, so the bar is filled before it is shown.
    progression_ui.onUpdate(progression);
    progression_ui.show();
    lifePanel.onCleanLifes();
    // Set after the old hearts are cleared and before new ones are made. A restored climb can have
    // fewer lives than MOST_LIVES.
    lifePanel.currentLifes = lives;
    lifePanel.onCreateLifes();
    lifePanel.show();
  }

  hide(): void {
    this.progression_ui.hide();
    this.lifePanel.hide();
  }

  /** Small screens have little room for it. */
  resize(): void {
    this.progression_ui.resize(hudScale(this.task, 0.75));
  }

  setPaddings({ top, left }: PlayingAreaBox): void {
    this.lifePanel.setPosition(`${MARGIN + left}px`, `${MARGIN + top}px`).recalc();
  }
}
