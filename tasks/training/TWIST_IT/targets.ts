import { type Color, type GridItem, ITEM_TYPES, type ItemType } from './items';

const POINTS = { DIAMOND: 100 };

/** So many of a kind, or of a colour, are to be removed. */
export class Target {
  remaining: number;

  constructor(
    readonly type: ItemType,
    /** Empty when any colour counts. */
    readonly color: Color,
    readonly qty: number,
  ) {
    this.remaining = qty;
  }

  match(item: GridItem): boolean {
    if (this.color) return item.color === this.color;
    switch (this.type) {
      case ITEM_TYPES.ICE:
        return item.isIce();
      case ITEM_TYPES.METAL:
        return item.isMetal();
      case ITEM_TYPES.DIAMOND:
        return item.isDiamond();
      default:
        return item.type === ITEM_TYPES.NORMAL || item.isPower();
    }
  }
}

/** Reads a list such as "normal:30,ice:4,red_2:5". */
export const parseTargets = (text: string): Target[] =>
  text
    .split(',')
    .filter(Boolean)
    .map((entry) => {
      const [name, qty] = entry.split(':');
      const [type, color] = name.includes('_') ? [ITEM_TYPES.NORMAL, name] : [name, ''];
      return new Target(type as ItemType, color as Color, Number(qty));
    });

/** What the player has to remove in a sublevel, one after the other. */
export class TargetList {
  currentTarget?: Target;
  remainingTargets: Target[] = [];
  private text = '';

  /** Begins a new list. */
  init(text: string): void {
    this.text = text;
    this.reset();
  }

  /** Begins the same list again. */
  reset(): void {
    [this.currentTarget, ...this.remainingTargets] = parseTargets(this.text);
  }

  /** Answers whether the current target has just been completed. */
  update(items: readonly GridItem[]): boolean {
    const target = this.currentTarget;
    if (!target?.remaining) return false;
    const count = items.filter((item) => target.match(item)).length;
    target.remaining = Math.max(0, target.remaining - count);
    return target.remaining === 0;
  }

  /** The last target stays the current one. */
  getNext(): Target | undefined {
    const next = this.remainingTargets.shift();
    if (next) this.currentTarget = next;
    return next;
  }

  get isFinished(): boolean {
    return this.remainingTargets.length === 0 && !this.currentTarget?.remaining;
  }
}

/** Diamonds have their own price, all else counts as much as the level's number. */
export const pointsOf = (items: readonly GridItem[], target: Target | undefined, level: number) =>
  target?.remaining
    ? items
        .filter((item) => target.match(item))
        .reduce((sum, item) => sum + (item.isDiamond() ? POINTS.DIAMOND : level), 0)
    : 0;
