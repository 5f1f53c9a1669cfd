import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { BackgroundBuilder } from '../background-builder';
import { ROOT } from './places';

/** They stand in for tasks that have no code yet. */
const SAMPLES = ['SAMPLE_3D', 'SAMPLE_CLASSIC', 'SAMPLE_TASK'];

export class TaskBuilder extends BackgroundBuilder {
  constructor() {
    super('tools/tasks/build.ts');
  }

  buildTask(kind: string, key: string): Promise<boolean> {
    const hasCode = existsSync(join(ROOT, 'tasks', kind, key, 'index.ts'));
    return this.build(hasCode ? [key] : SAMPLES);
  }
}
