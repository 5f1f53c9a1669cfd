/*
 * Builds the looks of the items from simple solids, with one builder for each kind in `MODELS`.
 * `addItemModel` picks the builder by kind and hands it to the model store under a name; for a bar
 * it adds the arm as a model of its own. `addSpot` lays a colored ring on the road below what
 * floats. `prepareItems` goes through the same two functions ahead of play, so that its names
 * match those used later.
 */
import type { Solids } from '#task-framework/scene3d/solids';
import type { Item } from './items';
import type { Model, ModelStore } from '#task-framework/scene3d/model-store';
import { COLORS, LANE_WIDTH } from './road';
import { addSign } from './signs';
import { CREAM, INK, TARMAC, TONES } from './tones';

export const FLOATING: ReadonlySet<Item['kind']> = new Set(['candy', 'bonus', 'heart']);
export const FLOAT_HEIGHT = 1.3;
/**
 * Has to list the kinds whose builders read `color`, since `prepareItems` passes a color to no
 * others.
 */
const COLORED: ReadonlySet<Item['kind']> = new Set(['candy', 'bonus', 'change_color']);
const CANDY_SIZE = 1.7;
const GOLD = '#ffbb01';
const HEART = '#e0557a';
const OIL = '#2b3a4a';
const CORAL = '#e0655a';
const VIOLET = '#977dd1';
const SOIL = '#4b6163';
const GATE_HEIGHT = 7;
const GATE_SIDE = 6.6;

/** Where the arm of a bar turns. */
const ARM_PLACE = [0.25 - LANE_WIDTH / 2, 1.2, 0] as const;

const arm: Model = (parent, { solid }) => {
  for (let i = 0; i < 5; i++) {
    // The boxes run from about 0 to 3.4 along x, all on one side of the origin, so that a turn
    // around z swings the arm at its hinge.
    const at = [0.35 + 0.68 * i, 0, 0] as const;
    solid(parent, 'box', i % 2 === 0 ? CORAL : CREAM, { at, size: [0.68, 0.42, 0.3] });
  }
};

type ItemModel = (parent: pc.Entity, solids: Solids, item: Item) => void;

/** What each kind looks like, around its own point. The road leads along -z. */
const MODELS: Record<Item['kind'], ItemModel> = {
  candy: (parent, solids, { color }) => void addSign(parent, solids, color!, CANDY_SIZE),

  bonus(parent, solids, { color }) {
    addSign(parent, solids, color!, 1.1);
    solids.solid(parent, 'hoop', GOLD, { size: [2.5, 4.4, 2.5], turn: [90, 0, 0] });
  },

  heart(parent, { solid }) {
    for (const side of [-1, 1]) {
      solid(parent, 'ball', HEART, { at: [side * 0.38, 0.3, 0], size: [0.95, 0.95, 0.7] });
      solid(parent, 'ball', HEART, {
        at: [side * 0.25, -0.14, 0],
        size: [0.8, 1.5, 0.62],
        turn: [0, 0, side * -40],
      });
    }
    solid(parent, 'ball', '#fbd3cd', { at: [-0.48, 0.48, 0.26], size: [0.3, 0.2, 0.2] });
  },

  oil(parent, { solid }) {
    const drop = (x: number, z: number, size: number) =>
      solid(parent, 'rod', OIL, { at: [x, 0.04, z], size: [size, 0.04, 1.3 * size] });
    drop(0, 0, 2.4);
    drop(0.75, -1.1, 1.3);
    drop(-0.8, 0.9, 1.4);
    drop(-0.9, -1.3, 0.6);
    // Each layer lies a little higher than the one below, with tops at 0.06, 0.08 and 0.1; at
    // equal heights they would flicker through each other.
    solid(parent, 'rod', '#8b7fc4', { at: [-0.2, 0.07, -0.3], size: [1.2, 0.02, 1.6] });
    solid(parent, 'rod', '#86d5ea', { at: [-0.28, 0.09, -0.38], size: [0.55, 0.02, 0.8] });
  },

  pothole(parent, { solid }) {
    solid(parent, 'rod', '#a3b8b5', { at: [0, 0.03, 0], size: [3.1, 0.06, 3.5] });
    solid(parent, 'rod', SOIL, { at: [0, 0.05, 0], size: [2.6, 0.06, 3] });
    solid(parent, 'rod', '#24393b', { at: [0.1, 0.07, 0.2], size: [2, 0.06, 2.3] });
    for (const [x, z, size] of [
      [-1.45, -1.1, 0.5],
      [1.5, 0.7, 0.42],
      [1.15, -1.5, 0.34],
    ]) {
      solid(parent, 'ball', '#a3b8b5', { at: [x, 0.12, z], size });
    }
  },

  /** A post beside the lane, for the arm of a bar. */
  alternating(parent, { solid }) {
    const [x, , z] = ARM_PLACE;
    solid(parent, 'rod', INK, { at: [x, 0.65, z], size: [0.5, 1.3, 0.5] });
  },

  /** A fence over the road, with one way through. */
  arc(parent, { solid }, { lane }) {
    for (const other of [-1, 0, 1]) {
      // The parent stands in the arch's own lane.
      const x = (other - lane) * LANE_WIDTH;
      // An arch in lane -1 gets fences one and two lane widths to its right; an arch in lane 0
      // gets one on each side.
      if (other === lane) continue;
      for (const y of [0.6, 1.3]) {
        solid(parent, 'box', CREAM, { at: [x, y, 0], size: [LANE_WIDTH, 0.3, 0.22] });
      }
      for (const post of [-1.1, 0, 1.1]) {
        solid(parent, 'box', CORAL, { at: [x + post, 0.9, 0.05], size: [0.42, 1.8, 0.3] });
      }
    }
    const half = LANE_WIDTH / 2;
    for (const side of [-1, 1]) {
      solid(parent, 'box', VIOLET, { at: [side * half, 1.6, 0], size: [0.6, 3.2, 0.8] });
    }
    const stones = 7;
    for (let i = 0; i < stones; i++) {
      // The half step centers the stones on the arch: the first is at about 13 degrees, the fourth
      // at 90, on top. The same angle turns each stone, so that its side of 0.66 points to the
      // middle.
      const angle = (Math.PI * (i + 0.5)) / stones;
      solid(parent, 'box', i % 2 === 0 ? VIOLET : '#d9cdf2', {
        at: [half * Math.cos(angle), 3.1 + half * Math.sin(angle), 0],
        size: [0.66, 0.96, 0.86],
        turn: [0, 0, (angle * 180) / Math.PI],
      });
    }
  },

  change_color(parent, solids, { color }) {
    const tone = TONES[color!];
    for (const side of [-1, 1]) {
      solids.solid(parent, 'rod', CREAM, {
        at: [side * GATE_SIDE, GATE_HEIGHT / 2, 0],
        size: [0.7, GATE_HEIGHT, 0.7],
      });
      solids.solid(parent, 'ball', tone, {
        at: [side * GATE_SIDE, GATE_HEIGHT + 0.4, 0],
        size: 1.1,
      });
    }
    solids.solid(parent, 'box', tone, {
      at: [0, GATE_HEIGHT - 0.8, 0],
      size: [2 * GATE_SIDE, 1.3, 0.5],
    });
    for (const x of [-3.8, 0, 3.8]) {
      solids.solid(parent, 'rod', CREAM, {
        at: [x, GATE_HEIGHT - 0.8, 0.2],
        size: [2.3, 0.4, 2.3],
        turn: [90, 0, 0],
      });
      const sign = addSign(parent, solids, color!, 1.25);
      // In front of the beam, whose face is at 0.25, and of the disc, whose face is at 0.4.
      // Vehicles come from +z, so they see the signs.
      sign.setLocalPosition(x, GATE_HEIGHT - 0.8, 0.7);
    }
  },
};

/** Adds an item's model, and the part of it that moves by itself. */
export function addItemModel(parent: pc.Entity, models: ModelStore, item: Item, at: Place) {
  const { kind, color, lane } = item;
  // Only arches look different from lane to lane.
  const name = [kind, color ?? (kind === 'arc' ? lane : '')].join(' ');
  // The name has to hold all that a builder reads from the item: the lane for arcs, as in "arc
  // -1", and the color for colored kinds. A builder that reads more needs a name that tells more.
  const build: Model = (thing, solids) => MODELS[kind](thing, solids, item);
  const model = models.add(parent, name, build, { at });
  // Under the model but separate, so that it can turn while the post stands still. For other kinds
  // this is `false`, which the return turns into `undefined`.
  const moving = kind === 'alternating' && models.add(model, 'arm', arm, { at: ARM_PLACE });
  return { model, arm: moving || undefined };
}

/** Lies on the road below what floats: small things can be told from afar by it. */
export function addSpot(parent: pc.Entity, models: ModelStore, { kind, color }: Item, x: number) {
  const tone = kind === 'heart' ? HEART : kind === 'bonus' ? GOLD : TONES[color!];
  return models.add(
    parent,
    `spot ${tone}`,
    (spot, { solid }) => {
      solid(spot, 'rod', tone, { at: [0, 0.03, 0], size: [3, 0.04, 5] });
      // Covers the middle of the tinted disc, which leaves a ring 0.3 wide at the sides and 0.45
      // at the ends.
      solid(spot, 'rod', TARMAC, { at: [0, 0.05, 0], size: [2.4, 0.04, 4.1] });
    },
    { at: [x, 0, 0] },
  );
}

/** Makes all models, since that would be felt in play. */
export function prepareItems(scene: pc.Entity, models: ModelStore): void {
  const shelf = new pc.Entity();
  scene.addChild(shelf);
  for (const kind of Object.keys(MODELS) as Item['kind'][]) {
    // Index i picks a color and also the lane i - 1, so that indexes 0, 1 and 2 bring the arches
    // of lanes -1, 0 and 1.
    COLORS.forEach((color, i) => {
      const item = { kind, lane: i - 1, color: COLORED.has(kind) ? color : undefined };
      addItemModel(shelf, models, { ...item, point: 0, taken: false }, [0, 0, 0]);
      if (FLOATING.has(kind)) addSpot(shelf, models, { ...item, point: 0, taken: false }, 0);
    });
  }
  shelf.destroy();
}

type Place = readonly [x: number, y: number, z: number];
