import type { LevelConfig, LevelSettings } from './level-file';

/** Levels count from 1, sublevels from 0. */
export interface Position {
  level: number;
  sublevel: number;
}

export type LevelOperation = 'SUBLEVEL_UP' | 'SUBLEVEL_DOWN' | 'LEVEL_UP' | 'LEVEL_DOWN';

/** Where an operation alone would lead, whether there is such a place or not. */
export function targetOf(operation: LevelOperation, from: Position, lowestLevel = 1): Position {
  const { level, sublevel } = from;
  switch (operation) {
    case 'SUBLEVEL_UP':
      return { level, sublevel: sublevel + 1 };
    case 'SUBLEVEL_DOWN':
      return { level, sublevel: sublevel - 1 };
    case 'LEVEL_UP':
      return { level: level + 1, sublevel: 0 };
    case 'LEVEL_DOWN':
      return { level: Math.max(level - 1, lowestLevel), sublevel: 0 };
  }
}

const operations = ['SUBLEVEL_UP', 'SUBLEVEL_DOWN', 'LEVEL_UP', 'LEVEL_DOWN'];

export function isLevelOperation(operation: unknown): operation is LevelOperation {
  return operations.includes(operation as string);
}

/** A move that was made, and the operation that it came to in the end; nothing past the last one. */
export interface Move {
  operation: LevelOperation | undefined;
  to: Position;
}

/** Where an operation leads; an unknown one stays in its place. Past a last level that doesn't repeat: nowhere. */
export function movePosition(
  levels: LevelConfig,
  from: Position,
  operation: LevelOperation | undefined,
): Move | undefined {
  const to = operation ? targetOf(operation, from) : from;
  const sublevels = sublevelCount(levels, to.level);
  const isPastSublevels = to.sublevel >= sublevels;

  if (to.level > levels.length || (to.level === levels.length && isPastSublevels)) {
    const repeats = levels.at(-1)?.attributes['repeats'];
    return repeats ? { operation, to: { level: levels.length, sublevel: 0 } } : undefined;
  }
  if (isPastSublevels) return movePosition(levels, to, 'LEVEL_UP');
  if (to.sublevel >= 0) return { operation, to };

  const level = Math.max(to.level - 1, 1);
  const isFirst = to.level === 1;
  return { operation, to: { level, sublevel: isFirst ? 0 : sublevelCount(levels, level) - 1 } };
}

/** The settings of a position; past the last level or sublevel, those of the last one. */
export function settingsAt(levels: LevelConfig, { level, sublevel }: Position): LevelSettings {
  const entry = levels[Math.min(level, levels.length) - 1];
  return {
    level: entry.attributes,
    sublevel: entry.sublevels[Math.min(sublevel, entry.sublevels.length - 1)],
  };
}

export interface Distance {
  levels: number;
  sublevels: number;
}

/** The steps from one position to another, below zero when the way leads back. */
export function distanceBetween(levels: LevelConfig, from: Position, to: Position): Distance {
  const isForward = comparePositions(to, from) >= 0;
  const [lower, upper] = isForward ? [from, to] : [to, from];
  const passed = levels.filter(({ attributes: { id } }) => isWithin(id, lower.level, upper.level));
  const sublevels = passed.flatMap((entry) =>
    entry.sublevels.filter(({ id }) => {
      const position = { level: Number(entry.attributes['id']), sublevel: Number(id) };
      return comparePositions(position, lower) >= 0 && comparePositions(position, upper) <= 0;
    }),
  );
  // Both ends are counted, and there is one step less than there are places.
  const steps = (places: number) => {
    const count = Math.max(places, 1) - 1;
    return isForward || count === 0 ? count : -count;
  };
  return { levels: steps(passed.length), sublevels: steps(sublevels.length) };
}

function sublevelCount(levels: LevelConfig, level: number): number {
  return levels[Math.min(level, levels.length) - 1]?.sublevels.length ?? 0;
}

function comparePositions(a: Position, b: Position): number {
  return a.level - b.level || a.sublevel - b.sublevel;
}

function isWithin(id: unknown, lowest: number, highest: number): boolean {
  return Number(id) >= lowest && Number(id) <= highest;
}
