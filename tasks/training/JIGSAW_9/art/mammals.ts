/*
 * Draws the heads and shoulders of animals, facing the viewer, around 0, 0. Most are made by one
 * function that stacks fixed layers and takes from each animal its coat and a few strings for
 * ears, markings and extras. Paired parts are drawn for the left side and mirrored. Animals that
 * come in several colours are functions of a material, the others finished strings; the hedgehog
 * is stacked by hand from the same small helpers.
 */
import { type Material, circle, cutTo, ground } from '#task-framework/task-folder/drawing-kit';
import { INK, cheeks, eyes, mouth, nose } from './faces';
import { around, body, dot, fill, line, mirrored, oval, put } from './paint';

const whiskers = mirrored(
  line('M-130 92L-262 70M-130 108L-266 116M-126 124L-250 160', '#FFFDF8', 6, 0.85),
);

const HEAD =
  'M0-180C130-190 246-110 252 20C256 140 150 214 0 216C-150 214-256 140-252 20C-246-110-130-190 0-180Z';

interface Mammal {
  coat: Material;
  /** Those of the left side; they stand behind the head, floppy ones before it. */
  ears: string;
  floppy?: string;
  /** On the coat of the head. */
  marks?: string;
  /**
   * Left out, it becomes a pale oval. An empty string means no snout at all, since only a missing
   * value calls up the default; the fox uses this.
   */
  snout?: string;
  noseColour?: string;
  more?: string;
  /**
   * Painted first, so the body covers part of it, as with the squirrel's tail.
   */
  behind?: string;
}

/**
 * The order of the layers is the depth: body, standing ears, head, floppy ears, face, extras. The
 * head hides the roots of the standing ears. Marks go in as the pattern of the head's body and are
 * cut to its outline, so they may be drawn roughly beyond it.
 */
const mammal = ({
  coat,
  ears,
  floppy,
  marks = '',
  snout,
  noseColour = '#C75F5A',
  more = '',
  behind = '',
}: Mammal) =>
  behind +
  body(
    'M-230 420C-240 270-130 190 0 190C130 190 240 270 230 420Z',
    coat,
    oval(0, 350, 100, 130, '#FFFDF8', 0.75),
    20,
  ) +
  mirrored(ears) +
  body(HEAD, coat, marks, 22) +
  (floppy ? mirrored(floppy) : '') +
  (snout ?? oval(0, 112, 104, 76, '#FFFDF8', 0.9)) +
  eyes(104, 18) +
  cheeks(176, 92) +
  nose(78, noseColour) +
  mouth(108) +
  more;

/**
 * Coat and tip are cut to the ear together, so the tip can be a plain rectangle: the fox's ends at
 * -190 and darkens only the part above. The inner ear is added after the cut.
 */
const pointedEar = (coat: Material, inner: string, tip = '') =>
  cutTo(
    'M-244 20C-270-130-262-240-236-274C-170-260-100-210-50-150Z',
    fill('M-300-300H0V60H-300Z', ground(coat, 'dark')) + tip,
  ) + fill('M-214-50C-232-140-230-194-218-224C-176-206-136-176-108-140Z', inner);

export const stripes = (colour: string) =>
  line('M0-186V-104M-52-178L-40-112M52-178L40-112', colour, 24, 0.7) +
  mirrored(line('M-252 6L-192 20M-250 62L-196 66', colour, 20, 0.7));

export const cat = (coat: Material, marks: string) =>
  mammal({ coat, ears: pointedEar(coat, '#F2A9A2'), marks, more: whiskers });

/**
 * The ear is drawn upright around 0, 0, then leant and moved into place. The tips would stand near
 * -461; size 0.9 and the shift of 90 bring them to about -325, inside a picture that reaches 390
 * up from its middle.
 */
export const rabbit = (coat: Material) =>
  put(
    mammal({
      coat,
      ears: put(
        body(
          'M0 40C-70-60-84-290 0-316C84-290 70-60 0 40Z',
          coat,
          fill('M0 10C-36-70-44-240 0-262C44-240 36-70 0 10Z', '#F2A9A2'),
          14,
        ),
        -96,
        -150,
        { turn: -10 },
      ),
      more: whiskers + fill('M-22 132H22V154Q0 166-22 154Z', '#FFFDF8'),
    }),
    0,
    90,
    { size: 0.9 },
  );

export const fox = mammal({
  coat: 'orange',
  ears: pointedEar('orange', '#FFF0BF', fill('M-300-300H0V-190H-300Z', INK)),
  marks: mirrored(fill('M-300 10C-180 10-110 60-40 230H-300Z', '#FFFDF8')),
  snout: '',
  noseColour: INK,
});

export const squirrel = mammal({
  coat: 'coral',
  behind: body(
    'M120 420C290 420 350 250 310 90C284-20 300-120 380-150C300-270 160-230 170-70C180 90 220 240 120 420Z',
    'coral',
    line('M200 380C300 270 270 130 246 30C226-70 260-150 320-164', '#FFCABA', 34, 0.75),
  ),
  ears:
    body('M-226-20C-240-130-226-210-200-236C-150-210-100-170-80-130Z', 'coral', '', 10) +
    line('M-200-226L-226-300M-194-230L-198-306M-186-226L-168-296', '#CF5F4C', 15),
  noseColour: INK,
});

export const mouse = mammal({
  coat: 'violet',
  ears: body(circle(-196, -166, 132), 'violet', dot(-190, -158, 88, '#F2A9A2'), 14),
  more: whiskers,
});

export const dog = (coat: Material, ear: Material, marks = '') =>
  mammal({
    coat,
    ears: '',
    floppy: body(
      'M-120-180C-250-220-330-90-318 60C-308 160-236 170-210 90C-196 30-200-60-120-180Z',
      ear,
      '',
      16,
    ),
    marks,
    noseColour: INK,
    more: fill('M-24 130H24V158A24 24 0 0 1-24 158Z', '#E8867F') + line('M0 132V156', '#C75F5A', 5),
  });

/**
 * Three rings of spikes, each from the middle outwards. The longest come first, so the shorter
 * rings leave their tips in sight, and the face covers the centre.
 */
export const hedgehog =
  around(34, fill('M-34 0L0-342L34 0Z', ground('wood', 'dark'))) +
  around(30, fill('M-30 0L0-296L30 0Z', ground('wood', 'even')), 6) +
  around(26, fill('M-26 0L0-246L26 0Z', ground('wood')), 2) +
  mirrored(body(circle(-142, -62, 46), 'wood', dot(-140, -58, 26, '#F2A9A2'), 8)) +
  body(
    'M0-120C60-150 190-90 190 40C190 150 100 214 0 214C-100 214-190 150-190 40C-190-90-60-150 0-120Z',
    'cream',
    '',
    16,
  ) +
  eyes(84, 20) +
  cheeks(130, 92) +
  nose(84, INK) +
  mouth(116);
