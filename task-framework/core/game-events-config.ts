import { GAME_EVENTS_DEFAULTS, GAME_EVENTS_TARGET_FUNCTIONS } from './constants';

/** A target of endless play, and how it grows from check to check, such as "PERCENTAGE(20)". */
export interface GrowingTarget {
  target: number;
  progression: string;
}

/** What a level file says of the scored happenings. Windows, intervals and the warm-up are in seconds. */
export interface GameEventsConfig {
  withdrawal: { window: number; target: number; warmup: number; disable: number };
  infinite: { interval: number; sublevels: GrowingTarget; events: GrowingTarget };
  /** The happenings by key. */
  events: Readonly<Record<string, { value: number; description: string }>>;
}

/**
 * Reads the settings from a level file; a file without an `events` element has none. What the
 * element leaves out, or what is no number, takes its default and is reported.
 */
export function readGameEvents(
  file: Document,
  onDefault: (attribute: string, usual: unknown) => void,
): GameEventsConfig | undefined {
  const element = file.getElementsByTagName('events')[0];
  if (!element) return undefined;

  const { WITHDRAWAL, INFINITE } = GAME_EVENTS_DEFAULTS;
  const read = <T>(attribute: string, parse: (text: string) => T, usual: T): T => {
    const text = element.getAttribute(attribute);
    const value = text === null ? undefined : parse(text);
    if (value !== undefined && !Number.isNaN(value)) return value;
    onDefault(attribute, usual);
    return usual;
  };
  const growing = (name: string, usual: { TARGET: number; PROGRESSION: string }) => ({
    target: read(`infinite-${name}-target`, parseFloat, usual.TARGET),
    progression: read(`infinite-${name}-progression`, String, usual.PROGRESSION),
  });

  return {
    withdrawal: {
      window: read('withdrawal-window', wholeNumber, WITHDRAWAL.WINDOW),
      target: read('withdrawal-target', wholeNumber, WITHDRAWAL.TARGET),
      warmup: read('withdrawal-warmup', wholeNumber, WITHDRAWAL.WARMUP),
      disable: read('withdrawal-disable', parseFloat, WITHDRAWAL.DISABLE),
    },
    infinite: {
      interval: read('infinite-interval', wholeNumber, INFINITE.INTERVAL),
      sublevels: growing('sublevels', INFINITE.SUBLEVELS),
      events: growing('events', INFINITE.EVENTS),
    },
    events: Object.fromEntries(
      [...file.getElementsByTagName('event')].map((event) => [
        event.getAttribute('key'),
        {
          value: wholeNumber(event.getAttribute('value') ?? '') || 0,
          description: event.getAttribute('description') ?? 'No description provided',
        },
      ]),
    ),
  };
}

/** The target of a check, by the number of checks before it; nothing for an unknown progression. */
export function growthOf({
  target,
  progression,
}: GrowingTarget): ((checks: number) => number) | undefined {
  for (const { regex, fn } of Object.values(GAME_EVENTS_TARGET_FUNCTIONS)) {
    const amount = regex.exec(progression)?.[1].replace(',', '.');
    if (amount) return (checks) => fn(target, [Number(amount)], checks);
  }
  return undefined;
}

const wholeNumber = (text: string) => parseInt(text, 10);
