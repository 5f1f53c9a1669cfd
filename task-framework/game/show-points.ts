import { cubic } from '../core/easings';
import type { EngineClock } from '../core/engine-clock';
import { fadeOut } from './marks';
import { showDrawnAt } from './phaser/sharpness';

interface PointsTask {
  readonly scene: Phaser.Scene;
  readonly engineClock: EngineClock;
}

interface PointsLook {
  /** Height of the figures, in pixels of the board. */
  size?: number;
  /** The frame of the star; atlases get it from the drawing kit. */
  atlas?: string;
  star?: string;
  /** What they are shown in, when that isn't the scene itself. */
  parent?: Phaser.GameObjects.Container;
}

const SHOWN_MS = 600;
/** Ways in shares of the size. */
const RISE = 0.6;
const FALL = 0.25;

/** Shows what an action has brought: points rise beside a star, lost ones sink. It may outlast its trial. */
export function showPoints(
  { scene, engineClock }: PointsTask,
  points: number,
  x: number,
  y: number,
  { size = 84, atlas = 'atlas', star = 'star', parent }: PointsLook = {},
): void {
  const isGain = points >= 0;
  const text = scene.add.image(0, 0, figuresOf(scene, points, size));
  const group = scene.add.container(x, y, text);
  parent?.add(group);
  if (isGain) {
    text.x = size / 2;
    const picture = scene.add.image(-text.width / 2, 0, atlas, star);
    group.add(picture.setDisplaySize(size, size));
  }

  engineClock.tween(group, { y: y + size * (isGain ? -RISE : FALL) }, SHOWN_MS, {
    ease: cubic.out,
  });
  fadeOut(engineClock, group, SHOWN_MS / 3, (SHOWN_MS * 2) / 3);
}

/** The texture of points. It is kept: a new text is a canvas that has to go to the graphics card. */
function figuresOf(scene: Phaser.Scene, points: number, size: number): string {
  const key = `points ${points} ${size}`;
  if (scene.textures.exists(key)) return key;
  const text = scene.add.text(0, 0, `${points >= 0 ? '+' : '−'}${Math.abs(points)}`, {
    fontFamily: 'Lato',
    fontStyle: '900',
    fontSize: size,
    color: points >= 0 ? '#00615C' : '#AD3F2D',
    stroke: '#FFFDF8',
    strokeThickness: size / 5,
  });
  const { width, height } = text.canvas;
  const texture = scene.textures.createCanvas(key, width, height)!;
  texture.draw(0, 0, text.canvas);
  showDrawnAt(text.style.resolution, texture);
  text.destroy();
  return key;
}
