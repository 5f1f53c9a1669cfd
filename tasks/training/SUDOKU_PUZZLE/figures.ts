import { BOARD_SCALE, PANEL_SCALE, measuresOf } from './layout';
import { SYMBOLS, type SudokuTrial, lengthOf } from './rules';

const COLOURS = {
  value: '#111111',
  right: '#348b00',
  wrong: '#e30000',
  comment: '#A85F00',
  button: '#FFFFFF',
};
export type Look = keyof typeof COLOURS;

const BUTTON_SIZE = 102;
/** Room around a symbol, in shares of its size. */
const BOX = 1.3;

export const figureFrame = (look: Look, value: number) => `${look} ${value}`;

/**
 * Draws the symbols of a board in all their colours, each at the size at which it shows, and answers the key of the
 * picture. Texts of the engine's own would be a texture for each cell.
 */
export function drawFigures({ textures }: Phaser.Scene, trial: SudokuTrial): string {
  const { symbol, regionColumns, regionRows } = trial;
  const key = `figures ${symbol} ${regionColumns}x${regionRows}`;
  if (textures.exists(key)) return key;

  const { fontSize, fontSizeComment } = measuresOf(trial);
  const sizes: Record<Look, number> = {
    value: fontSize * BOARD_SCALE,
    right: fontSize * BOARD_SCALE,
    wrong: fontSize * BOARD_SCALE,
    comment: fontSizeComment * BOARD_SCALE,
    button: BUTTON_SIZE * PANEL_SCALE,
  };
  const rows = Object.entries(sizes).map(([look, size]) => ({
    look: look as Look,
    size,
    side: Math.ceil(BOX * size),
  }));
  const length = lengthOf(trial);
  const width = length * Math.max(...rows.map(({ side }) => side));
  const height = rows.reduce((sum, { side }) => sum + side, 0);
  const sheet = textures.createCanvas(key, width, height)!;
  let y = 0;
  for (const { look, size, side } of rows) {
    for (let i = 0; i < length; i++) {
      drawFigure(sheet.context, SYMBOLS[symbol][i], look, size, (i + 0.5) * side, y + side / 2);
      sheet.add(figureFrame(look, i + 1), 0, i * side, y, side, side);
    }
    y += side;
  }
  sheet.refresh();
  return key;
}

function drawFigure(
  context: CanvasRenderingContext2D,
  text: string,
  look: Look,
  size: number,
  x: number,
  y: number,
): void {
  // Numerals are as wide as high, and come from a font of the system.
  const isNumeral = text > 'Z';
  context.font = `700 ${isNumeral ? 0.88 * size : size}px Lato, sans-serif`;
  context.textAlign = 'center';
  context.fillStyle = context.strokeStyle = COLOURS[look];
  const { actualBoundingBoxAscent: above, actualBoundingBoxDescent: below } =
    context.measureText('8');
  const baseline = y + (isNumeral ? 0.33 * size : (above - below) / 2);
  context.fillText(text, x, baseline);
  // Wrong numbers can be told without their colour, too.
  if (look !== 'wrong') return;
  const reach = 0.42 * size;
  context.lineWidth = 0.07 * size;
  context.lineCap = 'round';
  context.beginPath();
  context.moveTo(x - reach, y + reach);
  context.lineTo(x + reach, y - reach);
  context.stroke();
}
