// npm run measure -- <name> [KEY]
import { giveUp } from '../prepare.mjs';

const measures: Record<string, string> = {
  reaction: 'how exactly tests measure reaction times',
  frames: 'how smoothly a task runs on a slow machine',
  start: 'how long a task takes from the tap on Start',
  memory: 'whether games leave anything behind',
};

// The measure finds the task's key where it is when started alone.
const [name] = process.argv.splice(2, 1);
if (!(name in measures)) {
  const list = Object.entries(measures).map(([name, what]) => `  ${name.padEnd(10)}${what}`);
  giveUp(`Say what to measure: npm run measure -- <name> [KEY]\n${list.join('\n')}`);
}
await import(`./${name}.ts`);
