import { type Material, circle, roundedBox, tonesOf } from '#task-framework/task-folder/drawing-kit';

interface Colour {
  material: Material;
  /** Ball, bricks and switch of a colour share it. It lies round the origin, 40 pixels high. */
  sign: string;
  /** Pale signs would be lost on it. */
  isLight?: boolean;
}

export const COLOURS: Readonly<Record<string, Colour>> = {
  purple: { material: 'violet', sign: circle(-15, 0, 11) + circle(15, 0, 11) },
  pink: {
    material: 'pink',
    sign: 'M0 18C-8 11-21 3-21-7C-21-19-6-21 0-10C6-21 21-19 21-7C21 3 8 11 0 18Z',
    isLight: true,
  },
  green: { material: 'green', sign: 'M-22 15C-24-10-6-22 22-18C22 8 4 22-14 14L-19 19Z' },
  yellow: {
    material: 'sun',
    sign: `${circle(0, 0, 20)}M-10 0a10 10 0 0 1 20 0a10 10 0 0 1-20 0Z`,
    isLight: true,
  },
  orange: { material: 'orange', sign: 'M0-19Q3-19 5-15L21 12Q24 18 17 18H-17Q-24 18-21 12L-5-15Q-3-19 0-19Z' },
  cyan: {
    material: 'blue',
    sign: roundedBox(-26, -16, 52, 11, 5.5) + roundedBox(-26, 5, 52, 11, 5.5),
    isLight: true,
  },
  red: { material: 'red', sign: 'M0-20Q3-20 5-18L18-4Q21 0 18 4L5 18Q0 22-5 18L-18 4Q-21 0-18-4L-5-18Q-3-20 0-20Z' },
  blue: {
    material: 'navy',
    sign: 'M-6-20H6V-6H20V6H6V20H-6V6H-20V-6H-6Z',
  },
};

/** The sign of a colour, in a tone that stands out on its material or on another ground. */
export function signOf(colour: string, x: number, y: number, scale = 1, fill?: string): string {
  const { material, sign, isLight } = COLOURS[colour];
  const ownFill = isLight ? tonesOf(material).deep : '#FFFDF8';
  return `<path d="${sign}" fill="${fill ?? ownFill}" transform="translate(${x} ${y}) scale(${scale})"/>`;
}
