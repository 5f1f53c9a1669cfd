type Triple = readonly [x: number, y: number, z: number];

export type Shape = 'box' | 'ball' | 'rod' | 'cone' | 'hoop' | 'sheet';

export interface PlaceOptions {
  name?: string;
  at?: Triple;
  /** Degrees about x, y and z. */
  turn?: Triple;
}

export interface SolidOptions extends PlaceOptions {
  /** One number for all three ways. */
  size?: Triple | number;
  /** From 0 to 1. */
  alpha?: number;
}

/** Share of a box's shortest side that its round edges take. */
const ROUNDING = 0.1;

/** All of them are one unit wide, high and long; rod and cone stand upright, hoop and sheet lie flat. */
const shapes: Record<Exclude<Shape, 'box'>, () => pc.Geometry> = {
  ball: () => new pc.SphereGeometry({ latitudeBands: 16, longitudeBands: 24 }),
  rod: () => new pc.CylinderGeometry({ capSegments: 24 }),
  cone: () => new pc.ConeGeometry({ capSegments: 24 }),
  hoop: () => new pc.TorusGeometry({ tubeRadius: 0.05, ringRadius: 0.45, segments: 28, sides: 8 }),
  sheet: () => new pc.PlaneGeometry(),
};

/** A box of one unit that has even edges once it is as large as it shall be. */
function boxOf(size: Triple): pc.Geometry {
  const box = new pc.RoundedBoxGeometry({
    halfExtents: new pc.Vec3(...size).mulScalar(0.5),
    radius: Math.min(...size) * ROUNDING,
    radiusSegments: 2,
  });
  box.positions = box.positions!.map((value, i) => value / size[i % 3]);
  box.normals = box.normals!.map((value, i) => value * size[i % 3]);
  return box;
}

export type Solids = ReturnType<typeof solids>;

/** Makes the things of a scene. They share their meshes and materials, so that many of them cost little. */
export function solids(app: pc.AppBase) {
  const meshes = new Map<string, pc.Mesh>();
  const materials = new Map<string, pc.StandardMaterial>();

  /** The mesh of a shape, one unit large. The size tells a box how round its edges have to be. */
  function mesh(shape: Shape, size: Triple = [1, 1, 1]): pc.Mesh {
    const shortest = Math.min(...size);
    const key = shape === 'box' ? size.map((side) => (side / shortest).toFixed(2)).join() : shape;
    let found = meshes.get(key);
    if (!found) {
      const geometry = shape === 'box' ? boxOf(size) : shapes[shape]();
      found = pc.Mesh.fromGeometry(app.graphicsDevice, geometry);
      // Otherwise it goes with the last thing that has it.
      found.incRefCount();
      meshes.set(key, found);
    }
    return found;
  }

  /** The material of a colour, with a faint shine. All things of the colour have it. */
  function material(colour: string, alpha = 1): pc.StandardMaterial {
    const key = `${colour} ${alpha}`;
    let found = materials.get(key);
    if (!found) {
      found = new pc.StandardMaterial();
      found.diffuse = new pc.Color().fromString(colour);
      found.specular = new pc.Color(0.12, 0.12, 0.12);
      found.gloss = 0.6;
      found.opacity = alpha;
      if (alpha < 1) found.blendType = pc.BLEND_NORMAL;
      found.update();
      materials.set(key, found);
    }
    return found;
  }

  /** What belongs together, and is moved and turned together. */
  function group(parent: pc.Entity, { name, at = [0, 0, 0], turn }: PlaceOptions = {}): pc.Entity {
    const entity = new pc.Entity(name, app);
    entity.setLocalPosition(...at);
    if (turn) entity.setLocalEulerAngles(...turn);
    parent.addChild(entity);
    return entity;
  }

  function solid(
    parent: pc.Entity,
    shape: Shape,
    colour: string,
    { size = 1, alpha, ...place }: SolidOptions = {},
  ): pc.Entity {
    const sides: Triple = typeof size === 'number' ? [size, size, size] : size;
    const entity = group(parent, place);
    entity.setLocalScale(...sides);
    entity.addComponent('render', {
      meshInstances: [new pc.MeshInstance(mesh(shape, sides), material(colour, alpha))],
    });
    return entity;
  }

  return { group, solid, mesh, material };
}
