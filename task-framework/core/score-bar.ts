import { type ScoreBarAttributes, SCORE_BAR_PARTS } from '#host-contract/task-reports';

const { level, score, time, all } = SCORE_BAR_PARTS;

const plain: ScoreBarAttributes = {
  barStyle: 'default',
  logoStyle: 'default',
  scoreTextAlignment: 'default',
  hiddenElements: time,
};

/** What the presets depend on. */
export interface ScoreBarSituation {
  gameModes: boolean;
  clock: 'stack' | 'single';
  isFreeMode: boolean;
}

const isSingle = ({ clock }: ScoreBarSituation) => clock === 'single';

/** In play. `difficulty` is shown instead of the level in free play. */
export function pointsBar(situation: ScoreBarSituation, difficulty?: string): ScoreBarAttributes {
  // The host keeps the parts that it hides when this is no number.
  if (isSingle(situation)) return { ...plain, hiddenElements: false };
  if (!situation.gameModes || !situation.isFreeMode) return { ...plain };
  return {
    ...plain,
    barStyle: 'noTargetScore',
    levelTextOverride: difficulty,
    scoreTextAlignment: 'center',
  };
}

export function tutorialBar(situation: ScoreBarSituation, title: string): ScoreBarAttributes {
  const bar = { ...plain, hiddenElements: level + time };
  return isSingle(situation)
    ? bar
    : { ...bar, barStyle: 'noTargetScore', scoreTextOverride: title };
}

const empty: ScoreBarAttributes = {
  ...plain,
  barStyle: 'noTargetScore',
  scoreTextOverride: ' ',
  scoreTextAlignment: 'center',
};

/** While the player chooses a difficulty. */
export function freeModeBar(situation: ScoreBarSituation): ScoreBarAttributes {
  if (isSingle(situation)) {
    return { ...empty, levelTextOverride: ' ', hiddenElements: level + time };
  }
  return { ...empty, hiddenElements: situation.gameModes ? level + score + time : time };
}

/** While the player chooses between a saved game and a new one. */
export const savedGameBar = (): ScoreBarAttributes => ({
  ...empty,
  hiddenElements: level + score + time,
});

export const teaserBar = (): ScoreBarAttributes => ({ ...empty, hiddenElements: level + time });

export const videoBar = (): ScoreBarAttributes => ({ ...plain, hiddenElements: all });
