import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const ROOT = fileURLToPath(new URL('../../', import.meta.url));
export const CACHE = join(ROOT, 'dist/.cache');
export const STAMPS = join(ROOT, 'dist/.stamps');

export const siteFolder = (isProduction: boolean) =>
  join(ROOT, isProduction ? 'dist/production/browser' : 'dist/site');
/** What phones download. */
export const archivesFolder = (isProduction: boolean) =>
  join(ROOT, isProduction ? 'dist/production/archives' : 'dist/archives');

/** The texts of tasks are built in these; English stands in for what a task hasn't translated. */
export const LANGUAGES = ['en', 'es'];
