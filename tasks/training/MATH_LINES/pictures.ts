import type { LayoutId } from './track';

export const TRACKS_FOLDER = '/assets/img/kids/tracks/';

/** The ground below the belt, and the belt with its slats in two places. */
export const trackPictures = (layout: LayoutId) => ({
  ground: `${TRACKS_FOLDER}fondo_nivel${layout}.png`,
  belt: `${TRACKS_FOLDER}vias_level${layout}_1.png`,
  movedBelt: `${TRACKS_FOLDER}vias_level${layout}_2.png`,
});

/** Frames of the puff at the cannon's muzzle. */
export const SMOKE = [1, 2, 3, 4, 5].map((i) => `humo-${i}.png`);
