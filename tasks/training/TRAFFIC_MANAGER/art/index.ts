import type { Art } from '#task-framework/task-folder/art';
import { svg } from '#task-framework/task-folder/drawing-kit';
import { houses, trees } from './houses';
import { lights } from './lights';
import { roads } from './roads';
import { signs } from './signs';
import { vehicles } from './vehicles';

/** The grass around the town. */
const grass = svg(1920, 1245, '<path d="M0 0H1920V1245H0Z" fill="#DFECCB"/>');

const withEnding = Object.fromEntries(
  Object.entries(vehicles).map(([name, drawing]) => [`${name}.png`, drawing]),
);

export default {
  css_background: grass,
  atlas: { ...withEnding, ...roads, ...lights, ...signs, ...trees, ...houses },
} satisfies Art;
