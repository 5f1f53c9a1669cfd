import { afterRunningFor } from '../../core/time-limit';
import { TaskFrameWindow } from '../adapters/task-frame';
import { Styles } from './task-background';

/** What the page in the frame calls on the window around it. */
export interface FrameHooks {
  /** The page stands, and a task may be loaded into it. */
  finishedFrameSetup(frameWindow: TaskFrameWindow): void;
  setBackgroundImageOrClass(image?: string, classNames?: string, styles?: Styles): void;
  addCssElement(cssText: string): void;
  isPhone(): boolean;
  isDesktopBrowser(): boolean;
  windowLostFocus(): void;
  escapePressed(): void;
  error(text: unknown): void;
  log(text: unknown): void;
  warn(text: unknown): void;
  info(text: unknown): void;
}

const appWindow = window as unknown as Record<string, unknown>;

/** Far longer than a slow connection takes for the small page in the frame. */
const longestFrameLoadMs = 20_000;

/**
 * The answer takes the hooks away again, unless the next screen has put its own in their place.
 * A page that doesn't arrive calls nobody, and not every browser tells of it: then `whenFrameIsMissing` runs.
 */
export function offerHooks(
  hooks: Pick<FrameHooks, 'finishedFrameSetup'> & Partial<FrameHooks>,
  whenFrameIsMissing: () => void,
): () => void {
  const finishedFrameSetup = (frameWindow: TaskFrameWindow) => {
    stopWaiting();
    hooks.finishedFrameSetup(frameWindow);
  };
  const named = Object.entries({ ...hooks, finishedFrameSetup }).map(
    ([name, hook]) => [`__$quorvane$__${name}`, hook] as const,
  );
  for (const [name, hook] of named) appWindow[name] = hook;

  const withdraw = () => {
    stopWaiting();
    for (const [name, hook] of named) if (appWindow[name] === hook) delete appWindow[name];
  };
  const stopWaiting = afterRunningFor(longestFrameLoadMs, () => {
    withdraw();
    whenFrameIsMissing();
  });
  return withdraw;
}

/** Facts that the frame copies and tasks read. They stay when the screen goes. */
export function tellPlaceFacts(facts: {
  isInsideSite?: boolean;
  isMobileBrowser?: boolean;
  isProduction?: boolean;
}): void {
  for (const [name, value] of Object.entries(facts)) appWindow[`$rootScope.${name}`] = value;
}
