import { cutTo, line, svg } from '#task-framework/task-folder/drawing-kit';

const WIDTH = 1920;
const HEIGHT = 2160;

const gradient = (id: string, from: string, to: string, across = 0) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="${across}" y2="${1 - across}"><stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

type Cloud = readonly [x: number, y: number, radius: number];

/** Leaves as a heap of round clouds, each with its shade at the lower right. */
function foliage(fill: string, shade: string, clouds: readonly Cloud[]): string {
  const heap = (colour: string, shift: number) =>
    `<g fill="${colour}">${clouds.map(([x, y, r]) => `<circle cx="${x - shift}" cy="${y - shift}" r="${r}"/>`).join('')}</g>`;
  return heap(shade, 0) + heap(fill, 16);
}

const crown =
  foliage('#C4E4D5', '#B7DCCB', [
    [300, 420, 260],
    [700, 330, 250],
    [1120, 350, 270],
    [1560, 400, 260],
    [60, 560, 220],
    [1860, 560, 230],
    [960, 140, 300],
    [520, 500, 170],
    [900, 470, 170],
    [1340, 480, 180],
  ]) +
  foliage('#AFD8C5', '#9FCDB8', [
    [120, 330, 210],
    [-30, 520, 170],
    [1800, 320, 220],
    [1960, 520, 170],
    [420, 120, 230],
    [800, 40, 200],
    [1140, 30, 210],
    [1500, 110, 230],
  ]) +
  foliage('#9BCBB5', '#8BBFA8', [
    [60, 90, 220],
    [330, -50, 190],
    [620, -90, 190],
    [960, -110, 180],
    [1290, -90, 190],
    [1600, -50, 190],
    [1870, 90, 230],
  ]);

const trunk =
  'M-40 700H1960V826C1700 806 1400 816 1236 892C1160 930 1146 1010 1146 1120C1146 1400 1170 1650 1330 1850H590C750 1650 774 1400 774 1120C774 1010 760 930 684 892C520 816 220 806-40 830Z';

/** The old tree: a branch as broad as a path, and the trunk that leads down to the meadow. */
const tree =
  `<path d="${trunk}" fill="url(#bark)"/>` +
  cutTo(
    trunk,
    '<path d="M1960 796C1660 776 1340 780 1150 850C1060 890 1050 1000 1050 1120C1050 1400 1060 1650 1130 1860H1960Z" fill="#C7AE81"/>',
  ) +
  line('M850 930C846 1160 850 1400 780 1640M950 900C944 1100 956 1330 938 1600', '#C2A87B', 9) +
  '<path d="M-40 574C300 542 640 566 960 556C1280 566 1640 540 1960 578V776C1640 740 1280 772 960 764C640 772 300 740-40 780Z" fill="url(#walk)"/>' +
  line(
    'M130 640Q420 620 700 640M1180 626Q1500 612 1790 640M420 704Q640 694 860 706M1080 712Q1300 700 1520 704',
    '#D5C09A',
    8,
  );

const meadow =
  '<path d="M-20 1500C300 1400 560 1430 900 1520C1240 1410 1600 1400 1940 1500V2160H-20Z" fill="#CDE7D2"/>' +
  '<path d="M-20 1650C400 1570 700 1610 1000 1650C1360 1590 1660 1590 1940 1660V2160H-20Z" fill="#BBDDC2"/>';

const tuft = (x: number, y: number) =>
  `<path d="M${x - 34} ${y}Q${x - 30} ${y - 34} ${x - 44} ${y - 56}Q${x - 14} ${y - 40} ${x - 10} ${y - 6}Q${x - 6} ${y - 54} ${x + 6} ${y - 78}Q${x + 18} ${y - 40} ${x + 12} ${y - 6}Q${x + 20} ${y - 40} ${x + 44} ${y - 50}Q${x + 30} ${y - 26} ${x + 36} ${y}Q${x} ${y + 16} ${x - 34} ${y}Z"/>`;

const daisy = (x: number, y: number) =>
  `<g transform="translate(${x} ${y})"><g fill="#FFFDF8">${[0, 60, 120].map((turn) => `<ellipse rx="17" ry="6.5" transform="rotate(${turn})"/>`).join('')}</g><circle r="6.5" fill="#FFD56B"/></g>`;

const grass =
  '<path d="M-20 1850C420 1780 820 1800 1180 1806C1500 1812 1760 1806 1940 1840V2160H-20Z" fill="#A8D3B2"/>' +
  `<g fill="#A8D3B2">${[640, 720, 830, 930, 1030, 1130, 1230, 1300].map((x, i) => tuft(x, 1826 - 8 * (i % 3))).join('')}</g>` +
  `<g fill="#96C6A3">${[150, 860, 1110, 1800].map((x, i) => tuft(x, 1960 + 30 * (i % 2))).join('')}</g>` +
  [
    [110, 1890],
    [220, 2010],
    [900, 1900],
    [1010, 1980],
    [1080, 1890],
    [1740, 1900],
    [1850, 2000],
  ]
    .map(([x, y]) => daisy(x, y))
    .join('');

/** Tree tops above, the meadow below: two screens of one place. */
export const yard = svg(
  WIDTH,
  HEIGHT,
  gradient('sky', '#DCF0E8', '#F7EDD6') +
    gradient('bark', '#D9C39A', '#CDB488') +
    gradient('walk', '#EEDFBF', '#DFCBA3') +
    `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="url(#sky)"/>` +
    '<circle cx="1700" cy="1330" r="110" fill="#FFE7BC"/>' +
    crown +
    meadow +
    tree +
    grass,
);
