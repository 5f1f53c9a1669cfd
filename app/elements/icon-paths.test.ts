// @vitest-environment node
import { existsSync, readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { iconPaths } from './icon-paths';

const drawings = 'node_modules/@phosphor-icons/core/assets';
const ownNames: Record<string, string> = { visibility: 'eye', visibility_off: 'eye-slash' };

it.each(Object.entries(iconPaths))('%s is a drawing of the set', (name, path) => {
  const drawing = ownNames[name] ?? name;
  const file = drawing.endsWith('-fill')
    ? `${drawings}/fill/${drawing}.svg`
    : `${drawings}/bold/${drawing}-bold.svg`;
  expect(existsSync(file)).toBe(true);
  expect(readFileSync(file, 'utf8')).toContain(` d="${path}"`);
});
