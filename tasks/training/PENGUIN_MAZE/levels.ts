import { defineLevels, flag, list, optional, whole } from '#task-framework/task-folder/levels';

type Rule = 'arrows' | 'portals' | 'numbermovements' | 'time';
type Size = readonly [width: number, height: number];

/** Each size holds for a third of the seeds. Not every seed is good: the tests say which. */
const mazes = (
  targetScore: number,
  rules: readonly Rule[],
  sizes: readonly Size[],
  seeds: number[],
) => ({
  sublevels: seeds.map((seed, i) => ({
    seed,
    mazesize: sizes[Math.floor((i * sizes.length) / seeds.length)],
    targetScore,
    ...Object.fromEntries(rules.map((rule) => [rule, true])),
  })),
});

export const levelsConfig = defineLevels({
  level: {},
  sublevel: {
    seed: whole(0),
    mazesize: list(whole(7, 19)),
    /** Cells that turn the penguin. */
    arrows: optional(flag()),
    portals: optional(flag()),
    /** The moves are counted. */
    numbermovements: optional(flag()),
    /** The maze must be clean before a clock has run down. */
    time: optional(flag()),
  },
  levels: [
    mazes(
      340,
      [],
      [
        [7, 7],
        [9, 7],
        [11, 9],
      ],
      [415, 103, 1748, 185, 985, 384, 13, 144, 292, 130, 36, 1333, 500, 155, 280, 348, 866, 1677],
    ),
    mazes(
      355,
      ['arrows'],
      [
        [9, 7],
        [11, 9],
        [13, 9],
      ],
      [
        553, 687, 370, 399, 191, 1846, 1955, 1584, 315, 1150, 291, 719, 340, 1215, 920, 1823, 526,
        1220,
      ],
    ),
    mazes(
      370,
      ['portals'],
      [
        [9, 7],
        [11, 9],
        [13, 9],
      ],
      [
        807, 652, 377, 1142, 566, 602, 585, 598, 1087, 1487, 1323, 972, 1299, 301, 1246, 907, 73,
        1911,
      ],
    ),
    mazes(
      385,
      ['numbermovements'],
      [
        [9, 7],
        [11, 9],
        [13, 9],
      ],
      [
        420, 27, 1421, 199, 1162, 426, 28, 1723, 145, 428, 536, 23, 1693, 1383, 944, 1436, 504,
        1916,
      ],
    ),
    mazes(
      400,
      ['time'],
      [
        [9, 9],
        [11, 9],
        [13, 9],
      ],
      [
        949, 737, 1152, 1201, 1151, 1646, 1114, 153, 1607, 1649, 1200, 373, 1059, 793, 880, 1181,
        821, 1106,
      ],
    ),
    mazes(
      415,
      ['arrows', 'portals'],
      [
        [11, 9],
        [13, 9],
        [15, 11],
      ],
      [
        25, 678, 349, 1950, 1452, 1174, 1282, 1897, 787, 184, 222, 849, 355, 1483, 693, 1439, 1620,
        294,
      ],
    ),
    mazes(
      430,
      ['arrows', 'numbermovements'],
      [
        [11, 9],
        [13, 9],
        [15, 11],
      ],
      [
        71, 1466, 166, 1867, 1369, 1810, 943, 1915, 1344, 21, 1028, 1672, 950, 89, 1422, 1590, 1690,
        1520,
      ],
    ),
    mazes(
      445,
      ['portals', 'time'],
      [
        [11, 9],
        [13, 9],
        [15, 11],
      ],
      [
        1407, 1622, 1294, 104, 1477, 1247, 1351, 516, 801, 1050, 772, 1399, 1565, 1394, 877, 1505,
        432, 1826,
      ],
    ),
    mazes(
      460,
      ['arrows', 'portals', 'numbermovements'],
      [
        [13, 9],
        [15, 11],
        [17, 11],
      ],
      [
        1645, 1501, 1081, 322, 1281, 667, 1042, 74, 632, 804, 1668, 1747, 889, 1628, 1937, 1125,
        306, 1467,
      ],
    ),
    mazes(
      475,
      ['numbermovements', 'time'],
      [
        [13, 9],
        [15, 11],
        [17, 11],
      ],
      [
        484, 93, 351, 1947, 865, 388, 578, 1022, 777, 1963, 1419, 626, 609, 1516, 658, 1165, 661,
        1010,
      ],
    ),
    mazes(
      490,
      ['arrows', 'portals', 'time'],
      [
        [15, 11],
        [17, 11],
        [19, 11],
      ],
      [
        1304, 1268, 189, 761, 1184, 486, 262, 1988, 402, 1926, 545, 450, 1206, 1275, 212, 182, 277,
        1683,
      ],
    ),
    mazes(
      505,
      ['arrows', 'portals', 'numbermovements', 'time'],
      [
        [15, 11],
        [17, 11],
        [19, 11],
      ],
      [
        1038, 1386, 230, 999, 1222, 1280, 303, 1562, 1285, 1476, 1504, 1874, 1172, 549, 1302, 1128,
        146,
      ],
    ),
  ],
});
