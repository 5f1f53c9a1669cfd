import { registerTask } from '#task-framework/core/entry';
import { ASSETS } from './assets';
import { Sample3D } from './game';

// It stands in for the 3D games that aren't built: each asks for it in its own folder, whose name ends with the key.
const { src } = document.currentScript as HTMLScriptElement;
registerTask(decodeURIComponent(src).split(/[/^]/).at(-3)!, Sample3D, ASSETS);
