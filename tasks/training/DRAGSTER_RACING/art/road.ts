/*
 * Draws a road seen from above, 1280 wide and 6280 high, and cuts it into four pictures, with a
 * small map of the whole. Road parts use coordinates of the full height, with y growing downwards,
 * while places along the way are measured upwards and converted by "at". The shared strings are
 * built once, when the module loads, and tile shifts them to show its own stretch. The scenery is
 * laid out in the coordinates of a single picture and therefore repeats in each of the four.
 */
import {
  type Ground,
  type Material,
  circle,
  cutTo,
  ground as fillOf,
  roundedBox,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import { puff } from './puff';

/** The road from above, in four pictures; the first one is the far end. */
const WIDTH = 1280;
const TILE_HEIGHT = 1570;
const TILES = 4;
const HEIGHT = TILES * TILE_HEIGHT;

/**
 * The road runs from 396.8 to 883.2 and is 486.4 wide.
 */
const LEFT = 0.31 * WIDTH;
const RIGHT = 0.69 * WIDTH;
const ROAD_WIDTH = RIGHT - LEFT;
/** Middles of the lanes, and the lines between them. */
const LANES = [0.359, 0.43, 0.501, 0.572, 0.643].map((share) => share * WIDTH);
const LANE_WIDTH = LANES[1] - LANES[0];
/**
 * Five lanes, each 90.88 wide, have four lines between them; the first lies at 550.4 - 45.44 =
 * 504.96.
 */
const BORDERS = LANES.slice(1).map((x) => x - LANE_WIDTH / 2);

/** Measured upwards from the lower end, as vehicles drive. */
const at = (way: number) => HEIGHT - way;
/**
 * As y these are 5705 for the start, 691 for the finish and 327 for the barrier. The first lies in
 * the fourth picture and the other two in the first, and tile relies on that: a place moved into
 * another picture has to be moved there too.
 */
const START_LINE = 575;
const FINISH_ZONE = 5589;
const BARRIER = 5953;

const box = (x: number, y: number, width: number, height: number, colour: string, opacity = 1) =>
  `<path d="M${x} ${y}h${width}v${height}h${-width}Z" fill="${colour}" opacity="${opacity}"/>`;

/**
 * Rounded up, so that the rows reach the lower end for any height; what goes beyond it falls
 * outside the picture.
 */
const rowsOf = (height: number, draw: (y: number, i: number) => string) =>
  Array.from({ length: Math.ceil(HEIGHT / height) }, (_, i) => draw(i * height, i)).join('');

/**
 * The depth is how far the shades reach in from the edge, and the shade scales how strong the dark
 * ones are.
 */
interface Solidity {
  ground?: Ground;
  pattern?: string;
  depth: number;
  shade?: number;
}

/** A body whose shade comes in steps: soft ones of this many things would take minutes in pictures of this size. */
function solid(
  shape: string,
  material: Material,
  { ground: kind, pattern = '', depth, shade = 0.6 }: Solidity,
): string {
  const { light, deep } = tonesOf(material);
  // A rectangle larger than the whole road with the shape as a hole in it. Shifted, its rim covers
  // a strip inside the shape: a shift up and left darkens the lower right, a shift down and right
  // lights the upper left.
  const edge = (colour: string, opacity: number, way: number) =>
    `<path d="M-900-900H3000V7000H-900Z${shape}" fill-rule="evenodd" fill="${colour}" opacity="${opacity}" transform="translate(${way} ${way})"/>`;
  // A depth of 10 gives shifts of 4, 7, 10 and 13. The strips overlap, so the shade is strongest
  // at the very edge.
  const shades = [0.4, 0.7, 1, 1.3].map((share) => edge(deep, 0.28 * shade, -share * depth));
  // Without the cut the rectangles would tint everything round the shape.
  return cutTo(
    shape,
    `<path d="${shape}" fill="${fillOf(material, kind)}"/>${pattern}${shades.join('')}${edge(light, 0.5, 0.3 * depth)}`,
  );
}

/** Mown in stripes. */
const grass =
  box(0, 0, WIDTH, HEIGHT, '#B9D48A') +
  rowsOf(314, (y, i) => (i % 2 ? box(0, y, WIDTH, 314, '#AFCD7F') : ''));

const chequers = (y: number, rows: number, size: number) => {
  // A whole number of fields has to fill the road: 486.4 / 24.3 rounds to 20, and each field
  // becomes 24.32 wide.
  const count = Math.round(ROAD_WIDTH / size);
  const width = ROAD_WIDTH / count;
  const fields = Array.from({ length: rows * count }, (_, i) => {
    const [row, column] = [Math.floor(i / count), i % count];
    const colour = (row + column) % 2 ? '#FFFDF8' : '#173E41';
    // The extra 0.5 lets neighbours overlap, so that no grass-thin gap shows between them.
    return box(LEFT + column * width, y + row * size, width + 0.5, size, colour);
  });
  return fields.join('');
};

function asphalt(): string {
  const shadow = `<path d="M${LEFT + 8} 0H${RIGHT + 12}V${HEIGHT}H${LEFT + 8}Z" fill="#003536" opacity=".16"/>`;
  const surface = box(LEFT, 0, ROAD_WIDTH, HEIGHT, '#8FA8A7');
  // A second tone on every other lane guides the eye.
  const lanes = [0, 2, 4]
    .map((lane) => box(LANES[lane] - LANE_WIDTH / 2, 0, LANE_WIDTH, HEIGHT, '#98B0AE'))
    .join('');
  const curb = (x: number) =>
    rowsOf(104.66, (y, i) => box(x, y, 18, 105, i % 2 ? '#E8867F' : '#FFFDF8')) +
    box(x + 13, 0, 5, HEIGHT, '#003536', 0.12);
  const dashes = BORDERS.map((x) =>
    rowsOf(157, (y) => `<path d="${roundedBox(x - 3, y + 30, 6, 84, 3)}" fill="#DCE7E2" opacity=".85"/>`),
  ).join('');
  // The curbs come last because each lies half on the road and covers its edge.
  return shadow + surface + lanes + dashes + curb(LEFT - 9) + curb(RIGHT - 9);
}

/** A box for each vehicle, and the rubber that starts leave behind. */
function start(): string {
  const boxes = LANES.map((x) => {
    // The box is open at the back: its front is 12 below the start line, and its sides run 190
    // further down.
    const [left, right, top] = [x - 38, x + 38, at(START_LINE) + 12];
    return `<path d="M${left} ${top + 190}V${top}H${right}V${top + 190}" fill="none" stroke="#FFFDF8" stroke-width="5" stroke-linejoin="round" opacity=".9"/>`;
  });
  // The lanes' marks begin 0, 120, 60, 0 and 120 higher, so that they do not look copied.
  const rubber = LANES.flatMap((x, i) =>
    [-24, 16].map(
      (dx) =>
        `<path d="${roundedBox(x + dx, at(START_LINE) - 420 - 60 * ((i * 2) % 3), 9, 520, 4)}" fill="#2F5558" opacity=".2"/>`,
    ),
  );
  return (
    rubber.join('') + box(LEFT, at(START_LINE) - 8, ROAD_WIDTH, 14, '#FFFDF8') + boxes.join('')
  );
}

/** Green ground to stop on, between chequers and straw. */
function finish(): string {
  const length = BARRIER - FINISH_ZONE;
  // The tips point up the picture, the way vehicles drive, at 91, 182 and 273 of the 364 between
  // finish and barrier.
  const chevrons = LANES.flatMap((x) =>
    [0.25, 0.5, 0.75].map(
      (share) =>
        `<path d="M${x - 20} ${at(FINISH_ZONE + share * length) + 12}l20 -20l20 20" fill="none" stroke="#FFFDF8" stroke-width="7" stroke-linecap="round" stroke-linejoin="round" opacity=".55"/>`,
    ),
  );
  const { base } = tonesOf('leaf');
  // The green covers y from 327 to 691. The chequers begin at 691 and go down from there, so a
  // vehicle crosses them before it reaches the green.
  return (
    box(LEFT, at(BARRIER), ROAD_WIDTH, length, base, 0.75) +
    chevrons.join('') +
    chequers(at(FINISH_ZONE), 2, 24.3) +
    box(LEFT, at(BARRIER), ROAD_WIDTH, 10, '#E8867F')
  );
}

const bale = (x: number, y: number) =>
  `<path d="${roundedBox(x + 4, y + 7, 78, 46, 8)}" fill="#003536" opacity=".25"/>` +
  solid(roundedBox(x, y, 78, 46, 8), 'sun', { ground: 'even', depth: 6, shade: 0.8 }) +
  `<path d="M${x + 24} ${y + 2}v42M${x + 54} ${y + 2}v42" stroke="#B98650" stroke-width="4" opacity=".8"/>`;

/** Three rows of straw across the road, and sand behind. */
function barrier(): string {
  const sand = box(LEFT, 0, ROAD_WIDTH, at(BARRIER) - 30, '#EADCC3');
  // The middle row is shifted by 38, about half a bale, like bricks in a wall. Seven bales in
  // steps of 82 still cover the road's whole width in either position.
  const rows = [0, 1, 2].map((row) =>
    Array.from({ length: 7 }, (_, i) =>
      bale(LEFT - 34 + i * 82 - (row % 2) * 38, at(BARRIER) - 60 - row * 50),
    ).join(''),
  );
  // The farthest row is painted first, so that its shadow falls behind the next row and not on it.
  return sand + rows.reverse().join('');
}

const tree = (x: number, y: number, radius: number) =>
  `<ellipse cx="${x + 0.3 * radius}" cy="${y + 0.36 * radius}" rx="${radius}" ry="${0.95 * radius}" fill="#003536" opacity=".18"/>` +
  solid(puff(x, y, radius), 'leaf', { depth: 0.2 * radius, shade: 0.5 }) +
  `<path d="${puff(x - 0.1 * radius, y - 0.12 * radius, 0.55 * radius)}" fill="#A9DDB7" opacity=".35"/>`;

const flowers = (x: number, y: number, colour: string) =>
  [
    [0, 0],
    [26, 14],
    [8, 30],
    [-18, 20],
    [38, -10],
  ]
    .map(
      ([dx, dy]) =>
        `<path d="${circle(x + dx, y + dy, 6)}" fill="${colour}"/><path d="${circle(x + dx, y + dy, 2.4)}" fill="#FFF7CF"/>`,
    )
    .join('');

/**
 * Tyres are 34 wide but only 32 apart, so each lies a little over the one before it.
 */
const tyres = (x: number, y: number) =>
  [0, 1, 2, 3]
    .map(
      (i) =>
        `<path d="${circle(x + 4, y + 32 * i + 5, 17)}" fill="#003536" opacity=".2"/>` +
        solid(circle(x, y + 32 * i, 17), i % 2 ? 'coral' : 'cream', { depth: 4 }) +
        `<path d="${circle(x, y + 32 * i, 7)}" fill="#5B7E80"/>`,
    )
    .join('');

/** A tent for the crews, with a striped roof. */
const tent = (x: number, y: number, colour: string) =>
  `<path d="M${x + 10} ${y + 14}h150v120h-150Z" fill="#003536" opacity=".18"/>` +
  solid(roundedBox(x, y, 150, 120, 10), 'cream', {
    depth: 8,
    pattern: [0, 2, 4].map((i) => box(x + 30 * i, y, 30, 120, colour, 0.85)).join(''),
  }) +
  `<path d="M${x} ${y + 60}H${x + 150}" stroke="#003536" stroke-opacity=".16" stroke-width="4"/>`;

/** What stands beside each of the pictures. Meters, keys and lights lie over the quiet rest. */
const scene =
  tree(60, 160, 74) +
  tree(150, 250, 52) +
  tyres(330, 420) +
  flowers(240, 640, '#E8867F') +
  tree(330, 880, 44) +
  tree(40, 980, 62) +
  tent(96, 1180, '#EF8470') +
  flowers(300, 1440, '#977DD1') +
  tree(1220, 80, 66) +
  flowers(960, 260, '#FFFDF8') +
  tent(1050, 420, '#17827A') +
  tyres(950, 740) +
  tree(1130, 930, 58) +
  tree(1215, 1010, 78) +
  flowers(1010, 1180, '#E8867F') +
  tree(950, 1400, 42);

const startLine = start();
const end = finish() + barrier();
const ground = grass + asphalt();

/** Only what can be seen in it: each piece costs time, wherever it lies. */
const tile = (number: number) => {
  // Pictures 2 and 3 find no entry here and get the bare road.
  const things = { 1: end, [TILES]: startLine }[number] ?? '';
  // The third picture moves the road up by 3140 and so shows y from 3140 to 4710. The scenery
  // stays outside the moved group.
  const shift = -TILE_HEIGHT * (number - 1);
  return svg(
    WIDTH,
    TILE_HEIGHT,
    `<g transform="translate(0 ${shift})">${ground}${things}</g>${scene}`,
  );
};

/**
 * The map shows the same road without scenery. Its scale of 260 / 1280 makes 6280 about 1275.6
 * high, hence the 1276.
 */
export const roadPictures = {
  background_1: tile(1),
  background_2: tile(2),
  background_3: tile(3),
  background_4: tile(4),
  mini_map: svg(
    260,
    1276,
    `<g transform="scale(${260 / WIDTH})">${ground}${startLine}${end}</g>`,
  ),
  /** Behind the board, where a page is higher than wide. */
  backgroundImage: svg(WIDTH, TILE_HEIGHT, grass),
};
