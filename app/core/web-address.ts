/** Answers nothing for a text that is no address. Older browsers don't know URL.parse and URL.canParse. */
export function parseAddress(text: string): URL | undefined {
  try {
    return new URL(text);
  } catch {
    return undefined;
  }
}
