import type { Rule } from '#task-framework/task-folder/levels';

/** What a value must be to keep its rule, when it breaks it. */
export function faultOf(value: unknown, rule: Rule): string | undefined {
  switch (rule.kind) {
    case 'whole':
    case 'decimal':
      return isNumberWithin(value, rule) ? undefined : `a ${rule.kind} number${boundsOf(rule)}`;
    case 'flag':
      return typeof value === 'boolean' ? undefined : 'true or false';
    case 'text':
      return textFault(value, rule);
    default:
      return listFault(value, rule);
  }
}

function isNumberWithin(value: unknown, { kind, least = -Infinity, most = Infinity }: Rule) {
  const isNumber = kind === 'whole' ? Number.isSafeInteger(value) : Number.isFinite(value);
  return isNumber && (value as number) >= least && (value as number) <= most;
}

function boundsOf({ least = -Infinity, most = Infinity }: Rule): string {
  const from = Number.isFinite(least) ? ` from ${least}` : '';
  const to = Number.isFinite(most) ? ` up to ${most}` : '';
  return from + to;
}

function textFault(value: unknown, { choices }: Rule): string | undefined {
  if (typeof value !== 'string') return 'a text';
  if (choices && !choices.includes(value)) return `one of ${choices.join(', ')}`;
  const isReadAsOther = /^(-?\d+(\.\d+)?|true|false)$/.test(value);
  return isReadAsOther ? 'a text that is no number or flag' : undefined;
}

function listFault(value: unknown, { entry }: Rule): string | undefined {
  if (!Array.isArray(value)) return 'a list';
  const type = typeof value[0];
  if (value.length === 1 && type !== 'string') {
    return `a list of more than one ${type}: a single one would be read as a ${type}`;
  }
  const fault = value.map((part) => faultOf(part, entry!)).find((found) => found !== undefined);
  return fault && `a list in which each entry is ${fault}`;
}

/** Where a value stands in the file. */
export type Place = 'level' | 'sublevel' | 'setting' | 'child';

/** Why the game would never see a value that keeps its rule. */
export function lossOf(
  value: unknown,
  { fields }: Rule,
  { place, key, isForPhones }: { place: Place; key: string; isForPhones: boolean },
): string | undefined {
  const isOfLevels = place === 'level' || place === 'sublevel';
  // The target is an element, too: the app reads it there.
  if (isForPhones && (!isOfLevels || fields || key === 'targetScore_mobile')) {
    return 'only attributes of levels and sublevels have a value for phones';
  }
  if (fields && (place === 'level' || place === 'child')) {
    return `child elements of a ${place} aren't read`;
  }
  if (isOfLevels && ['id', 'level', 'sublevel'].includes(key)) {
    return 'the file needs this name itself';
  }
  const parts = [value].flat();
  const isEmpty = fields
    ? parts.length === 0 || parts.some((part) => Object.keys(part as object).length === 0)
    : place === 'setting' && parts.join('') === '';
  return isEmpty ? 'it is empty' : undefined;
}
