import { defineLevels, whole } from '#task-framework/task-folder/levels';

const sublevels = [{ targetScore: 20 }, { targetScore: 30 }];

export const levelsConfig = defineLevels({
  level: { buds: whole(2, 9) },
  sublevel: {},
  levels: [
    { buds: 2, videoTutorial: true, sublevels },
    { buds: 4, videoTutorial: true, sublevels },
    { buds: 6, buds_mobile: 5, videoTutorial: true, sublevels },
  ],
});
