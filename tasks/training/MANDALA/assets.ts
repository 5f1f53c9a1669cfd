/*
 * Describes the game's files in two tables: the level configuration in one, the drawings and the
 * parts of the colour bar in the other.
 */
import { type AssetDescription, defineAssets } from '#task-framework/task-folder/assets';

export const ASSETS = defineAssets({
  levels: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
});

/**
 * The name is level and sublevel written together, as the board asks for it: level 1, sublevel 2
 * gives `mandalas/12`.
 */
const drawing = (name: string): AssetDescription => ({
  type: 'svg',
  path: `/assets/img/kids/mandalas/${name}.svg`,
  from: `mandalas/${name}`,
});

/**
 * `from` lets two entries share one source: bar_background_portrait has a path of its own but
 * comes from `ui/bar_background`.
 */
const partOfBar = (name: string, from = name): AssetDescription => ({
  type: 'image',
  path: `/assets/img/kids/ui/${name}.png`,
  from: `ui/${from}`,
  scale: 3,
});

export const LATE_ASSETS = defineAssets({
  mandala10: drawing('10'),
  mandala11: drawing('11'),
  mandala12: drawing('12'),
  mandala13: drawing('13'),
  mandala14: drawing('14'),
  mandala15: drawing('15'),
  neutral: drawing('neutral'),
  bar_background: partOfBar('bar_background'),
  bar_background_portrait: partOfBar('bar_background_portrait', 'bar_background'),
  arrow_top: partOfBar('arrow_top'),
  inverse_background: partOfBar('inverse_background'),
  inverse_background_rot: partOfBar('inverse_background_rot'),
  inverse_arrows: partOfBar('inverse_arrows'),
});
