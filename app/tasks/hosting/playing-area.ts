import type { PlayingAreaBox } from '#host-contract/task-actions';

/** What the device itself takes from the edges, in CSS pixels. */
interface DeviceInsets {
  readonly notchLeftSize: number;
  readonly notchRightSize: number;
  readonly homeIndicatorHeightInLandscape: number;
}

/** In whole CSS pixels; `right` is the distance from the stage's right edge. */
export interface ScoreBarMeasures {
  readonly isVertical: boolean;
  readonly width: number;
  readonly height: number;
  readonly right: number;
}

const spaceBesideScoreBar = 5;

/** What a task keeps free. `besideBar` is what lies between an upright score bar and the edge. */
export function playingAreaBox(
  device: DeviceInsets,
  scoreBar: ScoreBarMeasures,
  besideBar: number,
): PlayingAreaBox {
  const left = device.notchLeftSize;
  const bottom = device.homeIndicatorHeightInLandscape / 2;
  return scoreBar.isVertical
    ? { top: 0, right: scoreBar.width + besideBar + spaceBesideScoreBar, bottom, left }
    : { top: scoreBar.height + spaceBesideScoreBar, right: device.notchRightSize, bottom, left };
}

/**
 * A style for the page in the frame, by which it takes the touches on the score bar and keeps them from the game.
 * Browsers give all touches to the page in which the first one began: with a thumb on a bar of the app's own page, the
 * game would hear no other finger.
 */
export function touchesOnScoreBar({ isVertical, width, height, right }: ScoreBarMeasures): string {
  const place = isVertical
    ? `inset: 0 ${right}px 0 auto; width: ${width}px;`
    : `inset: 0 0 auto; height: ${height}px;`;
  return `body::after { content: ''; position: absolute; z-index: 1000000; ${place} touch-action: none; }`;
}
