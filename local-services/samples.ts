import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { taskWithKey } from '../app/tasks/catalogue/catalogue';

const samples = { training: 'SAMPLE_TASK', assessment: 'SAMPLE_CLASSIC' };
/** Files and texts of one task. */
const taskFile =
  /^\/(assets\/tasks|assets\/i18n\/\w+)\/(training|assessment)\/(\w+)(\.json|\/[\w./-]+)$/;

/**
 * Where the site has no such task yet, a sample of the browser tests stands in for it. A site to
 * publish has no samples, so there the file is missing.
 */
export function fileOfSample(siteDir: string, path: string): string | undefined {
  const [, place, kind, key, rest] = taskFile.exec(path) ?? [];
  if (!taskWithKey(key) || existsSync(join(siteDir, 'assets/tasks', kind, key))) return undefined;

  const file = `${place}/training/${samples[kind as keyof typeof samples]}${rest}`;
  return existsSync(join(siteDir, file)) ? file : undefined;
}
