import { defineLevels } from '#task-framework/task-folder/levels';

export const levelsConfig = defineLevels({
  level: {},
  sublevel: {},
  levels: [{ sublevels: [{ targetScore: 20 }] }],
});
