/**
 * Handlers that wait for their time. Times are served in the order in which they were first asked for, and the
 * handlers of one time in the order in which they came.
 */
export class HandlerQueue<Handler> {
  // A map keeps the order of its keys.
  private readonly times = new Map<number, Handler[]>();

  add(dueMs: number, handler: Handler): void {
    const handlers = this.times.get(dueMs);
    if (handlers) handlers.push(handler);
    else this.times.set(dueMs, [handler]);
  }

  /** Takes the next due handler off the queue, so that it can't run a second time whatever it does. */
  takeDue(nowMs: number): Handler | undefined {
    for (const [dueMs, handlers] of this.times) {
      if (dueMs > nowMs) continue;
      const handler = handlers.shift();
      if (handlers.length === 0) this.times.delete(dueMs);
      return handler;
    }
    return undefined;
  }

  clear(): void {
    this.times.clear();
  }

  entries(): [dueMs: number, handlers: readonly Handler[]][] {
    return [...this.times];
  }
}
