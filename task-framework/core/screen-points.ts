export interface Point {
  x: number;
  y: number;
}

/** What a screen point is measured by: the size of the game's world and the canvas that shows it. */
export interface ShownWorld {
  world: { width: number; height: number };
  canvas: Pick<HTMLElement, 'clientWidth' | 'clientHeight' | 'offsetLeft' | 'offsetTop'>;
}

/** Page pixels of a point of the game's world, for page elements laid over the canvas. */
export function getLocalToScreenPoint(point: Point, { world, canvas }: ShownWorld): Point {
  return {
    x: Math.floor((canvas.clientWidth * point.x) / world.width + canvas.offsetLeft),
    y: Math.floor((canvas.clientHeight * point.y) / world.height + canvas.offsetTop),
  };
}
