/** One of many things that look the same. */
export interface Placed {
  at: pc.Vec3;
  turn?: pc.Quat;
  /** 1 when left out. */
  size?: number;
}

const FLOATS = 16;

/** Things of one mesh and one material. However many they are, they are drawn as one. */
export class Instances {
  private readonly drawn: pc.MeshInstance;
  private readonly matrix = new pc.Mat4();
  private readonly scale = new pc.Vec3();
  private data = new Float32Array(0);
  private buffer?: pc.VertexBuffer;

  constructor(
    parent: pc.Entity,
    private readonly mesh: pc.Mesh,
    material: pc.Material,
  ) {
    this.drawn = new pc.MeshInstance(mesh, material);
    this.drawn.cull = false;
    this.drawn.visible = false;
    parent.addComponent('render', { meshInstances: [this.drawn] });
  }

  set material(material: pc.Material) {
    this.drawn.material = material;
  }

  show(things: readonly Placed[]): void {
    this.drawn.visible = things.length > 0;
    if (things.length * FLOATS > this.data.length) this.grow(things.length * 2);
    things.forEach(({ at, turn = pc.Quat.IDENTITY, size = 1 }, i) => {
      this.matrix.setTRS(at, turn, this.scale.set(size, size, size));
      this.data.set(this.matrix.data, i * FLOATS);
    });
    this.buffer?.setData(this.data.buffer as ArrayBuffer);
    this.drawn.instancingCount = things.length;
  }

  private grow(count: number): void {
    const { device } = this.mesh;
    const format = pc.VertexFormat.getDefaultInstancingFormat(device);
    this.buffer?.destroy();
    this.buffer = new pc.VertexBuffer(device, format, count, { usage: pc.BUFFER_DYNAMIC });
    this.data = new Float32Array(count * FLOATS);
    this.drawn.setInstancing(this.buffer);
  }
}
