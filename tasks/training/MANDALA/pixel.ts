/** How far the components of a grey may lie apart. */
const GREY_SPREAD = 12;
const WHITE = '#ffffff';

export class Pixel {
  constructor(
    readonly r: number,
    readonly g: number,
    readonly b: number,
  ) {}

  /** Reads a colour as browsers report it, such as "rgb(255, 165, 0)". */
  static fromRgbString(text = ''): Pixel | undefined {
    const [, r, g, b] = /^rgb\((\d+), ?(\d+), ?(\d+)\)$/.exec(text) ?? [];
    return b === undefined ? undefined : new Pixel(Number(r), Number(g), Number(b));
  }

  toHexString(): string {
    const digits = [this.r, this.g, this.b].map((part) => part.toString(16).padStart(2, '0'));
    return `#${digits.join('')}`;
  }

  /** White is no grey: drawings may have white shapes to paint. */
  isGrayish(): boolean {
    const parts = [this.r, this.g, this.b];
    const spread = Math.max(...parts) - Math.min(...parts);
    return spread <= GREY_SPREAD && this.toHexString() !== WHITE;
  }
}
