import { addSun } from './light';
import { SceneStage } from './stage';

/** A picture of a thing of the game, for level cards and the like. */
export interface Photo {
  width: number;
  height: number;
  /** Makes the thing in an empty scene, as the game does. */
  thing(studio: Pick<SceneStage, 'app' | 'scene' | 'solids'>): pc.Entity;
  /** The way from the thing to the camera. */
  from?: readonly [x: number, y: number, z: number];
}

/** By the files' places below the task's `files/`. The command `tools/photograph.ts` takes them. */
export type Photos = Readonly<Record<string, Photo>>;

const FIELD_OF_VIEW = 25;

/** Fills the page with the thing alone; settles when it can be photographed. */
export function pose({ thing, from = [0.5, 0.6, 1] }: Photo): Promise<void> {
  document.body.replaceChildren();
  return new Promise<void>((resolve) => {
    const nothing = () => {};
    const stage: SceneStage = new SceneStage(document.body, {
      ...{ progress: nothing, fileFailed: nothing, update: nothing, resized: nothing },
      build() {
        const { app, camera } = stage;
        aim(camera, thing(stage), new pc.Vec3(...from).normalize());
        // From the upper left, as in all pictures.
        const { x, y, z } = camera.getRotation().transformVector(new pc.Vec3(-0.6, 1, 0.6));
        addSun(app, [x, y, z]);
      },
      create() {
        stage.draw();
        requestAnimationFrame(() => resolve());
      },
    });
    stage.load([]);
  });
}

function aim(camera: pc.Entity, thing: pc.Entity, way: pc.Vec3): void {
  const renders = thing.findComponents('render') as pc.RenderComponent[];
  const [first, ...others] = renders.flatMap(({ meshInstances }) => meshInstances);
  const box = first.aabb.clone();
  for (const { aabb } of others) box.add(aabb);

  camera.camera!.fov = FIELD_OF_VIEW;
  const distance = box.halfExtents.length() / Math.sin((FIELD_OF_VIEW / 2) * pc.math.DEG_TO_RAD);
  camera.setPosition(way.mulScalar(distance).add(box.center));
  camera.lookAt(box.center);
}
