/** A flat picture for a sheet of the scene: as light as it is drawn, and clear where nothing is. */
export function decalMaterial(
  app: pc.AppBase,
  { width, height }: { width: number; height: number },
  draw: (pen: CanvasRenderingContext2D) => void,
): pc.StandardMaterial {
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width, height });
  draw(canvas.getContext('2d')!);
  const texture = new pc.Texture(app.graphicsDevice, {
    width,
    height,
    format: pc.PIXELFORMAT_RGBA8,
    // The page draws in this space. Without it all tones come out paler.
    srgb: true,
    addressU: pc.ADDRESS_CLAMP_TO_EDGE,
    addressV: pc.ADDRESS_CLAMP_TO_EDGE,
  });
  texture.setSource(canvas);

  const material = new pc.StandardMaterial();
  material.useLighting = false;
  material.diffuse = new pc.Color(0, 0, 0);
  material.emissive = new pc.Color(1, 1, 1);
  material.emissiveMap = texture;
  material.opacityMap = texture;
  material.opacityMapChannel = 'a';
  material.blendType = pc.BLEND_NORMAL;
  material.update();
  return material;
}
