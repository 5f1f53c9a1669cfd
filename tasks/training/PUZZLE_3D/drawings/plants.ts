import { type Drawing, PAINTS, both, cap, curve, facet, oval, paint, ring, row } from './pen';

const { cream, sun, green, leaf, wood, bark, sand, orange, rose, teal, red, mist } = PAINTS;

export const flower: Drawing = ({ form, main, second }) => [
  paint(green, facet([-0.04, 0.2, 0.04, 0.2, 0.05, -0.9, -0.05, -0.9])),
  paint(leaf, ...both(curve([0.03, -0.84, 0.2, -0.44, 0.6, -0.36, 0.46, -0.7]))),
  paint(second, ...ring(6 + (form % 3), oval(0, 0.66, 0.2, 0.24), [0, 0.3])),
  paint(main, ...ring(5 + (form % 3), oval(0, 0.53, 0.15, 0.22), [0, 0.3])),
  paint(sun, oval(0, 0.3, 0.2)),
  form > 1 ? paint(orange, ...ring(5, oval(0, 0.42, 0.045), [0, 0.3])) : [],
  form > 3 ? paint(cream, oval(0, 0.3, 0.07)) : [],
];

export const tree: Drawing = ({ form, main, second }) => [
  paint(leaf, cap(0, -0.9, 0.8, 0.16)),
  paint(wood, facet([-0.1, 0, 0.1, 0, 0.16, -0.84, -0.16, -0.84])),
  paint(
    main,
    oval(-0.42, 0.02, 0.38, 0.34),
    oval(0.42, 0.02, 0.38, 0.34),
    oval(0, 0.44, 0.5, 0.46),
  ),
  paint(second, oval(-0.12, 0.56, 0.26, 0.22), oval(-0.46, 0.08, 0.2, 0.16)),
  form > 0
    ? paint(form % 2 ? red : cream, ...ring(2 + form, oval(0.02, 0.6, 0.07), [0.02, 0.2]))
    : [],
  form > 2 ? paint(bark, oval(0, -0.44, 0.06, 0.09)) : [],
];

export const apple: Drawing = ({ form, main, second }) => [
  paint(bark, curve([-0.05, 0.36, -0.02, 0.62, 0.1, 0.86, 0.18, 0.82, 0.08, 0.6, 0.05, 0.36])),
  paint(green, curve([0.08, 0.56, 0.3, 0.84, 0.66, 0.8, 0.5, 0.54, 0.26, 0.48])),
  paint(
    main,
    curve([
      0, 0.42, 0.34, 0.54, 0.72, 0.34, 0.76, -0.16, 0.48, -0.7, 0.16, -0.84, 0, -0.78, -0.16, -0.84,
      -0.48, -0.7, -0.76, -0.16, -0.72, 0.34, -0.34, 0.54,
    ]),
  ),
  paint(second, curve([0.3, 0.42, 0.64, 0.24, 0.66, -0.14, 0.42, -0.6, 0.2, -0.7, 0.46, -0.2])),
  paint(cream, oval(-0.46, 0.2, 0.09, 0.17, -24)),
  form > 1 ? paint(leaf, curve([0.14, 0.58, 0.34, 0.72, 0.56, 0.72, 0.36, 0.6])) : [],
  form > 2 ? paint(sun, ...row(3, oval(-0.34, -0.24, 0.04), 0.16, -0.1)) : [],
];

export const mushroom: Drawing = ({ form, main, second }) => [
  paint(green, cap(0, -0.88, 0.78, 0.18)),
  paint(
    cream,
    curve([-0.22, 0.1, 0.22, 0.1, 0.22, -0.3, 0.34, -0.78, 0, -0.84, -0.34, -0.78, -0.22, -0.3]),
  ),
  paint(sand, curve([-0.5, 0.02, 0, 0.1, 0.5, 0.02, 0.3, -0.12, 0, -0.18, -0.3, -0.12])),
  paint(
    main,
    curve([
      0, 0.86, 0.5, 0.7, 0.84, 0.26, 0.84, 0, 0.4, 0.02, 0, 0.06, -0.4, 0.02, -0.84, 0, -0.84, 0.26,
      -0.5, 0.7,
    ]),
  ),
  paint(
    cream,
    oval(-0.06, 0.56, 0.16, 0.14),
    oval(0.46, 0.32, 0.14, 0.12),
    oval(-0.5, 0.26, 0.13, 0.12),
  ),
  form > 0 ? paint(cream, oval(0.04, 0.2, 0.09, 0.07), oval(0.34, 0.62, 0.06)) : [],
  form > 2 ? paint(second, ...both(oval(0.12, -0.36, 0.04, 0.06)), oval(0, -0.5, 0.07, 0.04)) : [],
  form > 3 ? paint(main, cap(-0.58, -0.6, 0.2, 0.18)) : [],
  form > 3 ? paint(cream, facet([-0.63, -0.6, -0.53, -0.6, -0.52, -0.8, -0.64, -0.8])) : [],
];

export const cactus: Drawing = ({ form, main, second }) => [
  paint(
    main,
    curve([0.14, -0.16, 0.56, -0.12, 0.62, 0.34, 0.76, 0.34, 0.8, -0.1, 0.66, -0.32, 0.14, -0.36]),
  ),
  paint(
    main,
    curve([-0.14, -0.04, -0.5, 0, -0.56, 0.44, -0.7, 0.44, -0.76, 0, -0.62, -0.2, -0.14, -0.24]),
  ),
  paint(
    main,
    curve([
      0, 0.76, 0.2, 0.62, 0.25, 0.1, 0.22, -0.56, 0, -0.6, -0.22, -0.56, -0.25, 0.1, -0.2, 0.62,
    ]),
  ),
  paint(leaf, curve([0, 0.62, 0.06, 0.5, 0.06, -0.4, -0.06, -0.4, -0.06, 0.5])),
  paint(orange, facet([-0.44, -0.46, 0.44, -0.46, 0.32, -0.9, -0.32, -0.9])),
  paint(second, facet([-0.5, -0.38, 0.5, -0.38, 0.48, -0.54, -0.48, -0.54])),
  paint(rose, ...ring(5, oval(0, 0.86, 0.05, 0.08), [0, 0.78])),
  form > 1
    ? paint(
        cream,
        ...row(1 + form, oval(0.14, 0.5, 0.025, 0.04), 0, -0.14),
        ...row(1 + form, oval(-0.14, 0.44, 0.025, 0.04), 0, -0.14),
      )
    : [],
  form > 3
    ? paint(sun, ...row(4, facet([-0.26, -0.62, -0.16, -0.72, -0.26, -0.82, -0.34, -0.72]), 0.18))
    : [],
];

export const iceCream: Drawing = ({ form, main, second }) => [
  paint(sand, facet([-0.4, 0, 0.4, 0, 0.04, -0.9, -0.04, -0.9])),
  paint(
    wood,
    facet([-0.19, 0, -0.14, 0, 0.12, -0.62, 0.09, -0.66]),
    facet([0.19, 0, 0.14, 0, -0.12, -0.62, -0.09, -0.66]),
  ),
  form > 0
    ? paint(
        wood,
        facet([0.02, 0, 0.07, 0, 0.23, -0.36, 0.2, -0.42]),
        facet([-0.02, 0, -0.07, 0, -0.23, -0.36, -0.2, -0.42]),
      )
    : [],
  paint(second, oval(-0.25, 0.14, 0.32, 0.3), oval(0.25, 0.14, 0.32, 0.3)),
  paint(main, oval(0, 0.46, 0.36, 0.34)),
  paint(cream, oval(-0.14, 0.58, 0.08, 0.06, 30), oval(-0.4, 0.24, 0.07, 0.05, 30)),
  paint(red, oval(0.06, 0.82, 0.1)),
  form > 1 ? paint(sun, ...ring(2 + form, oval(0, 0.66, 0.025, 0.05, 40), [0, 0.46])) : [],
  form > 3 ? paint(teal, ...row(4, oval(-0.4, 0.06, 0.025, 0.05, -30), 0.26)) : [],
  form > 4 ? paint(mist, facet([0.2, 0.6, 0.26, 0.58, 0.52, 0.9, 0.44, 0.92])) : [],
];
