import { DeviceDetector } from '#task-framework/core/device-detector';
import { getText } from '#task-framework/core/texts';
import type { Insets } from '#task-framework/game/insets';
import { createElement } from '#task-framework/widgets/elements';
import { slideOut } from '#task-framework/widgets/hud';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import type { Game } from './game';
import { css } from './hud.css';
import type { Axis } from './rules';
import { PIT_TONES, toneOf } from './tones';

addStyleSheet('blockout', css + slideOut('spacebar-ui', 'bottom', '50% 100%'));

export interface HudHooks {
  onTurn(axis: Axis, way: 1 | -1): void;
  /** The pointer rests on a layer of the map, or on none any more. */
  onLayer(layer?: number): void;
}

/** Between the pit, the columns and the edges of the screen. */
const GAP = 12;

const TIP = 'M9 33A15 15 0 0 1 39 33M31 26L39 34L47 26';
const SPIN = 'M36 14A16 16 0 1 0 40 25M37 4V15H26';

const ARROW = '<svg viewBox="0 0 48 48"><path d="M24 38V10M12 22L24 10L36 22"/></svg>';
const DROP = '<svg viewBox="0 0 48 48"><path d="M24 6V32M14 23L24 33L34 23M10 42H38"/></svg>';

const STAR = 'M24 4L30 17L44 19L34 29L36 43L24 36L12 43L14 29L4 19L18 17Z';

interface Turn {
  /** The key of its name. */
  name: string;
  axis: Axis;
  way: 1 | -1;
  drawing: string;
  /** Of the drawing, in SVG. */
  transform?: string;
  /** The key that does the same. */
  key?: string;
}

const MIRROR = 'matrix(-1 0 0 1 48 0)';
/** As they lie under the thumb: the arrows tip a piece over, the corners spin it. */
const TURNS: readonly Turn[] = [
  { name: 'TURN_LEFT', axis: 'y', way: 1, drawing: SPIN, transform: MIRROR, key: '3' },
  { name: 'TIP_UP', axis: 'x', way: -1, drawing: TIP, transform: 'rotate(-90 24 24)' },
  { name: 'TURN_RIGHT', axis: 'y', way: -1, drawing: SPIN },
  { name: 'TIP_LEFT', axis: 'z', way: 1, drawing: TIP, transform: MIRROR, key: '2' },
  { name: 'TIP_DOWN', axis: 'x', way: 1, drawing: TIP, transform: 'rotate(90 24 24)', key: '1' },
  { name: 'TIP_RIGHT', axis: 'z', way: -1, drawing: TIP },
];

/** What stands beside the pit. */
export class Hud {
  /** The frame of the next piece, and the buttons or keys that turn one. */
  readonly waiting: HTMLElement;
  readonly turns: HTMLElement;
  private readonly element: HTMLElement;
  private readonly side: HTMLElement;
  private readonly time: HTMLElement;
  private readonly cleared: HTMLElement;
  private readonly map: HTMLElement;

  constructor(
    private readonly task: Game,
    private readonly hooks: HudHooks,
  ) {
    const hud = createElement('div', 'pit-hud', task.getHTMLContainer()!);
    this.element = hud;
    const left = createElement('div', 'pit-left', hud);
    this.waiting = createElement('div', 'pit-waiting', left);
    this.turns = DeviceDetector.isMobile() ? this.addButtons(left) : this.addKeys(left);
    this.side = createElement('div', 'pit-right', hud);
    const status = createElement('div', 'pit-status', this.side);
    this.time = createElement('div', 'pit-time', status);
    this.cleared = createElement('div', 'pit-cleared', status);
    this.map = createElement('div', 'pit-map', this.side);
  }

  /** What the pit has to leave free, with the insets. */
  get margins(): Insets {
    const { waiting, turns, side, task } = this;
    const { top, right, bottom, left } = task.paddings;
    const { clientWidth, clientHeight } = task.getCanvas()!;
    const beside = (size: number) => size + 2 * GAP;
    return clientWidth > clientHeight
      ? {
          top: top + GAP,
          right: right + beside(side.offsetWidth),
          bottom: bottom + GAP,
          left: left + beside(turns.offsetWidth),
        }
      : {
          top: top + beside(waiting.offsetHeight),
          right: right + GAP,
          bottom: bottom + beside(turns.offsetHeight),
          left: left + GAP,
        };
  }

  /** Where the next piece is drawn: a point of the canvas, and the width of the frame. */
  get waitingPlace(): { x: number; y: number; width: number } {
    const pane = this.waiting.getBoundingClientRect();
    const canvas = this.task.getCanvas()!.getBoundingClientRect();
    return {
      x: pane.x + pane.width / 2 - canvas.x,
      y: pane.y + pane.height / 2 - canvas.y,
      width: pane.width,
    };
  }

  /** A new pit, with a row of the map for each of its layers. */
  build(level: number, layers: number): void {
    this.element.style.setProperty('--tone', PIT_TONES[level - 1].rim);
    this.map.replaceChildren();
    for (let layer = 0; layer < layers; layer++) {
      const row = createElement('i', '', this.map);
      row.style.setProperty('--layer', toneOf(layer));
      row.addEventListener('pointerenter', () => this.isolate(layer));
      row.addEventListener('pointerleave', () => this.isolate());
    }
    // The row under the pointer has gone without a word.
    this.isolate();
  }

  /** Both columns stand close to the pit. */
  layOut({ left, right }: { left: number; right: number }): void {
    this.element.style.setProperty('--pit-left', `${left}px`);
    this.element.style.setProperty('--pit-right', `${right}px`);
  }

  showTime(text: string): void {
    this.time.textContent = text;
  }

  showCleared(count: number, wanted: number): void {
    this.cleared.textContent = `${count}/${wanted}`;
  }

  /** Points for a layer rise out of the pit. */
  showPoints(points: number): void {
    const pop = createElement('div', 'pit-points', this.element);
    pop.innerHTML = `<svg viewBox="0 0 48 48"><path d="${STAR}"/></svg>+${points}`;
    pop.addEventListener('animationend', () => pop.remove());
  }

  showLayers(used: ReadonlySet<number>): void {
    [...this.map.children].forEach((row, layer) => row.classList.toggle('used', used.has(layer)));
  }

  private isolate(layer?: number): void {
    [...this.map.children].forEach((row, i) =>
      row.classList.toggle('faded', layer !== undefined && i !== layer),
    );
    this.hooks.onLayer(layer);
  }

  private addButtons(parent: HTMLElement): HTMLElement {
    const turns = createElement('div', 'pit-turns', parent);
    for (const turn of TURNS) {
      const button = createElement('button', '', turns);
      button.tabIndex = -1;
      button.innerHTML = arrowOf(turn);
      button.ariaLabel = getText(this.task.languageBundle, turn.name);
      button.addEventListener('pointerdown', (event) => {
        // Keeps the keyboard on the game.
        event.preventDefault();
        const isPlaying = this.task.stage?.isPaused === false;
        if (isPlaying && event.button === 0) this.hooks.onTurn(turn.axis, turn.way);
      });
    }
    return turns;
  }

  /** The picture of the keys. */
  private addKeys(parent: HTMLElement): HTMLElement {
    const keys = createElement('div', 'pit-keys', parent);
    const addKey = (name: string, face: string) => {
      createElement('kbd', name, keys).innerHTML = face;
    };
    for (const turn of TURNS.filter(({ key }) => key).reverse()) {
      addKey(`turn-${turn.key}`, `${turn.key}${arrowOf(turn)}`);
    }
    for (const way of ['up', 'left', 'down', 'right']) addKey(way, ARROW);
    addKey('space', `${getText(this.task.languageBundle, 'TEXT_SPACEBAR')}${DROP}`);
    return keys;
  }
}

const arrowOf = ({ drawing, transform = '' }: Turn): string =>
  `<svg viewBox="0 0 48 48"><path d="${drawing}" transform="${transform}"/></svg>`;
