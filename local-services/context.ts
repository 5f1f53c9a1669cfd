import type { Store } from './database';
import type { Options } from './options';

/** What every service works with. */
export interface Context {
  options: Options;
  store: Store;
  /** Writes a line to the terminal. */
  print: (line: string) => void;
}

/** Ends a request with this status and body. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly body: object,
  ) {
    super(`Refused with ${status}`);
  }
}
