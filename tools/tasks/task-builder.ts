import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync } from 'node:fs';
import { constants, setPriority } from 'node:os';
import { join } from 'node:path';
import { ROOT } from './places';

/** They stand in for tasks that have no code yet. */
const SAMPLES = ['SAMPLE_CLASSIC', 'SAMPLE_TASK'];

/** Builds tasks while the app is served already: all of them in the background, and at once those that are opened. */
export class TaskBuilder {
  private areAllBuilt = false;
  /** Runs by what they build. */
  private readonly runs = new Map<string, Promise<boolean>>();

  async buildAll() {
    this.areAllBuilt = await run([], constants.priority.PRIORITY_LOW);
  }

  /** Answers false when the task can't be built. The terminal says why. */
  async build(kind: string, key: string): Promise<boolean> {
    if (this.areAllBuilt) return true;

    const hasCode = existsSync(join(ROOT, 'tasks', kind, key, 'index.ts'));
    const keys = hasCode ? [key] : SAMPLES;
    const name = keys.join();
    const result = this.runs.get(name) ?? run(keys);
    this.runs.set(name, result);
    const isBuilt = await result;
    // Its author may mend it, and open it again.
    if (!isBuilt) this.runs.delete(name);
    return isBuilt;
  }
}

async function run(keys: readonly string[], priority = 0): Promise<boolean> {
  const builder = spawn(process.execPath, ['--import', 'tsx', 'tools/tasks/build.ts', ...keys], {
    cwd: ROOT,
    stdio: 'inherit',
  });
  if (priority && builder.pid) setPriority(builder.pid, priority);
  const end = () => builder.kill();
  process.once('exit', end);
  try {
    const [status] = await once(builder, 'exit');
    return status === 0;
  } catch (error) {
    console.error(`No task can be built: ${error}`);
    return false;
  } finally {
    process.off('exit', end);
  }
}
