import { registerTask } from '#task-framework/classic/entry';
import { SampleTest } from './sample-test';

// One file stands in for many tasks: each asks for it in its own folder, whose name ends with the key.
const { src } = document.currentScript as HTMLScriptElement;
registerTask(decodeURIComponent(src).split(/[/^]/).at(-3)!, SampleTest);
