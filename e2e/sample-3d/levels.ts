import { defineLevels, whole } from '#task-framework/task-folder/levels';

const sublevels = [{ targetScore: 20 }, { targetScore: 30 }];

export const levelsConfig = defineLevels({
  level: { size: whole(3, 7), seconds: whole(3, 60) },
  sublevel: {},
  levels: [
    { size: 3, seconds: 20, sublevels },
    { size: 5, seconds: 15, sublevels },
    { size: 7, seconds: 15, repeats: false, sublevels },
  ],
});
