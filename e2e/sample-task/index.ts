import { registerTask } from '#task-framework/core/entry';
import { ASSETS } from './assets';
import { SampleTask } from './game';

// One file stands in for many games: each asks for it at its own address, "<key>/js/Task.min.js".
const { src } = document.currentScript as HTMLScriptElement;
registerTask(src.split('/').at(-3)!, SampleTask, ASSETS);
