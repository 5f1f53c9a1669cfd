/*
 * Declares what the game loads: the XML of its levels, three single pictures, one atlas and the
 * sounds. The atlas lists its frames by name, with one for each pair of colour and look.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { COLORS, LOOKS, frameOf } from './key';

const picture = (file: string) => `/assets/img/${file}`;

/**
 * The picture keys are the same as in art/index.ts, so rename them in both places.
 */
export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  css_background: { type: 'image', path: picture('background.jpg') },
  atlas_new: {
    type: 'atlasJSONHash',
    path: picture('atlas_new.png'),
    additionalPath: picture('atlas_new.json'),
    scale: 2,
    frames: [
      ...COLORS.flatMap((color) => LOOKS.map((look) => frameOf(color, look))),
      ...['fondo-tecla.png', 'box.png', 'box2.png', 'flecha.png', 'star'],
      ...['reloj.png', 'relleno-reloj.png', 'brillo.png', 'manilla.png', 'placa.png'],
    ],
  },
  'estrella-ok': { type: 'image', path: picture('estrella-ok.png') },
  moneda: { type: 'image', path: picture('moneda.png') },
  ...sounds(['soundCorrect', 'soundCorrectFlip', 'soundFail', 'backgroundMusic']),
});
