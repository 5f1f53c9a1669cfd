/** A link may name the tasks itself: one text with the keys, divided by commas. */
export function taskKeysOfAddress(value: unknown): string[] {
  const text: unknown = Array.isArray(value) ? value[0] : value;
  return typeof text === 'string' ? text.split(',') : [];
}
