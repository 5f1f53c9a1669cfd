import { AbstractFactory } from '#task-framework/game/board';
import { createArrowKeys, placeArrowKeys } from '#task-framework/widgets/arrow-keys';
import { createElement } from '#task-framework/widgets/elements';
import { hudScale, slideOut } from '#task-framework/widgets/hud';
import { Transition } from '#task-framework/widgets/transition';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import type { QuorvElement } from '#task-framework/widgets/widget';
import type { SampleWidgets } from './game';
import { css } from './gallery.css';
import { WIDGETS } from './widgets';

type Name = keyof typeof WIDGETS;
type Widgets = { [Key in Name]: ReturnType<(typeof WIDGETS)[Key]> };
const NAMES = Object.keys(WIDGETS) as Name[];
const WIDE: readonly Name[] = ['Touch', 'Notification', 'Form'];

const SWITCHES = ['White', 'Upright', 'Disabled', 'Hidden', 'Arrow keys', 'Snow'] as const;
type Switch = (typeof SWITCHES)[number];

addStyleSheet('sample-widgets', css + NAMES.map((id) => slideOut(id, 'right', '50% 50%')).join(''));

/** Each widget in a frame of its own, and switches for what can be said to all of them. */
export class Gallery extends AbstractFactory {
  /** There once the game's clock runs. */
  widgets?: Widgets;
  private readonly root: HTMLElement;
  private readonly arrowKeys: ReturnType<typeof createArrowKeys>;
  private readonly snow: Transition;
  private readonly isOn = new Set<Switch>();

  constructor(private readonly task: SampleWidgets) {
    super(task.game);
    this.root = createElement('div', '', task.getHTMLContainer()!);
    this.root.id = 'gallery';
    const switches = createElement('nav', '', this.root);
    for (const name of SWITCHES) {
      const button = createElement('button', '', switches);
      button.textContent = name;
      button.addEventListener('click', () => this.turn(name, button));
    }
    this.arrowKeys = createArrowKeys(task);
    this.snow = new Transition(task, {
      parent: document.body,
      size: { width: '100%', height: '100%' },
      text: 'Next level',
      num_particles: 35,
      particle: {
        width: 256,
        height: 256,
        src: task.urlOf('img/snowflake.png'),
        scale_bias: 0.5,
        delay: 1500,
        speed: { x: 0, y: 0.8 },
      },
    });
  }

  /** Builds the widgets anew: their theme is for life. */
  hangUp(): void {
    this.widgets?.Timer.stop();
    for (const frame of this.root.querySelectorAll('section')) frame.remove();
    const theme = this.isOn.has('White') ? 'white' : 'black';
    const portrait = this.isOn.has('Upright');
    const build = (id: Name) => {
      const frame = createElement('section', WIDE.includes(id) ? 'wide' : '', this.root);
      createElement('h2', '', frame).textContent = id;
      return [id, WIDGETS[id](this.task, { id, theme, portrait, parent: frame })];
    };
    this.widgets = Object.fromEntries(NAMES.map(build)) as Widgets;
    this.resize();
  }

  updateTrial(delta: number): void {
    this.snow.update(delta);
    this.widgets?.Touch.update(delta / 1000);
  }

  resize(): void {
    for (const widget of this.all) widget.resize(hudScale(this.task));
    placeArrowKeys(this.arrowKeys);
  }

  private get all(): QuorvElement[] {
    return Object.values(this.widgets ?? {});
  }

  private turn(name: Switch, button: HTMLElement): void {
    const isOn = !this.isOn.delete(name);
    if (isOn) this.isOn.add(name);
    button.ariaPressed = String(isOn);

    if (name === 'White' || name === 'Upright') this.hangUp();
    if (name === 'Snow' && isOn) this.snow.play();
    if (name === 'Snow' && !isOn) this.snow.stop();
    for (const key of Object.values(this.arrowKeys)) {
      if (this.isOn.has('Arrow keys')) key.show();
      else key.hide();
    }
    for (const widget of this.all) {
      widget.disable(this.isOn.has('Disabled'));
      if (this.isOn.has('Hidden')) widget.hide();
      else widget.show();
    }
  }
}
