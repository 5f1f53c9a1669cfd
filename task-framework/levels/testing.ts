import type { LevelFile, LevelSettings } from '../task-folder/levels';
import type { LevelConfig, LevelSettings as AnySettings } from './level-file';
import { type LevelOperation, type Position, movePosition, settingsAt } from './positions';

/** Plays by a game's rules, with the settings that its level table gives. */
export type Player<Table> = (settings: LevelSettings<Table>) => Stretch;

/** The levels of a game, for a test that plays them. */
export function playable<Table extends LevelFile>(table: Table) {
  const levels = levelsOf(table);
  const typed = (settings: AnySettings) => settings as unknown as LevelSettings<Table>;
  return {
    positions: allPositions(levels),
    settingsAt: (position: Position) => typed(settingsAt(levels, position)),
    secondsToTarget: (from: Position, play: Player<Table>) =>
      secondsToTarget(levels, from, (settings) => play(typed(settings))),
  };
}

/** A level table as the game reads it from its file. */
const levelsOf = ({ levels }: LevelFile): LevelConfig =>
  levels.map(({ sublevels, ...row }, i) => ({
    attributes: { id: i + 1, ...asRead(row) },
    sublevels: sublevels.map((sublevel, id) => ({ id, ...asRead(sublevel) })),
  }));

/** Lists are written with commas; child elements stay records. */
const asRead = (row: object) =>
  Object.fromEntries(
    Object.entries(row).map(([name, value]: [string, unknown]) => {
      const isList = Array.isArray(value) && typeof value[0] !== 'object';
      return [name, isList ? value.join() : value];
    }),
  );

/** As in "3.0". */
const nameOf = ({ level, sublevel }: Position) => `${level}.${sublevel}`;

/** With a name for the title of a test. */
const allPositions = (levels: LevelConfig) =>
  levels.flatMap(({ sublevels }, i) =>
    sublevels
      .map((_, sublevel) => ({ level: i + 1, sublevel }))
      .map((position) => ({ ...position, name: nameOf(position) })),
  );

/** What a player does at one position, until the game decides on the next one. */
export interface Stretch {
  points: number;
  seconds: number;
  operation?: LevelOperation;
}

/** The length of a training run. */
const RUN_S = 240;

/**
 * Plays a run from a position on, as the game would. Answers after how many seconds its target score is reached, and
 * fails when the time is up before, or the last level passed.
 */
function secondsToTarget(
  levels: LevelConfig,
  from: Position,
  play: (settings: AnySettings) => Stretch,
): number {
  const target = Number(settingsAt(levels, from).sublevel['targetScore']);
  let score = 0;
  let seconds = 0;
  let position = from;
  const miss = (reason: string) => {
    const run = `A run from level ${nameOf(from)} ends in ${nameOf(position)} with ${score} of ${target} points`;
    return new Error(`${run}: ${reason}`);
  };
  for (;;) {
    const stretch = play(settingsAt(levels, position));
    seconds += stretch.seconds;
    if (seconds > RUN_S) throw miss(`its ${RUN_S} seconds are over`);
    score = Math.max(0, score + stretch.points);
    if (score >= target) return seconds;
    const move = movePosition(levels, position, stretch.operation);
    if (!move) throw miss(`no level is left after ${Math.round(seconds)} seconds`);
    position = move.to;
  }
}
