import { expect, it } from 'vitest';
import { RemoteConfigService } from '../../core/remote-config.service';
import { readFeatured } from './featured';

const defaults = {
  defaultFeaturedTaskKey: 'CANDY_FACTORY',
  defaultFeaturedTrainingSessionKey: 'SOLVARO_REASONING_TRAINING',
};

it.each([
  { task: 'SNAKE', session: 'SOLVARO_MEMORY_TRAINING', isKnown: true },
  { task: 'THE_BALL', session: 'NORMAL', isKnown: false },
  { task: '', session: 'CONSTRUCTOR', isKnown: false },
])('"$task" and "$session" are used: $isKnown', ({ task, session, isKnown }) => {
  const remoteConfig = { featuredTaskKey: task, featuredTrainingSessionKey: session, ...defaults };
  const featured = readFeatured(remoteConfig as RemoteConfigService);
  expect(featured.taskKey).toBe(isKnown ? task : 'CANDY_FACTORY');
  expect(featured.trainingSessionType.key).toBe(isKnown ? session : 'SOLVARO_REASONING_TRAINING');
});
