/** The names in a record of events. */
type EventName<Events> = keyof Events & string;

/**
 * A channel of named events for objects that are no page elements, with the page's own rules of
 * delivery. `Events` says once what there is, as a type from name to detail, `void` for none:
 *
 *     interface PondEvents {
 *       'factory:start': void;
 *       'trial:completed': { isCorrect: boolean };
 *     }
 *     class Pond extends Emitter<PondEvents> {}
 */
export class Emitter<Events extends object = object> {
  private readonly delegate: EventTarget;

  constructor() {
    this.delegate = new EventTarget();
  }

  on<Name extends EventName<Events>>(
    name: Name,
    listener: (detail: Events[Name], event: CustomEvent<Events[Name]>) => void,
    options?: AddEventListenerOptions,
  ): void {
    const onEvent = (event: CustomEvent<Events[Name]>) => listener(event.detail, event);
    this.addEventListener(name, onEvent, options);
  }

  /** Listeners run before it returns. */
  emit<Name extends EventName<Events>>(
    name: Name,
    ...[detail]: Events[Name] extends void ? [detail?: undefined] : [detail: Events[Name]]
  ): void {
    this.dispatchEvent(new CustomEvent(name, { detail }));
  }

  /** For listeners that are taken away again. `Detail` is what they may read in the event's `detail`. */
  addEventListener<Detail = unknown>(
    type: EventName<Events>,
    listener: Listener<Detail>,
    options?: boolean | AddEventListenerOptions,
  ): void {
    this.delegate.addEventListener(type, listener as EventListener, options);
  }

  removeEventListener<Detail = unknown>(
    type: EventName<Events>,
    listener: Listener<Detail>,
    options?: boolean | EventListenerOptions,
  ): void {
    this.delegate.removeEventListener(type, listener as EventListener, options);
  }

  dispatchEvent(event: Event): void {
    this.delegate.dispatchEvent(event);
  }
}

export type Listener<Detail = unknown> = (event: CustomEvent<Detail>) => void;
