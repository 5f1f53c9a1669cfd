import type { Art } from '#task-framework/task-folder/art';

const arrow = (way: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96"><path d="${way}" fill="none" stroke="#FFFDF8" stroke-width="13" stroke-linecap="round" stroke-linejoin="round"/></svg>`;

/** From green to red. */
const PIECES = ['#47A66B', '#86BF58', '#C4CF4B', '#FBCB45', '#F7A94A', '#EF8470', '#D9503F'];
const LAST = PIECES.length - 1;

/** A piece of a bar whose ends are round. */
function barPiece(colour: string, place: number, margin: number): string {
  const [left, right] = [place === 0 ? margin : 0, place === LAST ? 140 - margin : 140];
  const radius = 35 - margin;
  const corner = (isRound: boolean) => (isRound ? radius : 0);
  const [a, b] = [corner(place === 0), corner(place === LAST)];
  return `<svg xmlns="http://www.w3.org/2000/svg" width="140" height="70"><path fill="${colour}" d="M${left + a} ${margin}H${right - b}${b ? `a${b} ${b} 0 0 1 0 ${2 * b}` : `V${70 - margin}`}H${left + a}${a ? `a${a} ${a} 0 0 1 0 ${-2 * a}` : ''}Z"/></svg>`;
}

export default {
  backgroundImage: `<svg xmlns="http://www.w3.org/2000/svg" width="960" height="540"><defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="#C8F5D7"/><stop offset="1" stop-color="#F0F0DC"/></linearGradient></defs><path fill="url(#sky)" d="M0 0H960V540H0Z"/></svg>`,
  hint: { icon: 'fluent-emoji-flat:light-bulb', frame: 96 },
  'arrow-left': arrow('M56 22L30 48L56 74'),
  'arrow-right': arrow('M40 22L66 48L40 74'),
  'background-left-bar-star': barPiece('#FFFDF8', 0, 2),
  'background-middle-bar-star': barPiece('#FFFDF8', 1, 2),
  'background-right-bar-star': barPiece('#FFFDF8', LAST, 2),
  ...Object.fromEntries(PIECES.map((colour, i) => [`bar-star-${i}`, barPiece(colour, i, 12)])),
  // The one that points in tutorials.
  hand: { packageFile: '../task-framework/tutorials/hand.svg' },
} satisfies Art;
