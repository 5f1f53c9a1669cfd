import * as QuorvUI from '#task-framework/widgets/index';
import type { QuorvElement, WidgetOptions } from '#task-framework/widgets/widget';
import type { SampleWidgets } from './game';

const ARROW =
  '<svg width="24" height="16" fill="none" stroke="currentColor" stroke-width="4"><path d="M3 13l9-9 9 9"/></svg>';

/** Each widget as a game makes it. */
export const WIDGETS = {
  Button: (task, options) =>
    new QuorvUI.Button(task, {
      ...options,
      text: 'Off',
      size: { width: 80, height: 80 },
      onMouseDown() {
        this.setText('On');
      },
      onMouseUp() {
        this.setText('Off');
      },
    }),

  Joycon: (task, options) =>
    new QuorvUI.Joycon(task, { ...options, size: { width: 140, height: 140 } }),

  Key: (task, options) => new QuorvUI.Key(task, 32, { ...options, text: 'Space' }).press(),

  Timer(task, options) {
    const timer = new QuorvUI.Timer(task, { ...options, size: { width: 100, height: 48 } });
    timer.start(90_000);
    return timer;
  },

  LifePanel(task, options) {
    const size = { width: 120, height: 35 };
    const heart = task.urlOf('img/heart.png');
    const panel = new QuorvUI.LifePanel(task, { ...options, size }, 2, 3, heart);
    panel.onCreateLifes();
    panel.adjustLifeSize('contain');
    return panel;
  },

  ProgressionBar(task, options) {
    const bar = new QuorvUI.ProgressionBar(task, {
      ...options,
      size: { width: 120, height: 40 },
      onUpdate(passed) {
        this.setText(`${passed} / ${this.progression}`);
      },
    });
    bar.start(10);
    bar.onUpdate(7);
    return bar;
  },

  GeneralBar: (task, options) => new QuorvUI.GeneralBar(task, { ...options, divNum: 3 }),

  ScrollableBar(task, options) {
    const bar = new QuorvUI.ScrollableBar<number>(task, {
      ...options,
      size: { width: 120, height: 120 },
      arrows_template: ARROW,
      createElement(value) {
        const element = document.createElement('div');
        element.style.cssText = 'padding: 8px; border-radius: 8px';
        element.textContent = `Card ${value}`;
        return element;
      },
      selectElement(elements, index) {
        elements.forEach(({ style }, i) => (style.background = i === index ? '#00615c' : ''));
      },
      onKeyDown({ key }) {
        if (key === 'ArrowUp') this.selectPrevious();
        if (key === 'ArrowDown') this.selectNext();
      },
    });
    bar.setElements([1, 2, 3, 4, 5, 6, 7]);
    return bar;
  },

  Touch(task, options) {
    const hint = new QuorvUI.Touch(task, {
      ...options,
      size: { width: 200, height: 100 },
      icon: { default: 'hand', basePath: task.urlOf('img') },
    });
    hint.setCurve([
      { x: 0.2, y: 0.3 },
      { x: 0.8, y: 0.3 },
    ]);
    hint.setSpeed(0.5);
    hint.loop();
    hint.play();
    return hint;
  },

  Notification: (task, options) =>
    new QuorvUI.Notification(task, {
      ...options,
      size: { width: 260, height: 70 },
      icon: { default: 'heart', basePath: task.urlOf('img') },
      meta: { title: 'Next Level!', description: 'It has one more card' },
    }),

  Form: (task, options) =>
    new QuorvUI.Form(task, {
      ...options,
      title: 'How many?',
      form: [
        {
          type: 'radio',
          name: 'cards',
          values: [
            { value: 2, title: '2' },
            { value: 3, title: '3' },
          ],
        },
      ],
    }),
} satisfies Record<string, (task: SampleWidgets, options: WidgetOptions) => QuorvElement>;
