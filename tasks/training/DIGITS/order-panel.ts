import { getText } from '#task-framework/core/texts';
import type { Game } from './game';
import { type Palette, frameOf } from './key';
import type { Layout } from './layout';
import type { Order } from './rules';

const LABELS = { ascending: 'TEXT_HUD2', descending: 'TEXT_HUD3' } satisfies Record<Order, string>;

/** Middles of the heading, the keys and their labels, for one order and for both. */
const PLACES = [
  { heading: -140, keys: [0], labels: [143] },
  { heading: -218, keys: [-103, 112], labels: [5, 217] },
];

/** German and Polish headings are long. */
const FONTS = {
  both: { heading: 54, longHeading: 40, label: 36 },
  ascending: { heading: 54, longHeading: 40, label: 36 },
  descending: { heading: 54, longHeading: 44, label: 36 },
  atTheRight: { heading: 48, longHeading: 44, label: 42 },
};

/** Says in which order the numbers are to be found. */
export function addOrderPanel(
  { scene, languageBundle, isR2L }: Game,
  { x, y, scale }: Layout['panel'],
  colors: Palette,
  orders: readonly Order[],
): Phaser.GameObjects.Container {
  const hasBoth = orders.length > 1;
  const { heading, keys, labels } = PLACES[orders.length - 1];
  const fonts = FONTS[hasBoth ? 'both' : isR2L ? 'atTheRight' : orders[0]];
  const isLong = /^(de|pl)/.test(languageBundle['languageKey']);

  const add = (frame: string, place = 0) => scene.add.image(0, place, 'atlas_new', frame);
  const write = (key: string, place: number, fontSize: number) =>
    scene.add
      .text(0, place, getText(languageBundle, key), {
        fontFamily: 'Lato',
        fontStyle: 'bold',
        fontSize,
        color: '#000000',
        // Small texts are measured too low: letters like "g" would be cut.
        padding: { y: 4 },
      })
      .setOrigin(0.5);

  const parts = orders.flatMap((order, i) => [
    add('fondo-tecla.png', keys[i]),
    add(frameOf(colors[order]), keys[i]),
    add('flecha.png', keys[i]).setAngle(order === 'ascending' ? 0 : 180),
    write(LABELS[order], labels[i], fonts.label),
  ]);
  return scene.add
    .container(x, y, [
      add(hasBoth ? 'box2.png' : 'box.png'),
      write('TEXT_HUD1', heading, isLong ? fonts.longHeading : fonts.heading),
      ...parts,
    ])
    .setScale(scale);
}
