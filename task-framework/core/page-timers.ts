/** Delays in page time, which run on while the engine is paused and end with their task. */
export class PageTimers {
  private readonly pending = new Set<ReturnType<typeof setTimeout>>();
  private ended = false;

  /** Answers a function that calls the delay off. */
  after(ms: number, run: () => void): () => void {
    if (this.ended) return () => {};
    const id = setTimeout(() => {
      this.pending.delete(id);
      run();
    }, ms);
    this.pending.add(id);
    return () => {
      clearTimeout(id);
      this.pending.delete(id);
    };
  }

  /** Nothing runs after this, and nothing new is taken. */
  end(): void {
    this.ended = true;
    this.pending.forEach((id) => clearTimeout(id));
    this.pending.clear();
  }
}
