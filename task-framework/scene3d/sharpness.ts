/** Pixels of the screen for each page pixel, one way. */
const SHARPEST = 2;
const CHECK_MS = 5000;
const SLOW_FRAME_MS = 1000 / 20;
/** Share of each frame in the measured time. */
const SMOOTHING = 1 / 10;

/** Graphics processors of phones that are too slow for more than one pixel. */
const WEAK = /Adreno\D*(3|4|505|506)|Mali\D*(4|5|6|T7|T82|T83)/;

/** The graphics processor, as far as this goes. */
interface Device {
  maxPixelRatio: number;
  readonly unmaskedRenderer?: string;
}

/** How sharp the picture is: as sharp as the screen, but less so where that takes too long. */
export class Sharpness {
  private frameMs = 100;
  private untilCheck = CHECK_MS;

  constructor(
    private readonly device: Device,
    { isMobile, sharpest = SHARPEST }: { isMobile: boolean; sharpest?: number },
  ) {
    const isWeak = isMobile && WEAK.test(device.unmaskedRenderer ?? '');
    device.maxPixelRatio = Math.min(window.devicePixelRatio || 1, isWeak ? 1 : sharpest);
  }

  /** Counts a drawn frame. */
  add(frameMs: number): void {
    if (this.device.maxPixelRatio <= 1 || this.untilCheck <= 0) return;
    this.frameMs += (frameMs - this.frameMs) * SMOOTHING;
    this.untilCheck -= frameMs;
    if (this.untilCheck > 0 || this.frameMs <= SLOW_FRAME_MS) return;
    this.device.maxPixelRatio -= 0.5;
    this.untilCheck = CHECK_MS;
  }
}
