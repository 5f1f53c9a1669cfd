import type { EngineClock, Timed } from '#task-framework/core/engine-clock';
import { getRandom, sample } from '#task-framework/core/random';
import { loadXml } from '#task-framework/core/task-files';
import { getText } from '#task-framework/core/texts';
import { createElement } from '#task-framework/widgets/elements';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { colorKey } from './color-bar';
import type { Factory } from './board';
import { type Place, placeBoard, placeInRow } from './layout';
import { css } from './mandala.css';
import { PanZoom } from './pan-zoom';
import { Pixel } from './pixel';
import { Region } from './region';
import { offerShapes } from './shape-keys';

addStyleSheet('mandala', css);

/** What differs from the other mandalas. */
export interface MandalaConfig {
  scale?: number;
  /** Degrees. */
  angle?: number;
  /** Margins in pixels. */
  top?: number;
  right?: number;
  bottom?: number;
  left?: number;
  /** One tap paints all shapes that have the same colour in the drawing. */
  groupColor?: boolean;
  palette?: readonly string[];
  paletteInvert?: readonly string[];
}

/** By the names of the drawings. */
export const MANDALAS: Readonly<Record<string, MandalaConfig>> = {};

const WHITE = '#ffffff';
const PAINTABLE = 'path, circle, polygon, ellipse';
/** Margins in percent, and how far the mandala can be enlarged. */
const ON_DESKTOP = { offset: 5, largestScale: 1.5 };
const ON_TOUCH = { offset: 3, largestScale: 6 };

/** A little longer than the colour takes to spread. */
const FILL_MS = 1000;

const NEUTRAL_BOARDS = 5;
const NEUTRAL_CYCLES = 2;
const NEUTRAL_STEP_MS = 300;
const NEUTRAL_DELAY_MS = 400;

/** One mandala, laid over the engine's canvas. */
export class Mandala {
  readonly palette: readonly string[];
  readonly paletteInvert: readonly string[];
  /** The shapes that can be painted, in the order of the drawing; missing until that has arrived. */
  elements?: readonly SVGElement[];
  regions: readonly Region[] = [];

  private readonly clock: EngineClock;
  private readonly fills = new Map<Region, Timed>();
  private readonly outerWrapper = createElement('div', 'mandala');
  private readonly innerWrapper = createElement('div', '', this.outerWrapper);
  private readonly panZoom: PanZoom;
  private draw?: SVGSVGElement;
  private neutralBoards: Mandala[] = [];
  private isDestroyed = false;

  constructor(
    private readonly factory: Factory,
    private readonly config: MandalaConfig,
    palette: readonly string[],
    paletteInvert: readonly string[],
  ) {
    this.palette = config.palette ?? palette;
    this.paletteInvert = config.paletteInvert ?? paletteInvert;
    this.clock = factory.task.engineClock.branch();
    this.panZoom = new PanZoom(this.outerWrapper, {
      largestScale: this.measures.largestScale,
      area: () => factory.area,
      isWheelBlocked: () => factory.uiBlocked,
      // For a finger, browsers name a neighbour as the target that might have been meant.
      onTap: ({ clientX, clientY }) =>
        this._regionClick(document.elementFromPoint(clientX, clientY)),
    });
  }

  /** Shows the drawing at `path`, all white. `callback` is not called for a board that is gone by then. */
  create(name: string, path: string, callback?: () => void): void {
    loadXml(path).then(
      ({ documentElement }) => {
        if (this.isDestroyed) return;
        this.createFromSvg(name, documentElement);
        this.fillWhite();
        callback?.();
      },
      (error) => console.error(error),
    );
  }

  fillWhite(): void {
    this.regions.forEach((region) => region.show(WHITE));
  }

  /** Shows the colours of the drawing, or their counterparts, and some regions in others. */
  showCorrect(invert = false, differences = 0): void {
    const different = new Set(sample(this.regions, differences));
    const colours = invert ? this.paletteInvert : this.palette;
    for (const region of this.regions) {
      const own = region.correctColor.toHexString().toUpperCase();
      const shown = (invert && this.paletteInvert[this.palette.indexOf(own)]) || own;
      const others = colours.filter((colour) => colour !== shown);
      region.show((different.has(region) && getRandom(others)) || shown);
    }
  }

  /** Fits the board into the playing area, with room for a line of text below it if need be. */
  calculateSize(text = false): void {
    if (!this.draw) return;
    const { padding, paddingEnabled, colorBar } = this.factory;
    this.place(
      placeBoard(this.factory.area, {
        aspect: this.draw.viewBox.baseVal.width / this.draw.viewBox.baseVal.height,
        offset: this.measures.offset,
        scale: this.config.scale,
        bar: colorBar.reach,
        hasCaption: text,
        padding: paddingEnabled ? undefined : padding,
      }),
    );
  }

  /** Paints the region of a shape, or its group, with the chosen colour. */
  _regionClick(element: EventTarget | null, skipAnimation = false): void {
    const { uiBlocked, paintBlocked } = this.factory;
    const tapped = this.regions.find((region) => region.element === element);
    const color = this.factory.getSelectedColor();
    if (!tapped || !color || uiBlocked || paintBlocked) return;

    const groupOf = ({ correctColor }: Region) => correctColor.toHexString();
    const regions = this.config.groupColor
      ? this.regions.filter((region) => groupOf(region) === groupOf(tapped))
      : [tapped];
    regions.forEach((region) => this.fill(region, color, skipAnimation));
  }

  fill(region: Region, color: Pixel, skipAnimation = false): void {
    this.clock.remove(this.fills.get(region));
    const finish = () => {
      region.show(color.toHexString());
      region.paint(color);
      this.nameShape(region);
    };
    if (skipAnimation) {
      finish();
      return;
    }
    region.grow(color);
    const finishGrowth = () => {
      finish();
      if (this.getUnpaintedRegions() > 0) return;
      this.moveBack();
      this.factory.checkTrialCompleted();
    };
    this.fills.set(region, this.clock.after(FILL_MS, finishGrowth));
  }

  /** Counts colours that are still spreading as painted, for a host that stores them now. */
  commitFills(): void {
    for (const region of this.regions) if (region.coming) region.paint(region.coming);
  }

  getUnpaintedRegions(): number {
    return this.regions.filter(({ painted }) => !painted).length;
  }

  /** Lays the engine's canvas, with its texts, over the board. */
  moveBack(): void {
    this.stack({ position: 'relative', zIndex: '1' }, true);
  }

  bringToFront(): void {
    this.stack({ position: '', zIndex: '' }, false);
  }

  /** Lets a row of other pictures light up in the place of the board. */
  showNeutralStimuli(path: string, callback: () => void): void {
    this.outerWrapper.style.display = 'none';
    this.neutralBoards = Array.from({ length: NEUTRAL_BOARDS }, (_, i) => {
      const board = new Mandala(this.factory, {}, [], []);
      const { offset } = this.measures;
      board.create(`neutral-${i}`, path, () =>
        board.place(placeInRow(this.factory.area, offset, i, NEUTRAL_BOARDS)),
      );
      return board;
    });
    this.clock.after(NEUTRAL_DELAY_MS, () =>
      this._animateNeutralStimuli(this.neutralBoards, () => {
        this.removeNeutralBoards();
        this.outerWrapper.style.display = 'block';
        callback();
      }),
    );
  }

  destroy(): void {
    this.isDestroyed = true;
    this.clock.destroy();
    this.panZoom.destroy();
    this.removeNeutralBoards();
    this.outerWrapper.remove();
    this.draw = undefined;
  }

  private createFromSvg(name: string, drawing: Element): void {
    const { container, colorBar } = this.factory;
    this.draw = document.importNode(drawing, true) as Element as SVGSVGElement;
    this.draw.id = `mandala-${name}`;
    this.innerWrapper.append(this.draw);
    // The bar lies over the board.
    container.insertBefore(this.outerWrapper, colorBar.bar);

    // Only colours in the style of a shape count. They go when it is painted white.
    const regions: Region[] = [];
    for (const element of this.draw.querySelectorAll<SVGElement>(PAINTABLE)) {
      const color = Pixel.fromRgbString(element.style.fill);
      if (color && !color.isGrayish()) regions.push(new Region(element, regions.length, color));
    }
    this.regions = regions;
    this.elements = regions.map(({ element }) => element);
    offerShapes(this.innerWrapper, this.elements, (shape) => this._regionClick(shape));
    regions.forEach((region) => this.nameShape(region));
    this.calculateSize();
  }

  /** For screen readers: "Shape 3", and once it is painted "Shape 3: orange". */
  private nameShape({ element, index, color }: Region): void {
    const { languageBundle } = this.factory.task;
    const name = `${getText(languageBundle, 'SHAPE')} ${index + 1}`;
    const colored = color && `: ${getText(languageBundle, colorKey(color.toHexString()))}`;
    element.setAttribute('aria-label', name + (colored ?? ''));
  }

  private place({ left, top, width }: Place): void {
    const { area } = this.factory;
    const { config } = this;
    Object.assign(this.outerWrapper.style, {
      left: `${(100 * left) / area.width}%`,
      top: `${(100 * top) / area.height}%`,
      width: `${(100 * width) / area.width}%`,
      margin: [config.top, config.right, config.bottom, config.left]
        .map((margin = 0) => `${margin}px`)
        .join(' '),
    });
    this.innerWrapper.style.transform = `rotate(${config.angle ?? 0}deg)`;
    this.panZoom.reset();
  }

  private stack(canvasStyle: Partial<CSSStyleDeclaration>, isCovered: boolean): void {
    const canvas = this.factory.container.querySelector('canvas');
    if (canvas) Object.assign(canvas.style, canvasStyle);
    // The canvas covers the whole board only where both have the same shape, and holds off no keys.
    this.outerWrapper.inert = isCovered;
  }

  /** The boards light up one after the other and go out together, again and again. */
  private _animateNeutralStimuli(mandalas: readonly Mandala[], end: () => void, frame = 0): void {
    const place = frame % (mandalas.length + 1);
    if (place < mandalas.length) mandalas[place].showCorrect();
    else mandalas.forEach((mandala) => mandala.fillWhite());

    if (frame + 1 === NEUTRAL_CYCLES * (mandalas.length + 1)) end();
    else {
      this.clock.after(NEUTRAL_STEP_MS, () =>
        this._animateNeutralStimuli(mandalas, end, frame + 1),
      );
    }
  }

  private removeNeutralBoards(): void {
    this.neutralBoards.forEach((board) => board.destroy());
    this.neutralBoards = [];
  }

  private get measures() {
    return this.factory.isOnDesktop ? ON_DESKTOP : ON_TOUCH;
  }
}
