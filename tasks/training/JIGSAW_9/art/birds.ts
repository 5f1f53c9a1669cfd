/*
 * Draws an owl and five other birds as strings of SVG around 0, 0. They share one egg-shaped body
 * and one wing; the five go through bird, which takes their colours and extras and stacks the
 * layers in a fixed order. What comes later in a string is painted over what comes before, so the
 * order of the pieces matters throughout.
 */
import { type Material, ground, tonesOf } from '#task-framework/task-folder/drawing-kit';
import { INK, cheeks, eyes } from './faces';
import { body, dot, fill, line, mirrored, oval } from './paint';

/** Rows of small feathers. */
const feathers = (colour: string, y = 90) =>
  [0, 1, 2, 3]
    .map((row) =>
      [-2, -1, 0, 1, 2]
        .slice(row % 2)
        .map((i) =>
          line(`M${i * 62 - 24 + (row % 2) * -31} ${y + 52 * row}q24 34 48 0`, colour, 9, 0.7),
        )
        .join(''),
    )
    .join('');

/**
 * Reaches from y -290 to 350 and x -276 to 276; crests, wings and chests are placed to fit these
 * edges.
 */
const EGG =
  'M0-290C170-290 276-110 276 70C276 250 160 350 0 350C-160 350-276 250-276 70C-276-110-170-290 0-290Z';
/**
 * The path holds the left wing alone, so its users wrap it in mirrored.
 */
const wing = (material: Material) =>
  body(
    'M-246-40C-340 60-330 230-230 290C-170 220-170 60-246-40Z',
    material,
    line('M-286 130Q-250 160-214 150M-276 190Q-240 214-210 200', '#fff', 8, 0.4),
    14,
  );

export const owl = (coat: Material) => {
  // The ear tufts come first so that the body hides their lower ends. The layers of the eyes
  // shrink from 112 to 66 to 44 while their middles move inwards from 102 to 96 to 94, which turns
  // the gaze slightly to the centre.
  const { deep } = tonesOf(coat);
  return (
    mirrored(
      fill('M-60-250C-150-250-210-300-240-340C-266-250-250-150-200-110Z', ground(coat, 'dark')),
    ) +
    body(EGG, coat, oval(0, 190, 170, 190, '#FFFDF8', 0.85) + feathers(deep), 22) +
    mirrored(wing(coat)) +
    mirrored(dot(-102, -84, 112, '#FFFDF8')) +
    mirrored(
      `<circle cx="-102" cy="-84" r="100" fill="none" stroke="${deep}" stroke-width="10" stroke-dasharray="4 22" stroke-linecap="round" opacity=".6"/>`,
    ) +
    mirrored(dot(-96, -84, 66, '#FFBB01')) +
    eyes(94, -84, 44) +
    fill('M-34-40Q0-66 34-40Q24 26 0 44Q-24 26-34-40Z', ground('orange', 'dark'))
  );
};

interface Bird {
  coat: Material;
  chest: string;
  /** On the coat. */
  marks?: string;
  /**
   * Painted before the body, so its roots may reach into the egg.
   */
  crest?: string;
  /**
   * Replaces the usual beak. Just a missing value brings that one back; an empty string would
   * leave the bird without a beak.
   */
  beak?: string;
  more?: string;
}
const bird = ({ coat, chest, marks = '', crest = '', beak, more = '' }: Bird) =>
  crest +
  mirrored(line('M-74 330V384M-74 384L-114 400M-74 384L-60 404M-74 384L-34 398', '#C4650F', 15)) +
  body(EGG, coat, chest + marks, 22) +
  mirrored(wing(coat)) +
  eyes(104, -80, 32) +
  cheeks(160, -16) +
  (beak ??
    fill('M-50-44Q0-84 50-44Q20 16 0 26Q-20 16-50-44Z', ground('amber')) +
      line('M-46-40Q0-20 46-40', '#C4650F', 6)) +
  more;

/**
 * The three tufts start at y -280, ten below the top of the egg, so no gap shows.
 */
export const chick = bird({
  coat: 'sun',
  chest: oval(0, 220, 160, 140, '#FFFDF8', 0.5),
  crest: line('M0-280Q-20-330-60-340M0-280Q10-340 40-350M0-280Q-4-340-10-360', '#E3BC2C', 16),
});
/**
 * The comb closes at y -250, where the egg already covers it. The red wattle goes in as more, to
 * lie over the tip of the beak.
 */
export const hen = bird({
  coat: 'cream',
  chest: feathers('#CBB591', 120),
  crest: body(
    'M-96-250C-130-350-60-370-44-320C-40-390 40-390 44-320C60-370 130-350 96-250Z',
    'red',
    '',
    12,
  ),
  more: fill('M0 22C40 40 40 110 0 116C-40 110-40 40 0 22Z', ground('red')),
});
export const robin = bird({
  coat: 'wood',
  chest:
    fill(
      'M0-190C150-200 230-90 190 60C150 170-150 170-190 60C-230-90-150-200 0-190Z',
      ground('orange', 'dark'),
    ) + oval(0, 290, 180, 130, '#FFFDF8', 0.9),
  beak: fill('M-26-46Q0-62 26-46L0 20Z', INK),
});
/**
 * Marks follow the chest, so the blue cap covers the upper part of the white and leaves a band of
 * it. The dark line at y -84 runs behind the eyes at -80.
 */
export const tit = bird({
  coat: 'sun',
  chest: line('M0-20V330', INK, 46) + fill('M-280-50C-180 20 180 20 280-50V-320H-280Z', '#FFFDF8'),
  marks:
    fill('M-280-170C-120-220 120-220 280-170V-320H-280Z', ground('blue', 'dark')) +
    line('M-280-84H280', INK, 22),
  beak: fill('M-24-58Q0-74 24-58L0 4Z', INK),
});
/**
 * The white collar begins 10 above the lower edge of the green, so no coat shows between them. The
 * feathers start at 180, below the collar's lowest point of about 138.
 */
export const duck = bird({
  coat: 'wood',
  chest:
    fill('M-300 70C-150 120 150 120 300 70V-320H-300Z', ground('green')) +
    fill('M-300 60C-150 110 150 110 300 60V100C150 150-150 150-300 100Z', '#FFFDF8'),
  marks: feathers('#8A5C31', 180),
  beak:
    fill('M-60-40Q0-90 60-40C110 0 96 46 0 48C-96 46-110 0-60-40Z', ground('amber')) +
    line('M-84 12Q0 44 84 12', '#C4650F', 8),
});
