type Group = Phaser.GameObjects.Container;
type Renderer = Phaser.Renderer.Canvas.CanvasRenderer;
type Camera = Phaser.Cameras.Scene2D.Camera;

/** The engine's types leave this out. */
interface Drawing {
  renderCanvas(renderer: Renderer, group: Group, camera: Camera, parent: unknown): void;
}

export interface StillLayer extends Group {
  /** To be called when anything in it, or its place on the canvas, has changed. */
  redraw: () => void;
}

/**
 * Adds a group that is drawn once and then shown as one picture: without WebGL, each image takes its time in every
 * frame. With WebGL it is a group like others.
 */
export function addStillLayer({ add, renderer: { type } }: Phaser.Scene): StillLayer {
  let hasChanged = true;
  /** What is to be seen on the picture, from below. Nothing while it isn't painted. */
  let shown: readonly Phaser.GameObjects.GameObject[] | undefined;
  const layer = Object.assign(add.container(), { redraw: () => (hasChanged = true) }) as StillLayer;
  if (type !== Phaser.CANVAS) return layer;

  const canvas = document.createElement('canvas');
  const picture = canvas.getContext('2d')!;
  const drawing = layer as unknown as Drawing;
  const draw = drawing.renderCanvas;
  drawing.renderCanvas = (renderer, group, camera, parent) => {
    const { currentContext: context } = renderer;
    const { width, height } = context.canvas;
    const isOutgrown = shown && (canvas.width !== width || canvas.height !== height);
    if (hasChanged || isOutgrown) {
      // Something may move for a while: only what stays the same for a frame is worth a picture.
      hasChanged = false;
      shown = undefined;
      draw.call(layer, renderer, group, camera, parent);
      return;
    }

    const { renderList } = camera;
    if (!shown) {
      // This empties it as well. A new canvas would take as long again as the drawing.
      Object.assign(canvas, { width, height });
      const count = renderList.length;
      renderer.setContext(picture);
      draw.call(layer, renderer, group, camera, parent);
      renderer.setContext(context);
      shown = renderList.splice(count);
    }
    // By this list presses find what lies on top.
    renderList.push(...shown);
    context.save();
    context.resetTransform();
    context.globalAlpha = 1;
    context.globalCompositeOperation = 'source-over';
    context.drawImage(canvas, 0, 0);
    context.restore();
  };
  return layer;
}
