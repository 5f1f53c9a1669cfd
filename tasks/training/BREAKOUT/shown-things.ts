/** A thing of the rules as it is seen. */
export interface Shown {
  /** Once a step. */
  update(ms: number): void;
  /** The thing has gone from the round, and its picture goes, too. */
  leave(): void;
}

/** Keeps a picture for each thing of a list that changes in play. */
export class ShownThings<Thing, Picture extends Shown> {
  private readonly pictures = new Map<Thing, Picture>();

  constructor(private readonly draw: (thing: Thing) => Picture) {}

  update(things: readonly Thing[], ms: number): void {
    for (const [thing, picture] of this.pictures) {
      if (things.includes(thing)) continue;
      this.pictures.delete(thing);
      picture.leave();
    }
    for (const thing of things) {
      if (!this.pictures.has(thing)) this.pictures.set(thing, this.draw(thing));
      this.pictures.get(thing)!.update(ms);
    }
  }

  get(thing: Thing): Picture | undefined {
    return this.pictures.get(thing);
  }
}
