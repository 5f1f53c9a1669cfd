// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { LifePanel } from './life-panel';
import { fakeTask } from './testing';

it('shows as many lives as the game has counted', () => {
  // `undefined` takes the default of three lives at most, so the panel starts with two of three.
  const panel = new LifePanel(fakeTask(), {}, 2, undefined, 'heart.png');
  const shown = () =>
    [...panel.lifesContainer.children]
      .map((life) =>
        (life as HTMLElement).style.backgroundImage.includes('heart.png') ? '♥' : '-',
      )
      .join('');
  panel.onCreateLifes();
  expect(shown()).toBe('♥♥-');
  panel.onRemoveLife();
  expect([shown(), panel.currentLifes]).toEqual(['♥--', 1]);
  // The first call takes the last life; the second finds 0 and returns, so the count doesn't fall
  // to -1.
  panel.onRemoveLife();
  panel.onRemoveLife();
  expect([shown(), panel.currentLifes]).toEqual(['---', 0]);
  panel.onResetLifes();
  expect([shown(), panel.currentLifes]).toEqual(['♥♥♥', 3]);

  // More lives than pictures, until the game builds them anew.
  panel.maxLifes = panel.currentLifes = 5;
  // The count goes from 5 to 4, but there is no fifth picture to blank, so the three stay as they
  // are.
  panel.onRemoveLife();
  expect([shown(), panel.currentLifes]).toEqual(['♥♥♥', 4]);
  panel.onCleanLifes();
  panel.onCreateLifes();
  expect(shown()).toBe('♥♥♥♥-');
});
