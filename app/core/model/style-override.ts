/** The look that a legal, help or account page is asked for in its address. */
export enum StyleOverride {
  light,
  dark,
}

export function parseStyleOverride(text: string | null | undefined): StyleOverride | undefined {
  const name = text?.toLowerCase();
  if (name === 'light') return StyleOverride.light;
  if (name === 'dark') return StyleOverride.dark;
  return undefined;
}
