let lastCount = 0;

/** The number on the inbox button. While the list can't be read it stays what it was. */
export async function countUnhandledNotifications(
  pending: Promise<readonly { hasBeenHandled: boolean }[]>,
): Promise<number> {
  try {
    lastCount = (await pending).filter((record) => record.hasBeenHandled !== true).length;
  } catch {
    // The last count is still the best guess.
  }
  return lastCount;
}
