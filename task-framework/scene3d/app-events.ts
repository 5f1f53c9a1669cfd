type ValueLists<Events> = Record<keyof Events, unknown[]>;

/** A game's own events on the engine's application. `Events` is a type from name to the list of its values. */
export interface AppEvents<Events extends ValueLists<Events>> {
  on<Name extends keyof Events>(name: Name, listener: (...values: Events[Name]) => void): void;
  fire<Name extends keyof Events>(name: Name, ...values: Events[Name]): void;
}

/** The application itself, which from here on takes these names alone. */
export const appEvents = <Events extends ValueLists<Events>>(app: pc.AppBase) =>
  app as object as AppEvents<Events>;
