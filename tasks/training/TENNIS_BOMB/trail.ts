import type { Scene3DTask } from '#task-framework/scene3d/scene-3d-task';

const LIFETIME_S = 0.5;
/** No trail right after a throw. */
const FIRST_S = 0.2;
const MOST_ENTRIES = 300;
const HEIGHT = 0.4;
/** How far it reaches to each side, in heights. */
const EDGES = [-0.8, 1];
const OPACITY = 0.5;

interface Entry {
  time: number;
  place: pc.Vec3;
}

/** All trails share it. Their corners have the colors. */
export function trailMaterial(): pc.StandardMaterial {
  const material = new pc.StandardMaterial();
  material.useLighting = false;
  material.emissive = new pc.Color(1, 1, 1);
  material.emissiveVertexColor = true;
  material.opacityVertexColor = true;
  material.opacityVertexColorChannel = 'a';
  material.blendType = pc.BLEND_NORMAL;
  material.cull = pc.CULLFACE_NONE;
  material.depthWrite = false;
  material.update();
  return material;
}

/** A band that fades behind a ball. */
export class Trail {
  private readonly entity: pc.Entity;
  private readonly mesh: pc.Mesh;
  private readonly color: pc.Color;
  /** The newest first. */
  private readonly entries: Entry[] = [];
  private timer = 0;

  constructor(
    { app, scene }: Pick<Scene3DTask, 'app' | 'scene'>,
    private readonly material: pc.StandardMaterial,
    tone: string,
  ) {
    this.color = new pc.Color().linear(new pc.Color().fromString(tone));
    this.mesh = new pc.Mesh(app.graphicsDevice);
    this.mesh.clear(true, false);
    this.entity = new pc.Entity('Ribbon', app);
    this.entity.enabled = false;
    scene.addChild(this.entity);
  }

  update(seconds: number, place: pc.Vec3): void {
    this.timer += seconds;
    if (this.timer < FIRST_S) return;
    const { entries, timer } = this;
    while (entries.length > 0 && timer - entries.at(-1)!.time >= LIFETIME_S) entries.pop();
    entries.unshift({ time: timer, place: place.clone() });
    entries.length = Math.min(entries.length, MOST_ENTRIES);
    this.entity.enabled = entries.length > 1;
    if (entries.length > 1) this.draw();
  }

  destroy(): void {
    this.entity.destroy();
  }

  private draw(): void {
    const { r, g, b } = this.color;
    const places: number[] = [];
    const colors: number[] = [];
    for (const { time, place } of this.entries) {
      const opacity = OPACITY * (1 - (this.timer - time) / LIFETIME_S);
      for (const edge of EDGES) {
        // Across the flight: upright the player would see it from its edge.
        places.push(place.x + edge * HEIGHT, place.y, place.z);
        colors.push(r, g, b, opacity);
      }
    }
    this.mesh.setPositions(places);
    this.mesh.setColors(colors);
    this.mesh.update(pc.PRIMITIVE_TRISTRIP);
    if (this.entity.render) return;
    this.entity.addComponent('render', {
      castShadows: false,
      meshInstances: [new pc.MeshInstance(this.mesh, this.material)],
    });
  }
}
