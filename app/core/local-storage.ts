// Browsers may refuse local storage altogether, or when it is full. What they refuse is kept until the page is closed.
const refused = new Map<string, string>();

export function readLocal(key: string): string | null {
  try {
    return refused.get(key) ?? localStorage.getItem(key);
  } catch {
    return null;
  }
}

/** False when the next start won't find it. */
export function writeLocal(key: string, text: string): boolean {
  try {
    localStorage.setItem(key, text);
    refused.delete(key);
    return true;
  } catch {
    refused.set(key, text);
    return false;
  }
}

export function removeLocal(key: string): void {
  refused.delete(key);
  try {
    localStorage.removeItem(key);
  } catch {
    // Nothing was kept, then.
  }
}

/** The names of all entries that begin so and outlive the page. */
export function localKeys(prefix: string): string[] {
  try {
    return Object.keys(localStorage).filter((key) => key.startsWith(prefix));
  } catch {
    return [];
  }
}
