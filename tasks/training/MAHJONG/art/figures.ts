import {
  circle,
  floorShadow,
  glint,
  ground,
  line,
  roundedBox,
  solid,
} from '#task-framework/task-folder/drawing-kit';
import { placed, tiles } from './tile';

const bow = (x: number, y: number, turn: number, material: 'amber' | 'teal') =>
  `<g transform="translate(${x} ${y}) rotate(${turn})"><path d="M0 0L-20-11V11ZM0 0L20-11V11Z" fill="${ground(material, 'even')}"/></g>`;
const kiteShape = 'M112 6L176 74L82 142L38 50Z';
const kite =
  line('M82 142C60 160 96 176 66 196', '#4B6163', 5) +
  bow(74, 158, 20, 'amber') +
  bow(80, 182, -24, 'teal') +
  solid(kiteShape, 'coral', {
    pattern: `<path d="M112 6L176 74L100 66Z" fill="${ground('amber', 'even')}"/><path d="M82 142L38 50L100 66Z" fill="${ground('teal')}"/>`,
    depth: 7,
  }) +
  line('M112 6L82 142M38 50L176 74', '#FFFDF8', 5);

const sail = 'M92 84L84 8Q84 2 90 2H110Q116 2 116 8L108 84Z';
const sails = [45, 135, 225, 315]
  .map(
    (turn) =>
      `<g transform="rotate(${turn} 100 76)"><path d="${sail}" fill="#17827A"/><path d="M100 6V76" stroke="#00484A" stroke-width="7"/></g>`,
  )
  .join('');
const windmill =
  floorShadow(104, 192, 66, 9) +
  solid('M76 72H124L144 190H56Z', 'cream', { ground: 'dark', depth: 9 }) +
  solid('M66 78C66 50 80 36 100 36C120 36 134 50 134 78Z', 'coral', { ground: 'dark', depth: 7 }) +
  `<path d="M86 192V164A14 14 0 0 1 114 164V192Z" fill="#8A5C31"/>` +
  `<path d="${circle(100, 126, 9)}" fill="#17617B"/>` +
  sails +
  solid(circle(100, 76, 11), 'amber', { depth: 3 });

const boat =
  `<path d="${roundedBox(97, 6, 8, 140, 4)}" fill="#8A5C31"/>` +
  solid('M110 14C150 44 170 84 174 128H110Z', 'teal', { depth: 8 }) +
  solid('M92 34C64 64 42 96 34 128H92Z', 'sun', { ground: 'dark', depth: 8 }) +
  solid('M14 140H186C180 166 166 180 146 180H58C36 180 20 166 14 140Z', 'coral', {
    ground: 'dark',
    depth: 8,
  }) +
  line('M8 184Q24 172 40 184T72 184T104 184T136 184T168 184T194 182', '#4FBEDC', 9);

const weathercock =
  floorShadow(104, 194, 44, 7) +
  `<path d="${roundedBox(96, 120, 9, 74, 4)}" fill="${ground('ink')}"/>` +
  line('M34 150H166', '#2F5558', 8) +
  `<path d="M178 150L156 137V163Z" fill="#2F5558"/><path d="M22 150l20-13v26Z" fill="#2F5558"/>` +
  solid(
    'M52 34C30 36 18 56 22 78C34 70 40 74 46 86C58 112 80 126 104 126C134 126 152 106 154 76C156 66 160 62 168 58C164 46 154 38 142 40C126 42 122 58 116 70C106 86 92 86 84 70C76 50 70 34 52 34Z',
    'coral',
    { ground: 'dark', depth: 9 },
  ) +
  `<path d="M130 42C124 30 130 20 138 24C140 14 152 14 152 24C162 22 164 34 156 42Z" fill="#B8321F"/>` +
  `<path d="M166 56L186 62L164 70Z" fill="#FFBB01"/><path d="M150 74C160 78 160 92 152 92C146 88 146 80 150 74Z" fill="#B8321F"/>` +
  `<circle cx="147" cy="54" r="5" fill="#0D2D30"/>` +
  glint(92, 104, 13, 6, 0.5);

export const figures = tiles(
  'figures',
  [kite, windmill, boat, weathercock].map((picture) => placed(picture, 142)),
);
