type Triple = readonly [x: number, y: number, z: number];

type Shape = Partial<Pick<pc.Geometry, 'positions' | 'normals' | 'indices'>>;

/** What many shapes of any colors need to be one mesh, which is drawn at once. */
export class MeshParts {
  private readonly positions: number[] = [];
  private readonly normals: number[] = [];
  private readonly colors: number[] = [];
  private readonly indices: number[] = [];

  /** All solids below a thing, as they lie in it. The thing itself isn't needed any longer. */
  addThing(thing: pc.Entity): this {
    const home = thing.getWorldTransform().clone().invert();
    for (const { meshInstances, entity } of thing.findComponents(
      'render',
    ) as pc.RenderComponent[]) {
      const place = new pc.Mat4().mul2(home, entity.getWorldTransform());
      for (const { mesh, material } of meshInstances) {
        const shape = {
          positions: [] as number[],
          normals: [] as number[],
          indices: [] as number[],
        };
        mesh!.getPositions(shape.positions);
        mesh!.getNormals(shape.normals);
        mesh!.getIndices(shape.indices);
        this.addShape(shape, (material as pc.StandardMaterial).diffuse, place);
      }
    }
    thing.destroy();
    return this;
  }

  addShape(
    { positions = [], normals = [], indices = [] }: Shape,
    color: pc.Color,
    place: pc.Mat4,
  ): this {
    const first = this.positions.length / 3;
    const upright = place.clone().invert().transpose();
    const vector = new pc.Vec3();
    for (let i = 0; i < positions.length; i += 3) {
      vector.set(positions[i], positions[i + 1], positions[i + 2]);
      const { x, y, z } = place.transformPoint(vector, vector);
      this.positions.push(x, y, z);
      vector.set(normals[i], normals[i + 1], normals[i + 2]);
      upright.transformVector(vector, vector).normalize();
      this.normals.push(vector.x, vector.y, vector.z);
    }
    this.colors.push(...cornersOf(color, positions.length / 3));
    for (let i = 0; i < indices.length; i++) this.indices.push(first + indices[i]);
    return this;
  }

  /** A flat piece of ground. Its corners go round as the clock does, seen from above. */
  addGround(corners: readonly [Triple, Triple, Triple, Triple], color: pc.Color): this {
    const first = this.positions.length / 3;
    this.positions.push(...corners.flat());
    this.normals.push(...corners.flatMap(() => [0, 1, 0]));
    this.colors.push(...cornersOf(color, 4));
    this.indices.push(...[0, 2, 1, 0, 3, 2].map((index) => first + index));
    return this;
  }

  toMesh(device: pc.GraphicsDevice): pc.Mesh {
    const mesh = new pc.Mesh(device);
    mesh.setPositions(this.positions);
    mesh.setNormals(this.normals);
    mesh.setColors(this.colors);
    mesh.setIndices(this.indices);
    mesh.update();
    // Things share it, and it outlives them.
    mesh.incRefCount();
    return mesh;
  }
}

/** Gives each part of a mesh another color. All parts must have equally many corners, as boxes do. */
export function repaint(mesh: pc.Mesh, colors: readonly pc.Color[]): void {
  const corners = mesh.vertexBuffer.numVertices / colors.length;
  mesh.setColors(colors.flatMap((color) => cornersOf(color, corners)));
  mesh.update();
}

function cornersOf(color: pc.Color, count: number): number[] {
  // The engine takes colors of corners as light, not as the page writes them.
  const { r, g, b } = new pc.Color().linear(color);
  return Array.from({ length: count }, () => [r, g, b, 1]).flat();
}

/** Lets the colors of the corners show. `tone` tints them all. */
export function paintOf(tone = '#ffffff'): pc.StandardMaterial {
  const paint = new pc.StandardMaterial();
  paint.diffuse = new pc.Color().fromString(tone);
  paint.diffuseVertexColor = true;
  // A shine would lie on the road like a puddle.
  paint.specular = new pc.Color(0, 0, 0);
  paint.update();
  return paint;
}
