/*
 * Wraps four console methods so that a line still prints in the frame and then goes to the host as
 * one string.
 */
import { callHost } from './host';

const FORWARDED = ['error', 'log', 'warn', 'info'] as const;

/** Sends the frame's console lines and errors to the host, too. The answer puts everything back. */
export function forwardConsole(): () => void {
  // Copied before the loop: wrappers that looked up `console` itself would call themselves without
  // end.
  const own = { ...console };
  for (const kind of FORWARDED) {
    console[kind] = (...values: unknown[]) => {
      own[kind](...values);
      callHost(kind, values.map(asText).join(' '));
    };
  }
  const onError = ({ message }: ErrorEvent) => callHost('error', message);
  window.addEventListener('error', onError);
  return () => {
    for (const kind of FORWARDED) console[kind] = own[kind];
    window.removeEventListener('error', onError);
  };
}

function asText(value: unknown): string {
  if (value instanceof Error) return value.stack ?? String(value);
  if (typeof value !== 'object') return String(value);
  // A cyclic object makes stringify throw, which would otherwise hit the code that was logging.
  try {
    return JSON.stringify(value);
  } catch {
    return String(value);
  }
}
