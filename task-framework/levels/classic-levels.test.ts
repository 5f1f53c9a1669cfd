// @vitest-environment jsdom
import { describe, expect, it, vi } from 'vitest';
import { DeviceInfo } from '../core/device-info';
import { AssessmentLevels, Levels } from './classic-levels';

const read = (xml: string) => new DOMParser().parseFromString(xml, 'text/xml');
/**
 * Three levels of two sublevels each, so the last valid position is [2, 1].
 */
const threeByTwo = read(`<levels>${'<level><sublevel/><sublevel/></level>'.repeat(3)}</levels>`);

// Positions are [level, sublevel], both from 0. A step past the last sublevel is carried on as a
// LEVEL_UP, so [0, 1] ends at [1, 0] and only the second operation is told. At the end the
// position stays one past the last sublevel, [2, 2]. The assessment form falls back to the last
// sublevel of the level before and tells the operation it was given.
it.each([
  { at: [0, 1], operation: 'SUBLEVEL_UP', to: [1, 0], told: 'LEVEL_UP' },
  { at: [2, 1], operation: 'SUBLEVEL_UP', to: [2, 2], told: 'GAME_FINISHED' },
  { at: [2, 0], operation: 'SUBLEVEL_DOWN', to: [1, 0], told: 'LEVEL_DOWN' },
  { at: [0, 0], operation: 'LEVEL_DOWN', to: [0, 0], told: 'LEVEL_DOWN' },
  { at: [2, 0], operation: 'SUBLEVEL_DOWN', to: [1, 1], told: 'SUBLEVEL_DOWN', isTest: true },
] as const)('$operation at $at leads to $to', ({ at, operation, to, told, ...more }) => {
  // The sublevel goes in as text because the constructor must parse both kinds.
  const levels = new ('isTest' in more ? AssessmentLevels : Levels)(threeByTwo, at[0], `${at[1]}`);
  const callback = vi.fn();
  levels.update(operation, callback);
  expect(levels.getState()).toEqual({ level: to[0], sublevel: to[1] });
  expect(callback.mock.calls).toEqual([[told]]);
});

describe('classic level files', () => {
  it('reads loosely, and lets a value that counts as false give way', () => {
    const levels = new Levels(
      read(`
        <levels><level empty="" hex="0x10" time="30" time_mobile="45">
          <sublevel color="red" count="0">
            <color>blue</color><color>pink</color><count>4</count><speed>0</speed><speed>3</speed>
          </sublevel>
        </level></levels>`),
      0,
      0,
    );
    // Number('') is 0 and '0x10' is 16. The attribute count 0 and the first speed 0 are falsy, so
    // 4 and 3 replace them, while 'red' is kept and grows into a list. Plain Levels leaves
    // time_mobile alone.
    expect(levels.getCurrentLevelSettings()).toEqual({
      level: { empty: 0, hex: 16, time: 30, time_mobile: 45 },
      sublevel: { color: ['red', 'blue', 'pink'], count: 4, speed: 3 },
    });
  });

  it('takes phone values in the tests', () => {
    // Must come before the constructor, which asks for the device while it reads the levels.
    const isMobile = vi.spyOn(DeviceInfo, 'isMobile').mockReturnValue(true);
    const xml = read('<levels><level time="30" time_mobile="45"><sublevel/></level></levels>');
    expect(new AssessmentLevels(xml, 0, 0).getCurrentLevelSettings().level).toEqual({ time: 45 });
    isMobile.mockRestore();
  });
});
