import { ASSETS } from './assets';

console.log(ASSETS.length);
