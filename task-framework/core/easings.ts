/** Turns the elapsed part of a tween, 0 to 1, into the part of its way. */
export type Ease = (part: number) => number;

const curve = (easeIn: Ease) => ({
  in: easeIn,
  out: ((t) => 1 - easeIn(1 - t)) as Ease,
  inOut: ((t) => (t < 0.5 ? easeIn(2 * t) / 2 : 1 - easeIn(2 - 2 * t) / 2)) as Ease,
});

export const linear: Ease = (t) => t;
export const quad = curve((t) => t ** 2);
export const cubic = curve((t) => t ** 3);
export const quart = curve((t) => t ** 4);
export const quint = curve((t) => t ** 5);
export const sine = curve((t) => 1 - Math.cos((t * Math.PI) / 2));
export const expo = curve((t) => (t === 0 ? 0 : 2 ** (10 * (t - 1))));
export const circ = curve((t) => 1 - Math.sqrt(1 - t * t));
/** Swings back before it starts. */
export const back = curve((t) => t * t * (2.70158 * t - 1.70158));
export const elastic = curve((t) =>
  t === 0 || t === 1 ? t : -(2 ** (10 * (t - 1))) * Math.sin((t - 1.1) * 5 * Math.PI),
);
