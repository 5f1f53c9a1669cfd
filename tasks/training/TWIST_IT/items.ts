import { random } from '#task-framework/core/random';

export const ITEM_TYPES = {
  NORMAL: 'normal',
  ICE: 'ice',
  /** Cracked ice. */
  HALF_ICE: 'half_ice',
  METAL: 'metal',
  DIAMOND: 'diamond',
  /** A broken diamond. */
  HALF_DIAMOND: 'half_diamond',
  /** Clears the square around it. */
  POWER: 'power',
  /** Clears a whole colour. */
  HYPER: 'hyper',
} as const;
export type ItemType = (typeof ITEM_TYPES)[keyof typeof ITEM_TYPES];

export const ITEM_COLORS = ['red', 'blue', 'yellow', 'green', 'violet'] as const;
export type BaseColor = (typeof ITEM_COLORS)[number];
/** Shades of a colour, from light to dark. For all rules they are different colours. */
export const ITEM_COLOR_VARIANTS = 3;

/** A colour in one of its shades, as in "red_2". Diamonds and magic tiles have none. */
export type Color = `${BaseColor}_${number}` | '';

export const getVariant = (base: BaseColor, shade: number): Color => `${base}_${shade}`;
export const getFirstVariant = (base: BaseColor): Color => getVariant(base, 1);
/** The middle shade comes as often as the others together. */
export const getRandomVariant = (base: BaseColor): Color =>
  getVariant(base, random(1, ITEM_COLOR_VARIANTS));

/** What lies in a cell of the grid. */
export class GridItem {
  /** The cell from which it has fallen. */
  previousX: number;
  previousY: number;
  /** Its line of three is heard once. */
  groupLider = false;

  constructor(
    public x: number,
    public y: number,
    public color: Color,
    public type: ItemType,
  ) {
    this.previousX = x;
    this.previousY = y;
  }

  get baseColor(): BaseColor {
    return this.color.split('_')[0] as BaseColor;
  }

  get shade(): number {
    return Number(this.color.split('_')[1]);
  }

  setHyper(): void {
    this.type = ITEM_TYPES.HYPER;
    this.color = '';
  }

  setPower(): void {
    this.type = ITEM_TYPES.POWER;
  }

  breakIce(): void {
    this.type = ITEM_TYPES.HALF_ICE;
  }

  breakDiamond(): void {
    this.type = ITEM_TYPES.HALF_DIAMOND;
  }

  isIce(): boolean {
    return this.type === ITEM_TYPES.ICE || this.type === ITEM_TYPES.HALF_ICE;
  }

  isMetal(): boolean {
    return this.type === ITEM_TYPES.METAL;
  }

  isFullDiamond(): boolean {
    return this.type === ITEM_TYPES.DIAMOND;
  }

  /** Whole or broken: it can't be chosen. */
  isDiamond(): boolean {
    return this.isFullDiamond() || this.type === ITEM_TYPES.HALF_DIAMOND;
  }

  isPower(): boolean {
    return this.type === ITEM_TYPES.POWER;
  }

  isHyper(): boolean {
    return this.type === ITEM_TYPES.HYPER;
  }

  /** In the same row or column, without a gap. */
  isNextTo({ x, y }: GridItem): boolean {
    return Math.abs(this.x - x) + Math.abs(this.y - y) === 1;
  }
}
