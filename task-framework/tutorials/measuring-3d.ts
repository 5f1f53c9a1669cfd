import { type Box, type MeasuredTarget, GAP, boxAround } from './placing';

interface Vector {
  x: number;
  y: number;
  z: number;
}

interface Camera {
  /** Pixels of the page, from the canvas's upper left corner. */
  worldToScreen(point: Vector): { x: number; y: number };
  readonly camera?: { _viewMatDirty: boolean };
  readonly system: { app: { graphicsDevice: { canvas: HTMLCanvasElement } } };
}

interface Meshes {
  meshInstances?: readonly { aabb: { center: Vector; halfExtents: Vector } }[] | null;
}

/** The engine's types know the root as a plain node, though it is an entity, too. */
interface Root {
  findByName(name: string): { camera?: Camera } | null;
  findComponent(type: string): unknown;
}

/** An entity of the 3D engine, as far as tooltips measure it. */
export interface SceneEntity {
  /** The table of its components: what tells an entity from all other targets. */
  readonly c: object;
  /** Set by games on what counts as a point, such as a moving ball. */
  fake?: boolean;
  readonly root: object;
  readonly children: readonly unknown[];
  readonly element?: { canvasCorners: readonly { x: number; y: number }[] };
  readonly model?: Meshes;
  readonly render?: Meshes;
  getPosition(): Vector;
}

export const isSceneEntity = (target: object): target is SceneEntity =>
  'c' in target && typeof target.c === 'object' && 'getPosition' in target;

export function measureEntity(entity: SceneEntity, frame: Box): MeasuredTarget | undefined {
  const root = entity.root as Root;
  const camera =
    root.findByName('Camera')?.camera ?? (root.findComponent('camera') as Camera | null);
  const points = camera ? pointsOf(entity, camera) : [];
  if (!camera || points.length === 0) return undefined;

  const { offsetLeft, offsetTop } = camera.system.app.graphicsDevice.canvas;
  const box = boxAround(points);
  return {
    box: { ...box, x: box.x + offsetLeft, y: box.y + offsetTop },
    frame,
    gap: { x: GAP, y: GAP },
  };
}

/** Points on the canvas that the entity's box encloses. */
function pointsOf(entity: SceneEntity, camera: Camera): { x: number; y: number }[] {
  // The engine renews the camera's view only once a frame.
  if (camera.camera) camera.camera._viewMatDirty = true;
  if (entity.fake) return [camera.worldToScreen(entity.getPosition())];
  if (entity.element) {
    const [, lowerRight, , upperLeft] = entity.element.canvasCorners;
    return [upperLeft, lowerRight];
  }
  return cornersOf(entity).map((corner) => camera.worldToScreen(corner));
}

/** The corners of all that is drawn of the entity and of what hangs below it. */
function cornersOf({ model, render, children }: SceneEntity): Vector[] {
  const meshes = model?.meshInstances ?? render?.meshInstances ?? [];
  const own = meshes.flatMap(({ aabb: { center, halfExtents } }) =>
    [-1, 1].flatMap((x) =>
      [-1, 1].flatMap((y) =>
        [-1, 1].map((z) => ({
          x: center.x + x * halfExtents.x,
          y: center.y + y * halfExtents.y,
          z: center.z + z * halfExtents.z,
        })),
      ),
    ),
  );
  const below = children.filter((child) => isSceneEntity(child as object)) as SceneEntity[];
  return [...own, ...below.flatMap(cornersOf)];
}
