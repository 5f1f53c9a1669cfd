import type { Art } from '#task-framework/task-folder/art';
import { reload } from '#task-framework/task-folder/drawing-kit';
import { creatures, fights } from './creatures';
import { farmyards } from './farmyard';
import { hint, tools, wood } from './tools';

export default {
  ...farmyards,
  atlas_items: { ...creatures, ...fights, ...tools },
  atlas_wood: { wood },
  reload,
  hint,
} satisfies Art;
