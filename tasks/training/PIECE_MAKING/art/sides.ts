import type { Drawing } from '#task-framework/task-folder/art';
import { type Material, line, solid, tonesOf } from '#task-framework/task-folder/drawing-kit';
import { PIECE, piece } from './piece';

/** What grows at the right of a body. Each begins beyond the edge, so that no rim shows at the joint. */
const KINDS: readonly { shape: string; detail(tone: string): string }[] = [
  {
    // A wing
    shape:
      'M-20 137C10 132 22 112 36 84C52 50 84 26 108 24C124 24 126 40 122 56C128 62 127 78 119 88C125 98 121 114 111 121C115 134 107 148 95 152C95 166 84 176 70 177C50 182 20 178-20 177Z',
    detail: (tone) =>
      line(
        'M119 88C104 96 90 98 78 96M111 121C98 126 86 127 74 124M95 152C84 154 74 153 64 149',
        tone,
        5,
      ),
  },
  {
    // A fin
    shape:
      'M-20 137C16 136 44 104 84 78C92 73 100 80 98 90C112 92 116 104 110 114C124 120 126 134 118 143C130 152 130 166 119 173C126 184 121 197 109 201C112 213 104 224 92 222C92 233 82 238 74 232C46 208 18 178-20 177Z',
    detail: (tone) =>
      line('M98 90L76 109M110 114L84 128M118 143L88 149M119 173L88 167M109 201L83 187', tone, 5),
  },
  {
    // A leaf on its stalk
    shape:
      'M-20 137C4 137 18 142 30 152C22 110 40 52 104 18C112 14 118 18 119 26C130 96 108 166 54 184C36 190 10 178-20 177Z',
    detail: (tone) => line('M22 168C52 140 78 98 96 50M64 120L60 90M64 122L96 114', tone, 5),
  },
  {
    // A horn
    shape:
      'M-20 137C24 138 62 142 74 118C84 98 62 84 48 94C38 101 22 92 26 78C32 56 62 46 88 58C122 74 132 116 112 148C92 180 36 180-20 177Z',
    detail: (tone) => line('M58 137L70 171M75 114L108 126', tone, 5),
  },
  {
    // A claw
    shape:
      'M-20 137C8 138 26 146 42 158C30 128 34 92 62 66C70 60 78 64 77 74C76 92 78 106 84 118C90 100 100 88 114 84C122 82 127 88 126 96C130 138 116 190 78 200C50 206 20 178-20 177Z',
    detail: (tone) => line('M42 158C50 168 62 174 74 174', tone, 5),
  },
];

const rows = (from: number, to: number, step: number) =>
  Array.from({ length: Math.ceil((to - from) / step) }, (_, i) => from + i * step);

/** Five patterns that differ in lightness, too. */
const PATTERNS: readonly {
  material: Material;
  /** Of the lines that show the shape. */
  tone: string;
  pattern: string;
}[] = [
  {
    material: 'sun',
    tone: '#C47A00',
    pattern: rows(-60, 320, 44)
      .map((y) => `<path d="M-20 ${y + 60}L150 ${y - 40}v20L-20 ${y + 80}Z" fill="#E89A12"/>`)
      .join(''),
  },
  {
    material: 'coral',
    tone: tonesOf('coral').deep,
    pattern: rows(10, 320, 32)
      .flatMap((y, i) =>
        rows(i % 2 ? 4 : 22, 140, 36).map(
          (x) => `<circle cx="${x}" cy="${y}" r="9.5" fill="#FFFDF8"/>`,
        ),
      )
      .join(''),
  },
  {
    material: 'violet',
    tone: tonesOf('violet').deep,
    pattern: rows(0, 340, 40)
      .map((y) => line(`M-16 ${y}l24-18l24 18l24-18l24 18l24-18l24 18l24-18`, '#F1EAFF', 9))
      .join(''),
  },
  {
    material: 'green',
    tone: tonesOf('green').deep,
    pattern: rows(0, 320, 26)
      .flatMap((y, i) =>
        rows(i % 2 ? 0 : 26, 140, 52).map(
          (x) => `<path d="M${x} ${y}h26v26h-26Z" fill="#8FDCB2"/>`,
        ),
      )
      .join(''),
  },
  {
    material: 'navy',
    tone: tonesOf('navy').light,
    pattern: `<path d="M66-10H${PIECE.width + 10}V330H66Z" fill="#FFBB01"/>`,
  },
];

/** All kinds in all patterns, kind by kind. */
export const sides: readonly Drawing[] = KINDS.flatMap(({ shape, detail }) =>
  PATTERNS.map(({ material, pattern, tone }) =>
    piece(solid(shape, material, { pattern: pattern + detail(tone), depth: 6, shade: 0.5 })),
  ),
);
