/**
 * Holds the scenery of the towns as compact strings of coordinates and turns them into places for
 * buildings and trees. Each constant is worked out once, when the module loads, and the layouts
 * then refer to it. Types and building places are matched by their order alone, so both lists must
 * be edited together.
 */
interface Place {
  readonly x: number;
  readonly y: number;
}

/** What stands between the roads, told by its middles. */
export interface Background {
  /**
   * The scale comes from the key of the tree table, which is a string in JavaScript and is turned
   * back into a number.
   */
  readonly trees: readonly (Place & { readonly scale: number })[];
  /** The type picks the picture. */
  readonly buildings: readonly (Place & { readonly type: number })[];
}

/** Reads places written as "240,175 560,175". */
const placesOf = (places: string): Place[] =>
  places.split(' ').map((place) => {
    // Places must be parted by exactly one space: a second one would give an empty entry, read as
    // x 0 with y undefined.
    const [x, y] = place.split(',').map(Number);
    return { x, y };
  });

/** Buildings stand in the order of their types; trees are told by their size. */
const background = (
  types: readonly number[],
  buildings: string,
  trees: Readonly<Record<number, string>>,
): Background => ({
  buildings: placesOf(buildings).map((place, i) => ({ ...place, type: types[i] })),
  trees: Object.entries(trees).flatMap(([scale, places]) =>
    placesOf(places).map((place) => ({ ...place, scale: Number(scale) })),
  ),
});

/**
 * The first type goes with the first place: building 8 stands at 240,175 and building 10 at
 * 1480,770.
 */
export const BACKGROUND_1 = background(
  [8, 7, 9, 12, 11, 10],
  '240,175 560,175 1330,170 290,760 700,760 1480,770',
  {
    1: '1780,100 760,200',
    1.1: '1870,570 840,590 1800,1020',
    1.4: '1810,790',
    1.5: '1770,280 1140,760',
  },
);

export const BACKGROUND_2 = background(
  [13, 14, 15, 16, 17, 18],
  '250,200 640,220 1420,210 260,890 660,890 1400,890',
  {
    1: '830,40 1810,160 1130,280 1400,400 430,480 750,480 1680,500 1700,810 490,880 1850,1000',
    1.1: '1850,410 840,990 1700,1020',
    1.4: '540,30 1740,40 570,410 110,470',
    1.5: '290,420 1120,920',
  },
);

/**
 * Towns that name no background get this one.
 */
export const BACKGROUND_3 = background(
  [1, 2, 3, 4, 5, 6],
  '290,215 750,180 1392,190 330,675 720,675 1450,675',
  {
    1: '1320,780 1470,780 1620,780',
    1.1: '1365,290 1480,290',
    1.4: '770,290 1710,150 690,800',
  },
);

export const BACKGROUND_4 = background(
  [25, 19, 22, 23, 24, 26],
  '280,180 960,170 1400,180 1000,545 1480,540 1300,820',
  {
    1: '1640,120 1880,220 1150,230 150,450 1160,520 80,580 1760,580 280,590',
    1.1: '1130,30 1780,110 1690,250 50,850 1590,850 60,1020 1560,1020',
    1.4: '740,60 230,810 1740,830 890,840',
    1.5: '450,600',
  },
);

export const BACKGROUND_5 = background(
  [1, 19, 2, 21, 22, 23, 24, 18],
  '1600,550 180,160 470,150 1480,150 250,560 1780,150 280,915 1640,915',
  {
    1: '330,30 510,30 480,580 600,610 590,870 1880,870 40,940 1300,990 590,1000 880,1000 1080,1000',
    1.1: '850,30 1110,50 1310,150 1310,500 1300,640',
    1.4: '820,220 1090,220 840,610',
    1.5: '1070,590',
  },
);

/**
 * A type may come more than once: building 7 stands at 560,150, at 760,150 and at 760,400.
 */
export const BACKGROUND_6 = background(
  [8, 7, 7, 7, 9, 12, 11, 10],
  '240,175 560,150 760,150 760,400 1400,180 290,470 1640,480 1480,910',
  {
    1: '1260,420 250,860',
    1.1: '1680,140 580,900',
    1.4: '800,920 370,930',
    1.5: '1730,280 1420,360',
  },
);
