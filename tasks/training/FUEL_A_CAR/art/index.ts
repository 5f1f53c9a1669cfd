/*
 * Gathers the drawings into three whole pictures and one atlas, where a frame from a later spread
 * replaces an earlier one of the same name.
 */
import type { Art } from '#task-framework/task-folder/art';
import { MARKS } from '#task-framework/task-folder/drawing-kit';
import { cars } from './cars';
import { forecourt } from './forecourt';
import { country, road } from './scenery';
import { buttons } from './services';
import { station } from './station';

export default {
  backgroundImage: country,
  road_background: road,
  forecourt,
  atlas: { ...cars, ...buttons, ...station, ...MARKS },
} satisfies Art;
