import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { constants, setPriority } from 'node:os';
import { ROOT } from './tasks/places';

/** Runs a build while the app is served already: for everything in the background, and at once for what is opened. */
export class BackgroundBuilder {
  private readonly built = new Set<string>();
  private readonly runs = new Map<string, Promise<void>>();

  /** The script builds what it is given by name, or else all, and tells its parent each name that is done. */
  constructor(private readonly script: string) {}

  buildAll(): Promise<void> {
    return this.run([], constants.priority.PRIORITY_LOW);
  }

  /** Answers false when something can't be built. The terminal says why. */
  async build(names: readonly string[]): Promise<boolean> {
    const areBuilt = () => names.every((name) => this.built.has(name));
    if (areBuilt()) return true;

    const name = names.join(' and ');
    const run = this.runs.get(name) ?? this.run(names);
    this.runs.set(name, run);
    await run;
    // Its author may mend what failed, and open it again.
    this.runs.delete(name);
    return areBuilt();
  }

  private async run(names: readonly string[], priority = 0): Promise<void> {
    const builder = spawn(process.execPath, ['--import', 'tsx', this.script, ...names], {
      cwd: ROOT,
      stdio: ['ignore', 'inherit', 'inherit', 'ipc'],
    });
    builder.on('message', (name: string) => this.built.add(name));
    if (priority && builder.pid) setPriority(builder.pid, priority);
    const end = () => builder.kill();
    process.once('exit', end);
    await once(builder, 'exit').catch((error) => console.error(`${this.script} failed: ${error}`));
    process.off('exit', end);
  }
}
