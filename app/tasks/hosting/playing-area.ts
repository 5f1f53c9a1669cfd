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
