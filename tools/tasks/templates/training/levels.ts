import { defineLevels, whole } from '#task-framework/task-folder/levels';

export const levelsConfig = defineLevels({
  level: { balls: whole(1, 20) },
  sublevel: {},
  levels: [
    { balls: 5, sublevels: [{ targetScore: 20 }, { targetScore: 30 }] },
    { balls: 10, sublevels: [{ targetScore: 60 }, { targetScore: 80 }] },
  ],
});
