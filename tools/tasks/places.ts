import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const ROOT = fileURLToPath(new URL('../../', import.meta.url));
export const CACHE = join(ROOT, 'dist/.cache');
export const STAMPS = join(ROOT, 'dist/.stamps');
export const ARCHIVES = join(ROOT, 'dist/archives');

export const siteFolder = (isProduction: boolean) =>
  join(ROOT, isProduction ? 'dist/production/browser' : 'dist/site');

/** The texts of tasks are built in these; English stands in for what a task hasn't translated. */
export const LANGUAGES = ['en', 'es'];
