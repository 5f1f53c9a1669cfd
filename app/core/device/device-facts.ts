/** A screen in points, as it is held upright, with its pixel ratio. */
export interface ScreenFacts {
  readonly width: number;
  readonly height: number;
  readonly pixelRatio: number;
  readonly isLandscape: boolean;
}

/** Sizes come from the screen: a window may be smaller, or have a keyboard in it. */
export function readScreen(): ScreenFacts {
  const { width, height } = screen;
  return {
    width: Math.min(width, height),
    height: Math.max(width, height),
    pixelRatio: window.devicePixelRatio,
    isLandscape: window.innerWidth > window.innerHeight,
  };
}

const phoneNotches = new Map([
  ['375x812@3', 34],
  ['390x844@3', 34],
  ['414x896@3', 34],
  ['393x852@3', 50],
  ['430x932@3', 50],
  ['414x896@2', 36],
  ['428x926@3', 40],
]);

const homeIndicators = new Map([
  ['375x812@3', 21],
  ['390x844@3', 21],
  ['414x896@2', 21],
  ['414x896@3', 21],
  ['428x926@3', 21],
  ['834x1194@2', 20],
  ['1024x1366@2', 20],
]);

const sizeName = ({ width, height, pixelRatio }: ScreenFacts) => `${width}x${height}@${pixelRatio}`;

/** The width that the notch takes from an iOS device that lies on its side. */
export function notchLeftSize(screen: ScreenFacts): number {
  return screen.isLandscape ? (phoneNotches.get(sizeName(screen)) ?? 0) : 0;
}

export function homeIndicatorHeightInLandscape(screen: ScreenFacts): number {
  return screen.isLandscape ? (homeIndicators.get(sizeName(screen)) ?? 0) : 0;
}

export function isTablet(platformId: string, { width, height }: ScreenFacts): boolean {
  if (platformId === 'ios') return width >= 768 && height >= 1024;
  if (platformId === 'android') return width >= 600 && height >= 960;
  return false;
}

export function isMobileUserAgent(userAgent: string): boolean {
  return /Android|webOS|iPhone|iPad|iPod|BlackBerry|Windows Phone/i.test(userAgent);
}

/** Tablets that ask for desktop pages have the user agent of a desktop. */
export function hasOnlyTouch(): boolean {
  return matchMedia('(hover: none) and (pointer: coarse)').matches;
}

export function isInsideIframe(): boolean {
  return window.top !== window;
}

export function isDevHost({ port, hostname } = window.location): boolean {
  return port.length > 3 && (hostname === 'localhost' || hostname.startsWith('192.168'));
}

/** Misorders versions from minor 10 on; `compareVersions` tells which of two is newer. */
export function computeVersionCodeWithVersionString(text: string | undefined): number {
  const match = /^\s*(\d+)\.(\d+)(?:\.(\d+))?/.exec(text ?? '');
  if (!match) return 10_000;
  return 10_000 * Number(match[1]) + 1000 * Number(match[2]) + Number(match[3] ?? 0);
}

/** Below 0 when `a` is the older version. */
export function compareVersions(a: string, b: string): number {
  const numbers = (text: string) =>
    text
      .trim()
      .split('.')
      .map((part) => parseInt(part, 10) || 0);
  const [left, right] = [numbers(a), numbers(b)];
  for (let i = 0; i < 3; i++) {
    const difference = (left[i] ?? 0) - (right[i] ?? 0);
    if (difference !== 0) return difference;
  }
  return 0;
}
