/** Figures are drawn once and kept: a text of the engine's own is drawn and sent to the graphics card each time. */

const FONT_SIZE = 84;
const STROKE = 5;

/** The pixels of a figure for each of its units. */
export const SHARPNESS = 1.5;

interface Glow {
  colour: string;
  blur: number;
  /** Offsets of the glow; the figure is drawn once for each. */
  places: readonly (readonly [x: number, y: number])[];
}

function write(
  context: CanvasRenderingContext2D,
  text: string,
  x: number,
  y: number,
  stroke: string,
  { colour, blur, places }: Glow,
): void {
  Object.assign(context, {
    font: `700 ${SHARPNESS * FONT_SIZE}px Lato`,
    textAlign: 'center',
    textBaseline: 'alphabetic',
    lineJoin: 'round',
    lineWidth: SHARPNESS * STROKE,
    strokeStyle: stroke,
    fillStyle: '#FFFFFF',
    shadowColor: colour,
    shadowBlur: SHARPNESS * blur,
  });
  // The middle of a figure's height, not that of the line.
  const baseline = y + 0.36 * SHARPNESS * FONT_SIZE;
  for (const [dx, dy] of places) {
    context.shadowOffsetX = SHARPNESS * dx;
    context.shadowOffsetY = SHARPNESS * dy;
    context.strokeText(text, x, baseline);
    context.fillText(text, x, baseline);
  }
}

const COLUMNS = 10;
const CELL = { width: 126 * SHARPNESS, height: 96 * SHARPNESS };
const SHADE: Glow = { colour: '#000000', blur: 10, places: [[3, 3]] };

/** Makes the picture "numbers", with a frame for each number up to 99. */
export function drawNumbers({ textures }: Phaser.Scene): void {
  const size = [COLUMNS * CELL.width, COLUMNS * CELL.height] as const;
  const texture = textures.createCanvas('numbers', ...size);
  if (!texture) return;
  for (let number = 1; number < 100; number++) {
    const x = (number % COLUMNS) * CELL.width;
    const y = Math.floor(number / COLUMNS) * CELL.height;
    const [middleX, middleY] = [x + CELL.width / 2, y + CELL.height / 2];
    write(texture.context, String(number), middleX, middleY, 'rgba(0, 0, 0, 0.3)', SHADE);
    texture.add(String(number), 0, x, y, CELL.width, CELL.height);
  }
  texture.refresh();
}

const GLOW = 30;
const AROUND = [
  [0, 0],
  [15, 0],
  [-15, 0],
  [0, 15],
  [0, -15],
] as const;

/** Answers the key of the picture of glowing points. */
export function pointsPicture({ textures }: Phaser.Scene, points: number): string {
  const key = `points ${points}`;
  if (textures.exists(key)) return key;

  const text = points < 0 ? `−${-points}` : `+${points}`;
  const colour = points < 0 ? '242, 38, 19' : '0, 230, 64';
  const size = SHARPNESS * (FONT_SIZE * (text.length - 0.5) + 4 * GLOW);
  const texture = textures.createCanvas(key, size, size);
  if (!texture) return key;
  const glow = { colour: `rgb(${colour})`, blur: GLOW, places: AROUND };
  write(texture.context, text, size / 2, size / 2, `rgba(${colour}, 0.8)`, glow);
  texture.refresh();
  return key;
}
