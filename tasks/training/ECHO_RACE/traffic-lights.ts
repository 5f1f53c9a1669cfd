import { createElement } from '#task-framework/widgets/elements';

const LAMPS = 3;
const ALL = 4;

/** A light at each side of the road. Three lamps go on one after the other, then all are green. */
export class TrafficLights {
  private readonly posts: HTMLElement[];

  constructor(container: HTMLElement) {
    this.posts = ['left', 'right'].map((side) => {
      const post = createElement('div', `race-lights race-lights--${side}`, container);
      for (let i = 0; i < LAMPS; i++) createElement('i', '', post);
      return post;
    });
  }

  /** From 0, dark, to 4: then the race begins, and the lights leave. */
  show(state: number): void {
    for (const post of this.posts) {
      post.dataset.state = String(state);
      post.classList.toggle('hid', state === ALL);
    }
  }
}
