/** A callback of a widget's options, which finds its widget as `this`; one that isn't given does nothing. */
export function bindCallback<Widget, Values extends unknown[]>(
  widget: Widget,
  callback?: (this: Widget, ...values: Values) => unknown,
): (...values: Values) => unknown {
  return callback?.bind(widget) ?? (() => true);
}
