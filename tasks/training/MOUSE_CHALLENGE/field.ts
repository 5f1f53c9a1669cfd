import { type Size, isUpright, worldFilling } from '#task-framework/game/phaser/fit';

/** Where things lie and the pointer goes. It is the whole world, but on a page held upright. */
export const FIELD: Size = { width: 1920, height: 1080 };
export const UPRIGHT_FIELD: Size = { width: 1080, height: 1780 };

/** Pixels for the touch controls, below the field of a page held upright. */
const ROOM_BELOW = 140;

export const fieldIn = (world: Size) => (isUpright(world) ? UPRIGHT_FIELD : FIELD);

export function worldOn(page: Size): Size | undefined {
  if (!isUpright(page)) return undefined;
  const { width, height } = UPRIGHT_FIELD;
  return worldFilling(page, { width, height: height / (1 - ROOM_BELOW / page.height) });
}
