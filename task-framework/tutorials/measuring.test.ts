// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { measureTarget } from './measuring';
import type { SceneEntity } from './measuring-3d';

/**
 * jsdom lays nothing out, so it reports zero for these sizes, and they can't be assigned. A
 * property of the element's own hides the inherited getter.
 */
function sized<E extends HTMLElement>(element: E, sizes: object): E {
  for (const [name, value] of Object.entries(sizes))
    Object.defineProperty(element, name, { value });
  return element;
}

/** A container of 960 × 540 at 20, 0 in the page, which the canvas fills. */
const container = sized(document.createElement('div'), { clientWidth: 960, clientHeight: 540 });
container.getBoundingClientRect = () => ({ x: 20, y: 0 }) as DOMRect;
document.body.append(container);
const canvas = sized(document.createElement('canvas'), {
  clientWidth: 960,
  clientHeight: 540,
  offsetLeft: 0,
  offsetTop: 0,
});
// Small designs have a canvas with more pixels than their world.
canvas.width = 3840;
// Results must rest on the shown 960 × 540 against the world's 1920 × 1080, a scale of one half.
// Measured by these pixels they would be wrong.
canvas.height = 2160;
const task = {
  version: 'CANVAS2D_V2',
  game: { canvas, world: { width: 1920, height: 1080 } },
  getHTMLContainer: () => container,
};

/**
 * Scrolled by 100, so a world point at x = 910 shows at 810.
 */
const camera = {
  scrollX: 100,
  scrollY: 0,
  matrixCombined: { transformPoint: (x: number, y: number) => ({ x: x - 100, y }) },
};
const scene = { cameras: { main: camera } };
const getBounds = () => ({ x: 910, y: 515, width: 100, height: 50 });

it.each([
  { what: 'an object of the world', target: { scene, getBounds }, x: 405 },
  { what: 'one that stays on the screen', target: { scene, getBounds, scrollFactorX: 0 }, x: 455 },
])('measures $what by the canvas that shows it', ({ target, x }) => {
  // The world object's left edge goes from 910 to 810 and, halved, to 405. With a scroll factor of
  // 0, the shift of 100 cancels the scrolling, and 910 becomes 455.
  const measured = measureTarget(target as never, task);
  expect(measured?.box).toEqual({ x, y: 257.5, width: 50, height: 25 });
  // A canvas of fixed size scales the gap, too: 8 × 960 / 1920 = 4.
  expect(measured?.gap).toEqual({ x: 4, y: 4 });
});

it('measures what has no size as a point, and what is gone not at all', () => {
  // Without `getBounds` the matrix gives the place: (300 − 100) / 2 = 100 and 400 / 2 = 200.
  const getWorldTransformMatrix = () => ({ tx: 300, ty: 400 });
  const point = measureTarget({ scene, getWorldTransformMatrix } as never, task);
  expect(point?.box).toEqual({ x: 100, y: 200, width: 0, height: 0 });
  expect(measureTarget({ scene: undefined, getBounds } as never, task)).toBeUndefined();
  expect(measureTarget(document.createElement('i'), task)).toBeUndefined();
});

it('measures a page element in the container', () => {
  const element = document.createElement('i');
  // Both are measured from the page, so the container's 20 comes off: 100 − 20 = 80. The gap stays
  // 8, as no canvas scales it.
  element.getBoundingClientRect = () => ({ x: 100, y: 10, width: 40, height: 20 }) as DOMRect;
  container.append(element);
  expect(measureTarget(element, task)).toMatchObject({
    box: { x: 80, y: 10, width: 40, height: 20 },
    gap: { x: 8, y: 8 },
  });
});

it('encloses all meshes of an entity and of what hangs below it', () => {
  // No entity is called "Camera" here, so the camera comes from `findComponent`.
  const root = {
    findByName: () => null,
    findComponent: () => ({
      worldToScreen: ({ x, y }: { x: number; y: number }) => ({ x: 100 + x, y: 100 - y }),
      system: { app: { graphicsDevice: { canvas } } },
    }),
  };
  const entity = (x: number, children: SceneEntity[] = []) => ({
    c: {},
    root,
    children,
    getPosition: () => ({ x, y: 0, z: 0 }),
    render: {
      meshInstances: [{ aabb: { center: { x, y: 0, z: 0 }, halfExtents: { x: 5, y: 5, z: 5 } } }],
    },
  });
  const car = entity(0, [entity(30)]);
  // The car's mesh spans −5 to 5 and its child's 25 to 35, which the camera shows from 95 to 135.
  expect(measureTarget(car, task)?.box).toEqual({ x: 95, y: 95, width: 40, height: 10 });
  // A fake entity counts as its position alone, so meshes and children add nothing.
  expect(measureTarget({ ...car, fake: true }, task)?.box).toMatchObject({ x: 100, width: 0 });
  expect(measureTarget({ ...car, render: undefined, children: [] }, task)).toBeUndefined();
});
