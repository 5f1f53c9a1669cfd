import type { FigureShape } from './figure-shape';

/** Shows the colours of the fragments as they are, without light. */
export function fragmentMaterial(): pc.StandardMaterial {
  const material = new pc.StandardMaterial();
  material.useLighting = false;
  // Otherwise the scene's soft light is added.
  material.diffuse = pc.Color.BLACK;
  material.emissive = pc.Color.WHITE;
  material.emissiveVertexColor = true;
  material.vertexColorGamma = true;
  material.cull = pc.CULLFACE_NONE;
  material.update();
  return material;
}

/** What the engine draws of a figure. */
export function meshOf(
  { positions, colours, indices }: FigureShape,
  material: pc.Material,
  device: pc.GraphicsDevice,
): pc.MeshInstance {
  const mesh = new pc.Mesh(device);
  mesh.clear(true, false);
  mesh.setPositions(positions);
  mesh.setColors32(colours);
  mesh.setIndices(indices);
  mesh.update();
  const instance = new pc.MeshInstance(mesh, material);
  // Its bounds aren't kept up to date while it moves.
  instance.cull = false;
  return instance;
}
