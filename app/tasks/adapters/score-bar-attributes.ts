import type { ScoreBarAttributes } from '#host-contract/task-reports';

const isText = (value: unknown) => typeof value === 'string';
const isTextOrAbsent = (value: unknown) => value === undefined || isText(value);

const accepts: Record<keyof ScoreBarAttributes, (value: unknown) => boolean> = {
  barStyle: isText,
  logoStyle: isText,
  scoreTextAlignment: isText,
  levelTextOverride: isTextOrAbsent,
  scoreTextOverride: isTextOrAbsent,
  hiddenElements: Number.isFinite,
};

/** What a game leaves out keeps its last value; the two overrides go when they are left out. */
export function changeAttributes(
  current: Partial<ScoreBarAttributes>,
  changes: Partial<ScoreBarAttributes> | undefined,
): Partial<ScoreBarAttributes> {
  if (typeof changes !== 'object' || changes === null) return current;
  const names = Object.keys(accepts) as (keyof ScoreBarAttributes)[];
  const taken = names.filter((name) => accepts[name](changes[name]));
  return { ...current, ...Object.fromEntries(taken.map((name) => [name, changes[name]])) };
}
