import { getRandom, sample } from '#task-framework/core/random';
import { COLORS, type CubeColor } from './colors';
import { type Axis, type Place, START, eachAxis, isSame } from './places';

const LEAST: Place = [2, 0, -4];
const MOST: Place = [5, 3, -1];

export const WAYS = {
  forward: [0, 0, 1],
  backwards: [0, 0, -1],
  left: [1, 0, 0],
  right: [-1, 0, 0],
  up: [0, 1, 0],
  down: [0, -1, 0],
} as const satisfies Record<string, Place>;

export type Way = keyof typeof WAYS;

interface TargetCube {
  readonly place: Place;
  readonly color: CubeColor;
  isPlaced: boolean;
}

/** The hidden figure, and how far the player has built it. */
export interface Structure {
  readonly cubes: readonly TargetCube[];
  /** The colours in play. A figure may lack one of them. */
  readonly pickedColors: readonly CubeColor[];
  /** The place of the active cube's colour among them. */
  activeColor: number;
  /** Wrong cubes that the player can still afford. */
  tries: number;
}

export interface StructureOptions {
  numCubes: number;
  numColors: number;
  numMaxErrors: number;
}

export type Placement = 'ignored' | 'right' | 'complete' | 'wrong' | 'lost';

export function newStructure({ numCubes, numColors, numMaxErrors }: StructureOptions): Structure {
  const pickedColors = sample(COLORS, numColors);
  const cubes = walk(numCubes).map((place) => ({
    place,
    color: getRandom(pickedColors)!,
    isPlaced: false,
  }));
  return { cubes, pickedColors, activeColor: 0, tries: numMaxErrors };
}

/** So many cells, each next to the one before it. */
function walk(length: number): Place[] {
  const path = [START];
  while (path.length < length) {
    const next = getRandom(freeNeighbours(path));
    // Caught between its own cells, it begins anew.
    if (next) path.push(next);
    else path.length = 1;
  }
  return path;
}

function freeNeighbours(path: readonly Place[]): Place[] {
  return Object.values(WAYS)
    .map((way) => stepFrom(path.at(-1)!, way))
    .filter((place) => isInRoom(place) && !path.some((taken) => isSame(taken, place)));
}

/** What happens when the active cube is placed here. */
export function placeCube(structure: Structure, at: Place): Placement {
  const { cubes, pickedColors, activeColor } = structure;
  const cube = cubes.find(({ place }) => isSame(place, at));
  if (cube?.isPlaced) return 'ignored';
  if (cube?.color !== pickedColors[activeColor]) {
    if (structure.tries === 0) return 'lost';
    structure.tries--;
    return 'wrong';
  }
  cube.isPlaced = true;
  return numberOfChecks(structure) === 0 ? 'complete' : 'right';
}

/** The cubes still to place. */
export const numberOfChecks = ({ cubes }: Structure): number =>
  cubes.filter(({ isPlaced }) => !isPlaced).length;

/**
 * Where a cube gets by one step, or nothing when the room ends there. While it still moves it lies between two cells:
 * then the nearer one counts.
 */
export function destination(at: Place, way: Way): Place | undefined {
  if (!isInRoom(stepFrom(at, WAYS[way]))) return undefined;
  return stepFrom(cellAt(at), WAYS[way]);
}

export const cellAt = (at: Place): Place => eachAxis((i) => Math.round(at[i]));

/** The cell at the wall or floor on which a place throws its shadow. */
export const shadowOf = (place: Place, axis: Axis): Place =>
  eachAxis((i) => (i === axis ? START : place)[i]);

/** A tile shows the colour of the cube that is nearest to it; nothing where no cube throws a shadow. */
export function tileColor({ cubes }: Structure, tile: Place, axis: Axis): CubeColor | undefined {
  const distance = ({ place }: TargetCube) => Math.abs(place[axis] - START[axis]);
  const [nearest] = cubes
    .filter(({ place }) => isSame(shadowOf(place, axis), tile))
    .sort((a, b) => distance(a) - distance(b));
  return nearest?.color;
}

/** Each sixth of the circle is a way, clockwise from the right. */
const SECTORS: readonly Way[] = ['right', 'down', 'backwards', 'left', 'up', 'forward'];

/** The way that a drag on the screen means. */
export function wayOfDrag(dx: number, dy: number): Way {
  const degrees = (Math.atan2(dy, dx) * 180) / Math.PI;
  const sector = Math.ceil((degrees < 0 ? degrees + 360 : degrees) / 60);
  return SECTORS[Math.max(sector, 1) - 1];
}

const stepFrom = (from: Place, way: Place): Place => eachAxis((i) => from[i] + way[i]);

const isInRoom = (place: Place): boolean =>
  place.every((value, i) => value >= LEAST[i] && value <= MOST[i]);
