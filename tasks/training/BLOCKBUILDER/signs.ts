import type { CubeColor } from './colors';

/** Width and height of a sign's box, and of its picture. */
export const SIGN_BOX = 24;
const PIXELS = 96;

const materials = new WeakMap<pc.AppBase, Map<number, pc.StandardMaterial>>();

/** A colour's sign on a clear ground, as light as drawn. */
export function signMaterial(app: pc.AppBase, { id, sign }: CubeColor): pc.StandardMaterial {
  const known = materials.get(app) ?? new Map<number, pc.StandardMaterial>();
  materials.set(app, known);
  let material = known.get(id);
  if (!material) {
    const texture = new pc.Texture(app.graphicsDevice, {
      width: PIXELS,
      height: PIXELS,
      format: pc.PIXELFORMAT_RGBA8,
    });
    texture.setSource(drawSign(sign));
    material = new pc.StandardMaterial();
    material.useLighting = false;
    material.diffuse = new pc.Color(0, 0, 0);
    material.emissive = new pc.Color(1, 1, 1);
    material.emissiveMap = texture;
    material.opacityMap = texture;
    material.opacityMapChannel = 'a';
    material.blendType = pc.BLEND_NORMAL;
    material.update();
    known.set(id, material);
  }
  return material;
}

function drawSign(sign: string): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = PIXELS;
  const pen = canvas.getContext('2d')!;
  pen.scale(PIXELS / SIGN_BOX, PIXELS / SIGN_BOX);
  const path = new Path2D(sign);
  Object.assign(pen, { fillStyle: '#FFFDF8', strokeStyle: '#173E41', lineWidth: 1.6 });
  pen.lineJoin = 'round';
  pen.fill(path, 'evenodd');
  pen.stroke(path);
  return canvas;
}
