import type { Place } from './places';

export interface Box {
  readonly at: Place;
  readonly size: Place;
  readonly color: string;
}

/** Share of a box's shortest side that its round edges take. */
const ROUNDING = 0.1;

/** Many boxes that stand still, as one mesh: drawn one by one they would take most of a frame's time. */
export class Boxes {
  readonly mesh: pc.Mesh;
  /** Of each box. */
  private readonly vertices: readonly number[];

  constructor({ graphicsDevice }: pc.AppBase, boxes: readonly Box[]) {
    const shapes = boxes.map(
      ({ size }) =>
        new pc.RoundedBoxGeometry({
          halfExtents: new pc.Vec3(...size).mulScalar(0.5),
          radius: Math.min(...size) * ROUNDING,
          radiusSegments: 2,
        }),
    );
    this.vertices = shapes.map(({ positions }) => positions!.length / 3);
    let first = 0;
    const indices = shapes.flatMap((shape, i) => {
      const own = shape.indices!.map((index) => first + index);
      first += this.vertices[i];
      return own;
    });
    this.mesh = new pc.Mesh(graphicsDevice);
    this.mesh.setPositions(
      shapes.flatMap((shape, i) => shape.positions!.map((value, k) => value + boxes[i].at[k % 3])),
    );
    this.mesh.setNormals(shapes.flatMap(({ normals }) => normals!));
    this.mesh.setIndices(indices);
    this.paint(boxes.map(({ color }) => color));
  }

  /** One colour for each box. */
  paint(colors: readonly string[]): void {
    const bytes = colors.flatMap((color, i) => {
      const { r, g, b } = new pc.Color().fromString(color);
      return Array<number[]>(this.vertices[i])
        .fill([r, g, b, 1].map((part) => Math.round(255 * part)))
        .flat();
    });
    this.mesh.setColors32(bytes);
    this.mesh.update();
  }
}
