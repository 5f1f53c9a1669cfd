/*
 * Checks the rules of the board by playing them without any picture. Cases build a round with
 * newRound, or with roundAt when orbs must stand at exact places, and then look at what stepRound
 * returns and what it changes in the round. The same round is carried from step to step, so the
 * order of the calls within a case matters. The random source is shared by the whole module and is
 * seeded anew before each case.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { type Orb, type TrialRecord, newRound, stepRound } from './rules';
import { lineOf } from './trunks';

/**
 * A separation of 60 with one hole leaves 2 * 60 = 120 above and below the line, a gap of 240
 * between the trunks' pictures.
 */
const TRIAL: TrialRecord = {
  barsHoles: 1,
  barsSeparation: 60,
  barsReaction: 1,
  orbsNumber: 4,
  orbsSpeed: 5,
  orbsTypes: 1,
  subLevelDownEvents: 3,
};
/**
 * One board pixel for each page pixel, so the trims of the trunks count at their plain size.
 */
const SURFACE = { pixels: { x: 1, y: 1 }, isPhone: false };

beforeEach(() => {
  setRandomSource(seededSource(1));
  // Vitest runs a function returned from beforeEach after the test, which here takes the seeded
  // source away again.
  return () => setRandomSource();
});

/** A round in play, with its orbs at these places and on no way of their own. */
function roundAt(places: readonly Partial<Orb>[], trial: Partial<TrialRecord> = {}) {
  // The cells drawn by newRound are overwritten below, but only in the fields a case names: an orb
  // without a `y` keeps its random one. `kind` is not adjusted to a changed `isWater`; the rules
  // go by `isWater`.
  const round = newRound({ ...TRIAL, orbsNumber: places.length, ...trial });
  round.orbs.forEach((orb, i) => Object.assign(orb, { vx: 0, vy: 0 }, places[i]));
  // A new round stands still, and stepRound would neither move nor decide anything.
  round.isRunning = true;
  return round;
}

/**
 * Pointer height 540 is the middle of the board, where new trunks already leave their gap, so they
 * stay put.
 */
const step = (round: ReturnType<typeof newRound>) => {
  const { result, crossings } = stepRound(round, 540, SURFACE);
  return { result, crossings: crossings.map(({ kind }) => kind) };
};

describe('a new round', () => {
  it('takes its kinds in turn and never begins with everything at home', () => {
    // Cells are shuffled, so many rounds are drawn to meet a first orb on either side.
    for (let i = 0; i < 50; i++) {
      const { orbs } = newRound({ ...TRIAL, orbsNumber: 5 });
      expect(orbs[0].isHome).toBe(false);
      expect(orbs.slice(1).map(({ kind }) => kind)).toEqual([
        'slipper',
        'mantaray',
        'slipper',
        'mantaray',
      ]);
      for (const { vx, vy } of orbs) expect([vx, vy].map(Math.abs)).toEqual([150, 150]);
    }
    // The four orbs at odd places draw one after another from a stack of three that is refilled
    // when empty, so each kind turns up even if the first orb took one before them.
    const { orbs } = newRound({ ...TRIAL, orbsNumber: 8, orbsTypes: 3 });
    const ofEarth = orbs.filter((orb, i) => i % 2 === 1 && !orb.isWater);
    expect(new Set(ofEarth.map(({ kind }) => kind))).toEqual(new Set(['ball', 'leaf', 'slipper']));
  });

  it('shows the tutorial two at home and two that are not', () => {
    const { orbs } = newRound(TRIAL, true);
    expect(orbs.map(({ isHome }) => isHome)).toEqual([false, true, true, false]);
  });

  it('keeps the trunks of the last one when there are as many', () => {
    const last = newRound(TRIAL);
    expect(newRound(TRIAL, false, last).trunks).toBe(last.trunks);
    expect(newRound({ ...TRIAL, barsHoles: 2 }, false, last).trunks).toHaveLength(3);
  });
});

describe('a step', () => {
  it('counts who goes over and comes back, and keeps the fail', () => {
    const round = roundAt([
      { x: 950, isWater: true, isHome: true },
      { x: 300, isWater: true, isHome: false },
    ]);
    expect(step(round).crossings).toEqual(['astray']);
    // Places are set by hand around the middle, 960: 950 is the beach, 970 the sea, and on 960
    // itself the last judgement stands.
    round.orbs[0].x = 970;
    expect(step(round).crossings).toEqual(['home']);
    expect(round.fails).toBe(1);
    round.orbs[0].x = 960;
    expect(step(round).crossings).toEqual([]);
  });

  it.each([
    { isHome: [true, true], fails: 3, result: 'ok' },
    { isHome: [true, false], fails: 3, result: 'ko' },
    { isHome: [true, false], fails: 2, result: undefined },
    { isHome: [true, false], fails: 99, limit: undefined, result: undefined },
  ])('with $isHome at home and $fails fails ends the trial: $result', (row) => {
    // A row may give `limit: undefined` to mean no limit, so the key is looked for and not its
    // value.
    const limit = 'limit' in row ? row.limit : 3;
    // Everything lies in the sea, so an orb is of water just when it is to be at home and judging
    // the sides changes nothing. At 200 apart, bodies about 117 wide do not touch.
    const round = roundAt(
      row.isHome.map((isHome, i) => ({ x: 1300 + 200 * i, y: 300, isWater: isHome, isHome })),
      { subLevelDownEvents: limit },
    );
    round.fails = row.fails;
    expect(step(round).result).toBe(row.result);
    // It is judged once.
    if (row.result) expect(step(round).result).toBeUndefined();
  });

  it('puts an orb back that was pushed out of the world, which costs two fails when it was at home', () => {
    const round = roundAt([
      { x: 1500, y: 300, isWater: true, isHome: true },
      { x: 300, y: 300, isWater: true, isHome: false },
    ]);
    // A stopped round skips keepInside, so the orb is still outside when the escaped are looked
    // for: 1200 is beyond 1080 + 93.75.
    round.isRunning = false;
    round.orbs[0].y = 1200;
    expect(step(round).crossings).toEqual(['escaped']);
    expect(round.orbs[0]).toMatchObject({ x: 50, y: 50 });
    // The sides are judged before the orb is put back, so its new place on the beach counts as a
    // second fail one step later.
    expect(step(round).crossings).toEqual(['astray']);
    expect(round.fails).toBe(2);
  });

  it('stops orbs at the trunks and lets them through the gap, always at full speed', () => {
    const round = roundAt([
      { x: 700, y: 540, vx: 150, isWater: true, isHome: false },
      { x: 700, y: 150, vx: 150, isWater: true, isHome: false },
    ]);
    // 240 steps are four seconds, or 600 at speed 150: the first orb gets from 700 to 1300, while
    // the second meets the upper trunk and turns back.
    for (let i = 0; i < 240; i++) step(round);
    expect(round.orbs.map(({ x }) => x > 960)).toEqual([true, false]);
    expect(round.orbs.map(({ vx }) => vx)).toEqual([150, -150]);
  });
});

it.each([
  { on: 'a phone', pixels: { x: 2.27, y: 2.77 }, isPhone: true },
  { on: 'a desktop', pixels: { x: 1.33, y: 1.33 }, isPhone: false },
])('at the upper edge the player closes the passage, on $on', ({ pixels, isPhone }) => {
  // Both orbs are on the wrong side, so slipping through would show as a crossing. Pointer 0 puts
  // the line at -62.5 and the lower trunk's picture at 57.5; trimmed by 20 * 2.77 on the phone, it
  // is solid from about 113. An orb at 60 reaches down to about 118 and still hits it.
  const round = roundAt([
    { x: 500, y: 60, vx: 150, isWater: true, isHome: false },
    { x: 1400, y: 60, vx: -150, isWater: false, isHome: false },
  ]);
  for (let i = 0; i < 240; i++) {
    expect(stepRound(round, 0, { pixels, isPhone }).crossings).toEqual([]);
  }
  expect(round.orbs.map(({ vx }) => vx)).toEqual([-150, 150]);
});

it.each([
  { pointerY: 300, line: 300 },
  { pointerY: 300, invertMouse: true, line: 780 },
  { pointerY: 0, line: -62.5 },
  { pointerY: 1080, line: 1142.5 },
  { pointerY: 0, barsHoles: 2, line: 250 },
  { pointerY: 1000, barsHoles: 2, line: 830 },
])('the trunks follow the pointer: %o', ({ pointerY, line, ...passage }) => {
  // At 1080 the pointer is 62.5 past 1017.5 and that is added again, giving 1142.5. With two holes
  // the line is held between 250 and 830.
  expect(lineOf(pointerY, { ...TRIAL, ...passage })).toBe(line);
});
