/*
 * Draws balloons and bees as SVG text in four colours. Both hand an outline to `dressed`, which
 * looks up the fill, mark and pattern of the colour and passes them to `solid`, so a new colour
 * needs an entry in both tables. Parts are painted in the order in which they are joined, later
 * ones on top. Bees and wings share the frame made by `picture`, so that one fits on the other.
 */
import { type Material, circle, cutTo, glint, solid, svg } from '#task-framework/task-folder/drawing-kit';
import type { Color } from '../rules';

/** They differ in lightness as well. The material gives shade and rim. */
const LOOKS: Record<Color, { fill: string; mark: string; material: Material }> = {
  yellow: { fill: '#FBE56A', mark: '', material: 'sun' },
  blue: { fill: '#4FBEDC', mark: '#E7F7FB', material: 'blue' },
  red: { fill: '#D65745', mark: '#FBD3CD', material: 'red' },
  violet: { fill: '#5B4396', mark: '#FFF0BF', material: 'violet' },
};

const star = (x: number, y: number, size: number) => {
  // Even corners lie at full reach and odd ones at 0.48 of it, 36 degrees apart. Sine for x and
  // minus cosine for y make the first point straight up: star(60, 68, 17.82) starts at 60.0 50.2
  // and goes on to 65.0 61.1.
  const corners = Array.from({ length: 10 }, (_, i) => {
    const reach = i % 2 === 0 ? size : 0.48 * size;
    const angle = (i * Math.PI) / 5;
    return `${(x + reach * Math.sin(angle)).toFixed(1)} ${(y - reach * Math.cos(angle)).toFixed(1)}`;
  });
  return `M${corners.join('L')}Z`;
};

/** Few and large marks, since balloons are small. `size` is half the width of what wears them. */
const PATTERNS: Record<Color, (x: number, y: number, size: number) => string> = {
  yellow: () => '',
  blue: (x, y, size) =>
    [
      [-0.45, -0.42],
      [0.42, -0.5],
      [0, 0.08],
      [-0.52, 0.55],
      [0.5, 0.5],
    ]
      .map(([across, down]) => circle(x + across * size, y + down * size, 0.2 * size))
      .join(''),
  red: (x, y, size) =>
    [-0.62, 0, 0.62]
      .map((down) => {
        // A band is 2.4 sizes wide and so overhangs both edges: on a bee (x 60, size 27) it goes
        // from 27.6 to 92.4. Its lower edge runs back with the same sag as the upper one, which
        // keeps the thickness even.
        const [left, top, thick] = [x - 1.2 * size, y + down * size, 0.26 * size];
        return `M${left} ${top}q${1.2 * size} ${0.3 * size} ${2.4 * size} 0v${thick}q${-1.2 * size} ${0.3 * size} ${-2.4 * size} 0Z`;
      })
      .join(''),
  violet: (x, y, size) => star(x, y, 0.66 * size),
};

function dressed(color: Color, shape: string, x: number, y: number, size: number, depth: number) {
  const { fill, mark, material } = LOOKS[color];
  const pattern =
    `<path d="${shape}" fill="${fill}"/>` +
    `<path d="${PATTERNS[color](x, y, size)}" fill="${mark}"/>`;
  return solid(shape, material, { pattern, depth, shade: 0.7 });
}

/**
 * It spans 18 to 188 across, hence the middle 103 and half width 85 that `balloon` passes on. A
 * new outline needs new numbers there.
 */
const BALLOON = 'M103 14C150 14 188 52 188 104C188 154 146 198 110 211H96C60 198 18 154 18 104C18 52 56 14 103 14Z';

export const balloon = (color: Color) =>
  svg(
    200,
    240,
    `<path d="M103 206L122 232Q103 238 84 232Z" fill="${LOOKS[color].fill}" stroke="#173E41" stroke-opacity=".3" stroke-width="4"/>` +
      dressed(color, BALLOON, 103, 106, 85, 15) +
      `<path d="${BALLOON}" fill="none" stroke="#173E41" stroke-opacity=".35" stroke-width="5"/>` +
      glint(68, 58, 22, 11),
  );

const BODY = 'M60 36C82 36 91 54 89 74C87 94 74 112 60 117C46 112 33 94 31 74C29 54 38 36 60 36Z';

export const picture = (content: string) => svg(120, 120, content);

/** From above, with the head up. */
export const bee = (color: Color, beating = '') =>
  picture(
    '<ellipse cx="65" cy="76" rx="31" ry="42" fill="#003536" opacity=".22"/>' +
      '<path d="M50 20Q46 8 36 6M70 20Q74 8 84 6" fill="none" stroke="#173E41" stroke-width="5" stroke-linecap="round"/>' +
      solid(circle(60, 30, 19), 'ink', { depth: 4 }) +
      '<circle cx="51" cy="23" r="5.5" fill="#fff"/><circle cx="69" cy="23" r="5.5" fill="#fff"/>' +
      '<circle cx="51" cy="21.500" r="2.8" fill="#082022"/><circle cx="69" cy="21.500" r="2.8" fill="#082022"/>' +
      dressed(color, BODY, 60, 68, 27, 6) +
      cutTo(BODY, '<path d="M20 92Q60 102 100 92V101Q60 111 20 101ZM20 108H100V120H20Z" fill="#173E41"/>') +
      `<path d="${BODY}" fill="none" stroke="#173E41" stroke-width="4"/>` +
      beating,
  );

/** The angle of the wings in three pictures of a beat. */
export const wings = (beat: number) => {
  // Beat 1 turns the wing by -14 degrees, beat 2 not at all, beat 3 by 14. Side -1 mirrors the
  // wing after its turn, so both move alike.
  const wing = (side: 1 | -1) =>
    `<g transform="translate(60 52) scale(${side} 1) rotate(${14 * (beat - 2)})">` +
    '<path d="M8 0C20 -22 46 -28 54 -16C60 -4 38 12 8 6Z" fill="#fff" fill-opacity=".82" stroke="#2C93B4" stroke-opacity=".6" stroke-width="3"/>' +
    '<path d="M8 8C26 6 44 16 40 26C34 34 16 24 8 12Z" fill="#E7F7FB" fill-opacity=".8" stroke="#2C93B4" stroke-opacity=".5" stroke-width="2.500"/></g>';
  return wing(1) + wing(-1);
};
