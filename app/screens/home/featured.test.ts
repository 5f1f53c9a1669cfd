import { expect, it } from 'vitest';
import { RemoteConfigService } from '../../core/remote-config.service';
import { readFeatured } from './featured';

const defaults = {
  defaultFeaturedTaskKey: 'CANDY_FACTORY',
  defaultFeaturedTrainingSessionKey: 'SOLVARO_REASONING_TRAINING',
  defaultFeaturedSpaSectionKey: 'SOUNDSCAPES',
};

it.each([
  { task: 'SNAKE', session: 'SOLVARO_MEMORY_TRAINING', spa: 'DIY_ART', isKnown: true },
  { task: 'THE_BALL', session: 'NORMAL', spa: 'GYM', isKnown: false },
  { task: '', session: 'CONSTRUCTOR', spa: '', isKnown: false },
])('$task, $session and $spa are used: $isKnown', ({ task, session, spa, isKnown }) => {
  const remoteConfig = {
    featuredTaskKey: task,
    featuredTrainingSessionKey: session,
    featuredSpaSectionKey: spa,
    ...defaults,
  };
  const featured = readFeatured(remoteConfig as RemoteConfigService);
  expect(featured.taskKey).toBe(isKnown ? task : 'CANDY_FACTORY');
  expect(featured.trainingSessionType.key).toBe(isKnown ? session : 'SOLVARO_REASONING_TRAINING');
  expect(featured.spaSectionKey).toBe(isKnown ? spa : 'SOUNDSCAPES');
});
