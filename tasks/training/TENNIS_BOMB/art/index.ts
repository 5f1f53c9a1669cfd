/*
 * Gives the drawings their asset names; `satisfies` checks the map against `Art` but keeps its
 * exact keys.
 */
import type { Art } from '#task-framework/task-folder/art';
import { sky } from './sky';
import { back, basket, coin, machine, speed, thumb } from './cards';

export default {
  backgroundImage: sky,
  sliderThumb: thumb,
  backArrow: back,
  bonus: coin,
  ring: basket,
  machine,
  speed1: speed(1),
  speed2: speed(2),
  speed3: speed(3),
} satisfies Art;
