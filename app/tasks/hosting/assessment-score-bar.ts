import {
  CountDownState,
  ItemsState,
  ScoreBarState,
  StepsState,
} from '../adapters/score-bar-states';
import { fillSize, timeText } from './score-bar';

/** What the bar writes. `title` is a translation key. */
export interface AssessmentBarTexts {
  readonly message: string;
  readonly title: string;
  readonly score: string;
  readonly time: string;
  readonly fill: string | undefined;
}

const nothing: AssessmentBarTexts = { message: '', title: '', score: '', time: '', fill: '0%' };

export function assessmentBarTexts(state: ScoreBarState | undefined): AssessmentBarTexts {
  if (!state) return nothing;
  const isCount =
    state instanceof CountDownState ? state.countingItems : state instanceof ItemsState;
  return {
    // While the user practises, the message takes the place of the score.
    ...(state.message
      ? { message: state.message, title: '', score: '' }
      : { message: '', title: titleOf(state), score: scoreText(state) }),
    time: isCount ? String(state.timeInSeconds) : timeText(state.timeInSeconds),
    fill: fillSize(state.score, state.targetScore),
  };
}

function scoreText(state: ScoreBarState): string {
  const isPlain = state instanceof StepsState && !state.showScoreAsPercentage;
  return Math.round(state.score).toLocaleString('en-US') + (isPlain ? '' : '%');
}

function titleOf(state: ScoreBarState): string {
  if (state instanceof StepsState && !state.showScoreAsPercentage) return 'STEPS:';
  if (state instanceof CountDownState && state.isDexterity) return 'DEXTERITY:';
  if (state instanceof CountDownState && state.isNumberOfSteps) return 'STEPS:';
  return 'ACCURACY:';
}
