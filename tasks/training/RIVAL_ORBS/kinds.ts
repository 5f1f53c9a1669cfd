/** What belongs in the sea and on the beach. Easy levels use the first ones of each. */
export const WATER_ITEMS = ['mantaray', 'star', 'shell', 'crab', 'turtle', 'glasses'] as const;
export const EARTH_ITEMS = ['slipper', 'leaf', 'ball', 'lifesaver', 'racket', 'shovel'] as const;

export type Kind = (typeof WATER_ITEMS)[number] | (typeof EARTH_ITEMS)[number];

export const isOfWater = (kind: Kind) => (WATER_ITEMS as readonly Kind[]).includes(kind);

/** A thing at home, and one that is marked as misplaced. */
export const frameOf = (kind: Kind, isHome: boolean) => `${kind}_${isHome ? 'ok' : 'ko'}`;
