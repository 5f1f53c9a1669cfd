import { getRandom, randomFraction } from '#task-framework/core/random';
import {
  type BaseColor,
  type Color,
  GridItem,
  ITEM_COLORS,
  ITEM_COLOR_VARIANTS,
  ITEM_TYPES,
  type ItemType,
  getFirstVariant,
  getVariant,
} from './items';
import type { Layout } from './layouts';

/** How likely a new item is of a kind, or of the colour that the player needs. From 0 to 1. */
export interface Chances {
  ice: number;
  metal: number;
  diamond: number;
  color: number;
}

export interface GridSize {
  width: number;
  height: number;
}

const COVERED_ROWS = 3;

/** An item to point at: if possible one below the words about it, which lie over the upper rows. */
const drawInSight = (items: readonly GridItem[]): GridItem | undefined =>
  getRandom(items.filter(({ y }) => y >= COVERED_ROWS)) ?? getRandom(items);

/** The cells of the board: what lies in them, falls and comes new. What lines do stands in `matches.ts`. */
export class Grid implements GridSize {
  readonly width: number;
  readonly height: number;
  /** Takes the place of all draws. */
  layout?: Layout;
  private columns: (GridItem | undefined)[][] = [];
  private percents: Chances = { ice: 0, metal: 0, diamond: 0, color: 0 };
  private variants: readonly BaseColor[] = [];

  constructor(
    { width, height }: GridSize,
    /** New items may take the colour that is wanted now. */
    private readonly target?: { readonly currentTarget?: { readonly color: Color } },
  ) {
    this.width = width;
    this.height = height;
  }

  setData(percents: Chances, variants: readonly BaseColor[]): void {
    this.percents = percents;
    this.variants = variants;
  }

  /** Fills the whole grid anew, without a line of three. */
  init(): void {
    this.columns = Array.from({ length: this.width }, () => []);
    this.refill();
  }

  get items(): GridItem[] {
    return this.columns.flat().filter((item) => item !== undefined);
  }

  getItem(x: number, y: number): GridItem | undefined {
    return this.columns[x]?.[y];
  }

  /** Puts an item into a cell. What was there goes to where the item came from. */
  setItem(item: GridItem, x: number, y: number): void {
    const other = this.columns[x][y];
    if (other) Object.assign(other, { x: item.x, y: item.y });
    this.columns[item.x][item.y] = other;
    Object.assign(item, { x, y });
    this.columns[x][y] = item;
  }

  swap(a: GridItem, b: GridItem): void {
    this.setItem(a, b.x, b.y);
  }

  removeItems(items: readonly GridItem[]): void {
    for (const { x, y } of items) this.columns[x][y] = undefined;
  }

  /** Lets items fall into the gaps below them, and answers those that have moved. */
  relocate(): GridItem[] {
    const moved: GridItem[] = [];
    for (let x = 0; x < this.width; x++) {
      let gap = this.height - 1;
      for (let y = this.height - 1; y >= 0; y--) {
        const item = this.getItem(x, y);
        if (!item) continue;
        if (y < gap) {
          Object.assign(item, { previousX: x, previousY: y });
          this.setItem(item, x, gap);
          moved.push(item);
        }
        gap--;
      }
    }
    return moved;
  }

  /** Answers the new items. */
  refill(): GridItem[] {
    const added: GridItem[] = [];
    for (let x = 0; x < this.width; x++) {
      for (let y = 0; y < this.height; y++) {
        if (this.getItem(x, y)) continue;
        const item = this.createItem(x, y);
        this.columns[x][y] = item;
        added.push(item);
      }
    }
    return added;
  }

  /** All colours that may come, with their shades. */
  getAvailableColors(): Color[] {
    return ITEM_COLORS.flatMap((base) =>
      this.variants.includes(base)
        ? Array.from({ length: ITEM_COLOR_VARIANTS }, (_, i) => getVariant(base, i + 1))
        : getFirstVariant(base),
    );
  }

  getAllItemsOfColor(color: Color): GridItem[] {
    return this.items.filter((item) => item.color === color);
  }

  /** Items whose colour may no longer come, and all without a colour. */
  getUnVariants(): GridItem[] {
    const colors = this.getAvailableColors();
    return this.items.filter(({ color }) => !colors.includes(color));
  }

  /** Items of a colour that comes in shades from now on, while there are none yet. */
  getVariants(): GridItem[] {
    const { items } = this;
    return items.filter(({ color, baseColor, type }) => {
      const isShaded = color !== '' && this.variants.includes(baseColor);
      const hasShades = items.some(
        (other) => other.type === type && other.baseColor === baseColor && other.shade > 1,
      );
      return isShaded && !hasShades;
    });
  }

  checkForType(type: ItemType): boolean {
    return this.items.some((item) => item.type === type);
  }

  /** The first colour in another shade than the first. */
  checkForVariants(): Color {
    return this.items.find(({ shade }) => shade > 1)?.color ?? '';
  }

  getRandomItemFromType(type: ItemType): GridItem | undefined {
    return drawInSight(this.items.filter((item) => item.type === type));
  }

  /** If possible one in none of these rows. */
  getRandomItemFromVariant(color: Color, ...rows: (number | undefined)[]): GridItem | undefined {
    const items = this.getAllItemsOfColor(color);
    return drawInSight(items.filter(({ y }) => !rows.includes(y))) ?? drawInSight(items);
  }

  private createItem(x: number, y: number): GridItem {
    if (this.layout) {
      const { color, type } = this.layout[x + y * this.width];
      return new GridItem(x, y, color, type);
    }
    const { ice, metal, diamond } = this.percents;
    const color = this.pickColor(x, y);
    let type: ItemType = ITEM_TYPES.NORMAL;
    if (randomFraction() < ice) type = ITEM_TYPES.ICE;
    if (randomFraction() < metal) type = ITEM_TYPES.METAL;
    if (randomFraction() < diamond) type = ITEM_TYPES.DIAMOND;
    return new GridItem(x, y, type === ITEM_TYPES.DIAMOND ? '' : color, type);
  }

  /** A colour that ends no line. It may close the gap of one: that is the player's luck. */
  private pickColor(x: number, y: number): Color {
    const isForTarget = randomFraction() < this.percents.color;
    const colorAt = (dx: number, dy: number) => this.getItem(x + dx, y + dy)?.color;
    const excluded = [
      [0, -1],
      [0, 1],
      [-1, 0],
      [1, 0],
    ]
      .filter(([dx, dy]) => colorAt(dx, dy) === colorAt(2 * dx, 2 * dy))
      .map(([dx, dy]) => colorAt(dx, dy));
    const colors = this.getAvailableColors().filter((color) => !excluded.includes(color));
    const wanted = this.target?.currentTarget?.color;
    return isForTarget && wanted && colors.includes(wanted) ? wanted : getRandom(colors)!;
  }
}
