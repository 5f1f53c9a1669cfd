/** The lives of a trial. */
export class Lives {
  private most = 0;
  private current = 0;

  reset(count: number): void {
    this.most = this.current = count;
  }

  get left(): number {
    return this.current;
  }

  get lost(): number {
    return this.most - this.current;
  }

  /** Answers whether there was one to take. */
  take(): boolean {
    if (this.current === 0) return false;
    this.current--;
    return true;
  }

  /** Answers whether one had been lost. */
  heal(): boolean {
    if (this.lost === 0) return false;
    this.current++;
    return true;
  }
}
