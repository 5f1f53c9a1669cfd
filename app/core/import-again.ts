/** Under which number a script that didn't arrive is asked for next, by its address. */
const tries = new Map<string, number>();

/**
 * Imports a script that is loaded when it is needed. Most browsers remember for as long as a page lives that one
 * didn't arrive, so it is then asked for under another address.
 */
export async function importAgain<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (error) {
    const [address] = /https?:\S+\.js/.exec(String(error)) ?? [];
    if (!address) throw error;
    const number = tries.get(address) ?? 1;
    try {
      return (await import(/* @vite-ignore */ `${address}?try=${number}`)) as T;
    } catch {
      tries.set(address, number + 1);
      throw error;
    }
  }
}
