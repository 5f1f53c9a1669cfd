import type { Parts, Size } from '#task-framework/game/phaser/fit';

const BED: Size = { width: 1455, height: 1080 };
const PANEL: Size = { width: 465, height: 1080 };
const LARGEST_PANEL = 1.65;

/** On a page held upright the panel grows into the room below the bed, so that fingers hit its buttons. */
export function panelScaleOn({ width, height }: Size): number {
  const room = (height / width) * BED.width - BED.height;
  return Math.min(Math.max(room / PANEL.height, 1), LARGEST_PANEL);
}

export function partsOn(page: Size): Parts {
  const scale = panelScaleOn(page);
  return { board: BED, panel: { width: scale * PANEL.width, height: scale * PANEL.height } };
}
