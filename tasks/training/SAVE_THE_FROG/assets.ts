/*
 * Lists the files the game loads, in two groups: ASSETS, and LATE_ASSETS for the pictures of
 * single worlds and of the page. Small helpers turn a file name into a description for an image,
 * an atlas or a spritesheet, all below one folder. The keys are the names the rest of the game
 * uses, and the drawings in the art folder carry the same ones.
 */
import { type AssetDescription, defineAssets, sounds } from '#task-framework/task-folder/assets';
import { WORLD_PICTURES } from './worlds';

/** Frames of the petals that fly when the frog has reached the flies. */
export const PETALS = ['roja', 'rosa', 'cian', 'morada', 'azul', 'verde', 'amarilla'];

/** What the frog passes above the backdrop, from below. */
const SKY = ['cloud', 'gulls', 'stars'] as const;

/** The pieces into which a broken rock falls. */
export const SHARDS = Array.from({ length: 58 }, (_, i) => i + 1);

/**
 * The const assertion keeps the type as the literal 'image' instead of any string; the helpers
 * below build on this result.
 */
const picture = (file: string) =>
  ({ type: 'image', path: `/assets/img/kids/${file}.png` }) as const;
/**
 * The type has to come after the spread, or 'image' from picture() would win. The frame data is
 * expected beside the picture under the same name, ending in .json.
 */
const atlas = (file: string, frames: readonly string[]) =>
  ({
    ...picture(file),
    type: 'atlas',
    additionalPath: `/assets/img/kids/${file}.json`,
    frames,
  }) as const;
/**
 * Width and height are those of one cell, not of the whole file: the frog's are 256 by 512, the
 * size at which each of its poses is drawn. Here too the type must follow the spread.
 */
const sheet = (file: string, width: number, height: number) =>
  ({ ...picture(file), type: 'spritesheet', width, height }) as const;

/**
 * The numbered shards are generated from SHARDS, giving part_1 to part_58. Object.fromEntries
 * knows its keys only as strings, so the cast is what lets the compiler accept names of the form
 * part_ and a number.
 */
export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  backgroundImage: picture('backgrounds/fondoMenu'),
  particles: atlas('newFrogAnims/particles', PETALS),
  sky: atlas('sky', SKY),
  ...sounds({
    backgroundMusic: 'background',
    levelUp: 'soundLevelUp',
    soundFail: 'soundFail',
    soundCorrect: 'soundCorrect',
    frogWin: 'frogWin',
    rocas: 'rocas',
    bad1: 'bad1',
    bad2: 'bad2',
    bad3: 'bad3',
    badMusgo: 'badMusgo',
    wings: 'wings',
    jump: 'jump',
    hitPiedra: 'hitPiedra',
    hitMadera: 'hitMadera',
  }),
  soundCircles: { type: 'audio', path: '/assets/sound/win-circles.wav' },
  rana: picture('rana'),
  madera: picture('obstacles/madera'),
  piedra: picture('obstacles/piedra'),
  prePiedraRota: picture('obstacles/piedra-rota'),
  piedraRota: picture('obstacles/piedra-rota-particulas'),
  piedraPerfect: picture('piedra-perfect'),
  maderaPerfect: picture('tronco-perfect'),
  nube1: picture('cloudsAnim/nube1'),
  nube2: picture('cloudsAnim/nube2'),
  nube3: picture('cloudsAnim/nube3'),
  maderaMusgo: picture('obstacles/madera-musgoA'),
  piedraMusgo: picture('obstacles/piedra-musgo'),
  sombra: picture('sombra'),
  moscaDerecha: sheet('fly/mosca-der', 64, 58),
  moscaIzquierda: sheet('fly/mosca-izq', 64, 58),
  moscaEspaldaDerecha: sheet('fly/mosca-espalda-der', 64, 58),
  moscaEspaldaIzquierda: sheet('fly/mosca-espalda-izq', 64, 58),
  ranaNormal: sheet('newFrogAnims/rana-normal', 256, 512),
  ranaSalto: sheet('newFrogAnims/rana-salto', 256, 512),
  ranaGolpe: sheet('newFrogAnims/rana-golpe', 256, 512),
  ranaFinal: sheet('newFrogAnims/rana-come-final', 256, 512),
  pajaro: sheet('pajaro', 256, 256),
  murcielago: sheet('murcielago', 256, 256),
  moneda: sheet('coin', 128, 128),
  ...(Object.fromEntries(
    SHARDS.map((shard) => [`part_${shard}`, picture(`obstacles/piedra-particulas/${shard}`)]),
  ) as Record<`part_${number}`, AssetDescription>),
});

/** Those of one world at a time, since all together would fill a phone's memory, and what the page shows. */
export const LATE_ASSETS = defineAssets({
  ...Object.fromEntries(WORLD_PICTURES.map(([id, path]) => [id, { type: 'image', path } as const])),
  'ui/normal': picture('ui/normal'),
  'ui/loading': picture('ui/loading'),
  corazon: picture('corazon'),
  BotonUp: picture('BotonUp'),
  pajaroPopup: picture('pajaroPopup'),
  murcielagoPopup: picture('murcielagoPopup'),
  maderaMusgoPopup: picture('maderaMusgoPopup'),
  height: { type: 'image', path: '/assets/img/kids/height.svg' },
  nube: { type: 'image', path: '/assets/img/kids/nube.svg' },
});
