/*
 * Tables the first step of a game for each kind of tutorial. Each row lays its changes over a
 * plain training situation away from level 1, and names the expected step, with 'level, ' in front
 * where the level is to be set up first.
 */
import { expect, it } from 'vitest';
import { type StartSituation, chooseFirstStep } from './first-step';

const inPlay: StartSituation = {
  acceptedTutorial: false,
  hasSave: false,
  canPlayVideo: false,
  isVideoDue: false,
  isInFirstLevel: false,
  isTraining: true,
  isFreeMode: false,
};
const accepted = { acceptedTutorial: true };
const first = { isInFirstLevel: true };
const videoDue = { canPlayVideo: true, isVideoDue: true };

// Rows with several conditions pin their order: an accepted tutorial outranks a save, and a save
// outranks the tutorial's place in level 1.
it.each<[kind: 'split' | 'combined' | 'direct', Partial<StartSituation>, step: string]>([
  ['split', {}, 'level, play'],
  ['split', first, 'tutorial'],
  ['split', { ...first, isTraining: false }, 'level, play'], // without a time limit, or in free play
  ['split', { ...first, hasSave: true }, 'save'],
  ['split', accepted, 'level, tutorial'],
  ['split', { ...accepted, hasSave: true, canPlayVideo: true }, 'level, first video'],
  ['split', videoDue, 'level, video'],
  ['split', { ...videoDue, ...first }, 'video'],
  ['combined', videoDue, 'tutorial'],
  ['combined', { ...videoDue, ...accepted }, 'tutorial'],
  ['direct', { ...first, isTraining: false }, 'tutorial'],
  ['direct', { ...first, isTraining: false, isFreeMode: true }, 'level, play'],
])('%s tutorial, %o: %s', (kind, changes, step) => {
  const { setUpLevel, then } = chooseFirstStep({ ...inPlay, ...changes }, kind);
  expect(setUpLevel ? `level, ${then}` : then).toBe(step);
});
