import { MeshParts, paintOf } from './mesh-parts';
import type { PlaceOptions, Solids } from './solids';

/** Puts a thing together, around the origin of its parent. */
export type Model = (parent: pc.Entity, solids: Solids) => void;

/** Makes each model once, as one mesh: however many solids it has, it is drawn at once. */
export class ModelStore {
  readonly paint = paintOf();
  private readonly meshes = new Map<string, pc.Mesh>();

  constructor(
    private readonly app: pc.AppBase,
    private readonly solids: Solids,
  ) {}

  add(parent: pc.Entity, name: string, model: Model, place: PlaceOptions = {}): pc.Entity {
    return this.addMesh(
      parent,
      this.meshOf(name, (parts) => {
        const thing = new pc.Entity(name, this.app);
        model(thing, this.solids);
        parts.addThing(thing);
      }),
      { name, ...place },
    );
  }

  addMesh(parent: pc.Entity, mesh: pc.Mesh, place?: PlaceOptions): pc.Entity {
    const entity = this.solids.group(parent, place);
    entity.addComponent('render', { meshInstances: [new pc.MeshInstance(mesh, this.paint)] });
    return entity;
  }

  meshOf(name: string, fill: (parts: MeshParts) => void): pc.Mesh {
    let mesh = this.meshes.get(name);
    if (!mesh) {
      const parts = new MeshParts();
      fill(parts);
      mesh = parts.toMesh(this.app.graphicsDevice);
      this.meshes.set(name, mesh);
    }
    return mesh;
  }
}
