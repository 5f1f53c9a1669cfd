/*
 * Turns a few control points for each layout into the dense list of points that tokens follow.
 * trackPath walks a share from 0 to 1 in equal steps, asks curveAt for x and y separately at that
 * share, then scales and shifts the result onto the screen. The steps are equal in share, not in
 * pixels, so the distance between points follows the spacing of the control points.
 */
import type { Point } from '#task-framework/core/screen-points';

interface ControlPoints {
  /** The higher, the fewer points lie on the track. */
  density: number;
  /** Moves the track up, for a cannon that stands below it. */
  raisedBy?: number;
  /**
   * x[i] and y[i] make one control point, so both lists need the same length; otherwise one share
   * would fall on different points in x and in y.
   */
  x: readonly number[];
  y: readonly number[];
}

/** From the gate to the hole. */
const TRACKS = {
  1: {
    density: 0.07,
    x: [
      1650, 1500, 1350, 1200, 1050, 900, 750, 606, 476, 375, 325, 330, 380, 476, 603, 748, 897,
      1047, 1196, 1341, 1468, 1575, 1630, 1620, 1519, 1386, 1239, 1090, 940, 793, 660, 580, 605,
      720, 864, 1014, 1157, 1240, 1240,
    ],
    y: [
      55, 55, 55, 55, 55, 55, 70, 115, 190, 302, 444, 594, 735, 850, 930, 970, 990, 990, 975, 935,
      855, 750, 610, 460, 350, 280, 250, 235, 240, 270, 340, 467, 615, 712, 755, 750, 705, 600, 500,
    ],
  },
  2: {
    density: 0.0509,
    x: [
      380, 481, 582, 683, 784, 885, 986, 1087, 1188, 1289, 1390, 1489, 1560, 1575, 1575, 1575, 1575,
      1575, 1575, 1565, 1509, 1410, 1309, 1208, 1107, 1006, 905, 804, 703, 602, 501, 420, 387, 387,
      387, 387, 387, 400, 465, 565, 666, 767, 868, 969, 1070, 1171, 1272, 1360, 1387, 1387, 1387,
      1387, 1350, 1256, 1155, 1054, 953, 852, 751, 650, 562, 540, 545, 607, 707, 808, 909, 1020,
      1140,
    ],
    y: [
      77, 77, 77, 77, 77, 77, 77, 77, 77, 77, 77, 98, 170, 270, 371, 472, 573, 674, 775, 876, 960,
      980, 985, 985, 985, 985, 985, 985, 985, 985, 975, 915, 820, 719, 618, 517, 416, 316, 239, 220,
      220, 220, 220, 220, 220, 220, 230, 280, 377, 478, 579, 680, 774, 810, 810, 810, 810, 810, 810,
      800, 750, 651, 550, 470, 455, 455, 455, 455, 455,
    ],
  },
  3: {
    density: 0.091,
    x: [
      850, 700, 555, 425, 332, 290, 290, 355, 459, 586, 729, 877, 1027, 1176, 1322, 1460, 1580,
      1655, 1680, 1647, 1559, 1438, 1300, 1100,
    ],
    y: [
      70, 75, 115, 190, 308, 452, 602, 737, 840, 925, 970, 995, 995, 980, 945, 885, 795, 665, 517,
      371, 249, 160, 100, 55,
    ],
  },
  5: {
    density: 0.104,
    x: [
      1820, 1670, 1520, 1370, 1220, 1070, 920, 770, 620, 471, 333, 230, 170, 160, 195, 267, 379,
      520, 668, 818, 962, 1090, 1177, 1220, 1240, 1260, 1405, 1555, 1705, 1800,
    ],
    y: [
      70, 70, 70, 70, 70, 70, 70, 70, 70, 85, 145, 254, 392, 542, 688, 820, 920, 970, 992, 992, 950,
      872, 750, 606, 457, 308, 270, 270, 270, 270,
    ],
  },
  7: {
    density: 0.067,
    raisedBy: 90,
    x: [
      320, 320, 320, 320, 320, 320, 320, 320, 320, 364, 461, 550, 575, 575, 575, 575, 575, 575, 575,
      590, 680, 780, 835, 835, 835, 835, 835, 835, 835, 845, 900, 999, 1075, 1085, 1090, 1090, 1090,
      1089, 1088, 1085, 1130, 1221, 1315, 1350, 1351, 1351, 1351, 1351, 1351, 1351, 1370, 1448,
      1548, 1630, 1645, 1645, 1645, 1645, 1645, 1645, 1645,
    ],
    y: [
      1000, 900, 800, 700, 600, 500, 400, 300, 200, 110, 85, 131, 228, 328, 428, 528, 628, 728, 828,
      927, 970, 960, 876, 776, 676, 576, 476, 376, 276, 177, 94, 85, 150, 250, 350, 450, 550, 650,
      750, 850, 939, 980, 945, 851, 751, 651, 551, 451, 351, 251, 153, 90, 90, 148, 247, 347, 447,
      547, 647, 747, 847,
    ],
  },
} satisfies Record<number, ControlPoints>;

export type LayoutId = keyof typeof TRACKS;
/**
 * Object.keys gives strings, hence the conversion. Integer keys come in ascending order: 1, 2, 3,
 * 5, 7.
 */
export const LAYOUT_IDS = Object.keys(TRACKS).map(Number) as LayoutId[];

const WORLD_WIDTH = 1920;

/**
 * The points along which the tokens ride, one in each step of play. A higher speed spreads fewer points over the same
 * track.
 */
export function trackPath(layout: LayoutId, speed: number): Point[] {
  // The wider type is needed to read raisedBy, since satisfies keeps the exact type of each layout
  // and just layout 7 has that field.
  const { density, raisedBy = 0, x, y }: ControlPoints = TRACKS[layout];
  // The speed must be above 0, or the share never grows and the loop doesn't end. On layout 1,
  // speed 10 gives a step of about 0.000365 and 2743 points; speed 20 gives 1372.
  const step = (density * speed) / WORLD_WIDTH;
  const path: Point[] = [];
  for (let share = 0; share <= 1; share += step) {
    // Layout 1 starts at 1650, 55, which becomes 1573.5, 148.95. Layout 7 starts at 320, 1000 and
    // ends up at 389.8, 900, with its 90 taken off y.
    path.push({ x: 0.89 * curveAt(x, share) + 105, y: 0.89 * curveAt(y, share) + 100 - raisedBy });
  }
  return path;
}

/** A Catmull-Rom curve through all values; 0 gives the first one and 1 the last. */
function curveAt(values: readonly number[], share: number): number {
  // For the values 0, 10, 20 and share 0.75, place is 1.5: halfway between 10 and 20, with i = 1
  // and t = 0.5.
  const last = values.length - 1;
  const place = last * share;
  const i = Math.floor(place);
  const t = place - i;
  // Indices beyond either end are clamped, so the end values stand in for missing neighbours. At
  // share 1 this also keeps i + 1 inside the list.
  const [before, from, to, after] = [i - 1, i, i + 1, i + 2].map(
    (at) => values[Math.min(Math.max(at, 0), last)],
  );
  // Each slope is half the distance between the neighbours on both sides, which lets adjoining
  // pieces meet without a kink. In the example above the slopes are 10 and 5, and the result is
  // 15.625.
  const [slope, nextSlope] = [(to - before) / 2, (after - from) / 2];
  return (
    (2 * (from - to) + slope + nextSlope) * t ** 3 +
    (3 * (to - from) - 2 * slope - nextSlope) * t ** 2 +
    slope * t +
    from
  );
}
