import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { EXPLOSION, neuronFrame, segmentFrame } from './frames';
import { COLORS } from './targets';

const atlas = (id: string, frames?: readonly string[]) =>
  ({
    type: 'atlasJSONHash',
    path: `/assets/img/${id}.png`,
    additionalPath: `/assets/img/${id}.json`,
    frames,
  }) as const;

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  css_background: { type: 'image', path: '/assets/img/background.jpg' },
  atlas_board_desktop: atlas('atlas_board_desktop'),
  atlas_board_mobile: atlas('atlas_board_mobile'),
  atlas_items: atlas('atlas_items', [
    ...COLORS.flatMap((color) => [
      neuronFrame(color),
      segmentFrame(color, 'player'),
      segmentFrame(color, 'enemy'),
    ]),
    ...EXPLOSION,
    ...['targets_bar', 'targets_bar_mobile', 'marker', 'ok', 'error', 'player', 'enemy'],
    ...['block', 'transporter', 'transporter_arrow', 'hole', 'bomb', 'time'],
  ]),
  atlas_input: atlas('atlas_input'),
  joystick_back: { type: 'image', path: '/assets/img/joystick_back.png' },
  joystick_front: { type: 'image', path: '/assets/img/joystick_front.png' },
  ...sounds([
    'soundOk',
    'soundFail',
    'soundLevelUp',
    'soundNeuronAppears',
    'soundBombAppears',
    'soundClock',
    'soundCrash',
    'soundEnterPortal',
    'backgroundMusic',
  ]),
});
