import { type Material, solid } from '#task-framework/task-folder/drawing-kit';

export const WIDTH = 300;
const GLASS = '#2F5558';
const GLEAM = '#BFE0E3';

/** A box by its edges. */
type Edges = readonly [left: number, top: number, right: number, bottom: number];

/**
 * Draws a vehicle from above. All places are told for one that drives to the right; one that comes the other way is
 * mirrored, while the light stays where it is.
 */
export class Pen {
  constructor(private readonly isOpposite: boolean) {}

  /** Corners may be rounder in front than behind. */
  box([left, top, right, bottom]: Edges, behind: number, front = behind): string {
    const [x1, x2] = this.isOpposite ? [this.x(right), this.x(left)] : [left, right];
    const [a, b] = this.isOpposite ? [front, behind] : [behind, front];
    return (
      `M${x1 + a} ${top}H${x2 - b}Q${x2} ${top} ${x2} ${top + b}V${bottom - b}Q${x2} ${bottom} ${x2 - b} ${bottom}` +
      `H${x1 + a}Q${x1} ${bottom} ${x1} ${bottom - a}V${top + a}Q${x1} ${top} ${x1 + a} ${top}Z`
    );
  }

  fill(edges: Edges, colour: string, corner = 0): string {
    return `<path d="${this.box(edges, corner)}" fill="${colour}"/>`;
  }

  /** Takes each point as two numbers. */
  line(points: readonly number[], colour: string, width: number): string {
    const way = points.map((value, i) => (i % 2 === 0 ? this.x(value) : value)).join(' ');
    return `<polyline points="${way}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
  }

  /** Something drawn around its middle, which isn't mirrored. */
  put(x: number, y: number, content: string): string {
    return `<g transform="translate(${this.x(x)} ${y})">${content}</g>`;
  }

  /** Wheels at the sides, the body, and its lights. */
  body(material: Material, pattern = ''): string {
    return this.chassis(material, pattern, 30, 44);
  }

  /** The same with the edges of a van or a lorry, and a driver's cab. */
  longBody(material: Material, pattern = ''): string {
    return (
      this.chassis(material, pattern, 14, 24) +
      this.fill([236, 20, 268, 116], GLASS, 11) +
      this.line([259, 42, 259, 66], GLEAM, 6) +
      solid(this.box([206, 22, 248, 114], 12), material, { depth: 5 })
    );
  }

  /** Windows all round with the roof on them. */
  cabin(material: Material, left: number, right: number): string {
    return (
      this.fill([left, 20, right, 116], GLASS, 20) +
      this.line([right - 13, 40, right - 13, 66], GLEAM, 6) +
      solid(this.box([left + 24, 27, right - 34, 109], 16), material, { depth: 6 })
    );
  }

  windscreen(x: number): string {
    return this.line([x - 4, 32, x + 4, 68, x - 4, 104], GLEAM, 9);
  }

  private x(x: number): number {
    return this.isOpposite ? WIDTH - x : x;
  }

  private chassis(material: Material, pattern: string, behind: number, front: number): string {
    const wheels = [32, 210].map(
      (x) => this.fill([x, 2, x + 52, 20], '#173E41', 7) + this.fill([x, 116, x + 52, 134], '#173E41', 7),
    );
    const lights = [26, 110].map(
      (y) =>
        this.fill([282, y - 11, 294, y + 11], '#FFF0BF', 5) +
        this.fill([5, y - 10, 12, y + 10], '#E2604F', 3),
    );
    return (
      `<path d="${this.box([6, 14, 299, 137], behind, front)}" fill="#003536" opacity=".28"/>` +
      wheels.join('') +
      solid(this.box([3, 8, 297, 128], behind, front), material, { depth: 9, pattern }) +
      lights.join('')
    );
  }
}
