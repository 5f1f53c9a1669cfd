import type { Frames } from '#task-framework/task-folder/art';
import { answerMarks, circle, roundedBox, solid, svg } from '#task-framework/task-folder/drawing-kit';

type Puffs = readonly (readonly [x: number, y: number, radius: number])[];

const cloud = (puffs: Puffs, colour: string) =>
  `<path d="${puffs.map(([x, y, radius]) => circle(x, y, radius)).join('')}" fill="${colour}"/>`;

/** Each one larger and paler than the one before it. */
function smoke(radius: number, colour: string): string {
  const around = [0, 72, 144, 216, 288].map((degrees) => {
    const angle = (degrees * Math.PI) / 180;
    const [x, y] = [Math.sin(angle), -Math.cos(angle)];
    return [45 + 0.75 * radius * x, 45 + 0.75 * radius * y, 0.6 * radius] as const;
  });
  return svg(90, 90, cloud([...around, [45, 45, 0.6 * radius]], colour));
}

const explosion = svg(
  170,
  170,
  cloud(
    [
      [44, 60, 36],
      [86, 40, 38],
      [128, 68, 38],
      [120, 120, 38],
      [72, 128, 38],
      [38, 102, 32],
      [85, 85, 46],
    ],
    '#CBB591',
  ) +
    cloud(
      [
        [56, 58, 30],
        [102, 52, 32],
        [126, 92, 30],
        [96, 120, 32],
        [54, 106, 32],
        [85, 85, 38],
      ],
      '#F4E8D2',
    ) +
    '<path d="M85 32L97 62L129 52L115 82L141 103L107 106L103 139L81 113L53 133L60 100L28 91L59 75L48 43L76 61Z" fill="#FFBB01" stroke="#FFFDF8" stroke-width="8" stroke-linejoin="round"/>',
);

/** Cars one behind the other. */
const jam = svg(
  130,
  120,
  '<path d="M65 10L120 106H10Z" fill="#003536" opacity=".25" transform="translate(4 4)" stroke="#003536" stroke-width="14" stroke-linejoin="round"/>' +
    '<path d="M65 10L120 106H10Z" fill="#C23A2E" stroke="#C23A2E" stroke-width="16" stroke-linejoin="round"/>' +
    '<path d="M65 22L109 99H21Z" fill="#FFFDF8" stroke="#FFFDF8" stroke-width="6" stroke-linejoin="round"/>' +
    [
      [52, 42, 26],
      [49, 62, 32],
      [46, 82, 38],
    ]
      .map(
        ([x, y, width]) =>
          `<path d="${roundedBox(x, y + 5, width, 11, 4)}${roundedBox(x + 0.2 * width, y, 0.6 * width, 10, 4)}" fill="#173E41"/>`,
      )
      .join(''),
);

const plate = svg(
  1500,
  52,
  solid(roundedBox(2, 1, 1496, 49, 22), 'cream', { depth: 4, shade: 0.35, rim: 0.4 }),
);

export const signs: Frames = {
  'bien.png': answerMarks(110).ok,
  'peligro-atascos.png': jam,
  'humo-1.png': smoke(16, '#B9C6C4'),
  'humo-2.png': smoke(22, '#CBD5D2'),
  'humo-3.png': smoke(27, '#DDE4E1'),
  'humo-4.png': smoke(32, '#EFF2EF'),
  'explosion.png': explosion,
  'marcador.png': plate,
};
