import {
  type Material,
  eye,
  floorShadow,
  glint,
  line,
  solid,
} from '#task-framework/task-folder/drawing-kit';
import { placed, tiles } from './tile';

/** Plates along a back: each stands at a point, turned outwards. */
const plates = (...places: [x: number, y: number, turn: number][]) =>
  places
    .map(
      ([x, y, turn]) =>
        `<path transform="translate(${x} ${y}) rotate(${turn})" d="M-11 6Q-4-6 0-17Q4-6 11 6Z" fill="#FFBB01"/>`,
    )
    .join('');

const EYE = eye(98, 46, 7.5, { white: 12, right: 3, down: 1 });

/** Looks to the right, its neck at the lower left. */
const head = (material: Material, look: string) =>
  '<path d="M62 34C54 22 52 10 58 0C70 4 78 14 80 28Z" fill="#D9AE79"/>' +
  solid(
    'M40 62C38 34 60 18 86 20C106 22 116 32 124 40C142 40 158 48 158 64C158 82 138 90 116 90C92 100 44 96 40 62Z',
    material,
    { depth: 8 },
  ) +
  look +
  '<circle cx="146" cy="58" r="3.6" fill="#0D2D30" opacity=".55"/>' +
  line('M152 74C140 82 124 82 114 76', '#0D2D30', 3.5) +
  '<ellipse cx="102" cy="72" rx="9" ry="6" fill="#F2A9A2" opacity=".8"/>';

const sitting =
  floorShadow(100, 192, 70, 8) +
  line('M80 172C44 188 18 172 18 146C18 134 24 126 32 122', '#126446', 19) +
  '<path d="M20 128L30 100L50 122Z" fill="#FFBB01"/>' +
  plates([46, 94, -70], [44, 122, -84], [50, 150, -100]) +
  solid('M54 190C40 150 48 98 88 84C128 84 146 140 138 190Z', 'green', { depth: 10 }) +
  '<path d="M92 190C84 150 92 112 116 98C138 118 144 156 138 190Z" fill="#FBF3E4"/>' +
  line('M94 130H128M92 150H136M92 170H138', '#CBB591', 4) +
  solid(
    'M84 128C60 92 32 92 12 104C26 110 30 118 28 130C42 124 50 130 52 140C64 134 74 138 84 146Z',
    'leaf',
    { depth: 5 },
  ) +
  `<ellipse cx="84" cy="188" rx="20" ry="9" fill="#126446"/><ellipse cx="128" cy="188" rx="18" ry="9" fill="#1F8C5E"/>` +
  `<g transform="translate(8 2)">${plates([36, 44, -62], [52, 24, -36])}${head('green', EYE)}</g>`;

const flying =
  solid(
    'M84 116C78 70 92 28 126 2C126 22 132 34 146 42C132 50 128 62 134 76C120 78 112 88 112 104Z',
    'amber',
    { ground: 'dark', depth: 5 },
  ) +
  line('M58 146C34 160 14 148 12 122', '#B8402C', 17) +
  '<path d="M-2 128L8 98L28 120Z" fill="#FFBB01"/>' +
  '<ellipse cx="82" cy="172" rx="19" ry="9" transform="rotate(24 82 172)" fill="#B8402C"/><ellipse cx="122" cy="166" rx="17" ry="9" transform="rotate(24 122 166)" fill="#B8402C"/>' +
  solid('M38 150C46 112 86 90 122 98C146 104 150 132 132 150C108 174 56 178 38 150Z', 'coral', {
    ground: 'dark',
    depth: 9,
  }) +
  '<path d="M62 166C84 154 120 150 140 138C138 156 122 168 104 172C88 175 72 172 62 166Z" fill="#FBF3E4"/>' +
  `<g transform="translate(70 50) scale(.84)">${head('coral', EYE)}</g>` +
  solid(
    'M108 130C106 84 82 42 28 18C36 38 32 52 16 64C36 64 48 72 50 90C64 86 76 94 80 112C90 110 102 118 108 130Z',
    'amber',
    { ground: 'dark', depth: 6 },
  );

const sleeping =
  floorShadow(104, 178, 92, 10) +
  plates([34, 104, -58], [56, 78, -36], [84, 62, -14], [116, 60, 8], [146, 72, 30], [170, 96, 54]) +
  solid(
    'M14 138C14 90 56 62 104 62C154 62 190 92 190 134C190 164 166 178 104 178C40 178 14 168 14 138Z',
    'violet',
    { ground: 'dark', depth: 12 },
  ) +
  solid(
    'M96 86C124 70 158 80 172 108C156 106 148 112 146 124C134 116 124 118 118 128C108 118 100 116 92 120C86 106 86 94 96 86Z',
    'violet',
    { depth: 5 },
  ) +
  `<g transform="translate(170 84) scale(-.94 .94)">${head('violet', line('M86 50Q98 60 110 50', '#0D2D30', 5))}</g>` +
  line('M186 140C186 176 130 182 96 172', '#7357B4', 18) +
  '<path d="M104 160L76 166L98 186Z" fill="#FFBB01"/>' +
  glint(60, 90, 14, 6, 0.5);

export const dragons = tiles(
  'dragon',
  [sitting, flying, sleeping].map((picture) => placed(picture, 146)),
);
