import { isPlain } from './stage';

export interface SunOptions {
  /** How far from the camera things still throw shadows; none when left out. Shadows double the drawing time. */
  shadows?: number;
}

/** The one light of a scene, warm and from the upper left as the camera sees it. `from` is the way to the sun. */
export function addSun(
  app: pc.AppBase,
  from: readonly [x: number, y: number, z: number],
  { shadows }: SunOptions = {},
): pc.Entity {
  app.scene.ambientLight = new pc.Color(0.62, 0.68, 0.68);
  const sun = new pc.Entity('Sun', app);
  sun.addComponent('light', {
    type: 'directional',
    color: new pc.Color(1, 0.95, 0.86),
    intensity: 0.85,
    castShadows: shadows !== undefined && !isPlain,
    shadowDistance: shadows,
    shadowResolution: 1024,
    // Without these two, surfaces get stripes.
    shadowBias: 0.2,
    normalOffsetBias: 0.05,
  });
  const way = new pc.Vec3(...from).normalize();
  sun.setRotation(new pc.Quat().setFromDirections(pc.Vec3.UP, way));
  app.root.addChild(sun);
  return sun;
}
