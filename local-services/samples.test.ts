import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { expect, it } from 'vitest';
import { startServices, temporaryFolder } from './testing';

it('lets a sample answer for tasks that are not built yet, and for no others', async () => {
  const siteDir = temporaryFolder();
  const write = (path: string) => {
    mkdirSync(dirname(join(siteDir, path)), { recursive: true });
    writeFileSync(join(siteDir, path), path);
  };
  write('assets/tasks/training/SAMPLE_TASK/js/Task.min.js');
  write('assets/tasks/training/SAMPLE_3D/js/Task.min.js');
  write('assets/tasks/training/SAMPLE_CLASSIC/js/Task.min.js');
  write('assets/i18n/en/training/SAMPLE_CLASSIC.json');
  write('assets/tasks/training/SNAKE/index.html');

  const { server } = await startServices({ siteDir });
  const get = async (path: string) => {
    const { statusCode, body } = await server.inject(`/assets/${path}`);
    return statusCode === 200 ? body : statusCode;
  };
  expect(await get('tasks/training/DIGITS/js/Task.min.js')).toContain('SAMPLE_TASK');
  expect(await get('tasks/training/ECHO_RACE/js/Task.min.js')).toContain('SAMPLE_3D');
  expect(await get('i18n/en/assessment/THE_BALL.json')).toContain('SAMPLE_CLASSIC');
  expect(await get('tasks/training/SNAKE/js/Task.min.js')).toBe(404);
  expect(await get('tasks/training/NO_TASK/js/Task.min.js')).toBe(404);
  expect(await get('tasks/training/DIGITS/../../../../secret')).toBe(404);
});
