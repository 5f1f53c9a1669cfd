import { type Polygon, toPoints } from '#task-framework/game/polygons';

/** Room for a shadow beside the outline. */
const MARGIN = 6;

type Draw = (context: CanvasRenderingContext2D, outline: Path2D) => void;

let made = 0;

/** A piece of wood, cut out of the middle of a large picture. */
export function addWood(scene: Phaser.Scene, corners: Polygon): Phaser.GameObjects.Image {
  const wood = scene.textures.get('atlas_wood').getSourceImage() as HTMLImageElement;
  return addFace(scene, corners, (context, outline) => {
    const { width, height } = context.canvas;
    context.save();
    context.clip(outline);
    context.drawImage(wood, (width - wood.width) >> 1, (height - wood.height) >> 1);
    // Lighter within, and a dark edge: so a cut shows, and the wood before any background.
    context.lineJoin = 'round';
    for (const [colour, thickness] of [
      ['rgb(255 240 205 / 0.55)', 14],
      ['#7A4B22', 7],
    ] as const) {
      context.strokeStyle = colour;
      context.lineWidth = thickness;
      context.stroke(outline);
    }
    context.restore();
  });
}

/** A shelf of pale stone, which nothing cuts. */
export function addRack(scene: Phaser.Scene, corners: Polygon): Phaser.GameObjects.Image {
  const points = toPoints(corners);
  const [width, height] = [2 * Math.abs(points[0].x), 2 * Math.abs(points[0].y)];
  return addFace(scene, corners, (context) => {
    const box = (x: number, y: number, w: number, h: number, colour: string) => {
      context.fillStyle = colour;
      context.beginPath();
      context.roundRect(MARGIN + x, MARGIN + y, w, h, 4);
      context.fill();
    };
    box(4, 4, width, height, 'rgb(64 64 64)');
    box(0, 0, width, height, 'rgb(190 193 190)');
    box(0, 0, width - 3, height - 5, 'rgb(225 225 225)');
    box(3, 3, width - 9, 5, 'rgb(250 250 247)');
  });
}

/** A picture of its own for one outline. It goes with its image. */
function addFace(scene: Phaser.Scene, corners: Polygon, draw: Draw): Phaser.GameObjects.Image {
  const points = toPoints(corners);
  const left = Math.min(...points.map(({ x }) => x)) - MARGIN;
  const top = Math.min(...points.map(({ y }) => y)) - MARGIN;
  const width = Math.ceil(Math.max(...points.map(({ x }) => x)) + MARGIN - left);
  const height = Math.ceil(Math.max(...points.map(({ y }) => y)) + MARGIN - top);

  const outline = new Path2D();
  for (const { x, y } of points) outline.lineTo(x - left, y - top);
  outline.closePath();

  const key = `face_${made++}`;
  const texture = scene.textures.createCanvas(key, width, height)!;
  draw(texture.context, outline);
  texture.refresh();
  return scene.add
    .image(0, 0, key)
    .setOrigin(-left / width, -top / height)
    .once('destroy', () => texture.destroy());
}
