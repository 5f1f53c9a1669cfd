import { svg, tonesOf } from '#task-framework/task-folder/drawing-kit';

const WIDTH = 216;
const [LEFT, RIGHT] = [20, 196];
/** The ends thin out: there orbs pass over them a little. */
const TIP = 74;

const { light, base, shade, deep } = tonesOf('wood');

/** A tree trunk that lies in the surf. */
export function trunk(height: number): string {
  const outline =
    `M${LEFT} ${TIP}C${LEFT} 30 62 6 108 6S${RIGHT} 30 ${RIGHT} ${TIP}V${height - TIP}` +
    `C${RIGHT} ${height - 30} 154 ${height - 6} 108 ${height - 6}S${LEFT} ${height - 30} ${LEFT} ${height - TIP}Z`;
  const bark = Array.from({ length: Math.ceil(height / 90) }, (_, i) => {
    const y = i * 90;
    const bend = 8 * Math.sin(2.3 * i);
    return (
      `M${50 + bend} ${y + 6}q-8 30 2 62M${78 - bend} ${y + 40}q7 32 -2 70` +
      `M${112 + bend} ${y}q-6 36 3 56M${142 - bend} ${y + 30}q8 30 -1 66M${170 + bend} ${y + 8}q-7 28 1 58`
    );
  }).join('');
  const knots = Array.from({ length: Math.floor(height / 400) }, (_, i) => {
    const [x, y] = [i % 2 ? 136 : 84, 230 + 400 * i];
    return (
      `<ellipse cx="${x}" cy="${y}" rx="25" ry="33" fill="${shade}"/><ellipse cx="${x}" cy="${y}" rx="16" ry="23" fill="${deep}"/>` +
      `<ellipse cx="${x + 2}" cy="${y + 3}" rx="7" ry="12" fill="${shade}"/>`
    );
  }).join('');
  const moss = Array.from({ length: Math.floor(height / 500) }, (_, i) => {
    const y = 420 + 500 * i;
    return `<path d="M${LEFT} ${y}q34 -6 38 24q22 4 12 28q10 26 -18 30q-8 26 -32 18Z" fill="#6CC08A"/><path d="M${LEFT} ${y}q34 -6 38 24q-22 -10 -38 0Z" fill="#A9DDB7"/>`;
  }).join('');
  return svg(
    WIDTH,
    height,
    `<linearGradient id="round"><stop offset="0" stop-color="${base}"/><stop offset=".06" stop-color="#FFF3DC"/><stop offset=".3" stop-color="${light}"/><stop offset=".62" stop-color="${base}"/><stop offset=".88" stop-color="${shade}"/><stop offset="1" stop-color="${deep}"/></linearGradient>` +
      `<clipPath id="trunk"><path d="${outline}"/></clipPath>` +
      `<path d="${outline}" fill="#003536" opacity=".2" transform="translate(9 5)"/>` +
      `<g clip-path="url(#trunk)"><path d="${outline}" fill="url(#round)"/>` +
      `<path d="${bark}" fill="none" stroke="${shade}" stroke-width="6" stroke-linecap="round" opacity=".75"/>${knots}${moss}</g>` +
      `<path d="${outline}" fill="none" stroke="${deep}" stroke-width="4" opacity=".55"/>`,
  );
}
