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
  private readonly built = new Set<string>();
  private readonly runs = new Map<string, Promise<void>>();

  buildAll(): Promise<void> {
    return this.run([], constants.priority.PRIORITY_LOW);
  }

  /** Answers false when the task can't be built. The terminal says why. */
  async build(kind: string, key: string): Promise<boolean> {
    const hasCode = existsSync(join(ROOT, 'tasks', kind, key, 'index.ts'));
    const keys = hasCode ? [key] : SAMPLES;
    const areBuilt = () => keys.every((name) => this.built.has(name));
    if (areBuilt()) return true;

    const name = keys.join(' and ');
    const run = this.runs.get(name) ?? this.run(keys);
    this.runs.set(name, run);
    await run;
    // Its author may mend a task that failed, and open it again.
    this.runs.delete(name);
    return areBuilt();
  }

  private async run(keys: readonly string[], priority = 0): Promise<void> {
    const builder = spawn(process.execPath, ['--import', 'tsx', 'tools/tasks/build.ts', ...keys], {
      cwd: ROOT,
      stdio: ['ignore', 'inherit', 'inherit', 'ipc'],
    });
    builder.on('message', (key: string) => this.built.add(key));
    if (priority && builder.pid) setPriority(builder.pid, priority);
    const end = () => builder.kill();
    process.once('exit', end);
    await once(builder, 'exit').catch((error) => console.error(`No task can be built: ${error}`));
    process.off('exit', end);
  }
}
