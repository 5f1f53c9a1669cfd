import { defineLevels, whole } from '#task-framework/task-folder/levels';

const sublevels = [{ targetScore: 20 }, { targetScore: 20 }];

export const levelsConfig = defineLevels({
  level: { lamps: whole(2, 5) },
  sublevel: {},
  levels: [
    { lamps: 2, sublevels },
    { lamps: 3, repeats: false, sublevels },
  ],
});
