import type { Point } from '../../core/screen-points';
import type { Size } from './fit';

/** Designs up to this width look soft on today's screens: their canvas gets twice the pixels. */
const WIDEST_SMALL_DESIGN = 1024;

/** Canvas pixels per design pixel, for a canvas that takes `devicePixels` of the screen's width. */
export function enlargement(design: Size, devicePixels: number): number {
  return design.width <= WIDEST_SMALL_DESIGN && devicePixels > design.width ? 2 : 1;
}

type Camera = Phaser.Cameras.Scene2D.Camera;

/** What both of the engine's renderers have. */
interface Renderer {
  resize(width: number, height: number): unknown;
  render(scene: Phaser.Scene, children: unknown, camera: Camera): void;
}

/**
 * Gives the canvas of a scene another number of pixels: so many for each of the design, asked for at every change of
 * size. The scene goes on in design pixels: only while a frame is drawn do its cameras count those of the canvas.
 */
export function sharpenScene({ game, events }: Phaser.Scene, sharpness: () => Point): void {
  const { canvas, scale } = game;
  const renderer = game.renderer as unknown as Renderer;
  const { resize, render } = renderer;
  let factor = { x: 1, y: 1 };
  // The engine asks for the design size again and again.
  renderer.resize = () => {
    factor = sharpness();
    const width = Math.round(scale.width * factor.x);
    const height = Math.round(scale.height * factor.y);
    // A canvas that is given a size loses its picture, even if it had that size before.
    if (canvas.width !== width || canvas.height !== height)
      Object.assign(canvas, { width, height });
    return resize.call(renderer, width, height);
  };
  const fit = () => renderer.resize(scale.width, scale.height);
  scale.on('resize', fit);
  fit();
  renderer.render = (scene, children, camera) => {
    const { x, y, width, height, zoomX, zoomY } = camera;
    enlarge(camera, factor);
    render.call(renderer, scene, children, camera);
    enlarge(camera, { x: 1 / factor.x, y: 1 / factor.y });
    // Rounding would add up, and the engine knows by its exact size a camera that shows the whole world.
    camera.setViewport(x, y, width, height).setZoom(zoomX, zoomY);
  };

  // What has no size of its own, such as a group, gets its filters through a copy of the camera. The
  // engine copies its settings; from an enlarged camera the copy needs the view itself.
  const { prototype } = Phaser.GameObjects.GameObject;
  const focus = prototype.focusFiltersOnCamera;
  prototype.focusFiltersOnCamera = function (camera) {
    const { x, y } = camera.getWorldPoint(camera.x, camera.y);
    focus.call(this, camera).filterCamera.setOrigin(0).setScroll(x, y);
    return this;
  };

  events.on('addedtoscene', (added: Phaser.GameObjects.GameObject) => {
    if (added.type === 'Text')
      (added as Phaser.GameObjects.Text).setResolution(Math.ceil(Math.max(factor.x, factor.y)));
  });
}

/**
 * Lets a renderer without WebGL smooth pictures well where that is cheap: browsers keep scaled copies of images, but
 * make those of canvases anew in every frame.
 */
export function smoothPictures(renderer: Phaser.Renderer.Canvas.CanvasRenderer): void {
  const { batchSprite } = renderer;
  renderer.batchSprite = (sprite, frame, camera, parent) => {
    renderer.currentContext.imageSmoothingQuality = frame.source.isCanvas ? 'low' : 'high';
    batchSprite.call(renderer, sprite, frame, camera, parent);
  };
}

/** Lets a camera show the same on a canvas with `factor` times as many pixels across and down. */
function enlarge(camera: Camera, factor: Point): void {
  const { x, y, width, height, zoomX, zoomY, matrixCombined, matrixExternal } = camera;
  camera.setViewport(x * factor.x, y * factor.y, width * factor.x, height * factor.y);
  camera.setZoom(zoomX * factor.x, zoomY * factor.y);
  for (const { matrix } of [camera.getViewMatrix(true), matrixCombined]) {
    for (let i = 0; i < 6; i++) matrix[i] *= i % 2 ? factor.y : factor.x;
  }
  matrixExternal.e *= factor.x;
  matrixExternal.f *= factor.y;
}

/** The untrimmed size and the trimmed picture's place in it, which the engine's types leave out. */
interface TrimmedFrame {
  data: Record<'sourceSize' | 'spriteSourceSize', Record<string, number>>;
}

/** Shows a texture that was drawn `scale` times as large as it is meant at its own size. */
export function showDrawnAt(scale: number, texture: Phaser.Textures.Texture): void {
  for (const source of texture.source) source.resolution = scale;
  for (const frame of Object.values(texture.frames) as Phaser.Textures.Frame[]) {
    for (const side of ['x', 'y', 'width', 'height', 'halfWidth', 'halfHeight'] as const) {
      frame[side] /= scale;
    }
    frame.centerX /= scale;
    frame.centerY /= scale;
    const { sourceSize, spriteSourceSize } = (frame as unknown as TrimmedFrame).data;
    for (const box of [sourceSize, spriteSourceSize]) {
      for (const side of Object.keys(box)) box[side] /= scale;
    }
  }
}
