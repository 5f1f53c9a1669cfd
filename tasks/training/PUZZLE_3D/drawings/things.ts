import {
  type Drawing,
  PAINTS,
  type Point,
  both,
  cap,
  curve,
  facet,
  oval,
  paint,
  ring,
  row,
  turned,
} from './pen';

const { cream, ink, sun, orange, green, leaf, wood, bark, sand, mist, sky, red, coral, teal } =
  PAINTS;

export const boat: Drawing = ({ form, main, second }) => [
  paint(wood, facet([-0.04, 0.86, 0.04, 0.86, 0.04, -0.3, -0.04, -0.3])),
  paint(cream, curve([0.08, 0.8, 0.46, 0.3, 0.76, -0.16, 0.4, -0.2, 0.08, -0.2])),
  paint(second, curve([-0.08, 0.62, -0.34, 0.2, -0.56, -0.16, -0.3, -0.2, -0.08, -0.2])),
  paint(red, facet([0.04, 0.92, 0.3, 0.84, 0.04, 0.76])),
  paint(main, facet([-0.86, -0.28, 0.88, -0.28, 0.6, -0.7, -0.56, -0.7])),
  paint(cream, facet([-0.82, -0.34, 0.84, -0.34, 0.8, -0.4, -0.78, -0.4])),
  form > 1 ? paint(sun, ...row(2 + Math.floor(form / 2), oval(-0.36, -0.54, 0.06), 0.24)) : [],
  form > 3 ? paint(main, facet([0.16, 0.24, 0.5, 0.24, 0.6, 0.08, 0.16, 0.08])) : [],
  paint(sky, ...row(3, cap(-0.6, -0.86, 0.32, 0.18), 0.6)),
];

export const house: Drawing = ({ form, main, second }) => [
  paint(leaf, cap(0, -0.9, 0.9, 0.16)),
  paint(bark, facet([0.3, 0.74, 0.48, 0.74, 0.48, 0.2, 0.3, 0.2])),
  paint(main, facet([-0.6, 0.16, 0.6, 0.16, 0.6, -0.82, -0.6, -0.82])),
  paint(second, facet([-0.78, 0.12, 0, 0.78, 0.78, 0.12])),
  paint(wood, facet([-0.4, -0.28, -0.12, -0.28, -0.12, -0.82, -0.4, -0.82])),
  paint(mist, facet([0.1, -0.2, 0.42, -0.2, 0.42, -0.52, 0.1, -0.52])),
  form > 0 ? paint(cream, oval(0, 0.36, 0.12)) : [],
  form > 1 ? paint(cream, facet([0.245, -0.2, 0.275, -0.2, 0.275, -0.52, 0.245, -0.52])) : [],
  form > 2 ? paint(red, ...row(3, oval(0.14, -0.58, 0.06), 0.12)) : [],
  form > 3 ? paint(green, oval(0.68, -0.66, 0.18, 0.2), oval(-0.72, -0.7, 0.16)) : [],
  form > 4 ? paint(mist, oval(0.42, 0.84, 0.08, 0.06), oval(0.56, 0.9, 0.06, 0.04)) : [],
];

export const car: Drawing = ({ form, main, second }) => [
  paint(main, cap(0.01, 0, 0.54, 0.52)),
  paint(
    mist,
    facet([-0.4, 0.04, -0.28, 0.34, -0.04, 0.38, -0.04, 0.04]),
    facet([0.04, 0.04, 0.04, 0.38, 0.26, 0.34, 0.42, 0.04]),
  ),
  paint(
    main,
    curve([
      -0.88, -0.1, -0.62, 0.04, 0, 0.06, 0.6, 0.04, 0.88, -0.08, 0.9, -0.36, 0.6, -0.42, -0.6,
      -0.42, -0.9, -0.36,
    ]),
  ),
  paint(second, facet([-0.89, -0.2, 0.89, -0.2, 0.9, -0.28, -0.9, -0.28])),
  paint(sun, oval(-0.82, -0.12, 0.07, 0.06)),
  paint(ink, oval(-0.48, -0.42, 0.22), oval(0.5, -0.42, 0.22)),
  paint(cream, oval(-0.48, -0.42, 0.11), oval(0.5, -0.42, 0.11)),
  form > 1 ? paint(second, oval(-0.48, -0.42, 0.05), oval(0.5, -0.42, 0.05)) : [],
  form > 2 ? paint(wood, facet([-0.3, 0.56, 0.28, 0.56, 0.28, 0.5, -0.3, 0.5])) : [],
  form > 2
    ? paint(
        second,
        facet([-0.22, 0.78, 0.02, 0.78, 0.02, 0.56, -0.22, 0.56]),
        facet([0.05, 0.7, 0.22, 0.7, 0.22, 0.56, 0.05, 0.56]),
      )
    : [],
  form > 3 ? paint(cream, facet([0.1, -0.02, 0.22, -0.02, 0.22, -0.06, 0.1, -0.06])) : [],
];

export const balloon: Drawing = ({ form, main, second }) => [
  paint(wood, ...both(facet([0.18, -0.34, 0.22, -0.34, 0.16, -0.66, 0.12, -0.66]))),
  paint(
    main,
    curve([
      0, 0.92, 0.46, 0.76, 0.64, 0.34, 0.46, -0.1, 0.2, -0.38, -0.2, -0.38, -0.46, -0.1, -0.64,
      0.34, -0.46, 0.76,
    ]),
  ),
  paint(
    second,
    ...both(
      curve([
        0.12, 0.9, 0.4, 0.7, 0.46, 0.34, 0.34, -0.08, 0.15, -0.38, 0.1, -0.38, 0.2, 0, 0.24, 0.4,
      ]),
    ),
  ),
  paint(
    cream,
    curve([0, 0.92, 0.1, 0.7, 0.12, 0.3, 0.05, -0.38, -0.05, -0.38, -0.12, 0.3, -0.1, 0.7]),
  ),
  paint(sand, facet([-0.2, -0.64, 0.2, -0.64, 0.16, -0.92, -0.16, -0.92])),
  paint(wood, facet([-0.22, -0.6, 0.22, -0.6, 0.21, -0.7, -0.21, -0.7])),
  form > 1
    ? paint(sun, ...row(5, facet([-0.56, 0.14, -0.34, 0.14, -0.45, 0, -0.46, 0]), 0.225))
    : [],
  form > 3 ? paint(cream, cap(-0.66, -0.5, 0.2, 0.14), cap(0.68, -0.2, 0.2, 0.14)) : [],
  form > 4 ? paint(orange, ...both(oval(0.24, -0.8, 0.05, 0.08))) : [],
];

export const teapot: Drawing = ({ form, main, second }) => [
  paint(second, curve([-0.5, -0.3, -0.72, 0, -0.9, 0.32, -0.74, 0.36, -0.56, 0.16, -0.4, 0.1])),
  paint(second, ...handleOf()),
  paint(main, oval(0, -0.16, 0.62, 0.52)),
  paint(second, facet([-0.3, -0.62, 0.3, -0.62, 0.36, -0.74, -0.36, -0.74])),
  paint(cream, cap(0, 0.24, 0.36, 0.2)),
  paint(second, oval(0, 0.5, 0.09)),
  paint(cream, ...ring(5 + (form % 3), oval(0, 0.02, 0.07, 0.1), [0, -0.16])),
  paint(sun, oval(0, -0.16, 0.08)),
  form > 1
    ? paint(mist, oval(-0.82, 0.5, 0.05), oval(-0.74, 0.64, 0.07), oval(-0.8, 0.82, 0.09))
    : [],
  form > 3 ? paint(cream, ...both(oval(0.44, 0, 0.05)), ...both(oval(0.46, -0.32, 0.05))) : [],
];

/** Three straight parts: a bow isn't nearly convex. */
function handleOf() {
  return [
    facet([0.46, 0.2, 0.8, 0.24, 0.8, 0.12, 0.5, 0.08]),
    facet([0.8, 0.24, 0.92, 0.06, 0.8, 0.04, 0.74, 0.12]),
    facet([0.92, 0.06, 0.66, -0.42, 0.52, -0.36, 0.8, 0.04]),
  ];
}

export const umbrella: Drawing = ({ form, main, second }) => [
  paint(wood, facet([-0.035, 0.9, 0.035, 0.9, 0.035, -0.7, -0.035, -0.7])),
  paint(
    wood,
    facet([-0.035, -0.66, 0.035, -0.7, 0.12, -0.82, 0.06, -0.88]),
    facet([0.06, -0.88, 0.12, -0.82, 0.22, -0.82, 0.24, -0.9]),
    facet([0.22, -0.82, 0.24, -0.9, 0.34, -0.76, 0.28, -0.68]),
  ),
  paint(main, ...both(curve([0.3, 0.7, 0.7, 0.46, 0.9, -0.02, 0.74, 0.02, 0.56, -0.04]))),
  paint(
    second,
    ...both(curve([0.02, 0.78, 0.34, 0.68, 0.56, 0.34, 0.58, -0.04, 0.4, 0.02, 0.2, -0.04])),
  ),
  paint(main, curve([0, 0.8, 0.16, 0.5, 0.22, -0.04, 0, 0.02, -0.22, -0.04, -0.16, 0.5])),
  form > 1 ? paint(cream, ...row(3, oval(-0.38, 0.26, 0.06), 0.38)) : [],
  form > 2
    ? paint(
        sky,
        ...both(curve([0.62, -0.3, 0.68, -0.44, 0.62, -0.52, 0.56, -0.44])),
        ...both(curve([0.4, -0.48, 0.46, -0.62, 0.4, -0.7, 0.34, -0.62])),
      )
    : [],
  form > 3 ? paint(sun, ...row(2, oval(-0.19, 0.5, 0.05), 0.38), oval(0, 0.08, 0.05)) : [],
];

export const lighthouse: Drawing = ({ form, main, second }) => [
  paint(sun, ...both(facet([0.16, 0.6, 0.92, 0.82, 0.92, 0.38, 0.16, 0.52]))),
  paint(teal, cap(0, -0.9, 0.72, 0.26)),
  paint(cream, facet([-0.22, 0.4, 0.22, 0.4, 0.36, -0.72, -0.36, -0.72])),
  paint(
    main,
    facet([-0.245, 0.2, 0.245, 0.2, 0.27, 0, -0.27, 0]),
    facet([-0.295, -0.2, 0.295, -0.2, 0.32, -0.42, -0.32, -0.42]),
  ),
  paint(ink, facet([-0.3, 0.46, 0.3, 0.46, 0.28, 0.38, -0.28, 0.38])),
  paint(mist, facet([-0.16, 0.66, 0.16, 0.66, 0.16, 0.46, -0.16, 0.46])),
  paint(second, facet([-0.24, 0.66, 0.24, 0.66, 0, 0.92])),
  form > 0
    ? paint(
        wood,
        cap(0, -0.56, 0.09, 0.1),
        facet([-0.09, -0.56, 0.09, -0.56, 0.09, -0.72, -0.09, -0.72]),
      )
    : [],
  form > 2 ? paint(ink, oval(0, 0.1, 0.05, 0.07), oval(0, -0.3, 0.05, 0.07)) : [],
  form > 3 ? paint(sky, ...row(4, cap(-0.66, -0.92, 0.24, 0.14), 0.44)) : [],
];

export const guitar: Drawing = ({ form, main, second }) => [
  paint(bark, facet([-0.07, 0.74, 0.07, 0.74, 0.07, -0.1, -0.07, -0.1])),
  paint(second, facet([-0.11, 0.92, 0.11, 0.92, 0.08, 0.7, -0.08, 0.7])),
  paint(main, oval(0, -0.08, 0.34, 0.28), oval(0, -0.52, 0.46, 0.38)),
  paint(second, oval(0, -0.26, 0.17)),
  paint(ink, oval(0, -0.26, 0.12)),
  paint(bark, facet([-0.2, -0.64, 0.2, -0.64, 0.2, -0.72, -0.2, -0.72])),
  paint(cream, ...row(3, facet([-0.04, 0.8, -0.028, 0.8, -0.028, -0.66, -0.04, -0.66]), 0.034)),
  paint(sun, ...both(oval(0.13, 0.86, 0.04)), ...both(oval(0.12, 0.77, 0.04))),
  form > 2 ? paint(second, ...both(curve([0.3, -0.36, 0.38, -0.56, 0.26, -0.8, 0.3, -0.56]))) : [],
  form > 3 ? paint(red, ...ring(5, oval(0.26, -0.72, 0.04), [0.26, -0.78])) : [],
];

const HUB: Point = [0, 0.24];
const arm = (places: readonly number[]) => turned(facet(places), 28, HUB);

export const windmill: Drawing = ({ form, main, second }) => [
  paint(leaf, cap(0, -0.9, 0.84, 0.16)),
  paint(main, facet([-0.22, 0.3, 0.22, 0.3, 0.36, -0.82, -0.36, -0.82])),
  paint(second, cap(0, 0.28, 0.28, 0.3)),
  paint(
    wood,
    cap(0, -0.56, 0.11, 0.12),
    facet([-0.11, -0.56, 0.11, -0.56, 0.11, -0.82, -0.11, -0.82]),
  ),
  paint(bark, ...ring(4, arm([-0.025, 0.24, 0.025, 0.24, 0.025, 0.9, -0.025, 0.9]), HUB)),
  paint(cream, ...ring(4, arm([0.03, 0.4, 0.2, 0.4, 0.2, 0.86, 0.03, 0.86]), HUB)),
  paint(sun, oval(0, 0.24, 0.07)),
  form > 1 ? paint(mist, ...both(oval(0.14, -0.2, 0.05, 0.07))) : [],
  form > 3 ? paint(coral, ...ring(4, arm([0.03, 0.58, 0.2, 0.58, 0.2, 0.7, 0.03, 0.7]), HUB)) : [],
];

export const crown: Drawing = ({ form, main, second }) => [
  paint(second, cap(0, -0.3, 0.6, 0.62)),
  paint(
    main,
    ...both(facet([0.3, -0.4, 0.72, -0.4, 0.86, 0.42])),
    ...both(facet([0.02, -0.4, 0.56, -0.4, 0.44, 0.54])),
  ),
  paint(main, facet([-0.32, -0.4, 0.32, -0.4, 0, 0.7])),
  paint(main, facet([-0.74, -0.34, 0.74, -0.34, 0.68, -0.7, -0.68, -0.7])),
  paint(
    cream,
    ...both(oval(0.86, 0.46, 0.07)),
    ...both(oval(0.44, 0.58, 0.08)),
    oval(0, 0.76, 0.1),
  ),
  paint(second, oval(0, -0.52, 0.12, 0.1), ...both(oval(0.38, -0.52, 0.09))),
  form > 1 ? paint(green, facet([0, 0.3, 0.1, 0.1, 0, -0.12, -0.1, 0.1])) : [],
  form > 2 ? paint(coral, ...both(facet([0.44, 0.18, 0.51, 0.04, 0.44, -0.12, 0.37, 0.04]))) : [],
  form > 3 ? paint(cream, ...row(5, oval(-0.56, -0.76, 0.06), 0.28)) : [],
];

export const rocket: Drawing = ({ form, main, second }) => [
  paint(orange, curve([-0.2, -0.54, 0.2, -0.54, 0.14, -0.76, 0, -0.92, -0.14, -0.76])),
  paint(sun, curve([-0.1, -0.54, 0.1, -0.54, 0.06, -0.7, 0, -0.78, -0.06, -0.7])),
  paint(second, ...both(curve([0.24, -0.04, 0.56, -0.34, 0.58, -0.72, 0.4, -0.6, 0.2, -0.54]))),
  paint(
    cream,
    curve([
      0, 0.92, 0.26, 0.54, 0.34, 0.04, 0.26, -0.5, 0, -0.56, -0.26, -0.5, -0.34, 0.04, -0.26, 0.54,
    ]),
  ),
  paint(main, curve([0, 0.92, 0.2, 0.68, 0.27, 0.46, 0, 0.42, -0.27, 0.46, -0.2, 0.68])),
  paint(main, oval(0, 0.14, 0.19)),
  paint(sky, oval(0, 0.14, 0.13)),
  paint(main, facet([-0.3, -0.3, 0.3, -0.3, 0.27, -0.42, -0.27, -0.42])),
  form > 1 ? paint(cream, oval(-0.04, 0.19, 0.04)) : [],
  form > 2
    ? paint(sun, ...both(oval(0.74, 0.5, 0.06)), oval(-0.6, 0.12, 0.04), oval(0.62, 0.08, 0.04))
    : [],
  form > 3 ? paint(second, oval(0, -0.14, 0.07)) : [],
];
