import { registerTask } from '#task-framework/classic/entry';
import { SampleTest } from './sample-test';

// One file stands in for many tests: each asks for it at its own address, "<key>/js/Task.min.js".
const { src } = document.currentScript as HTMLScriptElement;
registerTask(src.split('/').at(-3)!, SampleTest);
