import type { Size } from './fit';

/** Designs up to this width look soft on today's screens: their canvas gets twice the pixels. */
const WIDEST_SMALL_DESIGN = 1024;

/** Canvas pixels per design pixel, for a canvas that takes `devicePixels` of the screen's width. */
export function enlargement(design: Size, devicePixels: number): number {
  return design.width <= WIDEST_SMALL_DESIGN && devicePixels > design.width ? 2 : 1;
}

/**
 * Gives the canvas of a scene `factor` times as many pixels. The scene goes on in design pixels: only
 * while a frame is drawn do its cameras count those of the canvas.
 */
export function sharpenScene({ game, events }: Phaser.Scene, factor: number): void {
  const { canvas } = game;
  const renderer = game.renderer as Phaser.Renderer.WebGL.WebGLRenderer;
  const { resize, render } = renderer;
  canvas.width *= factor;
  canvas.height *= factor;
  // The engine asks for the design size again and again.
  renderer.resize = () => resize.call(renderer, canvas.width, canvas.height);
  renderer.resize(canvas.width, canvas.height);
  renderer.render = (scene, children, camera) => {
    enlarge(camera, factor);
    render.call(renderer, scene, children, camera);
    enlarge(camera, 1 / factor);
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
    if (added.type === 'Text') (added as Phaser.GameObjects.Text).setResolution(factor);
  });
}

/** Lets a camera show the same on a canvas with `factor` times as many pixels. */
function enlarge(camera: Phaser.Cameras.Scene2D.Camera, factor: number): void {
  const { x, y, width, height, zoomX, zoomY, matrixCombined, matrixExternal } = camera;
  camera.setViewport(x * factor, y * factor, width * factor, height * factor);
  camera.setZoom(zoomX * factor, zoomY * factor);
  for (const { matrix } of [camera.getViewMatrix(true), matrixCombined]) {
    for (let i = 0; i < 6; i++) matrix[i] *= factor;
  }
  matrixExternal.e *= factor;
  matrixExternal.f *= factor;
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
