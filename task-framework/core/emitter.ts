/**
 * A channel of named events for objects that are no page elements, with the page's own rules of
 * delivery. Events are `Event` or `CustomEvent` objects; nothing outside the emitter hears them.
 */
export class Emitter {
  private readonly delegate: EventTarget;

  constructor() {
    this.delegate = new EventTarget();
  }

  /** `Detail` is what a listener may read in the event's `detail`. */
  addEventListener<Detail = unknown>(
    type: string,
    listener: Listener<Detail>,
    options?: boolean | AddEventListenerOptions,
  ): void {
    this.delegate.addEventListener(type, listener as EventListener, options);
  }

  removeEventListener<Detail = unknown>(
    type: string,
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
