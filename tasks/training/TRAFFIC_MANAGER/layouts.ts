/*
 * Describes the towns as data: where roads and rails run, which way their lanes lead and where the
 * lights stand. The tables are written in shorthand, with an arrow for each lane and a short plan
 * for each light, and small functions work out the full records from it while the module loads.
 * Levels then ask for a town by its number and get the shared record itself, not a copy, so it has
 * to stay unchanged.
 */
import {
  BACKGROUND_1,
  BACKGROUND_2,
  BACKGROUND_3,
  BACKGROUND_4,
  BACKGROUND_5,
  BACKGROUND_6,
  type Background,
} from './backgrounds';

/**
 * These words also go into the frame names of the housings, as in semaforo-vertical.png, so
 * renaming one means renaming a picture.
 */
export type Orientation = 'vertical' | 'horizontal';
export type Side = 'left' | 'right' | 'top' | 'bottom';

/** 1 is to the right or down, -1 to the left or up. */
export type Sense = 1 | -1;

/**
 * Side, height and orientation are worked out by `road` from the place of the light and its lanes;
 * the tables don't state them.
 */
export interface LightRecord {
  /** The middle of its housing. */
  readonly x: number;
  readonly y: number;
  /** The player's own, one that also turns green by itself ("partial"), or one that the player can't switch. */
  readonly controlled: boolean | 'partial';
  /** Where the ring is that shows the time until the light changes by itself. */
  readonly timer?: Side;
  /** Faces the road; the arrow sits there. */
  readonly side: Side;
  /** Where the arrow is shifted to: there the governed lanes lead. */
  readonly height: Side;
  /** Governed lanes of its road. */
  readonly lanes: readonly number[];
  /** Of the housing. */
  readonly orientation: Orientation;
}

export interface RoadRecord {
  readonly orientation: Orientation;
  /** The middle line: x of a vertical road, y of a horizontal one. */
  readonly position: number;
  /** From the left, or from the top. */
  readonly lanes: readonly { readonly sense: Sense }[];
  /**
   * A light belongs to the road whose lanes it governs. Its lane numbers are places in the list
   * above, counted from 0.
   */
  readonly trafficLights: readonly LightRecord[];
}

export interface RailRecord {
  readonly orientation: Orientation;
  /**
   * As with roads, x of a vertical rail and y of a horizontal one.
   */
  readonly position: number;
  readonly sense: Sense;
}

export interface Layout {
  readonly background: Background;
  readonly roads: readonly RoadRecord[];
  readonly rails: readonly RailRecord[];
  /** Where the host's insets push the town inwards. */
  readonly margins: readonly Side[];
}

type Arrow = '↓' | '↑' | '→' | '←';
/**
 * What the tables say about a light. The rest follows from the road to which it is given.
 */
interface LightPlan extends Pick<LightRecord, 'x' | 'y' | 'controlled' | 'timer'> {
  /** Default: all lanes of the road. */
  lanes?: readonly number[];
  /** The housing doesn't stand as its road does. */
  isTurned?: boolean;
}
/**
 * Place and control are left out, as the three functions below settle them.
 */
type More = Omit<Partial<LightPlan>, 'x' | 'y' | 'controlled'>;

/**
 * In these three functions `more` is spread last, so it can replace the defaults.
 */
const player = (x: number, y: number, more?: More): LightPlan => ({
  x,
  y,
  controlled: true,
  ...more,
});
/**
 * The ring sits on the right unless the table says otherwise, as for the light at 425,1020, which
 * has it on the left.
 */
const automatic = (x: number, y: number, more?: More): LightPlan => ({
  x,
  y,
  controlled: 'partial',
  timer: 'right',
  ...more,
});
/**
 * The tables use these on horizontal roads only, where being turned makes the housing vertical.
 */
const uncontrolled = (x: number, y: number, more?: More): LightPlan => ({
  x,
  y,
  controlled: false,
  timer: 'top',
  isTurned: true,
  ...more,
});

/**
 * Whatever isn't an arrow up or down counts as horizontal, so a mistyped character in a road goes
 * unnoticed.
 */
const orientationOf = (arrow: string): Orientation =>
  '↓↑'.includes(arrow) ? 'vertical' : 'horizontal';
/**
 * Down and right are positive because y and x grow that way on the canvas.
 */
const senseOf = (arrow: string): Sense => ('↓→'.includes(arrow) ? 1 : -1);

/** An arrow for each lane. */
function road(position: number, arrows: string, ...lights: LightPlan[]): RoadRecord {
  // The first arrow settles the direction of the whole road; the others only add their sense.
  // Arrows of one road must therefore lie on the same axis.
  const orientation = orientationOf(arrows[0]);
  const isVertical = orientation === 'vertical';
  // Spreading the string gives one character per lane: '←→' becomes an upper lane with sense -1
  // and a lower one with sense 1.
  const lanes = [...arrows].map((arrow) => ({ sense: senseOf(arrow) }));
  // The first two sides lie across the road, the last two along it, in the order in which
  // coordinates grow.
  const [before, behind, start, end] = isVertical
    ? (['left', 'right', 'top', 'bottom'] as const)
    : (['top', 'bottom', 'left', 'right'] as const);

  // `isTurned` is taken out here so that it doesn't end up in the record; only the orientation
  // keeps its effect.
  const trafficLights = lights.map(({ isTurned = false, ...light }): LightRecord => {
    // Without lanes of its own, a light on '↓↓↓' governs 0, 1 and 2.
    const governed = light.lanes ?? lanes.map((_, i) => i);
    // A light at x 1135 beside a road at 985 stands behind it, to the right, and so faces left.
    const isBehind = (isVertical ? light.x : light.y) > position;
    // The first governed lane alone decides where the arrow is shifted, so the lanes of one light
    // should lead the same way. On the road '←→' at 460, the light at 835,605 governs lane 1: its
    // side is top and its height right. Its partner at 1135,315 governs lane 0 and gets bottom and
    // left.
    return {
      ...light,
      lanes: governed,
      side: isBehind ? before : behind,
      height: lanes[governed[0]].sense === 1 ? end : start,
      orientation: isVertical === isTurned ? 'horizontal' : 'vertical',
    };
  });
  return { orientation, position, lanes, trafficLights };
}

/**
 * A rail is a single track, so one arrow gives both its orientation and its sense.
 */
const rail = (position: number, arrow: Arrow): RailRecord => ({
  orientation: orientationOf(arrow),
  position,
  sense: senseOf(arrow),
});

interface Plan {
  background?: Background;
  roads: readonly RoadRecord[];
  rails?: readonly RailRecord[];
  margins?: readonly Side[];
}

/**
 * The towns that leave out the background all have a vertical road at 985. Buildings and trees
 * have fixed places, so a town with its roads elsewhere has to name a background that leaves them
 * free.
 */
const town = ({ background = BACKGROUND_3, roads, rails = [], margins = [] }: Plan): Layout => ({
  background,
  roads,
  rails,
  margins,
});

/** Four roads around a block. */
const block = (
  down: LightPlan,
  upper: LightPlan | undefined,
  lower: LightPlan,
  left: LightPlan,
) => [
  road(985, '↓↓↓', down),
  road(460, '←←←', ...(upper ? [upper] : [])),
  road(920, '←←←', lower),
  road(590, '↓', left),
];
/**
 * Towns 8 and 16 share these very roads and differ only in their margins.
 */
const playersBlock = block(
  player(1135, 275),
  player(1165, 610),
  player(1165, 770),
  player(690, 275),
);

/** By the numbers that the level files name. The first 18 have only the player's own lights. */
const GRAPH_LEVELS: readonly Layout[] = [
  town({
    roads: [road(985, '↓', player(1085, 780)), road(920, '←')],
    margins: ['top', 'right'],
  }),
  town({
    roads: [road(985, '↓↓', player(1115, 760)), road(920, '←←')],
    margins: ['top', 'right'],
  }),
  town({
    roads: [road(985, '↓↓', player(1115, 320), player(1115, 780)), road(460, '←'), road(920, '→')],
  }),
  town({ roads: [road(985, '↓↓', player(1115, 320)), road(460, '←'), road(920, '→')] }),
  town({
    background: BACKGROUND_1,
    roads: [road(960, '↑', player(1060, 595)), road(420, '←←←')],
    margins: ['top', 'right'],
  }),
  town({
    background: BACKGROUND_1,
    roads: [road(960, '↑↑', player(1090, 595)), road(420, '←←←')],
    margins: ['top', 'right'],
  }),
  town({
    roads: [road(985, '↓↓↓', player(1135, 735)), road(920, '←←←')],
    margins: ['top', 'right'],
  }),
  town({ roads: playersBlock }),
  town({
    roads: [
      road(985, '↓↓↓', player(1135, 300), player(1135, 760)),
      road(460, '←→'),
      road(920, '←→'),
    ],
  }),
  town({
    background: BACKGROUND_6,
    roads: [road(960, '↓↓↓', player(1135, 545, { isTurned: true })), road(700, '→→→')],
    margins: ['top', 'left'],
  }),
  town({
    background: BACKGROUND_4,
    roads: [road(600, '↓', player(700, 240), player(700, 560)), road(380, '→'), road(700, '→')],
    margins: ['top', 'left'],
  }),
  town({
    background: BACKGROUND_4,
    roads: [road(600, '↓↓', player(730, 240)), road(380, '←', player(760, 480)), road(700, '→')],
    margins: ['top'],
  }),
  town({
    background: BACKGROUND_4,
    roads: [road(600, '↓↓↓', player(750, 240), player(750, 560)), road(380, '→'), road(700, '←')],
    margins: ['top'],
  }),
  town({
    background: BACKGROUND_2,
    roads: [road(960, '↓↓↓', player(1110, 435)), road(640, '←←←←')],
  }),
  town({
    background: BACKGROUND_4,
    roads: [road(600, '↓↓↓'), road(380, '→', player(420, 480)), road(700, '→', player(420, 800))],
    margins: ['top', 'left'],
  }),
  town({ roads: playersBlock, margins: ['right'] }),
  town({
    roads: block(player(1135, 275), undefined, player(1165, 770), player(690, 275)),
    margins: ['right'],
  }),
  town({
    background: BACKGROUND_2,
    roads: [road(960, '↓↓↓', player(1110, 435)), road(640, '←←←←')],
    margins: ['top'],
  }),

  // 19 to 24: lights that turn green by themselves.
  town({ roads: block(automatic(1135, 275), undefined, player(1165, 770), player(690, 275)) }),
  town({
    roads: block(
      player(1135, 275),
      automatic(1165, 610),
      automatic(1165, 770),
      automatic(690, 275),
    ),
    margins: ['right'],
  }),
  town({
    roads: [
      road(985, '↓↓↓', automatic(1135, 300), automatic(1135, 760)),
      road(460, '←←'),
      road(920, '→→'),
    ],
  }),
  town({
    background: BACKGROUND_4,
    roads: [road(600, '↓', player(700, 240), automatic(700, 560)), road(380, '→'), road(700, '→')],
    margins: ['top', 'left'],
  }),
  town({
    roads: [
      road(590, '↓↓', player(720, 320)),
      road(460, '←'),
      road(860, '→'),
      road(985, '↑↑', automatic(1145, 960, { isTurned: true }), automatic(1115, 590)),
    ],
  }),
  town({
    roads: [
      road(985, '↑↑', automatic(1145, 1010, { isTurned: true })),
      road(460, '←'),
      road(920, '→', automatic(425, 1020, { timer: 'left' })),
      road(590, '↓↓', automatic(720, 320, { timer: 'top' })),
    ],
  }),

  // 25 to 30: lights that the player can't switch.
  town({ roads: [road(985, '↓↓↓', player(835, 780)), road(920, '←', uncontrolled(1135, 795))] }),
  town({
    roads: [
      road(985, '↓↓↓', player(835, 320)),
      road(460, '←', uncontrolled(1135, 335)),
      road(920, '←', uncontrolled(1135, 795)),
    ],
    margins: ['right'],
  }),
  town({
    roads: [
      road(985, '↓↓↓', player(835, 300)),
      road(
        460,
        '←→',
        uncontrolled(1135, 315, { lanes: [0] }),
        uncontrolled(835, 605, { lanes: [1], timer: 'left' }),
      ),
    ],
    margins: ['top'],
  }),
  town({
    roads: [
      road(985, '↓↓↓', player(835, 780)),
      road(920, '←', uncontrolled(1135, 795)),
      road(590, '↓', player(690, 780)),
    ],
    margins: ['top', 'right'],
  }),
  town({
    roads: [
      road(985, '↓↓↓', player(835, 320), player(835, 780)),
      road(460, '←', uncontrolled(1135, 335)),
      road(920, '←', uncontrolled(1135, 795)),
    ],
    margins: ['right'],
  }),
  town({
    roads: [
      road(985, '↓↓↓', player(835, 300), player(835, 780)),
      road(920, '←', uncontrolled(1135, 795)),
      road(
        460,
        '←→',
        uncontrolled(1135, 315, { lanes: [0] }),
        uncontrolled(835, 605, { lanes: [1], timer: 'left' }),
      ),
    ],
  }),

  // 31 to 36: trains.
  town({
    background: BACKGROUND_4,
    roads: [road(600, '↓', player(700, 560))],
    rails: [rail(700, '→')],
    margins: ['left'],
  }),
  town({
    background: BACKGROUND_4,
    roads: [road(600, '↓', player(700, 240), player(700, 560)), road(380, '←')],
    rails: [rail(700, '→')],
    margins: ['top'],
  }),
  town({
    background: BACKGROUND_4,
    roads: [road(600, '↓', player(700, 240), player(700, 560), player(700, 800)), road(380, '←')],
    rails: [rail(700, '→'), rail(940, '→')],
    margins: ['top'],
  }),
  town({
    background: BACKGROUND_5,
    roads: [road(340, '→→', player(820, 470)), road(760, '←←', player(1100, 890))],
    rails: [rail(960, '↓')],
    margins: ['right'],
  }),
  town({
    background: BACKGROUND_5,
    roads: [road(340, '→→', player(560, 470)), road(760, '←←', player(1360, 890))],
    rails: [rail(700, '↓'), rail(1220, '↑')],
    margins: ['right'],
  }),
  town({
    background: BACKGROUND_5,
    roads: [
      road(340, '→→', player(560, 470), player(1080, 470)),
      road(760, '←←', player(1360, 890), player(840, 890)),
    ],
    rails: [rail(700, '↓'), rail(1220, '↑')],
  }),
];

/**
 * The highest number that `layoutOf` accepts, 36 with the towns above. New towns belong at the
 * end, as one put in between would shift the numbers of those after it.
 */
export const GRAPH_LEVEL_COUNT = GRAPH_LEVELS.length;

/** The town with a number from 1 on. */
export function layoutOf(graphics: number): Layout {
  // Numbers start at 1 and the list at 0, so town 1 is the first entry.
  const layout = GRAPH_LEVELS[graphics - 1];
  // 0, 37 and fractions such as 2.5 all find no entry. The error then names the wrong number at
  // once, instead of a failure later when the roads are read.
  if (!layout) throw new Error(`There is no town ${graphics}: must be 1 to ${GRAPH_LEVEL_COUNT}`);
  return layout;
}
