import type { Point } from '#task-framework/core/screen-points';
import type { Polygon } from '#task-framework/game/polygons';
import layouts from './layouts.json';

/** Where a field lies in the world. All values of a layout are percentages of this box. */
export const BOX = { x: 960, y: 540, width: 1300, height: 1000 };

/** Scale of the pictures and bodies of balloons and bombs. */
export const SIZES = { XS: 0.15, S: 0.2, M: 0.28, L: 0.35, XL: 0.5, XXL: 0.7 };
export type SizeName = keyof typeof SIZES;
/** Bombs are a little larger than balloons of the same name. */
export const bombScale = (size: SizeName) => 1.1 * SIZES[size];

/** From the middle of the box. */
type Place = readonly [x: number, y: number];

export interface ItemRecord {
  readonly position: Place;
  readonly size: SizeName;
  /** Where the tip about a bomb stands. */
  readonly tooltip?: 'top' | 'bottom';
}

/** One of these. */
export interface ShapeRecord {
  readonly polygon?: Polygon;
  readonly rectangle?: readonly [width: number, height: number];
  /** A share of the box's width. */
  readonly radius?: number | readonly [number];
  /** In pixels and radians: a disc of which the part from `start` to `end` is missing. */
  readonly arc?: readonly [x: number, y: number, radius: number, start: number, end: number, true];
}

/** "+105%" is a share of the obstacle's own size, from where it is. */
type Amount = number | string;

interface Timing {
  /** Milliseconds; the delay counts in each round. */
  readonly time: number;
  readonly delay?: number;
  readonly easing?: 'in' | 'out';
}

export type Step = Timing &
  (
    | { readonly type: 'POSITION'; readonly to: { readonly x?: Amount; readonly y?: Amount } }
    | { readonly type: 'SCALE'; readonly to: { readonly x?: number; readonly y?: number } }
    /** "+90" turns on from the present angle; without an end it is a full turn. */
    | { readonly type: 'ROTATION'; readonly to?: Amount; readonly ccw?: boolean }
    | { readonly type: 'FADE'; readonly to: number }
  );

export interface ObstacleRecord extends ShapeRecord {
  readonly position: Place;
  /** Where alone it shows and hurts: its own first outline, or a polygon from the middle of the box. */
  readonly mask?: 'self' | 'scenario' | { readonly polygon: Polygon } | null;
  readonly init?: {
    readonly position?: { readonly x?: string; readonly y?: string };
    readonly scale?: { readonly x: number; readonly y: number };
    readonly angle?: number;
    readonly alpha?: number;
    readonly delay?: number;
  };
  /** Repeated without end; a number names a list of the layout. */
  readonly animations?: readonly Step[] | number;
  /** A second round beside the first. */
  readonly extra?: readonly Step[];
}

export interface ScenarioLayout {
  readonly bounds: Polygon;
  /** From the box's upper left corner. */
  readonly start: Place;
  readonly balloons: readonly ItemRecord[];
  readonly bombs: readonly ItemRecord[];
  readonly obstacles: readonly ObstacleRecord[];
  readonly animations?: readonly (readonly Step[])[];
  /** In here no obstacle hurts that has a mask. */
  readonly safes?: readonly { readonly position: Place; readonly polygon: Polygon }[];
}

/** All fields by their ids. */
export const SCENARIOS = layouts as unknown as Readonly<Record<string, ScenarioLayout>>;

/** Widths and heights, one after the other, in pixels. */
export const toPixels = (shares: readonly number[]): number[] =>
  shares.map((share, i) => (share * (i % 2 === 0 ? BOX.width : BOX.height)) / 100);

/** The same, as places in the world. */
export const toWorld = (shares: readonly number[]): number[] =>
  toPixels(shares).map((value, i) => value + (i % 2 === 0 ? BOX.x : BOX.y));

export function pointAt(place: Place): Point {
  const [x, y] = toWorld(place);
  return { x, y };
}

export const startOf = ({ start: [x, y] }: ScenarioLayout): Point => pointAt([x - 50, y - 50]);
