import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { CONTROL_FRAMES, framesOf } from './frames';
import { REGION_SIZES, parseSize } from './rules';

const picture = (file: string) => `/assets/img/${file}`;
const atlas = (name: string, frames: readonly string[]) =>
  ({
    type: 'atlasJSONHash',
    path: picture(`${name}.png`),
    additionalPath: picture(`${name}.json`),
    frames,
  }) as const;

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  css_background: { type: 'image', path: picture('background.jpg') },
  atlas: atlas('atlas', [
    ...REGION_SIZES.flatMap((size) => Object.values(framesOf(parseSize(size)))),
    ...Object.values(CONTROL_FRAMES),
    'star',
  ]),
  'atlas-background': atlas('atlas-background', ['fondo-cajas.png']),
  ...sounds(['soundCorrect', 'soundIncorrect', 'backgroundMusic']),
});
