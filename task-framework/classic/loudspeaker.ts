/** The sign of words that are heard: a drawing of `size`, in one colour. */
export const loudspeaker = (size: number, colour: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 120 120">` +
  `<g fill="none" stroke="${colour}" stroke-width="9" stroke-linecap="round" stroke-linejoin="round">` +
  `<path d="M15 46H32L58 25V95L32 74H15Z" fill="${colour}"/>` +
  `<path d="M75 45A21 21 0 0 1 75 75M89 29A43 43 0 0 1 89 91"/></g></svg>`;
