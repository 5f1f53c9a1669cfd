import {
  cutTo,
  floorShadow,
  glint,
  line,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';

// The bodies fill the outlines by which the creatures stand and bump into things.

const BIRD_BODY = 'M80 25C99 25 112 36 117 55C121 72 122 88 119 101C115 118 99 127 80 127C61 127 45 118 41 101C38 88 39 72 43 55C48 36 61 25 80 25Z';
const { shade: orange, deep: darkOrange } = tonesOf('orange');

const bird = svg(
  160,
  168,
  // Tail, feet and comb lie behind the body.
  solid('M48 92C30 92 20 80 20 66C30 66 36 70 42 76L50 88Z', 'cream', { depth: 4 }) +
    line('M66 122V130M58 131H72M94 122V130M88 131H102', darkOrange, 6) +
    solid(
      'M62 34C56 24 62 15 70 18C71 9 84 7 87 16C96 12 103 21 97 33Z',
      'red',
      { depth: 4 },
    ) +
    solid(BIRD_BODY, 'cream', {
      depth: 8,
      pattern:
        '<ellipse cx="80" cy="112" rx="30" ry="24" fill="#fff" opacity=".7"/>' +
        '<circle cx="53" cy="68" r="8" fill="#FFA9BE" opacity=".65"/><circle cx="107" cy="68" r="8" fill="#FFA9BE" opacity=".65"/>',
    }) +
    solid('M108 76C122 78 130 90 127 104C116 106 104 98 102 88Z', 'cream', { ground: 'dark', depth: 4 }) +
    solid('M52 76C38 78 30 90 33 104C44 106 56 98 58 88Z', 'cream', { ground: 'dark', depth: 4 }) +
    `<path d="M70 62Q80 56 90 62L80 77Z" fill="${orange}"/><path d="M70 62Q80 67 90 62L80 77Z" fill="${darkOrange}"/>` +
    solid('M76 76C72 84 76 90 80 90C84 90 88 84 84 76Z', 'red', { depth: 2 }) +
    glint(60, 42, 8, 4),
);

const eye = (x: number, y: number, radius: number, iris: string) =>
  `<ellipse cx="${x}" cy="${y}" rx="${radius}" ry="${1.1 * radius}" fill="#fff"/>` +
  `<circle cx="${x}" cy="${y + 1}" r="${0.68 * radius}" fill="${iris}"/>` +
  `<circle cx="${x}" cy="${y + 1}" r="${0.46 * radius}" fill="#0D2D30"/>` +
  `<circle cx="${x - 0.25 * radius}" cy="${y - 0.3 * radius}" r="${0.24 * radius}" fill="#fff"/>`;

const birdEyes = {
  bird_eyes_open: svg(70, 36, eye(18, 18, 10, '#173E41') + eye(52, 18, 10, '#173E41')),
  bird_eyes_closed: svg(70, 36, line('M9 18Q18 26 27 18M43 18Q52 26 61 18', '#173E41', 4)),
};

const CAT_BODY =
  'M104 118C84 140 76 180 78 220C79 234 86 238 96 238H188C198 238 204 234 205 220C206 180 200 146 180 118Z';
const CAT_HEAD =
  'M82 44C84 36 92 36 98 41L117 53Q141 47 165 53L182 39C188 34 196 36 197 44L203 82C210 116 180 138 141 138C100 138 72 116 78 82Z';
const stripes = (paths: string, width: number) => line(paths, tonesOf('orange').deep, width);

const cat = svg(
  264,
  284,
  floorShadow(141, 238, 84, 9) +
    solid('M92 236C52 240 22 214 26 176C28 160 46 160 48 176C48 198 66 208 92 204Z', 'orange', {
      depth: 6,
      pattern: stripes('M24 190L50 184M34 214L56 200M60 236L66 206', 9),
    }) +
    solid(CAT_BODY, 'orange', {
      depth: 12,
      pattern:
        '<path d="M112 240C110 190 120 150 141 140C162 150 172 190 170 240Z" fill="#FFF3DC"/>' +
        stripes('M78 172L100 178M78 200L100 202M206 168L184 176M208 198L184 202', 9),
    }) +
    solid('M104 238C102 222 112 216 122 218C132 218 138 226 136 238Z', 'cream', { depth: 4 }) +
    solid('M146 238C144 226 150 218 160 218C170 216 180 222 178 238Z', 'cream', { depth: 4 }) +
    solid(CAT_HEAD, 'orange', {
      depth: 10,
      pattern:
        '<path d="M90 50L96 76L112 62Z" fill="#F6A08D"/><path d="M190 50L184 76L168 62Z" fill="#F6A08D"/>' +
        stripes('M141 44V66M122 50L126 66M160 50L156 66M72 104L92 102M210 104L190 102', 8) +
        '<ellipse cx="141" cy="122" rx="34" ry="20" fill="#FFF3DC"/>',
    }) +
    '<path d="M132 108Q141 103 150 108L141 117Z" fill="#BC4D71"/>' +
    line('M141 117V122M128 122Q135 130 141 122Q147 130 154 122', '#8A5C31', 3.5) +
    line('M100 112L72 108M100 120L74 124M182 112L210 108M182 120L208 124', '#FFFDF8', 3) +
    glint(104, 66, 8, 4, 0.6),
);

const catEyes = {
  cat_eyes_open: svg(
    110,
    44,
    // Lids that mean no good.
    cutTo(
      'M0 6L46 18V44H0ZM110 6L64 18V44H110Z',
      eye(28, 22, 15, '#47A66B') + eye(82, 22, 15, '#47A66B'),
    ) + line('M10 9L44 18M100 9L66 18', '#8A4A10', 5),
  ),
  cat_eyes_closed: svg(110, 44, line('M14 22Q28 32 42 22M68 22Q82 32 96 22', '#8A4A10', 5)),
};

export const creatures = { bird, ...birdEyes, cat, ...catEyes };

/** A cloud of dust that tumbles from picture to picture. */
const cloud = (turn: number) => {
  const corners = Array.from({ length: 9 }, (_, i) => {
    const angle = ((40 * i + turn) * Math.PI) / 180;
    const reach = 92 + 8 * ((i + turn) % 3);
    return `${Math.round(150 + reach * Math.cos(angle))} ${Math.round(150 + 0.9 * reach * Math.sin(angle))}`;
  });
  const puffs = `M${corners.at(-1)}${corners.map((corner) => `A38 38 0 0 1 ${corner}`).join('')}Z`;
  const feather = (angle: number) =>
    `<g transform="rotate(${angle} 150 150)">${solid('M150 38C138 30 138 12 150 2C162 12 162 30 150 38Z', 'cream', { depth: 3 })}</g>`;
  const ear = (angle: number) =>
    `<g transform="rotate(${angle} 150 150)">${solid('M130 62L150 18L170 62Z', 'orange', { depth: 4 })}</g>`;
  return svg(
    300,
    300,
    [20, 140, 255].map((angle) => feather(angle + 2 * turn)).join('') +
      [-30, 80].map((angle) => ear(angle + turn)).join('') +
      solid(puffs, 'cream', { depth: 14 }) +
      line('M112 130L132 150M132 130L112 150M172 140L192 160M192 140L172 160', '#8A5C31', 7) +
      line(`M128 ${184 + (turn % 4)}Q150 ${172 - (turn % 5)} 172 186`, '#8A5C31', 6),
  );
};

export const fights = {
  fight_1: cloud(0),
  fight_2: cloud(25),
  fight_3: cloud(50),
  fight_4: cloud(77),
};
