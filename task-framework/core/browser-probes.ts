/** The major version of an old desktop browser of the "MSIE", "Trident" or "Edge" kind, else false. */
export function detectIE(): number | false {
  const version = /.(?:MSIE |Trident\/.*rv:|Edge\/)(\d+)/.exec(navigator.userAgent);
  return version ? Number(version[1]) : false;
}

const elementsWithEvent: Record<string, string> = {
  select: 'input',
  change: 'input',
  submit: 'form',
  reset: 'form',
  error: 'img',
  load: 'img',
  abort: 'img',
};

/** Whether the page knows an event, named without "on". */
export function isEventSupported(eventName: string): boolean {
  const tag = Object.hasOwn(elementsWithEvent, eventName) ? elementsWithEvent[eventName] : 'div';
  const element = document.createElement(tag);
  const handler = `on${eventName}`;
  if (handler in element) return true;

  // Some events show only once their attribute has been turned into a handler.
  element.setAttribute(handler, 'return;');
  return typeof (element as unknown as Record<string, unknown>)[handler] === 'function';
}
