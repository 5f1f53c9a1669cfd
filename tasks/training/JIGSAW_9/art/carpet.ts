/*
 * Makes a picture of scattered leaves with a few blossoms and berries, coloured by one of four
 * palettes. The small functions draw one leaf, blossom or twig of berries around 0, 0; carpet
 * picks, turns and places them and joins the layers from the soil upwards. Whatever varies is
 * drawn from choices, so nothing here makes chance of its own.
 */
import { type Material, ground, tonesOf } from '#task-framework/task-folder/drawing-kit';
import { type Choices, WHOLE, around, dot, fill, leaf, line, oval, put, tinted } from './paint';

/** Leaves of other trees, like those of the others from 0, 0 to the right. */
const oak = (material: Material) => {
  // The lower edge repeats the points of the upper one backwards with y negated, here and in
  // maple, so a change to one side belongs on the other too.
  const { base, deep } = tonesOf(material);
  return (
    fill(
      'M0 0C8-18 18-14 24-24C34-36 46-20 52-28C62-42 76-26 82-24C94-22 102-8 104 0C102 8 94 22 82 24C76 26 62 42 52 28C46 20 34 36 24 24C18 14 8 18 0 0Z',
      ground(material, 'even'),
    ) +
    line('M-10 0H92M30 0L38-16M30 0L38 16M56 0L64-18M56 0L64 18', base, 3, 0.9) +
    line('M-14 0H0', deep, 6)
  );
};
const maple = (material: Material) => {
  const { light, deep } = tonesOf(material);
  return (
    fill(
      'M0 0L20-14L12-46L34-36L40-56L56-40L82-52L76-24L106 0L76 24L82 52L56 40L40 56L34 36L12 46L20 14Z',
      ground(material),
    ) +
    line('M-16 0H84M18 0L46-38M18 0L46 38M30 0L70-36M30 0L70 36', light, 3, 0.8) +
    line('M-18 0H4', deep, 6)
  );
};

const blossom = (count: number, material: Material, middle: string) => {
  // The middle dot comes after the petals to cover the point where they meet.
  const { deep } = tonesOf(material);
  const petal = `<path d="M0 0C30-16 50-60 30-88C14-106-14-106-30-88C-50-60-30-16 0 0Z" fill="${ground(material)}" stroke="${deep}" stroke-width="2" stroke-opacity=".5"/>`;
  return (
    around(count, petal + line('M0-24V-66', deep, 4, 0.4)) +
    dot(0, 0, 25, middle) +
    around(8, dot(0, -15, 4, '#FFF7CF'))
  );
};
const berries = (material: Material) => {
  // Three dots make a berry: the smaller ones shift to the upper left, which leaves a dark rim at
  // the lower right and a light spot opposite.
  const { base, shade, deep } = tonesOf(material);
  return (
    line('M0 60Q0 0-20-10M0 60Q6 10 26 0M0 60Q0 30 0 34', '#7A5A32', 5) +
    [
      [-22, -16],
      [28, -6],
      [2, 26],
    ]
      .map(
        ([x, y]) => dot(x, y, 22, deep) + dot(x - 2, y - 2, 19, shade) + dot(x - 7, y - 8, 6, base),
      )
      .join('')
  );
};

const SEASONS: readonly {
  soil: string;
  across: string;
  down: string;
  leaves: readonly Material[];
  flowers: readonly Material[];
}[] = [
  {
    soil: '#2E8150',
    across: '#00484A',
    down: '#A8B82E',
    leaves: ['leaf', 'green', 'teal', 'leaf'],
    flowers: ['pink', 'cream', 'sun', 'violet'],
  },
  {
    soil: '#8A3B22',
    across: '#4A2A52',
    down: '#DE9100',
    leaves: ['orange', 'red', 'amber', 'wood'],
    flowers: ['cream', 'violet', 'rose', 'sun'],
  },
  {
    soil: '#24506E',
    across: '#4D3391',
    down: '#2E9C84',
    leaves: ['blue', 'teal', 'navy', 'violet'],
    flowers: ['cream', 'pink', 'amber', 'coral'],
  },
  {
    soil: '#7A4E6A',
    across: '#2D55A6',
    down: '#E0766B',
    leaves: ['rose', 'violet', 'wood', 'green'],
    flowers: ['sun', 'cream', 'orange', 'blue'],
  },
];

/** Leaves lie thick and in rows that don't show; a few large blossoms are what one finds one's way by. */
export function carpet(choices: Choices): string {
  const { soil, across, down, leaves, flowers } = choices.pick(SEASONS);
  const kinds = [leaf, oak, maple];
  const step = 78;
  // A grid of 11 by 11 from 0 to 780: i = 12 gives 78, 78 and i = 120 gives 780, 780.
  const places = Array.from({ length: 121 }, (_, i) => [
    (i % 11) * step,
    Math.floor(i / 11) * step,
  ]);
  // Later leaves cover earlier ones, so mixing the places keeps the overlaps from following the
  // rows.
  const carpeting = choices.mix(places).map(([x, y]) => {
    const turn = choices.between(0, 359);
    return put(
      choices.pick(kinds)(choices.pick(leaves)),
      x + choices.between(-24, 24),
      y + choices.between(-24, 24),
      { size: choices.between(10, 14) / 10, turn },
    );
  });
  // Nine places in a loose grid of three by three. After mixing, seven get blossoms and the last
  // two berries, so the list needs more than seven entries for berries to appear.
  const spots = choices.mix([
    [140, 150],
    [400, 110],
    [650, 170],
    [130, 410],
    [390, 390],
    [660, 420],
    [150, 650],
    [410, 670],
    [650, 640],
  ]);
  const large = spots.slice(0, 7).map(([x, y], i) => {
    // Shifted once and kept, so that the shadow moves with its blossom.
    const [bx, by] = [x + choices.between(-40, 40), y + choices.between(-40, 40)];
    // Colours go round by index: with four of them, seven blossoms use the first three twice and
    // the last once.
    const flower = blossom(
      choices.pick([5, 6, 8]),
      flowers[i % flowers.length],
      choices.pick(['#DE9100', '#8A5C31', '#A03A5E']),
    );
    // Petals of a five-petalled blossom repeat after 72 degrees, so turns up to 71 cover all its
    // positions.
    return (
      oval(bx + 10, by + 14, 96, 92, '#001F20', 0.28) +
      put(flower, bx, by, { size: choices.between(9, 13) / 10, turn: choices.between(0, 71) })
    );
  });
  const small = spots.slice(7).map(([x, y]) =>
    put(berries(choices.pick(['red', 'navy', 'amber'])), x, y, {
      size: 1.7,
      turn: choices.between(-60, 60),
    }),
  );
  // The tint lies over the leaves but under blossoms and berries, which keep their full colours
  // and stand out.
  return (
    fill(WHOLE, soil) +
    carpeting.join('') +
    tinted(across, down, 0.5) +
    large.join('') +
    small.join('')
  );
}
