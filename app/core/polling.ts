/** Looks at once, then every `everyMs`. Resolves true when the look succeeds, false after `atMostMs`. */
export function pollUntil(
  look: () => boolean,
  everyMs: number,
  atMostMs: number,
): Promise<boolean> {
  if (look()) return Promise.resolve(true);

  return new Promise((resolve) => {
    let looksLeft = Math.floor(atMostMs / everyMs);
    const timer = setInterval(() => {
      const hasCome = look();
      if (!hasCome && --looksLeft > 0) return;

      clearInterval(timer);
      resolve(hasCome);
    }, everyMs);
  });
}
