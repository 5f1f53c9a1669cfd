import type { Point } from '#task-framework/core/screen-points';
import type { Size } from '#task-framework/game/phaser/fit';

/** The world in which the pointer moves. */
export const WORLD: Size = { width: 1920, height: 1080 };
/** The pointer's picture, whose tip is in the middle of the left edge. */
export const POINTER: Size = { width: 72, height: 48 };

/** How the pointer follows the hand on each axis. 1: as usual, 2: further, -1: the other way. */
export type Behaviours = Point;

const FURTHER = 1.4;
const MARGIN = 10;

/** Where a mouse puts the pointer. */
export const byMouse = (pointer: Point, mouse: Point, behaviours: Behaviours): Point =>
  accepted(pointer, {
    x: placeOf(mouse.x, behaviours.x, WORLD.width),
    y: placeOf(mouse.y, behaviours.y, WORLD.height),
  });

/** Where a joystick takes the pointer in one step of play. */
export const byJoystick = (pointer: Point, way: Point, behaviours: Behaviours): Point =>
  accepted(pointer, {
    x: pointer.x + wayOf(way.x, behaviours.x),
    y: pointer.y + wayOf(way.y, behaviours.y),
  });

function placeOf(place: number, behaviour: number, length: number): number {
  if (behaviour === -1) return Math.abs(length - place);
  return behaviour === 2 ? FURTHER * place : place;
}

const wayOf = (way: number, behaviour: number) => (behaviour === 2 ? FURTHER : behaviour) * way;

/** At an edge the pointer stops on one axis and goes on along the other. */
const accepted = (from: Point, to: Point): Point => ({
  x: isWithin(to.x, WORLD.width - POINTER.width) ? to.x : from.x,
  y: isWithin(to.y, WORLD.height - POINTER.height) ? to.y : from.y,
});

const isWithin = (place: number, end: number) => MARGIN < place && place < end;
