import type { Point } from '#task-framework/core/screen-points';
import { BOARD_SCALE, PANEL_SCALE, measuresOf } from './layout';
import { drawNumeral } from './numerals';
import { type SudokuTrial, lengthOf } from './rules';

const COLOURS = {
  value: '#111111',
  right: '#348b00',
  wrong: '#e30000',
  comment: '#A85F00',
  button: '#FFFFFF',
};
export type Look = keyof typeof COLOURS;

const LETTERS = { number: '123456789', character: 'ABCDEFGHI' };

const BUTTON_SIZE = 102;
/** Room around a symbol, in shares of its size. */
const BOX = 1.3;

export const figureFrame = (look: Look, value: number) => `${look} ${value}`;

/** The middle of a symbol, and its height. */
export interface Place extends Point {
  size: number;
}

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
  const { context } = sheet;
  let y = 0;
  for (const { look, size, side } of rows) {
    for (let i = 0; i < length; i++) {
      const place = { x: (i + 0.5) * side, y: y + side / 2, size };
      context.fillStyle = context.strokeStyle = COLOURS[look];
      if (symbol === 'symbol') drawNumeral(context, i, place);
      else write(context, LETTERS[symbol][i], place);
      // Wrong numbers can be told without their colour, too.
      if (look === 'wrong') strikeOut(context, place);
      sheet.add(figureFrame(look, i + 1), 0, i * side, y, side, side);
    }
    y += side;
  }
  sheet.refresh();
  return key;
}

function write(context: CanvasRenderingContext2D, text: string, { x, y, size }: Place): void {
  context.font = `700 ${size}px Lato, sans-serif`;
  context.textAlign = 'center';
  const { actualBoundingBoxAscent: above, actualBoundingBoxDescent: below } =
    context.measureText('8');
  context.fillText(text, x, y + (above - below) / 2);
}

function strikeOut(context: CanvasRenderingContext2D, { x, y, size }: Place): void {
  const reach = 0.42 * size;
  context.lineWidth = 0.07 * size;
  context.lineCap = 'round';
  context.beginPath();
  context.moveTo(x - reach, y + reach);
  context.lineTo(x + reach, y - reach);
  context.stroke();
}
