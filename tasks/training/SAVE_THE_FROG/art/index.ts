/*
 * Gathers the drawings of the task into one flat object, keyed by the names under which the assets
 * are loaded.
 */
import type { Art } from '#task-framework/task-folder/art';
import { bat, bird, flies } from './animals';
import { coin, pagePictures, particles, puffs, sombra } from './extras';
import { rana, ranaFinal, ranaGolpe, ranaNormal, ranaSalto } from './frog';
import * as pieces from './pieces';
import { sky } from './sky';
import { menu, worldPictures } from './worlds';

/**
 * Shards are a group of pictures themselves, so they are taken out here and spread one level up
 * below.
 */
const { shards, ...blocks } = pieces;

export default {
  backgroundImage: menu,
  ...worldPictures,
  ...blocks,
  ...shards,
  ...flies,
  ...puffs,
  ...pagePictures,
  rana,
  ranaNormal,
  ranaSalto,
  ranaGolpe,
  ranaFinal,
  pajaro: bird,
  murcielago: bat,
  moneda: coin,
  particles,
  sombra,
  sky,
} satisfies Art;
