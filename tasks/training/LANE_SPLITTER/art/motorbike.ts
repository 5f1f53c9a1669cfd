/*
 * Builds the motorbike as one SVG string, seen from above and heading right. Later shapes cover
 * earlier ones, so the order is the stacking: shadow, wheels, body, lamps, handlebar, arms, hands,
 * then the rider's torso and helmet.
 */
import { circle, ground, solid, svg, tonesOf } from '#task-framework/task-folder/drawing-kit';

/**
 * Colours the two thin lines across the body, so they follow the body's red.
 */
const { deep: seam } = tonesOf('red');

/** Forks of the handlebar, and the arms that reach for them. */
const HANDLEBAR = 'M184 12Q200 32 198 55T184 98';
/**
 * Two curves mirrored about y = 55, the bike's long axis. They are stroked twice, 22 wide and then
 * 17 wide, shifted by (-1, -2): the darker rim is about 0.5 wide above and 4.5 below.
 */
const ARMS = 'M112 28Q142 6 180 15M112 82Q142 104 180 95';

/** The motorbike with its rider, from above. */
export const player = svg(
  260,
  110,
  '<path d="M12 68H250Q262 68 256 77Q204 86 192 106Q130 112 82 102Q70 82 16 80Q6 74 12 68Z" fill="#003536" opacity=".28"/>' +
    solid('M3 55Q3 42 16 42H74V68H16Q3 68 3 55Z', 'ink', { depth: 3 }) +
    solid('M190 42H244Q257 42 257 55T244 68H190Z', 'ink', { depth: 3 }) +
    solid(
      'M20 55Q36 32 76 34H156Q196 22 230 42Q246 55 230 68Q196 88 156 76H76Q36 78 20 55Z',
      'red',
      {
        depth: 6,
        pattern: `<path d="M158 20V90M182 20V90" stroke="${seam}" stroke-width="3" opacity=".5"/><path d="M0 50H260V60H0Z" fill="#FFFDF8"/>`,
      },
    ) +
    '<path d="M23 47H34V63H23Q18 55 23 47Z" fill="#C23A2E"/><path d="M226 43Q244 55 226 67Z" fill="#FFF0BF"/>' +
    `<path d="${HANDLEBAR}" fill="none" stroke="#173E41" stroke-width="8" stroke-linecap="round"/>` +
    `<path d="${ARMS}" fill="none" stroke="#DE9100" stroke-width="22" stroke-linecap="round"/>` +
    `<path d="${ARMS}" fill="none" stroke="#FFBB01" stroke-width="17" stroke-linecap="round" transform="translate(-1 -2)"/>` +
    `<circle cx="184" cy="15" r="10" fill="${ground('ink')}"/><circle cx="184" cy="95" r="10" fill="${ground('ink')}"/>` +
    solid('M72 55Q70 18 104 16Q132 16 134 55T104 94Q70 92 72 55Z', 'amber', { ground: 'even', depth: 6 }) +
    // The helmet looks ahead.
    solid(circle(128, 55, 29), 'cream', {
      depth: 7,
      pattern: '<path d="M94 48H160V62H94Z" fill="#00615C"/>',
    }) +
    '<path d="M143 35Q158 55 143 75Q151 55 143 35Z" fill="#173E41" stroke="#173E41" stroke-width="7" stroke-linejoin="round"/>' +
    '<ellipse cx="117" cy="40" rx="9" ry="4.5" transform="rotate(-38 117 40)" fill="#fff" opacity=".9"/>',
);
