import { cutTo, roundedBox, shape } from '#task-framework/task-folder/drawing-kit';
import { lit, painted } from './paint';

const tile = roundedBox(0, 0, 96, 96, 26);

/** One object on one ground of two near tones, as the icons of games have it. */
export const icon = (ground: readonly [light: string, deep: string], content: string) =>
  painted(96, cutTo(tile, shape(tile, lit(...ground)) + content));
