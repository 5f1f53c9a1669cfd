import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { ARROWS } from './controls';
import { VEHICLE_COLORS, VEHICLE_TYPES } from './vehicle-types';

const picture = (file: string) => `/assets/img/${file}`;
const numbered = (name: string, count: number) =>
  Array.from({ length: count }, (_, i) => `${name}_${i + 1}`);

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  backgroundImage: { type: 'image', path: picture('grass.jpg') },
  background_1: { type: 'image', path: picture('background_1.jpg') },
  background_2: { type: 'image', path: picture('background_2.jpg') },
  background_3: { type: 'image', path: picture('background_3.jpg') },
  background_4: { type: 'image', path: picture('background_4.jpg') },
  mini_map: { type: 'image', path: picture('mini_map.jpg') },
  atlas_vehicles: {
    type: 'atlasJSONHash',
    path: picture('atlas_vehicles.png'),
    additionalPath: picture('atlas_vehicles.json'),
    frames: VEHICLE_TYPES.flatMap((type) => VEHICLE_COLORS.map((color) => `${type}_${color}`)),
  },
  atlas_items: {
    type: 'atlasJSONHash',
    path: picture('atlas_items.png'),
    additionalPath: picture('atlas_items.json'),
    frames: [
      ...numbered('lives_background', 3),
      ...numbered('position', 5),
      ...numbered('parachute', 2),
      ...numbered('arrow_top', 7),
      ...['button', 'button_ok', 'button_error'],
      ...['key_pin_background', 'key_pin_ok', 'key_pin_error', 'ok', 'error', 'star'],
      ...['keyboard_key_background', 'keyboard_key_background_pressed'],
      ...ARROWS.flatMap((arrow) =>
        ['normal', 'ok', 'error'].map((face) => `keyboard_key_arrow_${arrow}_${face}`),
      ),
      ...['keyboard_key_spacebar_background', 'keyboard_key_spacebar_pressed_background'],
      ...['green', 'yellow', 'red'].map((colour) => `speedometer_slider_bar_${colour}`),
    ],
  },
  ...sounds([
    'bleep',
    'brake',
    'correct',
    'explosion',
    'finalBleep',
    'incorrect',
    'levelUp',
    'motor',
    'startVehicle',
    'backgroundMusic',
  ]),
});
