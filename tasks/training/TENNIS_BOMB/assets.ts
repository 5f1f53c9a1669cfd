/*
 * Names the task's configs, pictures and sounds in two separate groups. The helpers turn a short
 * name into an entry with folder and extension; an entry that fits neither, such as the SVG arrow,
 * is written out.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';

/**
 * `file` may hold folders: 'kids/freemode/bonus' becomes /assets/img/kids/freemode/bonus.png. `as
 * const` keeps the type a literal instead of widening it to string.
 */
const picture = (file: string) => ({ type: 'image', path: `/assets/img/${file}.png` }) as const;
const config = (id: string) => ({ type: 'xml', path: `/assets/xml/${id}.xml` }) as const;

export const ASSETS = defineAssets({
  levelsConfig: config('levelsConfig'),
  freeModeConfig: config('freeModeConfig'),
  backgroundImage: picture('backgroundImage'),
  ...sounds([
    'backgroundMusic',
    'Reload',
    'Solved',
    'Machine',
    'Basket',
    'Bonus',
    'Heal',
    'Bomb',
    'Wrong',
    'Hit',
  ]),
});

/** Shown by the page, not by the engine. */
export const LATE_ASSETS = defineAssets({
  sliderThumb: picture('flechas'),
  backArrow: { type: 'image', path: '/assets/img/back-arrow.svg' },
  bonus: picture('kids/freemode/bonus'),
  ring: picture('kids/freemode/Cesta_Icon'),
  machine: picture('kids/freemode/Lanzador_Icon'),
  speed1: picture('kids/freemode/Speed_01'),
  speed2: picture('kids/freemode/Speed_02'),
  speed3: picture('kids/freemode/Speed_03'),
  card1: picture('kids/freemode/level-1'),
  card2: picture('kids/freemode/level-2'),
  card3: picture('kids/freemode/level-3'),
});
