/** What differs between the kinds of vehicles. */
interface VehicleProperties {
  mass: number;
  /** Top speed, in units of the road for each step of play. */
  speed: number;
  acceleration: number;
  /** Where rivals brake and where the player is told to, in percent of the road. */
  brake: number;
  notice: number;
  /** For so many seconds the player is told. */
  noticeSeconds: number;
  /** A missed key, and a moment off balance, cost the top speed divided by these. */
  missDivisor: number;
  imbalanceDivisor: number;
}

/** By the names in level table and atlas. */
export const VEHICLE_PROPERTIES = {
  moto: {
    ...{ mass: 24, speed: 30, acceleration: 2.2, brake: 70, notice: 56, noticeSeconds: 4 },
    ...{ missDivisor: 120, imbalanceDivisor: 100 },
  },
  mini: {
    ...{ mass: 30, speed: 26.25, acceleration: 1.875, brake: 70, notice: 53, noticeSeconds: 4 },
    ...{ missDivisor: 200, imbalanceDivisor: 200 },
  },
  jeep: {
    ...{ mass: 34, speed: 26.25, acceleration: 1.25, brake: 68.5, notice: 47, noticeSeconds: 4 },
    ...{ missDivisor: 400, imbalanceDivisor: 400 },
  },
  bus: {
    ...{ mass: 50, speed: 22.5, acceleration: 1.5, brake: 64.5, notice: 47, noticeSeconds: 4 },
    ...{ missDivisor: 400, imbalanceDivisor: 400 },
  },
  delorean: {
    ...{ mass: 32, speed: 28.5, acceleration: 1.35, brake: 66, notice: 47, noticeSeconds: 4 },
    ...{ missDivisor: 400, imbalanceDivisor: 400 },
  },
  truck: {
    ...{ mass: 80, speed: 15, acceleration: 1.15, brake: 70, notice: 47, noticeSeconds: 9 },
    ...{ missDivisor: 400, imbalanceDivisor: 400 },
  },
} satisfies Record<string, VehicleProperties>;

export type VehicleType = keyof typeof VEHICLE_PROPERTIES;

export const VEHICLE_TYPES = Object.keys(VEHICLE_PROPERTIES) as VehicleType[];

/** By lane, from left to right. */
export const VEHICLE_COLORS = ['green', 'yellow', 'white', 'blue', 'red'] as const;
