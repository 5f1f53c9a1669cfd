import type { Game } from './game';

export const POOLS = 6;
/** In each pool. */
export const PICTURES = 25;

export const FOLDER = '/assets/img/pool/';
export const pathOfPicture = (pool: number, number: number) =>
  `${FOLDER}${pool}/image${number}-min.jpg`;

/** It is there from the start. */
const STAND_IN = { texture: 'poolImage1-19', path: pathOfPicture(1, 19) };

/** Answers the texture of a picture; that of another one when it doesn't arrive. */
export async function loadPoolPicture(task: Game, pool: number, number: number): Promise<string> {
  const path = pathOfPicture(pool, number);
  if (path === STAND_IN.path) return STAND_IN.texture;
  return task.loadPicture(path).catch((error: Error) => {
    task.log(error.message, 'warn');
    return STAND_IN.texture;
  });
}
