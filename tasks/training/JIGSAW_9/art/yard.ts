/*
 * Builds a picture of a front yard as one string of SVG shapes, with the variable parts taken from
 * the choices passed in. House, trees, bush and extras are each drawn around 0, 0 with their foot
 * at y 0 and their height in negative y; yard then moves and scales them into place with put. Sky,
 * hills, lawn, path and beds use the picture's own coordinates, whose paths run from 0 to 780.
 * Later shapes cover earlier ones, so the scene is joined from back to front.
 */
import {
  type Material,
  circle,
  cutTo,
  ground,
  roundedBox,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import {
  type Choices,
  SIDE,
  WHOLE,
  around,
  body,
  dot,
  fill,
  line,
  oval,
  put,
  tinted,
} from './paint';

/** Skies with their light from left to right and from top to bottom, and the hills below them. */
const TIMES = [
  {
    sky: '#7CCBEC',
    across: '#FFE9A8',
    down: '#FDF6E3',
    hills: ['#A9D8C8', '#7DBE9E'],
    lawn: '#8CCB6E',
  },
  {
    sky: '#F5B08C',
    across: '#E8708C',
    down: '#FFF0B0',
    hills: ['#E3B9B0', '#B99BB4'],
    lawn: '#A3BE6A',
  },
  {
    sky: '#C9EBD4',
    across: '#4FA3DC',
    down: '#FFF6D0',
    hills: ['#9CCFC0', '#6FB3A3'],
    lawn: '#7CC087',
  },
  {
    sky: '#A996DE',
    across: '#F8A0A8',
    down: '#FFD98A',
    hills: ['#A99BD0', '#7E86B8'],
    lawn: '#7FB07C',
  },
] as const;

const WALLS: readonly Material[] = ['cream', 'rose', 'sun', 'blue', 'coral', 'leaf'];
/**
 * Shares no entry with WALLS, so roof and door never get the wall's material. Door and roof are
 * picked separately from this list and may match.
 */
const ROOFS: readonly Material[] = ['red', 'navy', 'teal', 'wood', 'violet', 'orange'];
/**
 * The wheelbarrow in EXTRAS reads the first four by index, so the list must not get shorter than
 * that.
 */
const FLOWERS = ['#E2604F', '#FFBB01', '#FFFDF8', '#977DD1', '#EA7A96'] as const;

const cloud = (x: number, y: number, size: number) =>
  put(
    fill(
      'M-70 20A30 30 0 0 1-60-36A44 44 0 0 1 22-46A34 34 0 0 1 74-4A24 24 0 0 1 66 20Z',
      '#FFFDF8',
      0.92,
    ),
    x,
    y,
    { size },
  );

/**
 * The point x, y is the pane's top left corner; the light frame reaches 8 further on each side.
 * The pale slanted strip is 0.4 of the width: on a pane 54 wide it covers 0 to 21.6 at the bottom
 * and 32.4 to 54 at the top.
 */
const glass = (x: number, y: number, width: number, height: number) =>
  fill(roundedBox(x - 8, y - 8, width + 16, height + 16, 8), '#FFFDF8') +
  fill(roundedBox(x, y, width, height, 4), ground('blue', 'dark')) +
  fill(
    `M${x} ${y + height}L${x + 0.6 * width} ${y}H${x + width}L${x + 0.4 * width} ${y + height}Z`,
    '#fff',
    0.3,
  ) +
  line(`M${x + width / 2} ${y}V${y + height}M${x} ${y + height / 2}H${x + width}`, '#FFFDF8', 6);

/**
 * The flower dots reach down to y + 76 and the box starts at y + 70, so it must come after them to
 * hide their lower edge. In this module the name hides the browser's global window.
 */
const window = (x: number, y: number, flower: string) =>
  glass(x, y, 54, 60) +
  [6, 20, 34, 48].map((dx) => dot(x + dx, y + 66, 10, flower)).join('') +
  fill(roundedBox(x - 10, y + 70, 74, 18, 5), '#8A5C31');

/** Stands on 0, 0; its middle is there, too. */
function house(choices: Choices): string {
  const [wall, roof] = [choices.pick(WALLS), choices.pick(ROOFS)];
  const isHigh = choices.pick([true, false]);
  const doorSide = choices.pick([-1, 0, 1]);
  const flower = choices.pick(FLOWERS);
  const door = choices.pick(ROOFS);
  const top = isHigh ? -300 : -190;
  const { light, deep } = tonesOf(roof);
  // Flat ridge or pointed gable. Both eaves end 34 outside the walls and 16 below their top, so
  // the roof covers the wall's upper edge.
  const roofShape = choices.pick([
    `M-184 ${top + 16}L-120 ${top - 120}H120L184 ${top + 16}Z`,
    `M-184 ${top + 16}L0 ${top - 160}L184 ${top + 16}Z`,
  ]);
  // Each row is 16 waves of 24, so it runs from -190 to 194 and spans the eaves. Row 5 lies at top
  // - 146, above the flat ridge at top - 120, and relies on body to keep it inside the roof.
  const tiles = [0, 1, 2, 3, 4, 5]
    .map((row) =>
      line(
        `M-190 ${top - 6 - 28 * row}${'q12 14 24 0'.repeat(16)}`,
        row % 2 ? light : deep,
        5,
        0.4,
      ),
    )
    .join('');
  const places = [-100, 0, 100];
  // Turns -1, 0, 1 into an index: a doorSide of 1 gives x 100, which leaves -100 and 0 for the
  // lower windows.
  const doorX = places[doorSide + 1];
  const lower = places.filter((x) => x !== doorX);
  // The chimney ends at top - 30, below the slope of either roof, and is drawn before it, so the
  // roof hides its foot. Upper windows start at y -250 and fit only the high wall, which ends at
  // -300; the low one ends at -190 and gets a round window in the roof instead.
  return (
    fill(`M-150 0H150L240 26H-60Z`, '#003536', 0.18) +
    fill(`M60 ${top - 170}h46v140h-46Z`, '#B8402C') +
    fill(`M52 ${top - 178}h62v18h-62Z`, '#8A2413') +
    cutTo(
      `M-150 ${top}H150V0H-150Z`,
      fill(`M-150 ${top}H150V0H-150Z`, ground(wall)) +
        fill(`M-150 ${top}H150V${top + 46}H-150Z`, '#003536', 0.14) +
        fill('M-150-26H150V0H-150Z', '#7A5A32', 0.35),
    ) +
    lower.map((x) => window(x - 27, -132, flower)).join('') +
    (isHigh ? places.map((x) => window(x - 27, -250, flower)).join('') : '') +
    fill(`M${doorX - 40} 0V-100A40 40 0 0 1 ${doorX + 40}-100V0Z`, '#FFFDF8') +
    fill(`M${doorX - 31} 0V-98A31 31 0 0 1 ${doorX + 31}-98V0Z`, ground(door, 'dark')) +
    dot(doorX + 18, -52, 6, '#FFBB01') +
    fill(`M${doorX - 50} 0h100v12h-100Z`, '#CBB591') +
    body(roofShape, roof, tiles, 12) +
    (isHigh ? '' : dot(0, top - 50, 26, '#FFFDF8') + dot(0, top - 50, 19, '#2C93B4'))
  );
}

/**
 * The oval takes half widths, so 90 gives a shadow 180 wide and 30 high. It is shifted to the
 * right, the way the house's shadow leans.
 */
const shadow = (width: number) => oval(14, 4, width, width / 6, '#003536', 0.2);

/** Stand on 0, 0. */
const trees = {
  apple: (fruit: string) =>
    shadow(110) +
    line('M0 0V-170M0-110L-50-170M0-130L46-190', '#8A5C31', 26) +
    body(
      'M-150-190C-190-270-130-350-70-340C-40-420 70-420 96-346C170-340 190-240 140-190C90-140-110-140-150-190Z',
      'leaf',
      '',
      16,
    ) +
    [
      [-96, -230],
      [-40, -300],
      [30, -220],
      [84, -290],
      [-10, -360],
      [116, -226],
    ]
      .map(([x, y]) => dot(x, y, 15, fruit) + dot(x - 5, y - 5, 5, '#fff', 0.7))
      .join(''),
  // Tiers go from the bottom up, at y -50, -146 and -242 with sizes 1, 0.82 and 0.64, so each
  // covers the tip of the one below.
  fir: () =>
    shadow(90) +
    line('M0 0V-60', '#8A5C31', 28) +
    [0, 1, 2]
      .map((i) =>
        put(body('M0-170L110 0Q0 34-110 0Z', 'green', '', 12), 0, -50 - 96 * i, {
          size: 1 - 0.18 * i,
        }),
      )
      .join(''),
  birch: () =>
    shadow(80) +
    line('M0 0V-300', '#FFFDF8', 24) +
    line('M-8-40H4M-2-100H10M-8-160H2M0-220H9', '#173E41', 7) +
    [
      [0, -300, 92],
      [-64, -240, 66],
      [66, -250, 68],
      [0, -380, 64],
    ]
      .map(([x, y, r]) => put(body(circle(0, 0, r), 'amber', '', 10), x, y))
      .join(''),
  poplar: () =>
    shadow(60) +
    line('M0 0V-100', '#8A5C31', 22) +
    body('M0-430C70-330 90-130 0-60C-90-130-70-330 0-430Z', 'teal', '', 12),
};

/**
 * Posts stand at x -10, 32 and so on up to 788; those within 60 of gapAt are left out. The yard
 * passes -200, which is 190 from the nearest post, so its fence has no gap.
 */
const fence = (colour: string, gapAt: number) =>
  Array.from({ length: 20 }, (_, i) => i * 42 - 10)
    .filter((x) => Math.abs(x - gapAt) > 60)
    .map(
      (x) =>
        fill(`M${x} 636V548l14-16l14 16V636Z`, colour) +
        fill(`M${x + 20} 636V544l8 4V636Z`, '#003536', 0.14),
    )
    .join('');

const bush = (material: Material) =>
  shadow(80) +
  body('M-86 0C-110-60-60-100-30-90C0-130 60-110 60-76C110-70 110-10 84 0Z', material, '', 10);

/** Things that not every yard has. Stand on 0, 0. */
const EXTRAS = [
  // A bench.
  shadow(90) +
    fill('M-80-46H80v14H-80ZM-80-84H80v22H-80Z', '#B8402C') +
    line('M-64-40V0M64-40V0M-64-84V-40M64-84V-40', '#173E41', 9),
  // Washing on its line.
  line('M-110 0V-150M110 0V-150', '#8A5C31', 12) +
    line('M-110-146Q0-126 110-146', '#173E41', 4) +
    fill('M-84-140h44v66h-44Z', '#E2604F') +
    fill('M-24-134h40v50l-20-12l-20 12Z', '#4C79CC') +
    fill('M32-136h50v60h-50Z', '#FFBB01'),
  // A sunshade.
  shadow(100) +
    line('M0 0V-180', '#8A5C31', 10) +
    fill('M-110-120A110 90 0 0 1 110-120Z', '#E2604F') +
    fill('M-44-120Q-36-190 0-210Q36-190 44-120Z', '#FFFDF8') +
    oval(0, -40, 60, 12, '#FFFDF8') +
    line('M0-40V0', '#CBB591', 10),
  // A well.
  shadow(80) +
    line('M-50-50V-140M50-50V-140', '#8A5C31', 12) +
    fill('M-80-130L0-190L80-130Z', '#B8402C') +
    body(
      'M-64-64H64V0H-64Z',
      'wood',
      line('M-64-40H64M-64-18H64M-30-64V-40M20-64V-40M-6-40V-18M44-40V-18', '#8A5C31', 4),
      8,
    ) +
    oval(0, -64, 64, 14, '#00484A'),
  // A wheelbarrow full of flowers.
  shadow(90) +
    [-46, -20, 8, 36]
      .map(
        (x, i) =>
          dot(x, -86 - (i % 2) * 10, 18, FLOWERS[i]) + dot(x, -86 - (i % 2) * 10, 6, '#FFF0BF'),
      )
      .join('') +
    fill('M-80-76H70L40-26H-40Z', '#2D55A6') +
    line('M40-60L130-80M30-30L50 0', '#173E41', 9) +
    dot(-30, -16, 18, '#173E41') +
    dot(-30, -16, 7, '#FFBB01'),
  // A bird house.
  line('M0 0V-150', '#8A5C31', 13) +
    fill('M-38-210H38V-146H-38Z', '#FFBB01') +
    fill('M-54-204L0-262L54-204Z', '#17827A') +
    dot(0, -180, 13, '#173E41'),
];

/**
 * Fits one flower into each full 34 of the span: from -20 to 210 gives 230 / 34, so 6 flowers, at
 * x -3 to 167. A span under 34 gives an empty string. The colours take turns and must not be
 * empty, or the index becomes NaN.
 */
const flowerRow = (y: number, from: number, to: number, colours: readonly string[]) =>
  Array.from({ length: Math.floor((to - from) / 34) }, (_, i) => {
    const x = from + 17 + i * 34;
    const colour = colours[i % colours.length];
    return (
      line(`M${x} ${y}V${y - 24}`, '#2E8150', 6) +
      put(around(5, oval(0, -9, 7, 9, colour)), x, y - 32) +
      dot(x, y - 32, 6, '#FFF0BF')
    );
  }).join('');

/**
 * The second row starts 10 further right and is drawn last, so it stands in front, between the
 * flowers of the first. Each row mixes its own two colours.
 */
const bed = (x: number, width: number, choices: Choices) =>
  fill(roundedBox(x, 690, width, 70, 26), '#7A5A32') +
  fill(roundedBox(x + 6, 694, width - 12, 26, 12), '#A37C49') +
  flowerRow(718, x + 10, x + width - 10, choices.mix(FLOWERS).slice(0, 2)) +
  flowerRow(748, x + 20, x + width - 8, choices.mix(FLOWERS).slice(0, 2));

/** A house, a tree, a fence and beds, at some time of the day. */
export function yard(choices: Choices): string {
  const { sky, across, down, hills, lawn } = choices.pick(TIMES);
  const houseX = choices.pick([230, 300, 480, 550]);
  // The tree goes to the half of the picture that the house leaves free; bush and extra further
  // down follow the same test.
  const treeX = houseX < SIDE / 2 ? choices.between(600, 670) : choices.between(110, 180);
  const path = fill(
    `M${houseX - 26} 590C${houseX - 40} 660 340 690 300 780H480C470 700 ${houseX + 50} 660 ${houseX + 26} 590Z`,
    '#F0DDB8',
  );
  // Stones follow the line from the house's middle at y 590 to x 390 at y 780, stepping aside in
  // turn and growing towards the viewer. With houseX 230 the third, at y 704, gets 230 + 160 * 114
  // / 190 = 326, less 10, so 316.
  const stones = [620, 660, 704, 750]
    .map((y, i) =>
      oval(
        houseX + ((390 - houseX) * (y - 590)) / 190 + (i % 2 ? 14 : -10),
        y,
        16 + 4 * i,
        7 + i,
        '#CBB591',
      ),
    )
    .join('');
  const tree = choices.pick([
    trees.apple('#E2604F'),
    trees.apple('#FFD56B'),
    trees.fir(),
    trees.birch(),
    trees.poplar() + put(trees.poplar(), 86, 14, { size: 0.8 }),
  ]);
  const [extra] = choices.mix(EXTRAS);
  // Fence posts and hills reach below y 600, so the lawn has to follow them to hide their lower
  // edges. The calls to choices in here run from left to right; moving a layer that draws from it
  // also changes which draw the others get.
  return (
    fill(WHOLE, sky) +
    tinted(across, down) +
    [150, 300]
      .map((y) => fill(`M0 ${y}Q195 ${y - 36} 390 ${y}T780 ${y}V780H0Z`, '#fff', 0.23))
      .join('') +
    dot(choices.between(90, 690), choices.between(70, 170), 52, '#FFF3C9') +
    cloud(choices.between(60, 300), choices.between(60, 130), 1.2) +
    cloud(choices.between(440, 720), choices.between(90, 220), 0.9) +
    fill(
      `M0 430C${choices.between(100, 220)} 290 300 350 420 400S640 ${choices.between(270, 360)} 780 410V620H0Z`,
      hills[0],
    ) +
    fill(
      `M0 500C160 ${choices.between(370, 460)} 300 480 440 470S700 420 780 480V640H0Z`,
      hills[1],
    ) +
    fence('#FFFDF8', -200) +
    fill('M0 590Q390 560 780 590V780H0Z', lawn) +
    fill('M0 610Q390 570 780 640V690Q390 610 0 660Z', '#fff', 0.14) +
    path +
    stones +
    put(tree, treeX, 610, { size: 1.12 }) +
    put(house(choices), houseX, 602, { size: 1.06 }) +
    put(
      bush(choices.pick(['green', 'leaf', 'rose'])),
      houseX < SIDE / 2 ? houseX + 190 : houseX - 190,
      614,
      { size: 0.8 },
    ) +
    put(extra, houseX < SIDE / 2 ? 560 : 220, 676, { size: 0.95 }) +
    bed(-30, choices.between(250, 300), choices) +
    bed(choices.between(510, 540), 300, choices)
  );
}
