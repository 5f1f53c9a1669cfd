/** A result that somebody else settles. Its failure needs no listener: nobody may ever ask for it. */
export class Promised<T> {
  succeed!: (value: T) => void;
  fail!: (reason: string) => void;

  readonly result = new Promise<T>((resolve, reject) => {
    this.succeed = resolve;
    this.fail = reject;
  });

  constructor() {
    this.result.catch(() => undefined);
  }

  static failed(reason: string): Promise<never> {
    const promised = new Promised<never>();
    promised.fail(reason);
    return promised.result;
  }
}
