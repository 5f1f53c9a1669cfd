/** Which keys are held and which went down in the present step, by their numeric codes. */
export class KeyMap {
  private readonly held = new Set<number>();
  private readonly pressed = new Set<number>();
  private readonly listening = new AbortController();

  constructor(page: Document = document) {
    const { signal } = this.listening;
    const down = ({ keyCode, repeat }: KeyboardEvent) => {
      if (repeat) return;
      this.held.add(keyCode);
      this.pressed.add(keyCode);
    };
    page.addEventListener('keydown', down, { signal });
    page.addEventListener('keyup', ({ keyCode }) => this.held.delete(keyCode), { signal });
    // A key let go elsewhere sends no "keyup" here.
    page.defaultView?.addEventListener('blur', () => this.clear(), { signal });
  }

  isHeld(keyCode: number): boolean {
    return this.held.has(keyCode);
  }

  /** True in one step only, however long the key stays down. */
  wasPressed(keyCode: number): boolean {
    return this.pressed.has(keyCode);
  }

  endStep(): void {
    this.pressed.clear();
  }

  clear(): void {
    this.held.clear();
    this.pressed.clear();
  }

  destroy(): void {
    this.listening.abort();
    this.clear();
  }
}
