import { describe, expect, it } from 'vitest';
import { type Happening, Puzzle } from './puzzle';
import { OBJECTS, type ScenarioObject } from './scenarios';

const { BIRD, CAT, RACK, WOOD, HINGE, ROPE } = OBJECTS;

const at = (x: number, y: number) => ({ x: 19.2 * x, y: 10.8 * y });
/** All places are percent of the board. */
const object = (type: number, x: number, y: number, width = 0, height = 0): ScenarioObject => ({
  type,
  position: { x, y },
  size: { width, height },
});
const rack = object(RACK, 50, 80, 40, 4);
const plank = object(WOOD, 50, 40, 40, 6);
const pin = (x: number) => ({ ...object(HINGE, x, 40), link: 1 });
const rope: ScenarioObject = { type: ROPE, links: [1, 2] };

function play(puzzle: Puzzle, seconds: number): Happening[] {
  return Array.from({ length: 60 * seconds }, () => puzzle.step()).flat();
}

/** Where the planks are, from left to right. */
const planksOf = ({ things }: Puzzle) =>
  [...things]
    .filter(({ kind }) => kind === 'wood')
    .map(({ body }) => (body.bounds().left + body.bounds().right) / 2 / 19.2)
    .sort((a, b) => a - b);

describe('a stroke', () => {
  it.each([
    { name: 'beside the only screw', scene: [pin(40)], x: 60, left: 1 },
    { name: 'between two screws', scene: [pin(35), pin(65)], x: 50, left: 2 },
    { name: 'beside the rope', scene: [object(HINGE, 50, 10), rope], x: 60, left: 1 },
    { name: 'through a free plank', scene: [], x: 50, left: 0 },
  ])('$name leaves $left pieces hanging', ({ scene, x, left }) => {
    // The first entry can't be linked to.
    const puzzle = new Puzzle({ objects: [object(RACK, 5, 98, 1, 1), plank, ...scene] });
    expect(puzzle.cut(at(x, 20), at(x, 60))).toBe(true);
    expect(planksOf(puzzle)).toHaveLength(2);
    play(puzzle, 4);
    expect(planksOf(puzzle)).toHaveLength(left);
  });

  it('cuts all that it crosses, but no plank in which it ends', () => {
    const puzzle = new Puzzle({
      objects: [
        rack,
        object(BIRD, 30, 40),
        object(HINGE, 30, 10),
        rope,
        object(WOOD, 50, 30, 5, 30),
        object(WOOD, 70, 30, 5, 30),
      ],
    });
    expect(puzzle.cut(at(40, 25), at(50, 25))).toBe(false);
    expect(puzzle.cut(at(20, 25), at(70, 25))).toBe(true);
    expect(puzzle.ropes).toHaveLength(0);
    expect(planksOf(puzzle)).toEqual([50, 50, 70].map((x) => expect.closeTo(x, 1)));
  });
});

describe('a chicken', () => {
  it('has got away once it is below the board, on whatever way', () => {
    const puzzle = new Puzzle({ objects: [object(BIRD, 50, 20), object(BIRD, -10, 20)] });
    expect(play(puzzle, 2).map(({ type }) => type)).toEqual(['dropped', 'dropped']);
    expect(puzzle).toMatchObject({ droppedBirds: 2, isWon: true });
  });

  it('that meets a cat is gone with it, and the attempt is lost', () => {
    const birds = [50, 95].map((x) => object(BIRD, x, 20));
    const puzzle = new Puzzle({ objects: [rack, object(CAT, 50, 70), ...birds] });
    const happenings = play(puzzle, 3);
    expect(happenings.filter(({ type }) => type === 'fight')).toHaveLength(1);
    expect(puzzle).toMatchObject({ droppedBirds: 1, birds: [], isWon: false });
    expect([...puzzle.things].map(({ kind }) => kind)).toEqual(['rack']);
  });

  it('is heard when it lands, but not when it stood there from the start', () => {
    const sounds = (y: number) => {
      const puzzle = new Puzzle({ objects: [rack, object(BIRD, 50, y)] });
      return play(puzzle, 2).filter(({ type }) => type === 'hit').length;
    };
    expect(sounds(74.6)).toBe(0);
    expect(sounds(50)).toBeGreaterThan(0);
  });
});

describe('an attempt', () => {
  const isStuckAfter = (puzzle: Puzzle, seconds: number, hasCutsLeft: boolean) => {
    const states = Array.from({ length: 60 * seconds }, () => {
      puzzle.step();
      return puzzle.isStuck(hasCutsLeft);
    });
    return states.at(-1);
  };

  it('is lost three seconds after the last cut, when nothing moves any more', () => {
    const puzzle = new Puzzle({
      objects: [rack, object(BIRD, 35, 74.6), object(WOOD, 60, 60, 5, 36)],
    });
    expect(isStuckAfter(puzzle, 1, true)).toBe(false);
    puzzle.cut(at(40, 60), at(80, 60));
    expect(isStuckAfter(puzzle, 2.5, false)).toBe(false);
    expect(isStuckAfter(puzzle, 1.5, false)).toBe(true);
  });

  it('is lost at once when only swinging chickens are left, and never without chickens', () => {
    const swinging = [rack, object(BIRD, 20, 10), object(HINGE, 50, 10), rope];
    expect(isStuckAfter(new Puzzle({ objects: swinging }), 0.5, false)).toBe(true);
    expect(isStuckAfter(new Puzzle({ objects: swinging }), 0.5, true)).toBe(false);
    expect(isStuckAfter(new Puzzle({ objects: [rack] }), 0.5, false)).toBe(false);
  });
});
