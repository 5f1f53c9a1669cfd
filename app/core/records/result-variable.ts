/** One figure of a test's result, as the scoring server takes it. */
export interface ResultVariable {
  readonly key: string;
  readonly value: string | number;
}

/** Tests report whatever they measured; only texts and finite numbers mean something. */
export function toResultVariables(items: unknown): ResultVariable[] {
  if (!Array.isArray(items)) return [];

  return items
    .filter((item) => typeof item?.value === 'string' || Number.isFinite(item?.value))
    .map((item) => ({ key: String(item.id), value: item.value }));
}
