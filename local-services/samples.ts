import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { EngineKind } from '../app/core/model/task-keys';
import { taskWithKey } from '../app/tasks/catalogue/catalogue';

/** Files and texts of one task. */
const taskFile =
  /^\/(assets\/tasks|assets\/i18n\/\w+)\/(training|assessment)\/(\w+)(\.json|\/[\w./-]+)$/;

/**
 * Where the site has no such task yet, a sample of the browser tests stands in for it. A site to
 * publish has no samples, so there the file is missing.
 */
export function fileOfSample(siteDir: string, path: string): string | undefined {
  const [, place, kind, key, rest] = taskFile.exec(path) ?? [];
  const sample = sampleFor(siteDir, kind, key);
  const file = `${place}/training/${sample}${rest}`;
  return sample && existsSync(join(siteDir, file)) ? file : undefined;
}

/** The key of the sample; nothing for tasks that are there, and for keys that no task has. */
export function sampleFor(siteDir: string, kind: string, key: string): string | undefined {
  const task = taskWithKey(key);
  if (!task || existsSync(join(siteDir, 'assets/tasks', kind, key))) return undefined;
  const game = task.sdk === EngineKind.scene3D ? 'SAMPLE_3D' : 'SAMPLE_TASK';
  const sample = task.isAssessmentTask ? 'SAMPLE_CLASSIC' : game;
  return existsSync(join(siteDir, 'assets/tasks/training', sample)) ? sample : undefined;
}
