import { watch } from 'node:fs';
import { join } from 'node:path';
import { ROOT } from './places';

const WATCHED = ['e2e', 'host-contract', 'task-framework', 'task-loader', 'tasks', 'tools'];
/** Editors and branch switches write many files at once. */
const QUIET_MS = 100;

/** Runs once after each burst of changes to the sources of tasks, one run after the other. */
export function whenSourcesChange(run: () => Promise<unknown>) {
  let timer: NodeJS.Timeout | undefined;
  let running: Promise<unknown> = Promise.resolve();
  const onChange = () => {
    clearTimeout(timer);
    timer = setTimeout(() => (running = running.then(run)), QUIET_MS);
  };
  for (const folder of WATCHED) watch(join(ROOT, folder), { recursive: true }, onChange);
}
