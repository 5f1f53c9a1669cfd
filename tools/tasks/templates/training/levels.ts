import { defineLevels, whole } from '#task-framework/task-folder/levels';

export const levelsConfig = defineLevels({
  /** How long a ball stays, and the percent of tapped balls below or above which the player moves. */
  level: { shownMs: whole(300), minAccuracy: whole(0, 100), maxAccuracy: whole(0, 100) },
  sublevel: { balls: whole(1) },
  levels: [
    {
      ...{ shownMs: 2000, minAccuracy: 0, maxAccuracy: 60 },
      sublevels: [
        { balls: 10, targetScore: 80 },
        { balls: 15, targetScore: 100 },
      ],
    },
    {
      ...{ shownMs: 1500, minAccuracy: 50, maxAccuracy: 80 },
      sublevels: [
        { balls: 20, targetScore: 160 },
        { balls: 25, targetScore: 180 },
      ],
    },
    {
      ...{ shownMs: 1200, minAccuracy: 50, maxAccuracy: 80 },
      sublevels: [
        { balls: 20, targetScore: 240 },
        { balls: 25, targetScore: 260 },
      ],
    },
  ],
});
