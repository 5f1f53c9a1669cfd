import type { Game } from './game';

/** Shows the frames <name>_1, <name>_2… over and over. */
export function addFilm(task: Game, name: string, frames: number, frameRate: number) {
  const { anims, add } = task.scene;
  if (!anims.exists(name)) {
    anims.create({
      key: name,
      frames: anims.generateFrameNames('atlas_items', {
        prefix: `${name}_`,
        start: 1,
        end: frames,
      }),
      frameRate,
      repeat: -1,
    });
  }
  return add.sprite(0, 0, 'atlas_items', `${name}_1`).play(name);
}

/** An arrow that turns round its upright axis. */
export const addTurningArrow = (task: Game) => addFilm(task, 'arrow_top', 7, 20);
