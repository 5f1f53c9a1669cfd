import { giveUp, prepare, run } from './prepare.mjs';

prepare();
if (!run(['tsx', 'tools/build.ts'])) giveUp('The app could not be built: see above.');

// The services run in this process, so that ending it ends them.
const { register } = await import('tsx/esm/api');
register();
await import('../local-services/main.ts');
