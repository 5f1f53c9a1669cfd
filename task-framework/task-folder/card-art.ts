/** Pictures of the cards of free play that games have in common: the arrows beside them, and a bar of stars. */
import type { Art } from './art';
import type { AssetDescription } from './assets';

const picture = (file: string): AssetDescription => ({
  type: 'image',
  path: `/assets/img/${file}.png`,
});

const arrow = (way: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96"><path d="${way}" fill="none" stroke="#FFFDF8" stroke-width="13" stroke-linecap="round" stroke-linejoin="round"/></svg>`;

/** From green to red. */
const PIECES = ['#47A66B', '#86BF58', '#C4CF4B', '#FBCB45', '#F7A94A', '#EF8470', '#D9503F'];
const LAST = PIECES.length - 1;
const [WIDTH, HEIGHT] = [140, 70];

/** A piece of a bar whose ends are round. */
function barPiece(colour: string, place: number, margin: number): string {
  const radius = HEIGHT / 2 - margin;
  const [isFirst, isLast] = [place === 0, place === LAST];
  const left = isFirst ? margin + radius : 0;
  const right = isLast ? WIDTH - margin - radius : WIDTH;
  const down = isLast ? `a${radius} ${radius} 0 0 1 0 ${2 * radius}` : `v${2 * radius}`;
  const up = isFirst ? `a${radius} ${radius} 0 0 1 0 ${-2 * radius}` : '';
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}"><path fill="${colour}" d="M${left} ${margin}H${right}${down}H${left}${up}Z"/></svg>`;
}

/** For `art/index.ts`. */
export const CARD_ART = {
  'arrow-left': arrow('M56 22L30 48L56 74'),
  'arrow-right': arrow('M40 22L66 48L40 74'),
  'background-left-bar-star': barPiece('#FFFDF8', 0, 2),
  'background-middle-bar-star': barPiece('#FFFDF8', 1, 2),
  'background-right-bar-star': barPiece('#FFFDF8', LAST, 2),
  ...Object.fromEntries(PIECES.map((colour, i) => [`bar-star-${i}`, barPiece(colour, i, 12)])),
} satisfies Art;

/** For LATE_ASSETS. */
export const CARD_ASSETS = Object.fromEntries(
  Object.keys(CARD_ART).map((name) => [name, picture(name)]),
);
