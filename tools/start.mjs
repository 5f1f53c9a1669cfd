/*
 * Builds the app, then starts the local services and lets them build tasks and media on request
 * while the full builds run.
 */
import { giveUp, prepare, run } from './prepare.mjs';

prepare();
if (!run(['tsx', 'tools/build.ts', '--without-tasks'])) {
  giveUp('The app could not be built: see above.');
}

// The services run in this process, so that ending it ends them.
const { register } = await import('tsx/esm/api');
// Has to precede the imports of .ts files below, so they are dynamic.
register();
const { BackgroundBuilder } = await import('./background-builder.ts');
const { serve } = await import('../local-services/serve.ts');

const tasks = new BackgroundBuilder('tools/tasks/build.ts');
const media = new BackgroundBuilder('tools/media/build.ts');
await serve((kind, key) => (kind === 'spa' ? media : tasks).build([key]));
await tasks.buildAll();
await media.buildAll();
