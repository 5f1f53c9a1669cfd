import {
  type Material,
  circle,
  floorShadow,
  glint,
  roundedBox,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';

const thing = (drawing: string) => svg(80, 80, drawing);

const stone =
  '<ellipse cx="43" cy="68" rx="32" ry="8" fill="url(#contact)"/>' +
  solid('M24 10C38 6 56 8 64 16C72 26 74 46 69 58C62 72 48 72 34 71C18 71 9 64 8 50C7 34 10 16 24 10Z', 'ink-pale', {
    depth: 5,
  }) +
  glint(26, 24, 8, 4, 0.5);

/** Neighbours join without a gap. */
const belt =
  `<path d="M0 8H80V72H0Z" fill="${tonesOf('wood').shade}"/>` +
  `<path d="M0 14H80V66H0Z" fill="${tonesOf('wood').base}"/>` +
  `<path d="M0 14V66M20 14V66M40 14V66M60 14V66M80 14V66" stroke="${tonesOf('wood').shade}" stroke-width="3" opacity=".7"/>` +
  [10, 30, 50, 70]
    .map((x) => `<circle cx="${x}" cy="11" r="3.5" fill="#8A5C31"/><circle cx="${x}" cy="69" r="3.5" fill="#8A5C31"/>`)
    .join('');

const arrow =
  '<path d="M11 8L27 20L11 32" fill="none" stroke="#FFFDF8" stroke-width="9" stroke-linecap="round" stroke-linejoin="round"/>';

const burrow =
  solid(circle(40, 40, 37), 'wood', { depth: 4 }) +
  '<ellipse cx="40" cy="41" rx="27" ry="26" fill="#3E2A17"/>' +
  '<path d="M15 38a26 26 0 0 1 50 0a30 20 0 0 0 -50 0Z" fill="#1F1409"/>' +
  '<path d="M20 52a24 22 0 0 0 40 0" fill="none" stroke="#8A5C31" stroke-width="4" stroke-linecap="round"/>';

const mushroom =
  floorShadow(42, 73, 24, 5) +
  solid('M29 44H51L54 66Q54 73 40 73T26 66Z', 'cream', { depth: 4 }) +
  solid('M40 8C62 8 75 26 75 42C75 50 66 52 40 52S5 50 5 42C5 26 18 8 40 8Z', 'violet', {
    pattern:
      '<g fill="#FFFDF8"><circle cx="40" cy="22" r="7.5"/><circle cx="20" cy="36" r="6"/><circle cx="60" cy="36" r="6"/><circle cx="40" cy="43" r="4"/></g>',
    depth: 6,
  }) +
  '<path d="M31 58l5 5m0 -5l-5 5M44 58l5 5m0 -5l-5 5" stroke="#46307C" stroke-width="2.5" stroke-linecap="round"/>';

const hourglass =
  floorShadow(42, 75, 26, 5) +
  '<path d="M22 14C22 30 34 34 34 40S22 50 22 66H58C58 50 46 46 46 40S58 30 58 14Z" fill="#CFEBF4"/>' +
  '<path d="M27 24H53C51 32 43 35 41 41H39C37 35 29 32 27 24ZM40 50Q52 56 54 66H26Q28 56 40 50Z" fill="#FFBB01"/>' +
  '<path d="M22 14C22 30 34 34 34 40S22 50 22 66M58 14C58 30 46 34 46 40S58 50 58 66" fill="none" stroke="#2C93B4" stroke-width="3.5"/>' +
  solid(roundedBox(13, 5, 54, 12, 5), 'teal', { depth: 3 }) +
  solid(roundedBox(13, 63, 54, 12, 5), 'teal', { depth: 3 });

/** Puffs of spores around the middle: more and further out from picture to picture, and paler at the end. */
const cloud = (step: number) => {
  const material: Material = 'violet';
  const { light, base } = tonesOf(material);
  const reach = 8 + 9 * step;
  const puffs = Array.from({ length: 8 }, (_, i) => {
    const angle = (Math.PI * i) / 4 + 0.3 * step;
    const radius = 15 + 2 * (i % 3) - (step > 3 ? 4 * (step - 3) : 0);
    const at = (way: number) => (55 + Math.min(reach, 37) * way).toFixed(1);
    return `<circle cx="${at(Math.cos(angle))}" cy="${at(Math.sin(angle))}" r="${radius}" fill="${i % 2 ? light : base}"/>`;
  }).join('');
  const heart = step < 4 ? `<circle cx="55" cy="55" r="${14 + 6 * step}" fill="${light}"/>` : '';
  return svg(110, 110, `<g opacity="${step < 4 ? 0.95 : 1.55 - 0.2 * step}">${puffs}${heart}</g>`);
};

export const things = {
  block: thing(stone),
  transporter: thing(belt),
  transporter_arrow: svg(40, 40, arrow),
  hole: thing(burrow),
  bomb: thing(mushroom),
  time: thing(hourglass),
  ...Object.fromEntries([1, 2, 3, 4, 5].map((step) => [`explosion_${step}`, cloud(step)])),
};
