import { expect, it } from 'vitest';
import { parseDeepLink } from './deep-links';

const link = (target: string) => parseDeepLink(`deruzaradi://goto?url=${target}`);

it.each([
  ['home', { kind: 'app', target: 'home', iconClass: 'draw_AppIcon' }],
  ['/spa/breathing', { kind: 'app', target: 'spa/breathing', iconClass: 'draw_AppIcon' }],
  [
    'task-instructions%2FBREAKOUT',
    { kind: 'app', target: 'task-instructions/BREAKOUT', iconClass: 'draw_BREAKOUT' },
  ],
  [
    'training-session/NORMAL',
    { kind: 'app', target: 'training-session/NORMAL', iconClass: 'draw_AppIcon' },
  ],
  [
    'https%3A%2F%2Fexample.com%2F%3Fa%3D1%26b%3D2',
    { kind: 'web', target: 'https://example.com/?a=1&b=2', iconClass: 'draw_AppIcon' },
  ],
])('%s is followed', (target, expected) => {
  expect(link(target)).toEqual(expected);
});

it.each([
  '',
  'javascript:alert(1)',
  '//evil.example',
  'https://',
  'training-task-direct/BREAKOUT', // A page without guards.
  'task-instructions/THE_BALL', // A test, not a game.
  'task-instructions/../training-task-direct/BREAKOUT',
  'training-session/UNKNOWN',
  'home%3FshowTutorial=true',
  'home%23gym',
])('"%s" is not', (target) => {
  expect(link(target)).toBeUndefined();
});

it.each([undefined, 'home', 'https://example.com', 'other://goto?url=home'])(
  '%s is no deep link',
  (text) => expect(parseDeepLink(text)).toBeUndefined(),
);
