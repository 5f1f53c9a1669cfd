/** Fallen from the tree above the table. */
export const leaf = (x: number, y: number, size: number, turn: number, colour = '#66B08C') =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">` +
  '<path d="M0 0C14-34 60-44 104-22C76 14 28 26 0 0Z" fill="#003536" opacity=".16" transform="translate(6 9)"/>' +
  `<path d="M0 0C14-34 60-44 104-22C76 14 28 26 0 0Z" fill="${colour}"/>` +
  '<path d="M-16 6Q40-16 92-20" fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round" opacity=".5"/></g>';

/**
 * One petal circle is set 18 above the origin and turned in steps of 72 degrees, so five of them
 * ring the centre. The shadow is drawn first and the yellow middle last, because later shapes lie
 * on top.
 */
export const blossom = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size})"><circle cx="5" cy="9" r="30" fill="#003536" opacity=".12"/>` +
  [0, 72, 144, 216, 288]
    .map((turn) => `<circle cy="-18" r="15" fill="#FFF4F0" transform="rotate(${turn})"/>`)
    .join('') +
  '<circle r="9" fill="#FFD56B"/></g>';
