import type { Art } from '#task-framework/task-folder/art';
import {
  MARKS,
  circle,
  glint,
  roundedBox,
  solid,
  svg,
} from '#task-framework/task-folder/drawing-kit';
import { carrots } from './carrots';
import { cows } from './cows';
import { jellyfishes } from './jellyfish';
import { places } from './places';
import { pointer } from './pointer';
import { rabbits } from './rabbits';

export default {
  ...places,
  'atlas-0': { ...cows, ...carrots, ...rabbits, ...jellyfishes, ...pointer, star: MARKS.star },
  ok: MARKS.ok,
  ko: MARKS.ko,
  bubble: svg(
    80,
    80,
    `<path d="${circle(40, 40, 35)}" fill="#fff" fill-opacity=".22" stroke="#fff" stroke-opacity=".8" stroke-width="4"/>` +
      glint(27, 25, 9, 5),
  ),
  button: svg(80, 80, solid(roundedBox(2, 2, 76, 76, 18), 'teal', { ground: 'dark' })),
} satisfies Art;
