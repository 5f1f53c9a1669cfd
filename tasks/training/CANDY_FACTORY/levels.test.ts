import { beforeAll, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { judgeAccuracy, percentRight } from '#task-framework/levels/accuracy';
import { type Player, playable } from '#task-framework/levels/testing';
import { checkLevels, levelsConfig } from './levels';
import {
  askQuestion,
  balanceOf,
  fillPot,
  judgeAnswer,
  judgeRefill,
  newRound,
  toggleMark,
} from './rules';

const { positions, secondsToTarget, settingsAt } = playable(levelsConfig);

/** Seconds that a calm player takes for a pot and for the answer, and that the board takes in between. */
const POT_S = 2;
const ANSWER_S = 4;
const BOARD_S = 1.5;

/** A block of trials without a mistake. */
const playBlock: Player<typeof levelsConfig> = ({ level }) => {
  let [points, seconds, accuracy] = [0, 0, 0];
  for (let trial = 0; trial < level.number_of_trials; trial++) {
    const round = newRound(level);
    round.wanted.forEach((candy, pot) => fillPot(round, pot, candy));
    const pots = judgeRefill(round)!;
    const question = askQuestion(round);
    toggleMark(question, question.correctPot);
    const answers = [...pots, judgeAnswer(question)!.isRight];

    accuracy = percentRight(pots);
    points += balanceOf(answers) * level.id;
    seconds += level.seconds + POT_S * pots.length + ANSWER_S + BOARD_S;
  }
  const verdict = judgeAccuracy(accuracy, level);
  return { points, seconds, operation: verdict === 'up' ? 'SUBLEVEL_UP' : undefined };
};

describe('the levels', () => {
  beforeAll(() => setRandomSource(seededSource(1)));

  it.each(positions)('level $name can be won, and not in a moment', (position) => {
    const seconds = secondsToTarget(position, playBlock);
    expect(seconds).toBeGreaterThan(60);
    expect(seconds).toBeLessThan(210);
  });

  it('ask for more from sublevel to sublevel', () => {
    const targets = positions.map((position) => settingsAt(position).sublevel.targetScore!);
    expect(targets).toEqual([...new Set(targets)].sort((a, b) => a - b));
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, second] = levelsConfig.levels;
    const levels = [
      { ...first, candy: 2 },
      { ...second, minAccuracy: 100 },
    ];
    expect(checkLevels({ ...levelsConfig, levels })).toEqual([
      'level 1: 2 candies in 1 flavours: must be 3 to 4 for each flavour',
      'level 2: minAccuracy is above maxAccuracy',
    ]);
  });
});
