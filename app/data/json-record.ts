/** Reads what local storage holds; nothing when it is missing, broken or no record. */
export function parseJsonRecord(text: string | null): object | undefined {
  try {
    const value: unknown = JSON.parse(text ?? 'null');
    return typeof value === 'object' && value !== null ? value : undefined;
  } catch {
    return undefined;
  }
}
