import { isSceneEntity, measureEntity } from './measuring-3d';
import { type Box, type MeasuredTarget, GAP, boxAround } from './placing';
import type { TooltipTarget } from './popup-options';

/** A game of the 2D engine, as far as its objects are measured by it. */
export interface MeasuredGame {
  canvas: HTMLCanvasElement;
  /** The size for which the game is drawn. */
  world: { width: number; height: number };
}

export interface MeasuringTask {
  readonly game?: object;
  readonly version: string;
  getHTMLContainer(): HTMLElement | null;
}

/** The task's container as the space in which page elements are laid over the game. */
function containerFrame(container: HTMLElement): Box {
  return { x: 0, y: 0, width: container.clientWidth, height: container.clientHeight };
}

/** How a target lies in the task's container, or nothing when it isn't to be seen anywhere. */
export function measureTarget(
  target: TooltipTarget,
  task: MeasuringTask,
): MeasuredTarget | undefined {
  const container = task.getHTMLContainer();
  if (!container || !target) return undefined;
  if (target instanceof Element) return measureElement(target, container);
  if (isSceneEntity(target)) return measureEntity(target, containerFrame(container));
  return measureGameObject(target, task);
}

function measureElement(element: Element, container: HTMLElement): MeasuredTarget | undefined {
  if (!element.isConnected) return undefined;
  const outer = container.getBoundingClientRect();
  const { x, y, width, height } = element.getBoundingClientRect();
  return {
    box: {
      x: x - outer.x - container.clientLeft,
      y: y - outer.y - container.clientTop,
      width,
      height,
    },
    frame: containerFrame(container),
    gap: { x: GAP, y: GAP },
  };
}

type Measurable = Phaser.GameObjects.GameObject &
  Partial<
    Pick<Phaser.GameObjects.Image, 'getBounds' | 'getWorldTransformMatrix'> &
      Phaser.GameObjects.Components.ScrollFactor
  >;

function measureGameObject(
  target: Measurable,
  { game, version }: MeasuringTask,
): MeasuredTarget | undefined {
  const { canvas, world } = game as MeasuredGame;
  const camera = target.scene?.cameras?.main;
  const bounds = boundsOf(target);
  if (!camera || !bounds) return undefined;

  const frame: Box = {
    x: canvas.offsetLeft,
    y: canvas.offsetTop,
    width: canvas.clientWidth,
    height: canvas.clientHeight,
  };
  const shiftX = camera.scrollX * (1 - (target.scrollFactorX ?? 1));
  const shiftY = camera.scrollY * (1 - (target.scrollFactorY ?? 1));
  const corners = [bounds.x, bounds.x + bounds.width].flatMap((x) =>
    [bounds.y, bounds.y + bounds.height].map((y) => {
      const shown = camera.matrixCombined.transformPoint(x + shiftX, y + shiftY);
      return {
        x: frame.x + (frame.width * shown.x) / world.width,
        y: frame.y + (frame.height * shown.y) / world.height,
      };
    }),
  );
  // The gap is part of a canvas that has a fixed size.
  const hasFixedSize = version !== 'CANVAS2D_V3';
  const gap = {
    x: hasFixedSize ? (GAP * frame.width) / world.width : GAP,
    y: hasFixedSize ? (GAP * frame.height) / world.height : GAP,
  };
  return { box: boxAround(corners), frame, gap };
}

/** In the world of its scene. An object without a size counts as a point. */
function boundsOf(target: Measurable): Box | undefined {
  if (target.getBounds) return target.getBounds();
  const matrix = target.getWorldTransformMatrix?.();
  return matrix && { x: matrix.tx, y: matrix.ty, width: 0, height: 0 };
}
