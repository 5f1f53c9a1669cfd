import { withTimeLimit } from '../time-limit';
import { UtilityPlugin } from './native-bridge';

interface Message {
  readonly title: string;
  readonly payload: unknown;
}

/** A slow machine needs some seconds to start the app a second time. */
const startLimitMs = 30_000;

/** A second web view, played by a frame that covers the page. */
export class TrialWebView implements Pick<UtilityPlugin, 'create' | 'show' | 'dismiss' | 'run'> {
  /** Read while the app starts, since its router drops what stands before the "#". */
  private readonly address = `${location.search}#/web-view-clone-home`;
  private frame?: HTMLIFrameElement;
  private isUp?: Promise<unknown>;
  private listening = new AbortController();

  async create(): Promise<boolean> {
    const frame = document.createElement('iframe');
    frame.title = 'Second web view';
    frame.style = 'position: fixed; z-index: 2000; inset: 0; width: 100%; height: 100%; border: 0';
    frame.style.visibility = 'hidden';
    frame.src = `/${this.address}`;
    this.frame = frame;
    this.listening = new AbortController();

    const hasLoaded = new Promise((resolve) => (frame.onload = resolve));
    document.body.append(frame);
    this.isUp = this.messageFrom(frame, 'UP_AND_RUNNING');
    await hasLoaded;
    // A page that didn't arrive is the browser's own, which nobody may look into.
    if (!frame.contentDocument?.querySelector('qrv-app-root'))
      throw new Error('The second web view could not be loaded');
    return true;
  }

  async show(): Promise<boolean> {
    const { frame } = this;
    if (!frame) throw new Error('There is no second web view to show');
    frame.style.visibility = 'visible';
    frame.focus();
    return true;
  }

  async run(script: string): Promise<unknown> {
    const { frame } = this;
    if (!frame || !this.isUp) throw new Error('There is no second web view to run a script');
    await withTimeLimit(this.isUp, startLimitMs);
    const finished = this.messageFrom(frame, 'TRAINING_TASK_FINISHED');
    (frame.contentWindow as unknown as typeof globalThis).eval(script);
    return finished;
  }

  async dismiss(): Promise<boolean> {
    this.listening.abort();
    this.frame?.remove();
    this.frame = undefined;
    return true;
  }

  private messageFrom(frame: HTMLIFrameElement, title: string): Promise<Message> {
    const { signal } = this.listening;
    return new Promise((resolve) => {
      const listen = ({ source, data }: MessageEvent<Message>) => {
        if (source === frame.contentWindow && data.title === title) resolve(data);
      };
      window.addEventListener('message', listen, { signal });
    });
  }
}

/** For the page in the frame: the handler that its messages go through. */
export function connectToParentWebView(): void {
  const { parent, origin } = window;
  if (parent === window) return;
  window.webkit = {
    messageHandlers: {
      webViewParent: { postMessage: (message) => parent.postMessage(message, origin) },
    },
  };
}
