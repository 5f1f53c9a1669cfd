import type { Place } from './figures';

/** The strokes of the Chinese numerals from 1 to 9, in a square of 100. Not every device has a font for them. */
const NUMERALS = [
  'M6 50H94',
  'M18 24H82M6 78H94',
  'M14 18H86M22 49H78M6 82H94',
  'M15 90V18H85V90M15 81H85M39 18Q40 48 25 60M60 18V48Q60 56 68 56H85',
  'M14 16H86M48 16L36 84M20 46H73L69 84M6 84H94',
  'M44 6L54 26M6 35H94M36 48Q28 74 9 92M63 48Q78 66 91 92',
  'M6 48L94 34M40 8V74Q40 86 52 86H78Q88 86 90 68',
  'M36 20Q34 64 7 88M50 13H60Q64 62 94 88',
  'M10 32H66V76Q66 87 76 87H82Q92 87 93 68M38 6Q42 66 7 91',
];

export function drawNumeral(
  context: CanvasRenderingContext2D,
  index: number,
  { x, y, size }: Place,
): void {
  const scale = (0.82 * size) / 100;
  context.save();
  context.translate(x, y);
  context.scale(scale, scale);
  context.translate(-50, -50);
  context.lineWidth = 11;
  context.lineCap = 'butt';
  context.stroke(new Path2D(NUMERALS[index]));
  context.restore();
}
