import { svg } from '#task-framework/task-folder/drawing-kit';

const WIDTH = 1920;
const HEIGHT = 1080;

interface Light {
  /** Above, and at the horizon. */
  sky: readonly [string, string];
  /** From far to near. */
  hills: readonly [string, string, string];
  barn: readonly [wall: string, roof: string];
  ground: readonly [string, string];
  sun: { x: number; y: number; colour: string };
  cloud: string;
  stars?: boolean;
}

/** From morning to night. */
const LIGHTS: readonly Light[] = [
  { sky: ['#BFE3EA', '#FCEBCB'], hills: ['#C8E2CF', '#B3D8BD', '#9CCBA9'], barn: ['#E3B3A4', '#C79386'], ground: ['#A9D3A4', '#8FC191'], sun: { x: 300, y: 640, colour: '#FFE3A6' }, cloud: '#FFF8EA' },
  { sky: ['#B5E0EE', '#EAF5E6'], hills: ['#C4E4D4', '#AEDABF', '#96CDA9'], barn: ['#E5AE9E', '#C88D80'], ground: ['#A5D6A0', '#8AC48D'], sun: { x: 470, y: 430, colour: '#FFECB8' }, cloud: '#FFFFFF' },
  { sky: ['#A6D9EE', '#E3F4F0'], hills: ['#BDE3DA', '#A6D9C3', '#8DCBAB'], barn: ['#E3A797', '#C5867A'], ground: ['#9ED39C', '#83C188'], sun: { x: 700, y: 260, colour: '#FFF3C8' }, cloud: '#FFFFFF' },
  { sky: ['#9CD3EC', '#DDF2F4'], hills: ['#B7E0DC', '#9FD5C2', '#86C7A8'], barn: ['#E0A090', '#C18075'], ground: ['#9BD097', '#7FBE84'], sun: { x: 960, y: 190, colour: '#FFF7D6' }, cloud: '#FFFFFF' },
  { sky: ['#A4D3E6', '#F3F0DA'], hills: ['#C0DDCF', '#A9D0B6', '#90C29E'], barn: ['#DF9F8C', '#BD7E71'], ground: ['#A2CE93', '#88BC82'], sun: { x: 1240, y: 280, colour: '#FFF0BF' }, cloud: '#FFFDF4' },
  { sky: ['#B4CFDD', '#FBE3BC'], hills: ['#CFD9BE', '#B8CBA5', '#9FBC90'], barn: ['#DC9A83', '#B97A69'], ground: ['#AFC98B', '#94B67A'], sun: { x: 1450, y: 460, colour: '#FFE09A' }, cloud: '#FFF3DC' },
  { sky: ['#B9B7D6', '#FBCBA8'], hills: ['#D3BDB4', '#BBAFA0', '#A1A28D'], barn: ['#CF8F80', '#A96F66'], ground: ['#A5B088', '#8A9D78'], sun: { x: 1560, y: 640, colour: '#FFC98C' }, cloud: '#FBDDCB' },
  { sky: ['#6F86AE', '#D8B7C4'], hills: ['#9CA0B8', '#8494A6', '#6E8692'], barn: ['#9C7884', '#7D5F6E'], ground: ['#738F88', '#5F7C79'], sun: { x: 420, y: 300, colour: '#FBF0DC' }, cloud: '#B7AEC6', stars: true },
  { sky: ['#43608C', '#8DA4BE'], hills: ['#6A87A2', '#587790', '#49697F'], barn: ['#6E6A82', '#57566E'], ground: ['#4C6F74', '#3F6067'], sun: { x: 620, y: 210, colour: '#FFF6DF' }, cloud: '#7F96B4', stars: true },
];

const rectangle = (x: number, y: number, width: number, height: number, fill: string) =>
  `<path d="M${x} ${y}h${width}v${height}h${-width}Z" fill="${fill}"/>`;

const cloud = (x: number, y: number, scale: number) =>
  `<path transform="translate(${x} ${y}) scale(${scale})" d="M0 60a30 30 0 0 1 22-50a46 46 0 0 1 84-14a38 38 0 0 1 60 20a30 30 0 0 1 8 44Z"/>`;

/** It stands far off, so that nothing is taken for a part of the scene. */
function barn([wall, roof]: Light['barn'], light: string): string {
  return (
    rectangle(1360, 660, 250, 170, wall) +
    `<path d="M1336 668L1372 590L1485 540L1598 590L1634 668Z" fill="${roof}"/>` +
    rectangle(1446, 730, 78, 100, roof) +
    `<path d="M1446 730L1524 830M1524 730L1446 830" stroke="${wall}" stroke-width="7"/>` +
    `<circle cx="1485" cy="630" r="22" fill="${light}"/>` +
    // The silo beside it.
    rectangle(1640, 610, 76, 220, roof) +
    `<path d="M1640 612a38 38 0 0 1 76 0Z" fill="${wall}"/>`
  );
}

function fence(colour: string): string {
  const posts = Array.from({ length: 17 }, (_, i) =>
    rectangle(20 + 120 * i, 826, 20, 92, colour),
  ).join('');
  return posts + rectangle(0, 846, WIDTH, 14, colour) + rectangle(0, 882, WIDTH, 14, colour);
}

const farmyard = ({ sky, hills, barn: colours, ground, sun, cloud: white, stars }: Light) => () =>
  svg(
    WIDTH,
    HEIGHT,
    `<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${sky[0]}"/><stop offset=".8" stop-color="${sky[1]}"/></linearGradient>` +
      `<linearGradient id="ground" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${ground[0]}"/><stop offset="1" stop-color="${ground[1]}"/></linearGradient>` +
      rectangle(0, 0, WIDTH, HEIGHT, 'url(#sky)') +
      (stars
        ? `<g fill="#fff" opacity=".6">${Array.from({ length: 40 }, (_, i) => `<circle cx="${(i * 531) % WIDTH}" cy="${(i * 173) % 560}" r="${2 + (i % 3)}"/>`).join('')}</g>`
        : '') +
      `<circle cx="${sun.x}" cy="${sun.y}" r="130" fill="${sun.colour}" opacity=".35"/><circle cx="${sun.x}" cy="${sun.y}" r="78" fill="${sun.colour}"/>` +
      `<g fill="${white}" opacity=".7">${cloud(180, 190, 1.5)}${cloud(1060, 120, 1.2)}${cloud(1560, 300, 1.7)}</g>` +
      `<path d="M0 690C260 560 500 560 760 650S1240 620 1440 590S1780 600 1920 660V1080H0Z" fill="${hills[0]}"/>` +
      `<path d="M0 730C200 700 380 690 620 750S1040 790 1300 740S1720 700 1920 760V1080H0Z" fill="${hills[1]}"/>` +
      barn(colours, sun.colour) +
      `<path d="M0 830C420 770 820 800 1100 820C1420 790 1700 800 1920 830V1080H0Z" fill="${hills[2]}"/>` +
      fence(hills[0]) +
      `<path d="M0 905C500 880 1300 925 1920 895V1080H0Z" fill="url(#ground)"/>`,
  );

export const farmyards = Object.fromEntries(
  LIGHTS.map((light, i) => [`css_background_${i + 1}`, farmyard(light)]),
);
