import type { Point } from '#task-framework/core/screen-points';
import type { Size } from '#task-framework/game/phaser/fit';
import { FIELD } from './field';

/** The pointer's picture, whose tip is in the middle of the left edge. */
export const POINTER: Size = { width: 72, height: 48 };

/** How the pointer follows the hand on each axis. 1: as usual, 2: further, -1: the other way. */
export type Behaviours = Point;

const FURTHER = 1.4;
const MARGIN = 10;

/** Where a mouse puts the pointer. */
export const byMouse = (pointer: Point, mouse: Point, how: Behaviours, field = FIELD): Point =>
  accepted(field, pointer, {
    x: placeOf(mouse.x, how.x, field.width),
    y: placeOf(mouse.y, how.y, field.height),
  });

/** Where a joystick takes the pointer in one step of play. */
export const byJoystick = (pointer: Point, way: Point, how: Behaviours, field = FIELD): Point =>
  accepted(field, pointer, {
    x: pointer.x + wayOf(way.x, how.x),
    y: pointer.y + wayOf(way.y, how.y),
  });

function placeOf(place: number, behaviour: number, length: number): number {
  if (behaviour === -1) return Math.abs(length - place);
  return behaviour === 2 ? FURTHER * place : place;
}

const wayOf = (way: number, behaviour: number) => (behaviour === 2 ? FURTHER : behaviour) * way;

/** At an edge the pointer stops on one axis and goes on along the other. */
const accepted = (field: Size, from: Point, to: Point): Point => ({
  x: isWithin(to.x, field.width - POINTER.width) ? to.x : from.x,
  y: isWithin(to.y, field.height - POINTER.height) ? to.y : from.y,
});

const isWithin = (place: number, end: number) => MARGIN < place && place < end;
