import { decalMaterial } from '#task-framework/scene3d/decal';
import type { SolidOptions, Solids } from '#task-framework/scene3d/solids';
import type { Color } from './colors';
import { CREAM, INK } from './tones';

/** Each color has a shape, so that nobody has to tell colors apart. They lie in a box of 24. */
export const SIGNS: Record<Color, string> = {
  blue: 'M5 5H19V19H5Z',
  green: 'M12 3.5L21.5 19.5H2.5Z',
  magenta: 'M8.7 3H15.3V8.7H21V15.3H15.3V21H8.7V15.3H3V8.7H8.7Z',
  red: 'M3.5 12a8.5 8.5 0 1 0 17 0a8.5 8.5 0 1 0 -17 0Z',
  yellow: 'M12 2L14.9 8.6L22 9.3L16.6 14L18.2 21L12 17.3L5.8 21L7.4 14L2 9.3L9.1 8.6Z',
};
export const HEART_SHAPE =
  'M12 21C5 15.5 2 12 2 8A5.2 5.2 0 0 1 12 6.2A5.2 5.2 0 0 1 22 8C22 12 19 15.5 12 21Z';
const BOX = 24;
const PIXELS = 128;

export type Drawing = (pen: CanvasRenderingContext2D) => void;

/** The flat pictures of the scene, each of which is drawn once. */
export class Pictures {
  private readonly materials = new Map<string, pc.StandardMaterial>();

  constructor(
    private readonly app: pc.AppBase,
    private readonly solids: Solids,
  ) {}

  /** A sheet that faces up, as all sheets do before they are turned. */
  add(parent: pc.Entity, material: pc.StandardMaterial, place: SolidOptions): pc.Entity {
    const sheet = this.solids.solid(parent, 'sheet', CREAM, place);
    sheet.render!.meshInstances[0].material = material;
    return sheet;
  }

  sign(shape: string, fill = CREAM): pc.StandardMaterial {
    return this.picture(`${fill} ${shape}`, [PIXELS, PIXELS], (pen) => {
      pen.scale(PIXELS / BOX, PIXELS / BOX);
      Object.assign(pen, { fillStyle: fill, strokeStyle: INK, lineWidth: 1.6, lineJoin: 'round' });
      const path = new Path2D(shape);
      pen.fill(path);
      pen.stroke(path);
    });
  }

  picture(
    name: string,
    [width, height]: readonly [width: number, height: number],
    draw: Drawing,
  ): pc.StandardMaterial {
    const material = this.materials.get(name) ?? decalMaterial(this.app, { width, height }, draw);
    this.materials.set(name, material);
    return material;
  }
}
