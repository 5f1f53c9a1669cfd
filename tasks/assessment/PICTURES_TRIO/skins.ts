import { PICTURE_ROWS, type PictureRow, SIGN_ROWS, type SignRow } from './pictures';

/** What the skins show in different ways. Frames are those of a skin's atlas. */
export interface Skin {
  rows: readonly (PictureRow | SignRow)[];
  /** The ground of each picture of the model. */
  modelBox: { frame: string; scale: number };
  /** Widths of the pictures; without them they have their own. */
  pictureWidths?: { model: number; card: number };
}

export const SKINS: Readonly<Record<string, Skin>> = {
  essential: {
    rows: PICTURE_ROWS,
    modelBox: { frame: 'single_box.png', scale: 0.46 },
    pictureWidths: { model: 250, card: 175 },
  },
  driving: { rows: SIGN_ROWS, modelBox: { frame: 'ok.png', scale: 1 } },
};
