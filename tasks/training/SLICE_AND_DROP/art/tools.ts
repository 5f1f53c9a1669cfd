import {
  MARKS,
  answerMarks,
  circle,
  glint,
  roundedBox,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';

const { ok, ko: error } = answerMarks(115);

const scissors = svg(
  80,
  110,
  '<g fill="none" stroke-width="9">' +
    `<circle cx="21" cy="88" r="14" stroke="${tonesOf('coral').shade}"/><circle cx="59" cy="88" r="14" stroke="${tonesOf('coral').shade}"/></g>` +
    solid('M58 6C66 18 62 34 52 50L32 80L24 74L44 40C50 28 52 14 58 6Z', 'teal', { depth: 3 }) +
    solid('M22 6C14 18 18 34 28 50L48 80L56 74L36 40C30 28 28 14 22 6Z', 'teal', { ground: 'even', depth: 3 }) +
    solid(circle(40, 57, 5), 'amber', { depth: 2 }),
);

/** As wide as the scissors on it need: one more takes 115. */
const panel = (count: number) => {
  const width = 150 + 115 * Math.max(count - 1, 0);
  return svg(
    width + 30,
    180,
    `<path d="${roundedBox(12, 8, width + 8, 166, 40)}" fill="#003536" opacity=".18" filter="url(#soft4)" transform="translate(3 4)"/>` +
      solid(roundedBox(12, 6, width + 8, 164, 40), 'cream', { depth: 6, shade: 0.35 }),
  );
};

const screw = svg(
  60,
  60,
  `<circle cx="32" cy="33" r="16" fill="#003536" opacity=".35" filter="url(#soft2)"/>` +
    solid(circle(30, 30, 15), 'ink', { depth: 3 }) +
    '<path d="M22 30H38M30 22V38" stroke="#0D2D30" stroke-width="4" stroke-linecap="round"/>' +
    glint(25, 23, 4, 2, 0.7),
);

const rope = svg(
  8,
  32,
  '<path d="M0 0H8V32H0Z" fill="#D9AE79"/>' +
    '<path d="M-2 10L10 2M-2 26L10 18M-2 42L10 34" stroke="#8A5C31" stroke-width="3.5"/>' +
    '<path d="M0 0H2V32H0Z" fill="#F0D2A6" opacity=".7"/><path d="M6.500 0H8V32H6.500Z" fill="#6B4522" opacity=".8"/>',
);

/** Red and white, to be seen before everything. */
const sliceLine = svg(
  6,
  32,
  '<path d="M0 0H6V32H0Z" fill="#FFFDF8"/><path d="M0 0H6V18H0Z" fill="#C23A2E"/>',
);

/** Broad where the finger was last. */
const laserCut = svg(
  24,
  256,
  '<linearGradient id="flash" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#FFD56B" stop-opacity="0"/><stop offset=".5" stop-color="#FFD56B"/><stop offset="1" stop-color="#FFF0BF"/></linearGradient>' +
    '<path d="M12 0L24 200Q24 256 12 256Q0 256 0 200Z" fill="url(#flash)"/>' +
    '<path d="M12 20L18 200Q18 250 12 250Q6 250 6 200Z" fill="#fff"/>',
);

export const tools = {
  star: MARKS.star,
  ok,
  error,
  scissors,
  ...Object.fromEntries([0, 1, 2, 3, 4, 5].map((i) => [`scissors_background_${i}`, panel(i)])),
  screw,
  rope,
  slice_line: sliceLine,
  laser_cut: laserCut,
};

/** A bulb. */
export const hint = svg(
  110,
  110,
  solid('M55 8C77 8 92 24 92 44C92 58 84 66 78 74C75 78 74 82 74 86H36C36 82 35 78 32 74C26 66 18 58 18 44C18 24 33 8 55 8Z', 'amber', { depth: 6 }) +
    '<path d="M38 93H72M43 103H67" stroke="#00615C" stroke-width="8" stroke-linecap="round"/>' +
    glint(38, 32, 9, 5),
);

/** Planks in a row, with grain: pieces are cut out of the middle. */
export const wood = (() => {
  const [width, height] = [1536, 800];
  const grain = Array.from({ length: 40 }, (_, i) => {
    const y = 10 + 20 * i;
    const bend = ((i * 37) % 17) - 8;
    return `M0 ${y}C${300 + 9 * i} ${y + bend} ${600 - 5 * i} ${y - bend} ${width / 2 + 40} ${y}S${1200 + 3 * i} ${y + bend} ${width} ${y}`;
  }).join('');
  const knots = Array.from({ length: 26 }, (_, i) => {
    const [x, y] = [(i * 433 + 90) % width, (i * 197 + 30) % height];
    return `<ellipse cx="${x}" cy="${y}" rx="15" ry="6"/><ellipse cx="${x}" cy="${y}" rx="26" ry="10"/>`;
  }).join('');
  return svg(
    width,
    height,
    `<path d="M0 0H${width}V${height}H0Z" fill="#D39B5F"/>` +
      `<path d="${grain}" fill="none" stroke="#A8703A" stroke-width="3" opacity=".55"/>` +
      `<path d="${grain}" fill="none" stroke="#F0D2A6" stroke-width="2.500" opacity=".6" transform="translate(0 5)"/>` +
      `<g fill="none" stroke="#8A5C31" stroke-width="3" opacity=".6">${knots}</g>`,
  );
})();
