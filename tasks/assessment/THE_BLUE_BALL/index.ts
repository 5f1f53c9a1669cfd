import { registerTask } from '#task-framework/classic/first-generation/entry';
import { ASSETS } from './assets';
import { TheBlueBall } from './task';

registerTask('THE_BLUE_BALL', TheBlueBall, ASSETS);
