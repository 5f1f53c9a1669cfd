import { bindCallback } from './callback';
import { createElement } from './elements';
import { addStyleSheet } from './style-sheet';
import { css } from './transition.css';
import { QuorvElement, type WidgetOptions, type WidgetTask } from './widget';

addStyleSheet('transition', css);

/** From this width of the container on, particles have their full size. */
const FULL_WIDTH = 1200;

export interface ParticleOptions {
  /** Pixels before scaling. */
  width: number;
  height: number;
  /** Address of the picture. */
  src: string;
  /** Of the largest particle. Default: 1. */
  scale?: number;
  /** The share of the scale that chance may take away. Default: 1. */
  scale_bias?: number;
  /** Each particle starts up to so many milliseconds late. Default: 0. */
  delay?: number;
  /** Pixels a millisecond. Default: 0.9 downwards. */
  speed?: { x: number; y: number };
}

export interface TransitionOptions extends WidgetOptions {
  particle: ParticleOptions;
  /** Default: 100. */
  num_particles?: number;
  /** Milliseconds before the first particle moves. Default: 0. */
  delay?: number;
  /** At every start. */
  onStart?(this: Transition): unknown;
  /** When the last particle of a stopped fall has gone. */
  onFinish?(this: Transition): unknown;
}

interface Particle {
  readonly element: HTMLElement;
  /** Its centre in the widget's box. */
  x_top: number;
  y_top: number;
  /** Milliseconds until it moves. */
  particle_delay: number;
  /** Gone for good in a stopped fall. */
  paused: boolean;
  /** Its turn and size, which stay the same while it falls. */
  pose: string;
}

/** Particles that fall over the whole game between two levels. They move when the game calls `update`. */
export class Transition extends QuorvElement {
  declare readonly options: TransitionOptions;
  readonly transition_delay: number;
  readonly num_particles: number;
  readonly random_bias_scale: number;
  readonly particle_scale: number;
  readonly particle_delay_factor: number;
  readonly particle_speed: { x: number; y: number };
  readonly particles: Particle[];
  readonly _onStart: () => unknown;
  readonly _onFinish: () => unknown;
  /** Particles that are gone: all of them while nothing falls. */
  fallen: number;
  time_playing: number;
  /** Whether the fall is coming to its end. */
  paused: boolean;

  constructor(task: WidgetTask, options: TransitionOptions) {
    super(task, options);
    const { particle } = options;
    const { clientWidth: width } = task.getHTMLContainer()!;
    this.transition_delay = options.delay ?? 0;
    this.num_particles = options.num_particles || 100;
    this.random_bias_scale = particle.scale_bias || 1;
    this.particle_scale = (particle.scale || 1) * Math.min(1, width / FULL_WIDTH);
    this.particle_delay_factor = particle.delay ?? 0;
    this.particle_speed = particle.speed ?? { x: 0, y: 0.9 };
    this.particles = this.create_particles();
    this.fallen = this.num_particles;
    this.time_playing = 0;
    this.paused = true;
    this.hide();
    this._onStart = bindCallback(this, options.onStart);
    this._onFinish = bindCallback(this, options.onFinish);
    // Its parent may be the page itself, which outlives the task.
    task.endSignal.addEventListener('abort', () => this.ui_element.remove(), { once: true });
  }

  override _createUI(): void {
    this.ui_element = createElement('div', 'ui--transition');
    const wrapper = createElement('div', 'ui--transition--wrapper', this.ui_element);
    createElement('div', 'ui--text', wrapper);
    super._createUI();
  }

  create_particles(): Particle[] {
    const { width, height, src } = this.options.particle;
    return Array.from({ length: this.num_particles }, () => {
      const element = createElement('i', 'ui--transition--particle', this.ui_element);
      element.style.width = `${width}px`;
      element.style.height = `${height}px`;
      element.style.backgroundImage = `url("${src}")`;
      return { element, x_top: 0, y_top: 0, particle_delay: 0, paused: false, pose: '' };
    });
  }

  /** Moves the particles on. The game calls it in every frame. */
  update(ms: number): void {
    this.time_playing += ms;
    if (this.fallen === this.num_particles || this.time_playing < this.transition_delay) return;

    const bottom = this.ui_element.clientHeight;
    for (const particle of this.particles) {
      particle.particle_delay -= ms;
      if (particle.particle_delay >= 0) continue;
      particle.x_top += ms * this.particle_speed.x;
      particle.y_top += ms * this.particle_speed.y;
      if (particle.paused || particle.y_top < bottom) place(particle);
      else if (this.paused) this.retire(particle);
      else this.reset(particle);
    }
    if (this.fallen === this.num_particles) this.onFinish();
  }

  /** Puts a particle back above the upper edge, with another size, turn, place and delay. */
  reset(particle: Particle): void {
    const scale = this.particle_scale * (1 - this.random_bias_scale * Math.random());
    particle.pose = `translate(-50%, -50%) rotate(${360 * Math.random()}deg) scale(${scale})`;
    particle.x_top = Math.random() * this.ui_element.clientWidth;
    particle.y_top = -this.options.particle.height * this.particle_scale;
    particle.particle_delay = Math.random() * this.particle_delay_factor;
    particle.paused = false;
    particle.element.style.visibility = 'visible';
    place(particle);
  }

  onStart(): void {
    this._onStart();
  }

  onFinish(): void {
    this.hide();
    this._onFinish();
  }

  /** Lets the particles fall, over and over, until `stop`. */
  play(): void {
    // Before the particles are spread: a hidden widget has no width.
    this.show();
    this.paused = false;
    this.fallen = 0;
    this.time_playing = 0;
    for (const particle of this.particles) this.reset(particle);
    this.onStart();
  }

  /** Lets every particle fall once. */
  shoot(): void {
    this.play();
    this.stop();
  }

  /** Ends the fall when each particle has reached the lower edge once more. */
  stop(): void {
    this.paused = true;
  }

  private retire(particle: Particle): void {
    particle.paused = true;
    particle.element.style.visibility = 'hidden';
    this.fallen++;
  }
}

/** By the transform alone, so that no frame has to lay the page out. */
function place({ element, x_top, y_top, pose }: Particle): void {
  element.style.transform = `translate(${x_top}px, ${y_top}px) ${pose}`;
}
