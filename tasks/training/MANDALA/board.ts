import type { EngineClock } from '#task-framework/core/engine-clock';
import type { Insets, Size } from '#task-framework/game/phaser/fit';
import { ColorBar } from './color-bar';
import type { Game } from './game';
import { MANDALAS, Mandala } from './mandala';
import { Pixel } from './pixel';

export interface LevelOptions {
  /** Together they name the drawing. */
  level: number;
  subLevel: number;
  /** Colours with commas between them, as "#FFBB01,#00615C". */
  palette?: string;
  paletteInvert?: string;
  displayCorrectMandala: boolean;
  invertColors: boolean;
  neutralStimuli: boolean;
  /** Seconds. */
  timeMandalaDisplay?: number;
  numberOfDifferences?: number;
}

const SIDES = ['top', 'right', 'bottom', 'left'] as const;
const CAPTION = { fontFamily: 'Helvetica', fontSize: 24, color: '#000000' };

/** Runs the trials: shows the model where a level has one, then hands the board to the player. */
export class Factory {
  readonly container: HTMLElement;
  readonly colorBar: ColorBar;
  readonly isPhone = /iPhone|iPod|Android.*Mobile/.test(navigator.userAgent);
  mandala: Mandala | null = null;
  /** The playing area in pixels. */
  WIDTH = 0;
  HEIGHT = 0;
  /** What the host keeps free; missing until it is known. */
  padding?: Insets;
  /** The padding is taken off the container itself. */
  paddingEnabled = false;
  /** True until the player gets the first board. */
  uiBlocked = true;
  paintBlocked = false;

  private trial?: EngineClock;
  private mandalaText?: Phaser.GameObjects.Text;
  private readonly ending = new AbortController();

  constructor(readonly task: Game) {
    const { signal } = this.ending;
    this.container = task.getHTMLContainer()!;
    this.container.classList.toggle('mobile', this.isPhone);
    this.container.style.overflow = 'hidden';
    this.colorBar = new ColorBar(this);
    this.measure();
    task.game.canvas.addEventListener('onPlayingAreaBoxChange', (event) =>
      this.keepFree((event as CustomEvent<Insets>).detail),
    );
    window.addEventListener('resize', () => this.refit(), { signal });
  }

  get area(): Size {
    return { width: this.WIDTH, height: this.HEIGHT };
  }

  /** As the engine sees it: tablets are none. */
  get isOnDesktop(): boolean {
    return this.task.game.device.os.desktop;
  }

  startTrial(options: LevelOptions): void {
    const name = `${options.level}${options.subLevel}`;
    const colours = (list = '') => list.toUpperCase().split(',').filter(Boolean);
    const { palette, paletteInvert } = options;
    const config = MANDALAS[name] ?? {};
    const mandala = new Mandala(this, config, colours(palette), colours(paletteInvert));
    this.mandala = mandala;
    this.trial = this.task.engineClock.branch();
    mandala.create(name, this.pathOf(`mandalas/${name}.svg`), () => {
      this.colorBar.setInverse(options.invertColors);
      this.colorBar.setPalette(mandala.palette, mandala.paletteInvert);
      if (options.displayCorrectMandala) void this.showModel(mandala, options);
      else this.handOver(mandala);
    });
  }

  /** Removes the board. The bar keeps its colours until the next one has arrived. */
  reset(): void {
    this.trial?.destroy();
    this.mandala?.destroy();
    this.mandala = null;
    this.showCaption();
    if (this.paddingEnabled) this.removeContainerPadding();
  }

  /** Called when no region is left to paint. */
  checkTrialCompleted(): void {
    this.task.game.allPaintedUp?.();
  }

  getSelectedColor(): Pixel | undefined {
    return Pixel.fromRgbString(this.colorBar.getSelectedColor() ?? '');
  }

  getUiPath(name: string): string {
    return this.pathOf(`ui/${name}`);
  }

  destroy(): void {
    this.ending.abort();
    this.reset();
  }

  private async showModel(mandala: Mandala, options: LevelOptions): Promise<void> {
    const { timeMandalaDisplay = 0, numberOfDifferences = 0, invertColors } = options;
    const ms = 1000 * timeMandalaDisplay;
    mandala.moveBack();
    if (numberOfDifferences > 0) {
      mandala.showCorrect(invertColors);
      mandala.calculateSize(true);
      this.showCaption('MANDALA 1');
      await this.wait(0.6 * ms);
      this.showCaption('MANDALA 2');
    }
    mandala.showCorrect(invertColors, numberOfDifferences);
    await this.wait(numberOfDifferences > 0 ? 0.4 * ms : ms);

    mandala.fillWhite();
    this.showCaption();
    mandala.calculateSize();
    if (options.neutralStimuli) {
      this.addContainerPadding();
      const path = this.pathOf('mandalas/neutral.svg');
      await new Promise<void>((resolve) => mandala.showNeutralStimuli(path, resolve));
      this.removeContainerPadding();
    }
    this.handOver(mandala);
  }

  private handOver(mandala: Mandala): void {
    mandala.bringToFront();
    this.colorBar.show();
    this.uiBlocked = false;
  }

  /** Time of play. It never ends for a trial that is gone. */
  private wait(ms: number): Promise<void> {
    return new Promise((resolve) => this.trial!.after(ms, resolve));
  }

  private showCaption(text?: string): void {
    this.mandalaText?.destroy();
    this.mandalaText = undefined;
    if (!text) return;
    const { scene, canvasWidth, canvasHeight } = this.task;
    const y = (this.isOnDesktop ? 0.9 : 0.94) * canvasHeight;
    this.mandalaText = scene.add.text(canvasWidth / 2, y, text, CAPTION).setOrigin(0.5, 0);
  }

  private measure(): void {
    this.WIDTH = this.container.clientWidth;
    this.HEIGHT = this.container.clientHeight;
    this.colorBar.setPortrait(this.WIDTH < this.HEIGHT);
  }

  /** Each message narrows the area again. */
  private keepFree(padding: Insets): void {
    this.padding = padding;
    this.WIDTH -= padding.left + padding.right;
    this.HEIGHT -= padding.top + padding.bottom;
    for (const side of SIDES) {
      if (!padding[side]) continue;
      this.colorBar.backgroundWrapper.style.setProperty(`margin-${side}`, `${padding[side]}px`);
    }
  }

  /** The device was turned, or the window has another size. */
  private refit(): void {
    this.measure();
    if (this.padding) this.keepFree(this.padding);
    this.mandala?.calculateSize(this.mandalaText !== undefined);
  }

  private addContainerPadding(): void {
    for (const side of SIDES) this.container.style[side] = `${this.padding![side]}px`;
    this.paddingEnabled = true;
  }

  private removeContainerPadding(): void {
    for (const side of SIDES) this.container.style[side] = '0px';
    this.paddingEnabled = false;
  }

  private pathOf(file: string): string {
    return this.task.urlOf(`img/${this.task.skin}/${file}`);
  }
}
