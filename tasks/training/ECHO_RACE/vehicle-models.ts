/*
 * Describes the three vehicles as lists of simple solids and builds them as models. Parts listed
 * in the `BODY` color go into a piece of their own, whose material is handed out so that a caller
 * can repaint it; the others keep the color in the list. A hidden badge for each color sits on the
 * vehicle, and the caller switches one on. Sizes are in scene units, with the front at negative z
 * and the wheels on y = 0.
 */
import type { Shape, SolidOptions } from '#task-framework/scene3d/solids';
import { paintOf } from '#task-framework/scene3d/mesh-parts';
import type { Model, ModelStore } from '#task-framework/scene3d/model-store';
import { COLORS, type Color } from './road';
import { addSign } from './signs';
import { CREAM, INK } from './tones';
import { VehicleType } from './vehicle';

/** Takes the vehicle's color. */
const BODY = '#ffffff';
const GLASS = '#2f5558';
const METAL = '#bcd0cd';
const CORAL = '#cf5f4c';
const AMBER = '#ffd56b';

/**
 * `at` is the middle of a part: a box at height 1.05 that is 1.25 high reaches from 0.425 to
 * 1.675.
 */
type Part = [shape: Shape, color: string, options: SolidOptions];

/** Both of a pair, left and right of the middle. */
const pair = (shape: Shape, color: string, { at = [0, 0, 0], ...rest }: SolidOptions): Part[] =>
  [-1, 1].map((side) => [shape, color, { ...rest, at: [side * at[0], at[1], at[2]] }]);

/**
 * Half the size as height sets the wheel on the ground, and the turn about z lays its axle across
 * the vehicle. The hub is 0.06 wider than the tyre, so it shows 0.03 on each side.
 */
const wheels = (x: number, z: number, size: number, width = 0.42): Part[] => [
  ...pair('rod', INK, { at: [x, size / 2, z], size: [size, width, size], turn: [0, 0, 90] }),
  ...pair('rod', METAL, {
    at: [x, size / 2, z],
    size: [size * 0.5, width + 0.06, size * 0.5],
    turn: [0, 0, 90],
  }),
];

/**
 * Amber goes to the front and coral to the back, so `front` has to be the negative z.
 */
const lamps = (x: number, y: number, front: number, back: number): Part[] => [
  ...pair('ball', AMBER, { at: [x, y, front], size: [0.42, 0.42, 0.2] }),
  ...pair('box', CORAL, { at: [x, y, back], size: [0.42, 0.3, 0.14] }),
];

/**
 * The cream band is 0.04 wider and longer than the body. With equal sizes the faces would lie in
 * one plane and flicker.
 */
const VAN: Part[] = [
  ['box', BODY, { at: [0, 1.05, 0], size: [2.3, 1.25, 4.4] }],
  ['box', BODY, { at: [0, 2, 0.3], size: [2.14, 1.3, 3.6] }],
  ['box', GLASS, { at: [0, 2.06, -1.47], size: [1.8, 0.8, 0.16], turn: [-6, 0, 0] }],
  ['box', GLASS, { at: [0, 2.1, 2.08], size: [1.5, 0.66, 0.12] }],
  ...pair('box', GLASS, { at: [1.05, 2.08, -0.75], size: [0.1, 0.66, 0.9] }),
  ...pair('box', GLASS, { at: [1.05, 2.08, 0.65], size: [0.1, 0.66, 1.3] }),
  ['box', CREAM, { at: [0, 1.32, 0], size: [2.34, 0.14, 4.44] }],
  ['box', METAL, { at: [0, 0.55, 2.2], size: [2.2, 0.24, 0.2] }],
  ['box', METAL, { at: [0, 0.55, -2.2], size: [2.2, 0.24, 0.2] }],
  ...lamps(0.85, 0.95, -2.2, 2.2),
  ...wheels(0.98, -1.35, 0.95),
  ...wheels(0.98, 1.35, 0.95),
];

const CAR: Part[] = [
  ['box', BODY, { at: [0, 0.82, 0], size: [2.3, 0.8, 4.4] }],
  ['box', BODY, { at: [0, 1.02, -1.3], size: [1.9, 0.6, 1.7] }],
  ['box', GLASS, { at: [0, 1.42, 0.35], size: [1.86, 0.75, 2.2] }],
  ['box', BODY, { at: [0, 1.82, 0.4], size: [1.78, 0.2, 1.75] }],
  ...pair('box', CREAM, { at: [0.36, 1.33, -1.36], size: [0.24, 0.05, 1.5] }),
  ['box', INK, { at: [0, 1.6, 2], size: [2.3, 0.1, 0.5] }],
  ...pair('box', INK, { at: [0.8, 1.38, 2], size: [0.1, 0.45, 0.3] }),
  ['box', METAL, { at: [0, 0.52, 2.2], size: [1.4, 0.22, 0.16] }],
  ...lamps(0.85, 0.92, -2.18, 2.2),
  ...wheels(1, -1.35, 0.92),
  ...wheels(1, 1.35, 0.92),
];

/**
 * The front wheel is narrower than the back one, 0.46 against 0.62, so `wheels`, which makes pairs
 * beside the middle, doesn't serve here.
 */
const MOTORBIKE: Part[] = [
  ['rod', INK, { at: [0, 0.65, -1.45], size: [1.3, 0.46, 1.3], turn: [0, 0, 90] }],
  ['rod', METAL, { at: [0, 0.65, -1.45], size: [0.6, 0.52, 0.6], turn: [0, 0, 90] }],
  ['rod', INK, { at: [0, 0.65, 1.45], size: [1.3, 0.62, 1.3], turn: [0, 0, 90] }],
  ['rod', METAL, { at: [0, 0.65, 1.45], size: [0.6, 0.68, 0.6], turn: [0, 0, 90] }],
  ['box', METAL, { at: [0, 0.75, 0], size: [0.95, 0.7, 1.3] }],
  ['ball', BODY, { at: [0, 1.45, -0.45], size: [1.15, 0.95, 1.7] }],
  ['ball', BODY, { at: [0, 1.5, -1.35], size: [1.3, 1.1, 1.2] }],
  ['box', BODY, { at: [0, 1.42, 1.35], size: [0.85, 0.42, 1.5], turn: [12, 0, 0] }],
  ['box', INK, { at: [0, 1.5, 0.65], size: [0.8, 0.26, 1.3] }],
  ['ball', GLASS, { at: [0, 2, -1.3], size: [0.9, 0.9, 0.5] }],
  ['rod', INK, { at: [0, 1.95, -0.95], size: [0.16, 2.3, 0.16], turn: [0, 0, 90] }],
  ...pair('ball', METAL, { at: [0.75, 2.35, -1], size: [0.42, 0.32, 0.14] }),
  ...pair('rod', METAL, { at: [0.52, 0.62, 1.4], size: [0.28, 1.7, 0.28], turn: [84, 0, 0] }),
  ['box', CORAL, { at: [0, 1.56, 2.1], size: [0.6, 0.22, 0.14] }],
  ['ball', AMBER, { at: [0, 1.5, -1.9], size: [0.6, 0.5, 0.2] }],
];

/**
 * `sign` is where the badge stands: above the roof of van and car, but over the tail of the
 * motorbike.
 */
const MODELS: Record<VehicleType, { parts: Part[]; sign: readonly [number, number, number] }> = {
  [VehicleType.VAN]: { parts: VAN, sign: [0, 3.15, 0.5] },
  [VehicleType.CAR]: { parts: CAR, sign: [0, 2.45, 0.45] },
  [VehicleType.MOTORBIKE]: { parts: MOTORBIKE, sign: [0, 2.3, 1.75] },
};
const SIGN_SIZE = 1;
/** Towards the player, who looks down from behind. */
const SIGN_TURN = -45;

/**
 * Hiding `entity` hides the painted body and the signs too, as both hang on it.
 */
export interface VehicleModel {
  entity: pc.Entity;
  /** The material whose color is the vehicle's. */
  body: pc.StandardMaterial;
  /** One for each color, of which one is on. */
  signs: Record<Color, pc.Entity>;
}

/** A vehicle that looks along -z. It is drawn in two pieces: its body, and all that keeps its color. */
export function addVehicle(parent: pc.Entity, models: ModelStore, type: VehicleType): VehicleModel {
  const { parts, sign: place } = MODELS[type];
  const body = paintOf();
  // Makes a builder for one half of the parts: `add(true)` draws those in the `BODY` color,
  // `add(false)` the rest. The strings are compared, so a part that should stay white needs
  // another spelling or shade.
  const add =
    (isBody: boolean): Model =>
    (thing, { solid }) => {
      for (const [shape, color, options] of parts) {
        if ((color === BODY) === isBody) solid(thing, shape, color, options);
      }
    };
  const entity = models.add(parent, `vehicle ${type}`, add(false));
  // A child of the first piece without a shift, so both halves share the coordinates of the list.
  const painted = models.add(entity, `body ${type}`, add(true));
  // Only the first mesh instance takes the material, so the painted piece has to be a single mesh.
  painted.render!.meshInstances[0].material = body;

  const signs = Object.fromEntries(
    COLORS.map((color) => {
      // Tilted by -45 degrees, the front of the badge faces up and back in equal parts.
      const turn = [SIGN_TURN, 0, 0] as const;
      const sign = models.add(entity, `badge ${color}`, badgeOf(color), { at: place, turn });
      sign.enabled = false;
      return [color, sign];
    }),
  ) as VehicleModel['signs'];
  return { entity, body, signs };
}

/** On a plate: a sign has the same color as the vehicle under it. */
const badgeOf =
  (color: Color): Model =>
  (parent, solids) => {
    // The plate is 1.6 wide and the widest sign 1.1, which leaves a cream rim of 0.25. It lies
    // from z -0.2 to 0, so the front half of the sign stands out of it.
    const size = [1.6 * SIGN_SIZE, 0.2, 1.6 * SIGN_SIZE] as const;
    solids.solid(parent, 'rod', CREAM, { at: [0, 0, -0.1], size, turn: [90, 0, 0] });
    addSign(parent, solids, color, SIGN_SIZE);
  };
