import { giveUp, prepare, run } from './prepare.mjs';

prepare();
if (!run(['tsx', 'tools/build.ts', '--without-tasks'])) {
  giveUp('The app could not be built: see above.');
}

// The services run in this process, so that ending it ends them.
const { register } = await import('tsx/esm/api');
register();
const { TaskBuilder } = await import('./tasks/task-builder.ts');
const { serve } = await import('../local-services/serve.ts');

const tasks = new TaskBuilder();
await serve((kind, key) => tasks.build(kind, key));
await tasks.buildAll();
