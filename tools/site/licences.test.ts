import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { listLicences } from './licences';

it('adds the licences that the bundler leaves out', () => {
  const ofSounds = readFileSync('node_modules/howler/LICENSE.md', 'utf8');
  const list = listLicences(ofSounds);
  expect(list.split(ofSounds.trim())).toHaveLength(2);
  expect(list).toMatch(/Package: @fontsource\/lato\n\nCopyright .+ Lukasz Dziedzic/);
  // It is inside the 2D engine.
  expect(list).toMatch(/Package: eventemitter3\n/);
  // This package only names its licence.
  expect(list).toMatch(/Package: nipplejs\n\nCopyright .+\n\nPermission is hereby granted/);
});
