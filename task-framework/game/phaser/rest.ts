type Group = Phaser.GameObjects.Container;
type GameObject = Phaser.GameObjects.GameObject;
type Camera = Phaser.Cameras.Scene2D.Camera;
type Matrix = Phaser.GameObjects.Components.TransformMatrix;
type Renderer = Phaser.Renderer.Canvas.CanvasRenderer;

/** The engine's types leave this out. */
interface Drawing {
  renderCanvas(renderer: Renderer, group: Group, camera: Camera, parent?: Matrix): void;
}

/** A part of the game's canvas. */
interface Picture {
  canvas: HTMLCanvasElement;
  left: number;
  top: number;
  /** What is to be seen on it, from below. */
  objects: readonly GameObject[];
}

/** Painting a picture takes longer than a frame has: only what has stood still for so long is worth it. */
const FRAMES_TO_REST = 30;

/**
 * Draws a group of images as one picture while nothing in it changes: without WebGL, each image takes
 * its time in every frame. With WebGL the group is drawn as ever. Changed crops aren't noticed.
 */
export function drawAsOneAtRest<T extends Group>(group: T): T {
  if (group.scene.renderer.type !== Phaser.CANVAS) return group;

  const drawing = group as unknown as Drawing;
  const draw = drawing.renderCanvas;
  const looks = new Looks();
  let framesAtRest = 0;
  let picture: Picture | undefined;

  drawing.renderCanvas = (renderer, _group, camera, parent) => {
    const { matrixCombined, renderList } = camera;
    looks.begin();
    looks.noteMatrix(matrixCombined);
    if (parent) looks.noteMatrix(parent);
    looks.noteObject(group);
    framesAtRest = looks.areSame ? framesAtRest + 1 : 0;
    if (framesAtRest < FRAMES_TO_REST) {
      picture = undefined;
      draw.call(group, renderer, group, camera, parent);
      return;
    }

    picture ??= paint(renderer, placeOf(group, camera, renderer), camera, () => {
      const count = renderList.length;
      draw.call(group, renderer, group, camera, parent);
      return renderList.splice(count);
    });
    // By this list presses find what lies on top.
    renderList.push(...picture.objects);
    const { currentContext: context } = renderer;
    context.save();
    context.resetTransform();
    context.globalAlpha = 1;
    context.globalCompositeOperation = 'source-over';
    context.imageSmoothingEnabled = false;
    context.drawImage(picture.canvas, picture.left, picture.top);
    context.restore();
  };
  return group;
}

/** All by which a group could look different than in the frame before. */
class Looks {
  areSame = true;
  private readonly values: unknown[] = [];
  private count = 0;

  begin(): void {
    this.areSame = true;
    this.count = 0;
  }

  noteMatrix({ matrix }: Matrix): void {
    for (let i = 0; i < 6; i++) this.note(matrix[i]);
  }

  noteObject(object: GameObject): void {
    const { type, list } = object as Group;
    // Other objects may change unseen.
    if (type !== 'Image' && type !== 'Container') this.areSame = false;
    const image = object as Phaser.GameObjects.Image;
    this.note(image.visible);
    if (!image.visible) return;
    this.note(image.frame);
    this.note(image.alpha);
    this.note(image.x);
    this.note(image.y);
    this.note(image.rotation);
    this.note(image.scaleX);
    this.note(image.scaleY);
    this.note(image.flipX);
    this.note(image.flipY);
    this.note(image.originX);
    this.note(image.originY);
    if (!list) return;
    this.note(list.length);
    for (const child of list) this.noteObject(child);
  }

  /** One by one: lists of values would be made anew for each object in each frame. */
  private note(value: unknown): void {
    if (this.values[this.count] !== value) {
      this.areSame = false;
      this.values[this.count] = value;
    }
    this.count++;
  }
}

/** The part of the engine's canvas that a group covers, in whole pixels. */
function placeOf(group: Group, { matrixCombined }: Camera, { width, height }: Renderer) {
  const bounds = group.getBounds();
  const start = matrixCombined.transformPoint(bounds.x, bounds.y);
  const end = matrixCombined.transformPoint(bounds.right, bounds.bottom);
  const left = Math.max(0, Math.floor(start.x) - 1);
  const top = Math.max(0, Math.floor(start.y) - 1);
  return {
    left,
    top,
    // A canvas without any pixels can't be drawn.
    width: Math.max(1, Math.min(width, Math.ceil(end.x) + 1) - left),
    height: Math.max(1, Math.min(height, Math.ceil(end.y) + 1) - top),
  };
}

/** Lets the engine draw on a canvas that is only this part of its own. */
function paint(
  renderer: Renderer,
  { left, top, width, height }: ReturnType<typeof placeOf>,
  { matrixCombined: view }: Camera,
  draw: () => readonly GameObject[],
): Picture {
  const { currentContext } = renderer;
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const context = canvas.getContext('2d')!;
  context.imageSmoothingQuality = currentContext.imageSmoothingQuality;
  renderer.setContext(context);
  view.e -= left;
  view.f -= top;
  const objects = draw();
  view.e += left;
  view.f += top;
  renderer.setContext(currentContext);
  return { canvas, left, top, objects };
}
