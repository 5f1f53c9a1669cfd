import { registerTask } from '#task-framework/core/entry';
import { ASSETS } from './assets';
import { SampleTask } from './game';

// One file stands in for many tasks: each asks for it in its own folder, whose name ends with the key.
const { src } = document.currentScript as HTMLScriptElement;
registerTask(decodeURIComponent(src).split(/[/^]/).at(-3)!, SampleTask, ASSETS);
