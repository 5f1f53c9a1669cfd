/*
 * Draws small animals as strings of SVG markup, each built from shapes around the point 0, 0 with
 * y growing downwards. The strings are joined with +, and SVG paints in document order, so the
 * order of the parts is their layering: what comes later covers what came before. Some animals are
 * finished strings made once when the module loads; those that take materials are functions and
 * build a new string on each call.
 */
import {
  type Material,
  circle,
  glint,
  ground,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import { INK, cheeks, eyes } from './faces';
import { blush, body, dot, fill, line, mirrored, oval, put } from './paint';

/**
 * The eye bulges come before the head, whose outline starts at y -150, so only their upper parts
 * rise above it. The spots don't go through mirrored, so the sides differ: two on the left, three
 * on the right.
 */
export const frog =
  body(
    'M-250 400C-270 250-130 190 0 190C130 190 270 250 250 400Z',
    'leaf',
    oval(0, 360, 140, 130, '#F3F8D8', 0.9),
    20,
  ) +
  mirrored(body(circle(-142, -160, 104), 'leaf', '', 14) + dot(-142, -164, 68, '#FFFDF8')) +
  body(
    'M0-150C200-150 318-60 318 60C318 180 180 240 0 240C-180 240-318 180-318 60C-318-60-200-150 0-150Z',
    'leaf',
    [
      [-230, -10, 20],
      [-190, -60, 12],
      [226, -20, 16],
      [180, -76, 22],
      [250, 40, 10],
    ]
      .map(([x, y, r]) => dot(x, y, r, '#2E8150', 0.5))
      .join(''),
    24,
  ) +
  eyes(142, -160, 42) +
  cheeks(226, 84) +
  line('M-200 70Q0 210 200 70', INK, 12) +
  mirrored(dot(-26, 6, 7, '#2E8150'));

/**
 * The shell spans y -242 to 262 (10 plus and minus 252) and is drawn over the coat, which reaches
 * 310 and so shows below it. The stalks come first, so the coat hides their lower ends.
 */
export const snail = (shell: Material, coat: Material) => {
  const { light, deep } = tonesOf(shell);
  return (
    line('M-236-40L-268-230M-170-40L-130-236', tonesOf(coat).shade, 24) +
    dot(-268, -236, 34, INK) +
    dot(-278, -248, 11, '#fff') +
    dot(-130, -242, 34, INK) +
    dot(-140, -254, 11, '#fff') +
    body(
      'M-320 40C-330-90-120-110-96 30C-80 140 40 210 190 220C280 226 350 260 356 310H-180C-290 300-316 160-320 40Z',
      coat,
      '',
      18,
    ) +
    body(
      circle(90, 10, 252),
      shell,
      line(
        'M90 10C90-40 160-40 166 20C170 100 60 130 14 70C-40-20 40-140 140-120C270-90 290 70 200 150C90 230-80 170-110 40',
        deep,
        24,
        0.55,
      ) + line('M80 0C90-50 150-50 156 10', light, 10, 0.8),
      24,
    ) +
    glint(-30, -120, 50, 20, 0.6) +
    line('M-292 84Q-256 122-216 96', INK, 9) +
    oval(-200, 60, 26, 17, '#F08A80', 0.6)
  );
};

/**
 * Lists the left legs only. Their inner ends, at x -200 to -220, lie inside the red body that
 * ladybird draws later, so no joint shows.
 */
const legs = (material: string) =>
  mirrored(line('M-200-90L-310-150M-220 40L-346 50M-200 160L-310 240', material, 26));

export const ladybird =
  legs(INK) +
  line('M-60-250Q-80-330-150-340M60-250Q80-330 150-340', INK, 16) +
  body('M0-300C110-300 190-220 190-120H-190C-190-220-110-300 0-300Z', 'ink', '', 14) +
  mirrored(dot(-96, -210, 36, '#FFFDF8')) +
  eyes(96, -206, 22) +
  body(
    'M0-170C170-170 284-60 284 80C284 240 150 340 0 340C-150 340-284 240-284 80C-284-60-170-170 0-170Z',
    'red',
    line('M0-170V340', INK, 14) +
      mirrored(
        [
          [-120, -50, 46],
          [-176, 96, 52],
          [-96, 220, 46],
        ]
          .map(([x, y, r]) => dot(x, y, r, INK))
          .join(''),
      ) +
      blush(-150, -90, 120, 90, '#FFCABA'),
    24,
  );

/**
 * The material near colours the lower wing, and far the upper one, which is drawn second and
 * overlaps it. The upper wing's spot also takes the base tone of near.
 */
const wingsOf = (far: Material, near: Material) =>
  mirrored(
    body(
      'M-20 20C-130 20-300 90-290 220C-280 330-130 330-80 230C-50 160-30 90-20 20Z',
      near,
      dot(-190, 210, 44, '#FFFDF8', 0.8) + dot(-190, 210, 20, INK, 0.7),
      16,
    ) +
      body(
        'M-16 30C-40-130-150-310-290-290C-400-270-350-40-230 30C-150 70-60 60-16 30Z',
        far,
        dot(-250, -170, 58, tonesOf(near).base) +
          dot(-250, -170, 28, INK, 0.75) +
          [
            [-330, -80],
            [-290, -20],
            [-150, -240],
          ]
            .map(([x, y]) => dot(x, y, 15, '#FFFDF8', 0.85))
            .join(''),
        18,
      ),
  );
export const butterfly = (far: Material, near: Material) =>
  line('M-8-110Q-30-260-110-300M8-110Q30-260 110-300', INK, 12) +
  dot(-110, -300, 16, INK) +
  dot(110, -300, 16, INK) +
  wingsOf(far, near) +
  body(
    'M0-130C44-130 46-60 36 20C30 130 20 240 0 260C-20 240-30 130-36 20C-46-60-44-130 0-130Z',
    'ink',
    line('M-40 20H40M-40 70H40M-40 120H40M-40 170H40', '#FFBB01', 12, 0.8),
    8,
  ) +
  eyes(20, -96, 12);

/**
 * The opacity sits on a group around the whole wing, so its parts fade as one instead of showing
 * through each other. The dark bands run to x 300 on both sides, past the body's 240, and rely on
 * body to hold them inside its outline.
 */
export const bee =
  mirrored(
    `<g opacity=".85">${body('M-60-90C-110-260-330-340-350-220C-360-110-190-50-60-60Z', 'blue', line('M-90-90C-160-130-240-190-310-220', '#fff', 8, 0.8), 12)}</g>`,
  ) +
  line('M-50-150Q-60-270-130-290M50-150Q60-270 130-290', INK, 14) +
  dot(-130, -290, 18, INK) +
  dot(130, -290, 18, INK) +
  body(
    'M0-190C150-190 240-80 240 60C240 220 130 330 0 350C-130 330-240 220-240 60C-240-80-150-190 0-190Z',
    'amber',
    fill('M-300 90Q0 150 300 90V160Q0 220-300 160ZM-300 220Q0 280 300 220V280Q0 340-300 280Z', INK),
    22,
  ) +
  eyes(92, -50, 34) +
  cheeks(150, 16) +
  line('M-46 10Q0 50 46 10', INK, 10);

/**
 * A hexagon 160 wide and 184 high. The tortoise sets neighbours in a row 166 apart; at size 0.94 a
 * plate is about 150 wide, which leaves a gap of some 16.
 */
const PLATE = 'M0-92L80-46V46L0 92L-80 46V-46Z';
export const tortoise =
  mirrored(
    body(
      'M-150-150C-260-260-350-190-320-110C-290-60-210-70-170-90ZM-170 190C-270 250-330 330-260 350C-200 360-130 290-110 240Z',
      'leaf',
      '',
      12,
    ),
  ) +
  fill('M-20 300L0 380L20 300Z', '#47A66B') +
  body('M0-380C90-380 120-300 100-220H-100C-120-300-90-380 0-380Z', 'leaf', '', 14) +
  eyes(56, -312, 18) +
  line('M-24-270Q0-252 24-270', INK, 7) +
  body(
    'M0-250C190-250 290-110 290 40C290 220 160 326 0 326C-160 326-290 220-290 40C-290-110-190-250 0-250Z',
    'wood',
    [
      [0, 40],
      [166, 40],
      [-166, 40],
      [83, -104],
      [-83, -104],
      [83, 184],
      [-83, 184],
    ]
      .map(([x, y], i) =>
        put(fill(PLATE, ground(i % 2 ? 'amber' : 'orange')), x, y, { size: 0.94 }),
      )
      .join(''),
    24,
  );
