/** Ties methods to their object, so that they can be handed out as callbacks and removed as listeners. */
export function bindMethods<T extends object>(object: T, names: readonly (keyof T)[]): void {
  for (const name of names) {
    const method = object[name] as (...values: unknown[]) => unknown;
    Object.defineProperty(object, name, {
      value: method.bind(object),
      writable: true,
      configurable: true,
    });
  }
}
