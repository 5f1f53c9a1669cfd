type HostFlag = 'isInsideSite' | 'isMobileBrowser' | 'isProduction';

/** The host leaves its flags under names with a dot in them; only the boolean true counts. */
export function hostFlag(name: HostFlag): boolean {
  return (window as unknown as Record<string, unknown>)[`$rootScope.${name}`] === true;
}

/** Whether this is the app for phones and tablets, not the web site. */
export function isPhoneVersion(): boolean {
  const { globalSettings } = window as { globalSettings?: { mobileVersion?: boolean } };
  return globalSettings?.mobileVersion ?? false;
}

function isPhoneBrowser(): boolean {
  const agent = navigator.userAgent.toLowerCase();
  const has = (word: string) => agent.includes(word);
  return (has('chrome') && has('android')) || (has('safari') && (has('iphone') || has('ipad')));
}

function isFramedByLocalServer(): boolean {
  const { hostname, port } = window.location;
  const isLocal = hostname === 'localhost' || hostname.startsWith('192.168');
  return window !== window.parent && port.length > 3 && isLocal;
}

/** What the task runs on. Every answer is found afresh, since the host may set its flags late. */
export const DeviceDetector = {
  isWeb: (): boolean => DeviceDetector.isInsideSite(),
  isApp: (): boolean => !DeviceDetector.isWeb(),
  /** Outside a web site every device counts as a phone. */
  isMobile: (): boolean => DeviceDetector.isMobileBrowser() || !DeviceDetector.isInsideSite(),
  isDesktop: (): boolean => !DeviceDetector.isMobile(),
  isTablet: (): boolean => DeviceDetector.isMobile() && window.innerHeight >= 768,
  /** A desktop browser may well have a touch screen, too: then a game offers both. */
  hasTouch: (): boolean => 'ontouchstart' in window || navigator.maxTouchPoints > 0,
  isMobileBrowser: (): boolean => hostFlag('isMobileBrowser') || isPhoneBrowser(),
  isInsideSite: (): boolean => hostFlag('isInsideSite') || isFramedByLocalServer(),
  isProduction: (): boolean => hostFlag('isProduction'),
  isDevelopment: (): boolean => !DeviceDetector.isProduction(),

  /** Whether the page can draw with WebGL; says on the console what it found. */
  checkWebGL(): boolean {
    const [isSupported, finding] = probeWebGL();
    console.log(`[WEBGL CHECK] (${isSupported}) ${finding}`);
    return isSupported;
  },
};

const webGLKinds = [
  ['webgl2', 'Your browser supports WebGL version 2 (OpenGL ES 3.0)'],
  ['webgl', 'Your browser supports WebGL version 1 (OpenGL ES 2.0)'],
  ['experimental-webgl', 'Your browser supports WebGL (Experimental)'],
] as const;

function probeWebGL(): [isSupported: boolean, finding: string] {
  if (!('WebGLRenderingContext' in window)) {
    return [false, 'Your browser has no idea what WebGL is.'];
  }
  try {
    const canvas = document.createElement('canvas');
    for (const [kind, finding] of webGLKinds) {
      const context = canvas.getContext(kind) as WebGLRenderingContext | null;
      if (!context) continue;
      // Browsers keep few contexts at a time: give this one back at once.
      context.getExtension('WEBGL_lose_context')?.loseContext();
      return [true, finding];
    }
  } catch {
    return [false, 'Your browser could not initialize WebGL or has no idea what WebGL is.'];
  }
  return [false, 'Your browser could not initialize WebGL for some unknown reason.'];
}
