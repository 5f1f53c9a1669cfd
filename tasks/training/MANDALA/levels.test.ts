import { expect, it } from 'vitest';
import { playable } from '#task-framework/levels/testing';
import { LATE_ASSETS } from './assets';
import { levelsConfig } from './levels';

it('have a drawing for each position', () => {
  const drawings = LATE_ASSETS.map(({ from }) => from);
  for (const { level, sublevel } of playable(levelsConfig).positions) {
    expect(drawings).toContain(`mandalas/${level}${sublevel}`);
  }
});
