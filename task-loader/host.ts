/** A function that the screen around the frame may put on its own window. */
type Hook = (...values: never[]) => unknown;

const hookName = (name: string) => `__$quorvane$__${name}`;

const hostWindow = window.parent as unknown as Record<string, unknown>;
const frameWindow = window as unknown as Record<string, unknown>;

/** Calls a hook of the host when there is one. Its failure must not reach the task. */
export function callHost(name: string, ...values: unknown[]): unknown {
  const hook = hostWindow[hookName(name)];
  if (typeof hook !== 'function') return undefined;
  try {
    return (hook as Hook)(...(values as never[]));
  } catch {
    return undefined;
  }
}

/** Facts about the place where the app runs. Tasks read them in their own window. */
const PLACE_FACTS = [
  '$rootScope.isInsideSite',
  '$rootScope.isMobileBrowser',
  '$rootScope.isProduction',
];

export function copyPlaceFacts() {
  for (const name of PLACE_FACTS) {
    if (hostWindow[name] !== undefined) frameWindow[name] = hostWindow[name];
  }
}

/** Globals of the frame, which tasks and host read by name. */
export const readGlobal = (name: string): unknown => frameWindow[name];
export const setGlobal = (name: string, value: unknown) => (frameWindow[name] = value);
export const removeGlobal = (name: string) => delete frameWindow[name];
export const PADDING_GLOBAL = hookName('padding');
