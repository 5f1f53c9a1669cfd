/*
 * Draws the instruments of a race as SVG strings: a dial with needle and hub, curved gauges with a
 * ball, a traffic light with its lamps, and the rim of the map. Angles on the dial are degrees
 * clockwise from upright, and onDial alone turns them into coordinates for the arcs and ticks.
 * Needle, ball and lamps are frames apart from their backgrounds, so they can be moved or shown on
 * their own.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { type Material, circle, glint, roundedBox, solid, svg } from '#task-framework/task-folder/drawing-kit';

/**
 * Half of the dial's picture, which is 420 wide and high.
 */
const MIDDLE = 210;
/** The needle sweeps so far to each side of upright. */
const SWEEP = 117;

/**
 * Sine for x and minus cosine for y put 0 at the top and let positive degrees run to the right: 90
 * at radius 158 gives "368.0 210.0".
 */
const onDial = (degrees: number, radius: number) => {
  const angle = (degrees * Math.PI) / 180;
  return `${(MIDDLE + radius * Math.sin(angle)).toFixed(1)} ${(MIDDLE - radius * Math.cos(angle)).toFixed(1)}`;
};

/**
 * SVG needs the large-arc flag for more than 180 degrees. The full scale spans 234 and sets it,
 * the part from 30 to 117 spans 87 and does not. With the wrong flag the arc would follow another
 * circle.
 */
const arc = (from: number, to: number, colour: string) =>
  `<path d="M${onDial(from, 158)}A158 158 0 ${to - from > 180 ? 1 : 0} 1 ${onDial(to, 158)}" fill="none" stroke="${colour}" stroke-width="20" stroke-linecap="round"/>`;

function dial(): string {
  // Thirteen ticks make twelve gaps of 19.5 degrees, with a tick on both ends of the sweep.
  const ticks = Array.from({ length: 13 }, (_, i) => {
    const degrees = -SWEEP + (2 * SWEEP * i) / 12;
    // Every third tick is long, both ends and the upright one included. Ticks grow inwards from
    // radius 134, to 110 or 121, and so stay clear of the coloured arc.
    const length = i % 3 === 0 ? 24 : 13;
    return `<path d="M${onDial(degrees, 134)}L${onDial(degrees, 134 - length)}" stroke="#173E41" stroke-width="${i % 3 === 0 ? 7 : 4}" stroke-linecap="round"/>`;
  });
  // The arc from 30 degrees on is painted over the pale one and has to come after it.
  return svg(
    420,
    420,
    `<path d="${circle(MIDDLE, MIDDLE, 198)}" fill="#003536" opacity=".22" transform="translate(4 8)"/>` +
      solid(circle(MIDDLE, MIDDLE, 200), 'teal', { depth: 16 }) +
      `<path d="${circle(MIDDLE, MIDDLE, 182)}" fill="#00484A"/><path d="${circle(MIDDLE, MIDDLE, 178)}" fill="#FFFDF8"/>` +
      arc(-SWEEP, SWEEP, '#EDE1CB') +
      arc(30, SWEEP, '#FFBB01') +
      ticks.join('') +
      glint(92, 70, 26, 8, 0.5),
  );
}

/** Slightly curved, with its ends up. */
const gauge = (light: string, base: string) =>
  svg(
    360,
    60,
    '<path d="M26 22Q180 46 334 22" fill="none" stroke="#003536" stroke-opacity=".3" stroke-width="40" stroke-linecap="round" transform="translate(1 3)"/>' +
      '<path d="M26 22Q180 46 334 22" fill="none" stroke="#FFFDF8" stroke-width="38" stroke-linecap="round"/>' +
      `<path d="M26 22Q180 46 334 22" fill="none" stroke="${base}" stroke-width="26" stroke-linecap="round"/>` +
      `<path d="M28 16Q180 40 332 16" fill="none" stroke="${light}" stroke-width="6" stroke-linecap="round" opacity=".8"/>`,
  );

/**
 * All measures follow from the size, so lamps of different sizes look alike. A size of 108 gives a
 * radius of 50, a size of 84 gives 38.
 */
const lamp = (size: number, material: Material) => {
  const middle = size / 2;
  return svg(
    size,
    size,
    solid(circle(middle, middle, middle - 4), material, { depth: size / 14 }) +
      glint(middle - size / 6, middle - size / 5, size / 9, size / 18),
  );
};

/** Middles of the dark places, as shares of the height, and their radii. */
const PLACES = [
  [0.172, 52],
  [0.355, 40],
  [0.5, 40],
  [0.645, 40],
  [0.828, 52],
];

function trafficLight(): string {
  const housing = roundedBox(6, 4, 136, 606, 46);
  // On a height of 620 the middles lie at about 107, 220, 310, 400 and 513. The radii of 52 and 40
  // are 2 more than those of the large and small lamps, so at equal scale a thin dark rim stays
  // round a lamp.
  const places = PLACES.map(
    ([share, radius]) =>
      `<path d="${circle(75, share * 620, radius + 6)}" fill="#0D2D30"/><path d="${circle(75, share * 620 + 3, radius)}" fill="#2F5558"/>`,
  );
  return svg(
    150,
    620,
    `<path d="${housing}" fill="#003536" opacity=".25" transform="translate(3 6)"/>` +
      solid(housing, 'teal', { ground: 'dark', depth: 12, rim: 0.5 }) +
      places.join(''),
  );
}

/** Lies round the window in which the road passes. */
const mapRim = svg(
  260,
  420,
  `<path d="${roundedBox(6, 7, 248, 408, 22)}" fill="none" stroke="#003536" stroke-opacity=".3" stroke-width="10"/>` +
    `<path d="${roundedBox(6, 6, 248, 408, 22)}" fill="none" stroke="#FFFDF8" stroke-width="12"/>`,
);

/**
 * The needle is drawn upright, which is 0 on the dial, so it can be turned by dial degrees as they
 * are. The three gauges share one outline and can take each other's place.
 */
export const meters: Frames = {
  speedometer_background: dial(),
  speedometer_arrow: svg(
    24,
    150,
    '<path d="M12 6L19 146H5Z" fill="#C23A2E" stroke="#C23A2E" stroke-width="6" stroke-linejoin="round"/><path d="M12 8V146H6Z" fill="#F9AFA3" opacity=".7"/>',
  ),
  speedometer_circle: svg(60, 60, solid(circle(30, 30, 27), 'ink', { depth: 5 }) + glint(22, 20, 6, 3)),
  speedometer_slider_bar_green: gauge('#A9DDB7', '#47A66B'),
  speedometer_slider_bar_yellow: gauge('#FFF0BF', '#FFBB01'),
  speedometer_slider_bar_red: gauge('#F9AFA3', '#C23A2E'),
  speedometer_slider_ball: svg(
    140,
    140,
    `<path d="${circle(70, 70, 64)}" fill="#003536" opacity=".25" transform="translate(2 4)"/>` +
      solid(circle(70, 68, 64), 'amber', { depth: 9 }) +
      `<path d="${circle(70, 68, 26)}" fill="#FFFDF8"/>` +
      glint(46, 34, 12, 6),
  ),
  speedometer_arrow_2: svg(
    60,
    50,
    '<path d="M30 8L52 42H8Z" fill="#FFBB01" stroke="#003536" stroke-width="7" stroke-linejoin="round"/>',
  ),
  traffic_light: trafficLight(),
  light_red: lamp(108, 'red'),
  light_yellow: lamp(84, 'amber'),
  light_green: lamp(108, 'leaf'),
  mini_map_background: mapRim,
};
