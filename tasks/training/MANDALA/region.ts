import type { Pixel } from './pixel';

const SVG = 'http://www.w3.org/2000/svg';
const UNPAINTED = '#ffffff';
const GROWTH =
  '<animate attributeName="offset" values="0;1" dur="0.7s" begin="indefinite" fill="freeze"/>';

/** A shape of a drawing that the player can paint. */
export class Region {
  painted = false;
  /** The colour it was last painted with. */
  color?: Pixel;
  /** On its way: the shape shows it, but doesn't count as painted with it yet. */
  coming?: Pixel;
  private gradient?: Element;

  constructor(
    readonly element: SVGElement,
    readonly index: number,
    readonly correctColor: Pixel,
  ) {}

  paint(color: Pixel): void {
    this.painted = true;
    this.color = color;
  }

  show(color: string): void {
    this.gradient?.remove();
    this.gradient = undefined;
    this.coming = undefined;
    this.element.style.fill = color;
  }

  /** Lets a colour spread from the middle of the shape. */
  grow(color: Pixel): void {
    const drawing = this.element.ownerSVGElement!;
    const old = this.painted ? this.color!.toHexString() : UNPAINTED;
    this.gradient?.remove();
    this.coming = color;
    this.gradient = document.createElementNS(SVG, 'radialGradient');
    this.gradient.id = `${drawing.id}-${this.index}`;
    this.gradient.setAttribute('r', '100%');
    this.gradient.innerHTML = [color.toHexString(), old]
      .map((stop) => `<stop offset="0" stop-color="${stop}">${GROWTH}</stop>`)
      .join('');
    drawing.append(this.gradient);
    this.element.style.fill = `url("#${this.gradient.id}")`;
    this.gradient.querySelectorAll('animate').forEach((growth) => growth.beginElement());
  }
}
