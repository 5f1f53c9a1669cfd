import type { MandalaColorBar, MandalaGame } from '#host-contract/mandala';
import { readLocal, writeLocal } from '../../../core/local-storage';

/** From the place of a region in the drawing to that of its colour in the palette. */
type StoredColors = Record<string, number>;

/** Keeps on this device what a user has painted, for each mandala. */
export class PaintedColors {
  /**
   * The mandala whose colours are on the board. Until they are back there, the board is emptier than
   * what is stored.
   */
  private itemKey?: string;
  private palette: string[] = [];

  constructor(private readonly userId: string) {}

  /** Paints back what was stored, once the drawing is there. */
  restore({ factory: { colorBar, mandala } }: MandalaGame, itemKey: string): void {
    this.palette = readPalette(colorBar);
    this.itemKey = itemKey;
    const { selectedIndex } = colorBar;
    try {
      const stored: StoredColors = JSON.parse(readLocal(this.entryOf(itemKey)) ?? '{}');
      for (const [region, color] of Object.entries(stored)) {
        colorBar.selectColor(color);
        mandala!._regionClick(mandala!.elements![Number(region)], true);
      }
    } catch {
      // Not written by this app: the next save puts it right.
    }
    if (selectedIndex !== undefined) colorBar.selectColor(selectedIndex);
  }

  save(game: MandalaGame): void {
    const mandala = this.itemKey && game.factory.mandala;
    if (!mandala) return;
    mandala.commitFills();
    const colors: StoredColors = {};
    mandala.regions.forEach(({ painted, color }, region) => {
      const index = painted && color ? this.palette.indexOf(nameOf(color)) : -1;
      if (index >= 0) colors[region] = index;
    });
    this.store(colors);
  }

  /** Of the mandala on the board. */
  clear(): void {
    this.store({});
  }

  /** Another mandala takes the place of this one. */
  leave(): void {
    this.itemKey = undefined;
  }

  private store(colors: StoredColors): void {
    writeLocal(this.entryOf(this.itemKey!), JSON.stringify(colors));
  }

  private entryOf(itemKey: string): string {
    return `___${itemKey}_${this.userId}_data`;
  }
}

const nameOf = ({ r, g, b }: { r: number; g: number; b: number }) => [r, g, b].join('.');

/** Browsers report colours as "rgb(255, 165, 0)". */
function readPalette(colorBar: MandalaColorBar): string[] {
  return Array.from(colorBar.palette.children, (_, index) => {
    const text = colorBar.getPaletteColor(index)?.style.backgroundColor ?? '';
    return (text.match(/\d+/g) ?? []).join('.');
  });
}
