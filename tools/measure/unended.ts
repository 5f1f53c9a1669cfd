/** What a page has made and can't list. Weak, so that it isn't kept by being counted. */
interface Made {
  webGl: WeakRef<WebGLRenderingContext | WebGL2RenderingContext>[];
  audio: WeakRef<AudioContext>[];
  timers: Set<number>;
}

/** Runs in a page before its own scripts, and notes what they make from then on. */
export function watchMakers() {
  const made: Made = { webGl: [], audio: [], timers: new Set() };
  Object.assign(window, { made });

  const { getContext } = HTMLCanvasElement.prototype;
  const getAndNote = function (this: HTMLCanvasElement, ...values: unknown[]) {
    const context: unknown = Reflect.apply(getContext, this, values);
    const isWebGl =
      context instanceof WebGLRenderingContext || context instanceof WebGL2RenderingContext;
    if (isWebGl) made.webGl.push(new WeakRef(context));
    return context;
  };
  Object.assign(HTMLCanvasElement.prototype, { getContext: getAndNote });

  window.AudioContext = class extends AudioContext {
    constructor(options?: AudioContextOptions) {
      super(options);
      made.audio.push(new WeakRef(this));
    }
  };

  for (const kind of ['Timeout', 'Interval'] as const) {
    const { [`set${kind}` as const]: set, [`clear${kind}` as const]: clear } = window;
    const setAndNote = (run: () => void, ms?: number) => {
      const id: number = set(() => {
        if (kind === 'Timeout') made.timers.delete(id);
        run();
      }, ms);
      made.timers.add(id);
      return id;
    };
    const clearAndNote = (id: number) => {
      made.timers.delete(id);
      clear(id);
    };
    Object.assign(window, { [`set${kind}`]: setAndNote, [`clear${kind}`]: clearAndNote });
  }
}

/** Runs in the page: what is still there or still going. */
export function countUnended(): Record<string, number> {
  const { webGl, audio, timers } = (window as unknown as { made: Made }).made;
  const contexts = new Set(webGl.map((context) => context.deref()));
  return {
    canvases: document.querySelectorAll('canvas').length,
    'WebGL contexts': [...contexts].filter((context) => context?.isContextLost() === false).length,
    'audio contexts': audio.filter((context) =>
      /running|suspended/.test(context.deref()?.state ?? ''),
    ).length,
    timers: timers.size,
  };
}
