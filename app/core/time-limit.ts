/** Fails when the promise hasn't settled in time; what it stands for may go on. */
export async function withTimeLimit<T>(promise: Promise<T>, limitMs: number): Promise<T> {
  let stopWaiting = () => {};
  const tooLate = new Promise<never>((_, reject) => {
    stopWaiting = afterRunningFor(limitMs, () =>
      reject(new Error(`No answer within ${limitMs} ms`)),
    );
  });
  try {
    return await Promise.race([promise, tooLate]);
  } finally {
    stopWaiting();
  }
}

/**
 * Acts once the app has run for so long. A phone stops an app that its user leaves, and on return a plain timer
 * would be over before what was waited for gets its turn. So this one goes in steps. The answer ends the wait.
 */
export function afterRunningFor(limitMs: number, act: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const wait = (leftMs: number) => {
    const stepMs = Math.min(leftMs, 1000);
    timer = setTimeout(() => (leftMs > stepMs ? wait(leftMs - stepMs) : act()), stepMs);
  };
  wait(limitMs);
  return () => clearTimeout(timer);
}
