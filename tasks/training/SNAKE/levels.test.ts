import { beforeAll, describe, expect, it } from 'vitest';
import { EngineClock } from '#task-framework/core/engine-clock';
import { randomFraction, seededSource, setRandomSource } from '#task-framework/core/random';
import { type Stretch, playable } from '#task-framework/levels/testing';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { stepItems, stepMs } from './changes';
import { type Field, RETURN_MS, addNeuron, fillField, newField, replacementColor } from './field';
import { type Cell, DIRECTIONS, type Direction, isSameCell, neighbourOf } from './grid';
import type { Neuron } from './items';
import { checkLevels, levelsConfig } from './levels';
import { findRoute } from './route';
import { changeDirection, moveSnake, placeSnake } from './snake';
import { DESKTOP, PHONE, trialOf } from './trial';

const { positions, secondsToTarget } = playable(levelsConfig);
const ALL = Object.keys(DIRECTIONS) as Direction[];

/** Between two trials the board clears, and the snakes wait. */
const BETWEEN_TRIALS_S = 1.5;
/** Of the turns: they come a step late, unless there is danger ahead. */
const LATE = 0.1;

/** Looks around for a moment after each neuron, and then takes the shortest way to the nearest right one. */
class Player {
  private looksUntilMs = 0;
  private route: Cell[] = [];

  constructor(private readonly field: Field) {}

  lookAround(nowMs: number): void {
    this.route = [];
    this.looksUntilMs = nowMs + 500 + 800 * randomFraction();
  }

  steer(nowMs: number): void {
    const { player, grid } = this.field;
    const from = player.head.cell;
    const next = nowMs >= this.looksUntilMs ? this.nextCell() : undefined;
    const isSafe = (way: Direction) => grid.isFree(neighbourOf(from, way));
    const wanted =
      ALL.find((way) => next && isSameCell(neighbourOf(from, way), next)) ??
      (isSafe(player.heading) ? player.heading : ALL.find(isSafe));
    if (!wanted || wanted === player.heading) return;
    if (isSafe(player.heading) && randomFraction() < LATE) this.route = [];
    else changeDirection(player, wanted);
  }

  private nextCell(): Cell | undefined {
    const { player, grid, neurons, targets } = this.field;
    const from = player.head.cell;
    const behind = player.lastMovements[0]?.cell;
    const isOpen = (cell: Cell) => grid.isFree(cell) && !(behind && isSameCell(cell, behind));
    const isRight = ({ color }: Neuron) => color === targets.current?.color;
    const [next, end] = [this.route[0], this.route.at(-1)];
    const isStillThere = neurons.some((one) => end && isSameCell(one.cell, end) && isRight(one));
    if (!isStillThere || !(next === end || isOpen(next))) {
      const distance = ({ cell }: Neuron) => Math.abs(cell.x - from.x) + Math.abs(cell.y - from.y);
      const [nearest] = neurons.filter(isRight).sort((a, b) => distance(a) - distance(b));
      this.route = nearest ? findRoute(from, nearest.cell, isOpen) : [];
    }
    return this.route.shift();
  }
}

/** One trial, won or lost. */
function playTrial(settings: LevelSettings<typeof levelsConfig>, isPhone: boolean): Stretch {
  const { scoreForLevel, subtract, subLevelDownEvents, extraTimeLevel = 0 } = settings.sublevel;
  const field = newField(trialOf(settings, isPhone), isPhone ? PHONE : DESKTOP);
  const { player, enemy } = field;
  const snakes = enemy ? [player, enemy] : [player];
  fillField(field);
  for (const snake of snakes) snake.moving = true;

  const clock = new EngineClock();
  const steering = new Player(field);
  let points = 0;
  let mistakes = 0;
  let operation: Stretch['operation'];
  const judge = (isRight: boolean) => {
    points += isRight ? scoreForLevel : -subtract;
    if (!isRight && ++mistakes + subLevelDownEvents >= 0) operation = 'SUBLEVEL_DOWN';
  };
  const comeBack = () => {
    for (const snake of snakes) if (!snake.alive) snake.moving = placeSnake(field, snake);
  };

  const steps = clock.every(stepMs(field), () => {
    if (player.alive) steering.steer(clock.ms);
    for (const snake of snakes) {
      const { death, eaten, isTrialOver } = moveSnake(field, snake);
      if (death) clock.after(RETURN_MS, comeBack);
      if (eaten) {
        const color = replacementColor(field);
        clock.after(RETURN_MS, () => addNeuron(field, color));
      }
      if (snake.isEnemy) continue;
      if (death) judge(false);
      if (eaten) judge(eaten.isCorrect);
      if (eaten) steering.lookAround(clock.ms);
      if (isTrialOver) {
        points += scoreForLevel;
        operation = 'SUBLEVEL_UP';
      }
    }
    stepItems(field);
    steps.interval = stepMs(field);
  });
  while (!operation && clock.ms < 300_000) clock.advance(100);
  const granted = operation === 'SUBLEVEL_UP' ? extraTimeLevel : 0;
  return { points, seconds: clock.ms / 1000 + BETWEEN_TRIALS_S - granted, operation };
}

describe.each(['computer', 'phone'])('the levels on a %s', (device) => {
  beforeAll(() => setRandomSource(seededSource(1)));

  it.each(positions)('level $name can be won, and not in a moment', { retry: 29 }, (position) => {
    const seconds = secondsToTarget(position, (settings) =>
      playTrial(settings, device === 'phone'),
    );
    expect(seconds).toBeGreaterThan(60);
  });
});

it('the rules that join values of the level table', () => {
  expect(checkLevels(levelsConfig)).toEqual([]);
  const [first] = levelsConfig.levels;
  const [row] = first.sublevels;
  const sublevels = [
    { ...row, applesInScreen: 7 },
    { ...row, obstacles: 8, transporters: 2 },
  ];
  expect(checkLevels({ ...levelsConfig, levels: [{ ...first, sublevels }] })).toEqual([
    'level 1, sublevel 0: applesInScreen 7 must be 8 or more, 4 of each colour',
    'level 1, sublevel 1: 10 obstacles and transporters must be 9 or fewer, or a phone has no room',
  ]);
});
