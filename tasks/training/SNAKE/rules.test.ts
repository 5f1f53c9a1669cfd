/*
 * Checks the rules without any pictures, on small boards written as strings. A string becomes a
 * field through draw, walk steers the player's snake over it and returns the Move of each step,
 * and the tests compare these moves with the state left in the field, its grid and its targets.
 * Items that act by time are driven by stepItems, and the row of targets is tested by itself. The
 * random source is seeded once for the whole file.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { stepItems, stepMs } from './changes';
import { type Field, addObstacle, addPortals, addTransporter, fillField, newField } from './field';
import type { Cell, Direction } from './grid';
import { type Neuron, moveItem } from './items';
import { changeDirection, killSnake, moveSnake, placeSnake } from './snake';
import { type Color, type TargetType, completeTarget, newTargets, slotOf } from './targets';
import type { TrialSettings } from './trial';

beforeAll(() => {
  setRandomSource(seededSource(1));
  return () => setRandomSource();
});

const SETTINGS: TrialSettings = {
  speed: 150,
  target: 'BOTTOM',
  neuronTypes: ['normal'],
  neuronColors: ['red'],
  neuronsInScreen: 0,
  neuronsToPick: 9,
  obstacles: 0,
  transporters: 0,
};

const COLORS: Record<string, Color> = { r: 'red', b: 'blue' };

/**
 * A board from its drawing: neurons `r` and `b`, a block `#`, a bomb `*`, a time stopper `t`, belts `>` and `v`, two
 * holes `o`. The player's snake waits at the upper left, its enemy at the upper right.
 */
function draw(drawing: string, settings: Partial<TrialSettings> = {}): Field {
  const rows = drawing.split(' ');
  // The first row gives the width, so the others have to be just as long.
  const size = { width: rows[0].length, height: rows.length, slots: 10 };
  const field = newField({ ...SETTINGS, ...settings }, size);
  const holes: Cell[] = [];
  rows.forEach((row, y) =>
    [...row].forEach((sign, x) => {
      const cell = { x, y };
      if (sign in COLORS) putNeuron(field, cell, COLORS[sign]);
      if (sign === '#') addObstacle(field, [cell]);
      if (sign === '>') addTransporter(field, [cell], 'right');
      if (sign === 'v') addTransporter(field, [cell], 'down');
      if (sign === '*') moveItem(field.grid, (field.bomb = { kind: 'bomb', steps: 0 }), cell);
      if (sign === 't') moveItem(field.grid, (field.timeStopper = { kind: 'timeStopper' }), cell);
      if (sign === 'o') holes.push(cell);
    }),
  );
  if (holes.length === 2) addPortals(field, holes[0], holes[1]);
  // A new snake waits, and moveSnake returns an empty move for it, so without this walk would do
  // nothing.
  field.player.moving = true;
  if (field.enemy) field.enemy.moving = true;
  return field;
}

function putNeuron({ neurons, grid }: Field, cell: Cell, color: Color): void {
  const neuron: Neuron = {
    kind: 'neuron',
    type: 'normal',
    color,
    cell,
    timeToChange: 20,
    timeCount: 0,
  };
  neurons.push(neuron);
  grid.setObject(cell, neuron);
}

/** Takes a step for each letter, towards it. */
function walk(field: Field, way: string) {
  const directions: Record<string, Direction> = { l: 'left', r: 'right', u: 'up', d: 'down' };
  return [...way].map((letter) => {
    // The answer is ignored: a letter that the snake refuses, such as its present direction or one
    // given on a belt, still takes a step.
    changeDirection(field.player, directions[letter]);
    return moveSnake(field, field.player);
  });
}

const headOf = ({ player }: Field) => [player.head.cell.x, player.head.cell.y];

describe('a snake', () => {
  it.each([
    { board: '.. ..', way: 'rr', death: 'killedByWall' },
    { board: '.# ..', way: 'r', death: 'killedByObstable' },
    { board: '.* ..', way: 'r', death: 'killedByBomb' },
    // The tail leaves the cell in this very step, and still is in the way.
    { board: '.rrr ....', way: 'rrrdlu', death: 'killedByEatenNeuron' },
    { board: '.rr ...', way: 'rrdlu', death: undefined },
    // A belt sends it back to where it came from, into its own body.
    { board: '.rv. ....', way: 'rdruu', death: 'killedByEatenNeuron' },
  ])('on $board, going $way: $death', ({ board, way, death }) => {
    // Just the last move is looked at, so a death must come with the last letter: steps after it
    // would return empty moves.
    expect(walk(draw(board), way).at(-1)!.death).toBe(death);
  });

  it('turns by a quarter, once in a step', () => {
    const { player } = draw('... ...');
    expect(changeDirection(player, 'left')).toBe(false);
    expect(changeDirection(player, 'right')).toBe(false);
    expect(changeDirection(player, 'down')).toBe(true);
    // Left would now be a quarter turn from down, but faceBlocked holds until moveSnake has taken
    // the step. Otherwise two quick turns would lead the snake back into the cell behind its head.
    expect(changeDirection(player, 'left')).toBe(false);
    expect(player.heading).toBe('down');
  });

  it.each<[Direction, Direction, Direction]>([
    ['up', 'left', 'left'],
    ['down', 'left', 'right'],
    ['left', 'left', 'down'],
    ['right', 'right', 'down'],
  ])('heading %s, its own %s is %s', (heading, side, result) => {
    const { player } = draw('... ...');
    player.heading = heading;
    // Being relative, the turn skips the comparison with head.direction, which is still right
    // here; otherwise the last row would be refused.
    changeDirection(player, side, true);
    expect(player.heading).toBe(result);
  });

  it('grows by right neurons, and ends the trial with the last one', () => {
    const field = draw('.rbrr. ......', { neuronsToPick: 3 });
    const moves = walk(field, 'rrrr');
    // The targets are all red, so blue is wrong: it leaves the board without joining the body. The
    // third right one comes with the fourth step, index 3, and empties targets.left.
    expect(moves.map(({ eaten }) => eaten?.isCorrect)).toEqual([true, false, true, true]);
    expect(moves.findIndex(({ isTrialOver }) => isTrialOver)).toBe(3);
    expect(field.player.neurons).toHaveLength(3);
    expect(field.neurons).toHaveLength(0);
  });

  it('is carried by belts, and obeys again on free ground', () => {
    const field = draw('.>v.. ..v.. .....');
    // Both d and the first l are given on belts and refused: the snake is carried over (2,0) and
    // (2,1) to (2,2). The last l is obeyed and leads to (1,2).
    walk(field, 'rddll');
    expect(headOf(field)).toEqual([1, 2]);
    expect(field.grid.getObject({ x: 2, y: 0 })?.kind).toBe('transporter');
  });

  it('comes out of the other hole and keeps its heading', () => {
    const field = draw('.o... ..... .o...');
    walk(field, 'r');
    expect(headOf(field)).toEqual([1, 2]);
    // The u is refused, as teletransporting lasts until a free cell is entered. That step goes
    // right to (2,2), and r goes on to (3,2).
    walk(field, 'ur');
    expect(headOf(field)).toEqual([3, 2]);
  });

  it('takes the time stopper, which holds for 20 steps', () => {
    const field = draw('.t ..');
    walk(field, 'r');
    const times = Array.from({ length: 22 }, () => {
      stepItems(field);
      return stepMs(field);
    });
    expect(times.filter((ms) => ms === 350)).toHaveLength(20);
    expect(times.at(-1)).toBe(150);
    expect(field.timeStopper!.cell).toBeDefined();
  });

  it('goes on eating when it can grow no longer', () => {
    // 118 neurons lie on the way, one for each of the 59 + 1 + 58 steps. With 120 to pick, the
    // targets outlast them; an emptied row would stop the snake.
    const field = draw('.'.repeat(60) + ' ' + '.'.repeat(60), { neuronsToPick: 120 });
    const { player, grid } = field;
    for (let x = 1; x < 60; x++) putNeuron(field, { x, y: 0 }, 'red');
    for (let x = 59; x > 0; x--) putNeuron(field, { x, y: 1 }, 'red');
    const moves = walk(field, 'r'.repeat(59) + 'd' + 'l'.repeat(58));
    expect(moves.every(({ eaten }) => eaten?.isCorrect)).toBe(true);
    // This is MOST_NEURONS, one less than the 100 remembered places. Later neurons are eaten and
    // count as right, but don't join.
    expect(player.neurons).toHaveLength(99);
    killSnake(field, player);
    expect(grid.cells().every((cell) => grid.isFree(cell))).toBe(true);
  });
});

describe('the enemy', () => {
  it('goes round blocks to the nearest neuron, whatever its colour, and grows by it', () => {
    const field = draw('.....#. .....b# r......', { enemy: true });
    const enemy = field.enemy!;
    // It is shut in: straight on is all that it can do.
    expect(moveSnake(field, enemy).death).toBe('killedByObstable');

    // Blue is nearest, with a squared distance of 2² + 2² = 8 against 6² + 2² = 40 for red. The
    // blocks leave the way down the right edge: (6,1), (6,2), (5,2), (4,2), which makes four
    // steps.
    const open = draw('.....#. .....#. r...b..', { enemy: true });
    const moves = Array.from({ length: 4 }, () => moveSnake(open, open.enemy!));
    expect(moves.at(-1)!.eaten).toMatchObject({ isCorrect: true, neuron: { color: 'blue' } });
    expect(open.enemy!.neurons).toHaveLength(1);
    expect(open.targets.left).toHaveLength(9);
  });

  it('dies at the head of the player, who runs over it unharmed', () => {
    const meets = draw('.. ..', { enemy: true });
    expect(moveSnake(meets, meets.enemy!).death).toBe('killedByPlayer');

    const field = draw('.. ..', { enemy: true });
    expect(walk(field, 'r')[0].death).toBeUndefined();
    expect(field.enemy!.alive).toBe(true);
  });

  it('dies with the player, and comes back when its start is free', () => {
    const field = draw('..r. ....', { enemy: true });
    const enemy = field.enemy!;
    // The head ends on (3,0), the enemy's start, having run over the enemy there; the one neuron
    // lies behind it on (2,0).
    walk(field, 'rrr');
    killSnake(field, enemy);
    expect(placeSnake(field, enemy)).toBe(false);
    walk(field, 'd');
    expect(placeSnake(field, enemy)).toBe(false); // A part of the player's snake lies there.
    walk(field, 'l');
    expect(placeSnake(field, enemy)).toBe(true);
    killSnake(field, field.player);
    expect(enemy.alive).toBe(false);
  });
});

describe('the board', () => {
  it('moves what lies on the start of a snake that comes back', () => {
    const field = draw('... ...');
    walk(field, 'rrr');
    putNeuron(field, { x: 0, y: 0 }, 'red');
    placeSnake(field, field.player);
    const [{ cell }] = field.neurons;
    expect(cell).not.toEqual({ x: 0, y: 0 });
    expect(field.grid.getObject(cell)).toBe(field.neurons[0]);
  });

  it('shows the bomb at the 6th step, and hides it at the 11th after that', () => {
    const field = draw('..... .....');
    field.bomb = { kind: 'bomb', steps: 0 };
    const steps = Array.from({ length: 17 }, () => {
      stepItems(field);
      return field.bomb!.cell !== undefined;
    });
    // Indices count from 0: the first true, at index 5, is step 6. The last true, at index 15, is
    // step 16, so the bomb is gone at step 17, which is 15 + 2.
    expect([steps.indexOf(true) + 1, steps.lastIndexOf(true) + 2]).toEqual([6, 17]);
  });

  it('takes what it has room for', () => {
    const field = draw('...... ...... ......', {
      obstacles: 9,
      transporters: 9,
      portals: true,
      neuronsInScreen: 30,
    });
    fillField(field);
    // Only right before the player nothing new comes.
    const free = field.grid.cells().filter((cell) => field.grid.isFree(cell));
    expect(free.every(({ x }) => x <= 2)).toBe(true);
    const blocks = [...field.obstacles, ...field.transporters].flatMap(({ cells }) => cells);
    expect(blocks.filter(({ y }) => y === 0)).toEqual([]);
  });
});

describe('the row of targets', () => {
  const row = (count: number, type: TargetType) => newTargets(count, ['red'], type, 5);
  const currentIndex = (targets: ReturnType<typeof row>) => targets.left.indexOf(targets.current!);

  it('stands at the right end, and moves up from there', () => {
    const targets = row(3, 'BOTTOM');
    // Three targets in five slots begin at 5 - 3 = 2; with two left it is 5 - 2 = 3.
    expect(slotOf(targets, targets.current!)).toBe(2);
    completeTarget(targets);
    expect(slotOf(targets, targets.current!)).toBe(3);
  });

  it('starts in the middle and wanders by one when the target moves', () => {
    const targets = row(9, 'MOVABLE');
    expect(currentIndex(targets)).toBe(4);
    while (targets.left.length > 1) {
      const before = currentIndex(targets);
      completeTarget(targets);
      // The list also loses the completed target, which can shift the index by one more, so 2 is
      // allowed.
      expect(Math.abs(currentIndex(targets) - before)).toBeLessThanOrEqual(2);
    }
    completeTarget(targets);
    expect(targets.current).toBeUndefined();
  });

  it('never asks for what nobody sees', () => {
    // The maximum must be exactly 3, so no index may exceed it and 3 itself has to turn up; 200
    // rows give it ample chance.
    const indices = Array.from({ length: 200 }, () => currentIndex(row(9, 'RANDOM')));
    expect(Math.max(...indices)).toBe(3);
  });
});
