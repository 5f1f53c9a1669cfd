import { figures } from '#task-framework/task-folder/figures';

/** In the upper left corner of a tile's face. */
export const figure = (number: number, colour: string) =>
  `<g fill="${colour}" stroke="#FFFDF8" stroke-width="24" stroke-linejoin="round" paint-order="stroke">${figures(number, 76, 35, 43)}</g>`;
