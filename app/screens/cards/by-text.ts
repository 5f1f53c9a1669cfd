/** Orders by the text of each item, code unit by code unit; equal texts keep their order. */
export function sortedByText<T>(items: readonly T[], textOf: (item: T) => string): T[] {
  return [...items].sort((a, b) => {
    const [textA, textB] = [textOf(a), textOf(b)];
    return textA < textB ? -1 : textA > textB ? 1 : 0;
  });
}
