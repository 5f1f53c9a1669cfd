type Group = Phaser.GameObjects.Container;
type Renderer = Phaser.Renderer.Canvas.CanvasRenderer;
type Camera = Phaser.Cameras.Scene2D.Camera;

/** The engine's types leave this out. */
interface Drawing {
  renderCanvas(renderer: Renderer, group: Group, camera: Camera, parent: unknown): void;
}

interface Picture {
  canvas: HTMLCanvasElement;
  /** What is to be seen on it, from below. */
  objects: readonly Phaser.GameObjects.GameObject[];
}

export interface StillLayer extends Group {
  /** To be called when anything in it, or its place on the canvas, has changed. */
  redraw(): void;
}

/**
 * Adds a group that is drawn once and then shown as one picture: without WebGL, each image takes its time in every
 * frame. With WebGL it is a group like others.
 */
export function addStillLayer({ add, renderer: { type } }: Phaser.Scene): StillLayer {
  let hasChanged = true;
  let picture: Picture | undefined;
  const layer = Object.assign(add.container(), { redraw: () => (hasChanged = true) }) as StillLayer;
  if (type !== Phaser.CANVAS) return layer;

  const drawing = layer as unknown as Drawing;
  const draw = drawing.renderCanvas;
  drawing.renderCanvas = (renderer, group, camera, parent) => {
    const { currentContext: context } = renderer;
    const { width, height } = context.canvas;
    const isOutgrown =
      picture && (picture.canvas.width !== width || picture.canvas.height !== height);
    if (hasChanged || isOutgrown) {
      // Something may move for a while: only what stays the same for a frame is worth a picture.
      hasChanged = false;
      picture = undefined;
      draw.call(layer, renderer, group, camera, parent);
      return;
    }

    const { renderList } = camera;
    picture ??= paint(renderer, () => {
      const count = renderList.length;
      draw.call(layer, renderer, group, camera, parent);
      return renderList.splice(count);
    });
    // By this list presses find what lies on top.
    renderList.push(...picture.objects);
    context.save();
    context.resetTransform();
    context.globalAlpha = 1;
    context.globalCompositeOperation = 'source-over';
    context.drawImage(picture.canvas, 0, 0);
    context.restore();
  };
  return layer;
}

/** Lets the engine draw on a canvas that is like its own. */
function paint(renderer: Renderer, draw: () => Picture['objects']): Picture {
  const { currentContext } = renderer;
  const { width, height } = currentContext.canvas;
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  renderer.setContext(canvas.getContext('2d')!);
  const objects = draw();
  renderer.setContext(currentContext);
  return { canvas, objects };
}
