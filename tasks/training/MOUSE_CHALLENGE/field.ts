import { type Parts, type Size, isUpright } from '#task-framework/game/phaser/fit';

/** Where things lie and the pointer goes. It is the whole world, but on a page held upright. */
export const FIELD: Size = { width: 1920, height: 1080 };
const UPRIGHT_FIELD: Size = { width: 1080, height: 1780 };

/** On a page held upright the touch controls have room below the field. */
export const UPRIGHT: Parts = {
  board: UPRIGHT_FIELD,
  panel: { width: UPRIGHT_FIELD.width, height: 440 },
};

export const fieldIn = (world: Size) => (isUpright(world) ? UPRIGHT_FIELD : FIELD);
