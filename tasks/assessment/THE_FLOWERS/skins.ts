/** How a skin shows the flowers and the box that says whose turn it is. */
export interface Skin {
  /** Each place turns its flower by an angle of its own. */
  isTurned: boolean;
  turnScale: number;
  turnBoxAlpha: number;
}

export const SKINS: Readonly<Record<string, Skin>> = {
  essential: { isTurned: false, turnScale: 1, turnBoxAlpha: 1 },
  old: { isTurned: true, turnScale: 1, turnBoxAlpha: 1 },
  driving: { isTurned: true, turnScale: 0.9, turnBoxAlpha: 0.7 },
};
