export type SpaSectionKey = 'SOUNDSCAPES' | 'VISUAL_IMAGERY' | 'DIY_ART' | 'BREATHING';

export interface SpaItem {
  /** No two items share one: the media installer knows them by it alone. */
  readonly key: string;
  readonly name: string;
  readonly description?: string;
  /** Soundscapes have one. */
  readonly group?: string;
}

export interface SpaSection {
  readonly key: SpaSectionKey;
  readonly items: readonly SpaItem[];
}

const soundscapes = (group: string, names: Record<string, string>): SpaItem[] =>
  Object.entries(names).map(([key, name]) => ({ key, name, group }));

/** Everything to relax with, in the order in which it is shown and downloaded. */
export const SpaCatalogue: readonly SpaSection[] = [
  {
    key: 'SOUNDSCAPES',
    items: [
      ...soundscapes('AMBIENT', {
        AIRPLANE_CABIN: 'Airplane Cabin',
        WHITE_NOISE: 'White Noise',
        FEET_ON_LEAVES: 'Rustling Leaves',
      }),
      ...soundscapes('NATURE', {
        CAMPFIRE: 'Campfire',
        NIGHT: 'Night',
        THUNDER: 'Thunder',
        WIND: 'Wind',
      }),
      ...soundscapes('SOUND_OF_WATER', {
        RAIN: 'Summer Showers',
        RAIN_ON_TENT: 'Rain on a Tent',
        UNDERWATER: 'Underwater',
        WATERFALL: 'Waterfall',
        OCEAN: 'Rolling Waves',
      }),
      ...soundscapes('FLORA_AND_FAUNA', {
        SEAGULLS: 'Seagulls',
        MALE_CAT_PURRING: 'Cat purring',
      }),
    ],
  },
  {
    key: 'VISUAL_IMAGERY',
    items: [
      {
        key: 'AMBIENT',
        name: 'Ambient',
        description:
          'The world is on hold in this tranquil void. Enjoy a total escape into serene solitude.',
      },
      {
        key: 'BEACH',
        name: 'Beach',
        description:
          'Waves rhythmically splash onto the beach. Seagulls cut through the ocean breeze.',
      },
      {
        key: 'FORESTS',
        name: 'Rainforest',
        description:
          'A gentle waterfall cascades in the distance. Tropical birds have joyful conversations.',
      },
      {
        key: 'MOUNTAINS',
        name: 'Mountains',
        description:
          'The cool breeze whispers through the mountains. Dry leaves blow over the rocks nearby.',
      },
    ],
  },
  {
    key: 'DIY_ART',
    items: [
      { key: 'MANDALA_1', name: 'Mandala 1' },
      { key: 'MANDALA_2', name: 'Mandala 2' },
      { key: 'MANDALA_3', name: 'Mandala 3' },
      { key: 'MANDALA_4', name: 'Mandala 4' },
    ],
  },
  {
    key: 'BREATHING',
    items: [
      { key: 'FOCUSSED_BREATHING', name: 'Focused Breathing' },
      { key: 'DEEP_BREATHING', name: 'Deep Breathing' },
      { key: '4-7-8_BREATHING', name: '4-7-8 Breathing' },
      { key: 'ALTERNATE_NOSTRIL_BREATHING', name: 'Alternate Nostril Breathing' },
    ],
  },
];

/** For the media installer: each item with its section. */
export function mediaRequests(
  items: readonly SpaItem[],
  section: SpaSectionKey,
): Record<string, SpaSectionKey>[] {
  return items.map(({ key }) => ({ [key]: section }));
}

/** All items; first come those on which the user waits. */
export function allMediaRequests(awaited?: {
  sectionKey: SpaSectionKey;
  group?: string;
}): Record<string, SpaSectionKey>[] {
  const rankOf = (item: SpaItem, section: SpaSectionKey) => {
    if (section !== awaited?.sectionKey) return 2;
    return item.group === awaited.group ? 0 : 1;
  };
  return SpaCatalogue.flatMap(({ key: section, items }) => items.map((item) => ({ item, section })))
    .sort((a, b) => rankOf(a.item, a.section) - rankOf(b.item, b.section))
    .map(({ item, section }) => ({ [item.key]: section }));
}
