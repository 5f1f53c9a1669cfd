/** The point of a plane that a point of the canvas shows; nothing when the view goes past the plane. */
export function pointOnPlane(
  camera: pc.CameraComponent,
  x: number,
  y: number,
  plane: pc.Plane,
): pc.Vec3 | undefined {
  const start = camera.screenToWorld(x, y, camera.nearClip);
  const way = camera.screenToWorld(x, y, camera.farClip).sub(start).normalize();
  const point = new pc.Vec3();
  return plane.intersectsRay(new pc.Ray(start, way), point) ? point : undefined;
}
