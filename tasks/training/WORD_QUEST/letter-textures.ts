import type { Grid } from './grid';
import { FIELD, tileSize } from './layout';

/** What a tile looks like. */
const LOOKS = {
  plain: { face: '#ffffff', letter: '#100b04' },
  selected: { face: '#009800', letter: '#ffffff' },
  completed: { face: '#c9b049', letter: '#100b04' },
};
export type Look = keyof typeof LOOKS;

const GLOWS = { glow_ok: '#009800', glow_ko: '#b61d03' };
/** How far a glow reaches beyond its tile. */
const GLOW_REACH = 15;

/** Each drawing of the sheet has a square of its own. */
const CELL = 128;
const COLUMNS = 8;

/** Pixels of a letter in a grid with so many on a side. Those in a bubble are as large as they are drawn. */
const LETTER = 780;
const BUBBLE_LETTER = 1200;
export const LETTER_SCALE = LETTER / BUBBLE_LETTER;
/** Height of a capital in Lato. */
const CAPITAL = 0.72;

interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/**
 * Draws the texture "letterGrid", which shows the whole grid, and "letters", with a frame for each letter in each look
 * that a tile may take later, such as "selected A", and one for the letter alone.
 */
export function drawLetters({ textures }: Phaser.Scene, { length, tiles }: Grid): void {
  const { width, height } = pictureSize(length);
  // Those of the trial before.
  for (const key of ['letterGrid', 'letters']) if (textures.exists(key)) textures.remove(key);

  const grid = textures.createCanvas(
    'letterGrid',
    Math.ceil(FIELD.width),
    Math.ceil(FIELD.height),
  )!;
  for (const { row, column, letter } of tiles) {
    const x = leftOf(length, column);
    const y = topOf(length, row);
    drawTile(grid.context, { x, y, width, height }, 'plain', letter, LETTER / length);
  }
  grid.refresh();

  const letters = [...new Set(tiles.map(({ letter }) => letter))];
  const rows = Math.ceil((3 * letters.length + 2) / COLUMNS);
  const sheet = textures.createCanvas('letters', COLUMNS * CELL, rows * CELL)!;
  let count = 0;
  const add = (name: string, { width, height }: { width: number; height: number }) => {
    const x = (count % COLUMNS) * CELL + Math.floor((CELL - width) / 2);
    const y = Math.floor(count / COLUMNS) * CELL + Math.floor((CELL - height) / 2);
    count++;
    sheet.add(name, 0, x, y, width, height);
    return { x, y, width, height };
  };
  for (const letter of letters) {
    for (const look of ['selected', 'completed'] as const) {
      const box = add(`${look} ${letter}`, { width, height });
      drawTile(sheet.context, box, look, letter, LETTER / length);
    }
    const box = add(letter, { width: CELL, height: CELL });
    drawLetter(sheet.context, box, letter, '#ffffff', BUBBLE_LETTER / length);
  }
  for (const [name, colour] of Object.entries(GLOWS)) {
    const reach = 2 * GLOW_REACH;
    drawGlow(sheet.context, add(name, { width: width + reach, height: height + reach }), colour);
  }
  sheet.refresh();
}

/** Tiles are drawn on whole pixels, so that their edges stay sharp. */
const pictureSize = (length: number) => {
  const { width, height } = tileSize(length);
  return { width: Math.floor(width), height: Math.floor(height) };
};
const leftOf = (length: number, column: number) => Math.round(column * tileSize(length).width);
const topOf = (length: number, row: number) => Math.round(row * tileSize(length).height);

function drawTile(
  context: CanvasRenderingContext2D,
  box: Box,
  look: Look,
  letter: string,
  size: number,
): void {
  fillRounded(context, box, 9, '#898981');
  fillRounded(context, inside(box, 2), 7, LOOKS[look].face);
  drawLetter(context, box, letter, LOOKS[look].letter, size);
}

function drawLetter(
  context: CanvasRenderingContext2D,
  { x, y, width, height }: Box,
  letter: string,
  colour: string,
  size: number,
): void {
  context.fillStyle = colour;
  context.font = `900 ${size}px Lato`;
  context.textAlign = 'center';
  context.fillText(letter, x + width / 2, y + (height + CAPITAL * size) / 2);
}

function drawGlow(context: CanvasRenderingContext2D, box: Box, colour: string): void {
  const tile = inside(box, GLOW_REACH);
  context.save();
  context.shadowColor = '#100b04';
  context.shadowBlur = 25;
  fillRounded(context, tile, 4, '#ffffff');
  context.restore();
  fillRounded(context, inside(tile, 3), 2, colour);
}

const inside = ({ x, y, width, height }: Box, margin: number): Box => ({
  x: x + margin,
  y: y + margin,
  width: width - 2 * margin,
  height: height - 2 * margin,
});

/** Not every browser can draw a rounded box by itself, but all draw lines with round corners. */
function fillRounded(
  context: CanvasRenderingContext2D,
  box: Box,
  corner: number,
  colour: string,
): void {
  const { x, y, width, height } = inside(box, corner);
  context.fillStyle = context.strokeStyle = colour;
  context.lineJoin = 'round';
  context.lineWidth = 2 * corner;
  context.strokeRect(x, y, width, height);
  context.fillRect(x, y, width, height);
}
