/**
 * A place in the room, which has 4 × 4 × 4 cells. Their middles lie at whole numbers: x from 2 to 5 at the left wall,
 * y from 0 on the floor to 3, z from -4 to -1 at the right wall.
 */
export type Place = readonly [x: number, y: number, z: number];

/** The three ways in which one looks at the room: at the left wall, the floor and the right wall. */
export const AXES = [0, 1, 2] as const;
export type Axis = (typeof AXES)[number];

/** The cell in the corner where floor and walls meet. */
export const START: Place = [5, 0, -1];
/** The way from the room to the board of each axis. */
export const SIDES: Place = [1, -1, 1];

export const eachAxis = (value: (axis: Axis) => number): Place => [value(0), value(1), value(2)];

/** A point of the plane that stands upright on an axis. */
export const onPlane = (axis: Axis, a: number, b: number): Place =>
  eachAxis((i) => (i === axis ? 0 : i === (axis + 1) % 3 ? a : b));

/** Moves a place so far towards the board of an axis. */
export const beside = (place: Place, axis: Axis, distance: number): Place =>
  eachAxis((i) => place[i] + (i === axis ? SIDES[i] * distance : 0));

/** The size of a thing that differs along one axis. */
export const sizeAlong = (axis: Axis, length: number, others: number): Place =>
  eachAxis((i) => (i === axis ? length : others));

export const isSame = (a: Place, b: Place): boolean => AXES.every((i) => a[i] === b[i]);
