import { decalMaterial } from '#task-framework/scene3d/decal';
import type { CubeColor } from './colors';

/** Width and height of a sign's box, and of its picture. */
export const SIGN_BOX = 24;
const PIXELS = 96;

const materials = new WeakMap<pc.AppBase, Map<number, pc.StandardMaterial>>();

/** A colour's sign on a clear ground, as light as drawn. */
export function signMaterial(app: pc.AppBase, { id, sign }: CubeColor): pc.StandardMaterial {
  const known = materials.get(app) ?? new Map<number, pc.StandardMaterial>();
  materials.set(app, known);
  const material =
    known.get(id) ??
    decalMaterial(app, { width: PIXELS, height: PIXELS }, (pen) => drawSign(pen, sign));
  known.set(id, material);
  return material;
}

function drawSign(pen: CanvasRenderingContext2D, sign: string): void {
  pen.scale(PIXELS / SIGN_BOX, PIXELS / SIGN_BOX);
  const path = new Path2D(sign);
  Object.assign(pen, { fillStyle: '#FFFDF8', strokeStyle: '#173E41', lineWidth: 1.6 });
  pen.lineJoin = 'round';
  pen.fill(path, 'evenodd');
  pen.stroke(path);
}
