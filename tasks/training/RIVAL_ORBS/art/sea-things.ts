import { circle, disc, eye, glint, mirrored, roundedBox, solid, tonesOf } from '#task-framework/task-folder/drawing-kit';

/** Around the middle of their pictures, within 75 pixels, and heading up. */

const eyes = (apart: number, y: number, size = 5.5) => eye(-apart, y, size) + eye(apart, y, size);

const smile = (y: number, width: number) =>
  `<path d="M${-width / 2} ${y}Q0 ${y + 0.6 * width} ${width / 2} ${y}" fill="none" stroke="#173E41" stroke-width="3.5" stroke-linecap="round"/>`;

const dots = (places: readonly (readonly [number, number, number])[], colour: string) =>
  places.map(([x, y, radius]) => disc(x, y, radius, colour)).join('');

const mantaray =
  `<path d="M0 36Q-7 54 3 74" fill="none" stroke="${tonesOf('violet').deep}" stroke-width="6" stroke-linecap="round"/>` +
  mirrored(solid('M6 -44Q8 -66 18 -66Q26 -60 20 -38Z', 'violet', { ground: 'dark', depth: 3 })) +
  solid(
    'M0 -52C16 -52 22 -44 30 -36C50 -30 70 -14 75 10C54 4 38 14 22 32C12 42 8 46 0 46S-12 42 -22 32C-38 14 -54 4 -75 10C-70 -14 -50 -30 -30 -36C-22 -44 -16 -52 0 -52Z',
    'violet',
    {
      pattern: dots([[-36, -12, 5], [-24, 4, 4], [36, -12, 5], [24, 4, 4], [-46, -2, 3], [46, -2, 3]], '#D9CDF2'),
      depth: 7,
    },
  ) +
  eyes(15, -31) +
  smile(-20, 15) +
  glint(-26, -26, 8, 3.5, 0.6);

/** The curve runs from middle to middle of the edges and so rounds all corners. */
function starShape(outer: number, inner: number): string {
  const corners = Array.from({ length: 10 }, (_, i) => {
    const angle = (Math.PI * i) / 5 - Math.PI / 2;
    const radius = i % 2 ? inner : outer;
    return [radius * Math.cos(angle), radius * Math.sin(angle)] as const;
  });
  const between = (i: number) => {
    const [[ax, ay], [bx, by]] = [corners[i % 10], corners[(i + 1) % 10]];
    return `${((ax + bx) / 2).toFixed(1)} ${((ay + by) / 2).toFixed(1)}`;
  };
  const curves = corners.map(([x, y], i) => `Q${x.toFixed(1)} ${y.toFixed(1)} ${between(i)}`);
  return `M${between(9)}${curves.join('')}Z`;
}

const star =
  solid(starShape(96, 30), 'orange', {
    pattern: Array.from({ length: 5 }, (_, i) => {
      const arm = dots([[0, -56, 4], [0, -43, 5], [-9, -33, 3.5], [9, -33, 3.5]], '#FFE3BC');
      return `<g transform="rotate(${72 * i})">${arm}</g>`;
    }).join(''),
    depth: 7,
  }) +
  eyes(10, -6) +
  smile(4, 14);

const FAN =
  'M0 62C-12 62 -16 56 -18 50C-44 34 -66 8 -70 -18Q-72 -34 -56 -36Q-56 -54 -36 -54Q-30 -68 -14 -64Q0 -76 14 -64Q30 -68 36 -54Q56 -54 56 -36Q72 -34 70 -18C66 8 44 34 18 50C16 56 12 62 0 62Z';
const shell =
  solid(roundedBox(-26, 42, 52, 24, 10), 'pink', { ground: 'dark', depth: 4 }) +
  solid(FAN, 'pink', {
    pattern: `<path d="M0 58L0 -70M-4 56L-25 -60M4 56L25 -60M-8 54L-46 -45M8 54L46 -45M-12 50L-66 -24M12 50L66 -24" stroke="#EA7A96" stroke-width="5" fill="none" opacity=".7"/>`,
    depth: 9,
  }) +
  glint(-34, -30, 10, 4.5);

const crab =
  mirrored(
    '<path d="M36 10Q60 4 66 20M36 20Q58 20 60 38M30 30Q48 36 46 54" fill="none" stroke="#8C2219" stroke-width="8" stroke-linecap="round" stroke-linejoin="round"/>' +
      '<path d="M34 -4Q56 -10 52 -30" fill="none" stroke="#C23A2E" stroke-width="10" stroke-linecap="round"/>' +
      solid('M48 -28C34 -32 30 -54 42 -66L48 -48L62 -62C72 -48 66 -28 48 -28Z', 'red', { depth: 4 }),
  ) +
  solid('M0 -24C28 -24 46 -12 46 8C46 28 28 42 0 42S-46 28 -46 8C-46 -12 -28 -24 0 -24Z', 'red', {
    pattern: dots([[-22, 22, 4], [-10, 30, 3], [22, 22, 4], [10, 30, 3], [0, 24, 3.5]], '#F9AFA3'),
    depth: 8,
  }) +
  '<circle cx="-13" cy="-20" r="10" fill="#FFFDF8"/><circle cx="13" cy="-20" r="10" fill="#FFFDF8"/>' +
  eyes(13, -21) +
  smile(2, 18) +
  glint(-28, 0, 7, 3.5, 0.7);

const turtle =
  mirrored(
    solid('M26 -28C44 -50 64 -48 70 -34C64 -20 48 -14 34 -12Z', 'leaf', { ground: 'dark', depth: 4 }) +
      solid('M26 32C44 36 52 50 48 60C36 62 22 54 16 44Z', 'leaf', { ground: 'dark', depth: 4 }),
  ) +
  solid(circle(0, -54, 19), 'leaf', { depth: 5 }) +
  eyes(9, -58, 4.5) +
  solid('M0 -42C32 -42 48 -20 48 8C48 36 24 56 0 56S-48 36 -48 8C-48 -20 -32 -42 0 -42Z', 'green', {
    pattern:
      '<path d="M0 -20L20 -8V16L0 28L-20 16V-8ZM0 -20V-44M20 -8L44 -20M20 16L46 28M0 28V58M-20 16L-46 28M-20 -8L-44 -20" fill="none" stroke="#6CC795" stroke-width="5" stroke-linejoin="round" opacity=".8"/>',
    depth: 9,
  }) +
  glint(-24, -20, 9, 4, 0.6);

/** Diving goggles with their snorkel. */
const glasses =
  '<path d="M62 50Q74 40 70 10V-62" fill="none" stroke="#C4650F" stroke-width="13" stroke-linecap="round"/>' +
  '<path d="M61 48Q72 39 68 10V-60" fill="none" stroke="#FDAF5E" stroke-width="7" stroke-linecap="round"/>' +
  solid(
    'M-46 -38H36C54 -38 58 -26 58 -8C58 20 46 34 28 34C14 34 12 16 -5 16S-24 34 -38 34C-56 34 -68 20 -68 -8C-68 -26 -64 -38 -46 -38Z',
    'navy',
    { depth: 7 },
  ) +
  solid('M-44 -26H-14Q-10 -26 -10 -20V2C-10 8 -22 20 -36 20S-56 10 -56 -8S-52 -26 -44 -26Z', 'blue', { depth: 5 }) +
  solid('M34 -26H4Q0 -26 0 -20V2C0 8 12 20 26 20S46 10 46 -8S42 -26 34 -26Z', 'blue', { depth: 5 }) +
  glint(-40, -10, 9, 4) +
  glint(14, -10, 9, 4);

export const seaThings = { mantaray, star, shell, crab, turtle, glasses };
