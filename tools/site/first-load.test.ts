import { expect, it } from 'vitest';
import { firstScripts } from './first-load';

it('counts what the start and the welcome screen import at once, and nothing that waits', () => {
  const needs = (path: string) => ({ path, kind: 'import-statement' });
  const waits = (path: string) => ({ path, kind: 'dynamic-import' });
  const outputs = {
    'main.js': { entryPoint: 'app/main.ts', imports: [needs('core.js'), waits('welcome.js')] },
    'core.js': { imports: [needs('main.js')] },
    'welcome.js': {
      entryPoint: 'app/screens/authentication/welcome.component.ts',
      imports: [needs('core.js'), needs('carousel.js'), waits('charts.js')],
    },
    'carousel.js': { imports: [] },
    'charts.js': { entryPoint: 'app/screens/tracker/charts.ts', imports: [] },
    'main.js.map': { imports: [] },
  };
  expect(firstScripts({ outputs }).sort()).toEqual([
    'carousel.js',
    'core.js',
    'main.js',
    'welcome.js',
  ]);
});
