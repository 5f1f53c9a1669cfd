import { children, decimal, defineLevels, text, whole } from '#task-framework/task-folder/levels';
import {
  type Position,
  TUTORIAL_POSITIONS,
  familyOf,
  getFrameNamesFromSuits,
  inDrawingOrder,
} from './rules';

/** The middle of the grid, in half tokens. */
const MIDDLE = { x: 14, y: 6 };

/**
 * The places of a layout: a text for each layer, with the widths of its rows from top to bottom. "2.2" is a row with
 * a gap as wide as a token. Rows and layers are centred.
 */
const layout = (...layers: string[]): Position[] =>
  layers
    .flatMap((rows, layer) =>
      rows.split(' ').flatMap((row, i, { length }) => {
        const places = row.split('.').map((width) => '#'.repeat(Number(width)));
        const line = places.join('.');
        return [...line].flatMap((place, column) =>
          place === '#'
            ? [{ layer, x: MIDDLE.x - line.length + 2 * column, y: MIDDLE.y - length + 2 * i }]
            : [],
        );
      }),
    )
    .sort(inDrawingOrder);

const SUITS = [
  'BambooSuit',
  'BallSuit',
  'CharacterSuit',
  'WindSuit',
  'DragonSuit',
  'SeasonSuit',
  'FlowerSuit',
] as const;

/** So many faces, each so many times. A second common suit goes on with the faces after those of the first. */
const suit = (SuitName: (typeof SUITS)[number], TotalFaces: number, NumberOfEachFace: number) => ({
  SuitName,
  TotalFaces,
  NumberOfEachFace,
});
const SEASONS = suit('SeasonSuit', 4, 1);
const FLOWERS = suit('FlowerSuit', 4, 1);

interface Board {
  position: Position[];
  hintCount: number;
  bloquedTolerance: number;
  targetScore: number;
  suit: ReturnType<typeof suit>[];
}

/** Boards of one layout, whose faces get more and more alike. */
const boards = (
  shared: Omit<Board, 'suit'>,
  sublevels: (Pick<Board, 'suit'> & Partial<Board>)[],
) => ({
  pairsPerPoints: 2,
  sublevels: sublevels.map((own) => ({ extraTimeChain: 10, extraTime: 10, ...shared, ...own })),
});

const ofTutorial = [...TUTORIAL_POSITIONS].sort(inDrawingOrder);

export const levelsConfig = defineLevels({
  level: {
    /** The tutorial goes on after the second pair. */
    pairsPerPoints: whole(1),
  },
  sublevel: {
    /** For each board. */
    hintCount: whole(0),
    /** A board that is blocked with more than this share of its tokens leads down; others are reshuffled. */
    bloquedTolerance: decimal(0, 1),
    /** Every so many pairs bring so many seconds. */
    extraTimeChain: whole(1),
    extraTime: whole(1),
    suit: children({
      SuitName: text(...SUITS),
      TotalFaces: whole(1),
      NumberOfEachFace: whole(1),
    }),
    /** More rows or columns don't fit on the table. */
    position: children({ layer: whole(0), x: whole(0, 28), y: whole(0, 10) }),
  },
  levels: [
    boards(
      { position: layout('4 4 4 4 4', '2 2'), hintCount: 5, bloquedTolerance: 1, targetScore: 36 },
      [
        {
          suit: [suit('BambooSuit', 4, 4), suit('BallSuit', 1, 2)],
          position: ofTutorial,
          targetScore: 24,
        },
        { suit: [suit('BambooSuit', 4, 6)], targetScore: 30 },
        { suit: [suit('BambooSuit', 6, 4)] },
      ],
    ),
    boards(
      {
        position: layout('2 4 6 6 4 2', '2 2'),
        hintCount: 5,
        bloquedTolerance: 0.6,
        targetScore: 50,
      },
      [
        { suit: [suit('BambooSuit', 4, 6), suit('BallSuit', 1, 4)] },
        { suit: [suit('BambooSuit', 2, 6), suit('BallSuit', 4, 4)] },
        { suit: [suit('BambooSuit', 7, 4)] },
      ],
    ),
    boards(
      {
        position: layout('2.2 2.2 6 6 2.2 2.2', '2 2'),
        hintCount: 5,
        bloquedTolerance: 0.5,
        targetScore: 70,
      },
      [
        { suit: [suit('BambooSuit', 4, 6), suit('BallSuit', 2, 4)] },
        { suit: [suit('BambooSuit', 2, 6), suit('BallSuit', 5, 4)] },
        { suit: [suit('BambooSuit', 8, 4)] },
      ],
    ),
    boards(
      {
        position: layout('2 4 6 6 4 2', '2 4 4 2'),
        hintCount: 4,
        bloquedTolerance: 0.5,
        targetScore: 90,
      },
      [
        { suit: [suit('BambooSuit', 4, 6), suit('BallSuit', 3, 4)] },
        { suit: [suit('BambooSuit', 2, 6), suit('BallSuit', 6, 4)] },
        { suit: [suit('BambooSuit', 9, 4)] },
      ],
    ),
    boards(
      {
        position: layout('6 2.2 2.2 2.2 2.2 6', '1.1 1.1 1.1 1.1 1.1 1.1'),
        hintCount: 4,
        bloquedTolerance: 0.45,
        targetScore: 110,
      },
      [
        { suit: [suit('BambooSuit', 2, 6), suit('BallSuit', 7, 4)] },
        { suit: [suit('BambooSuit', 9, 4), SEASONS] },
        { suit: [suit('BambooSuit', 8, 4), SEASONS, FLOWERS] },
      ],
    ),
    boards(
      {
        position: layout('2 4.4 8 8 4.4 2', '2.2 2 2 2.2'),
        hintCount: 4,
        bloquedTolerance: 0.4,
        targetScore: 125,
      },
      [
        { suit: [suit('BambooSuit', 11, 4), SEASONS] },
        { suit: [suit('BambooSuit', 10, 4), SEASONS, FLOWERS] },
        { suit: [suit('BambooSuit', 8, 4), suit('WindSuit', 2, 4), SEASONS, FLOWERS] },
      ],
    ),
    boards(
      {
        position: layout('3.3 3.3 7 7 3.3 3.3', '1.1 1.1 5 5 1.1 1.1'),
        hintCount: 3,
        bloquedTolerance: 0.4,
        targetScore: 145,
      },
      [
        { suit: [suit('BambooSuit', 12, 4), SEASONS, FLOWERS] },
        { suit: [suit('BambooSuit', 10, 4), suit('WindSuit', 2, 4), SEASONS, FLOWERS] },
        { suit: [suit('BambooSuit', 8, 4), suit('WindSuit', 4, 4), SEASONS, FLOWERS] },
      ],
    ),
    boards(
      {
        position: layout('4.4 4.4 8 8 4.4 4.4', '2.2 2 2 2.2'),
        hintCount: 3,
        bloquedTolerance: 0.35,
        targetScore: 165,
      },
      [
        { suit: [suit('BambooSuit', 11, 4), suit('WindSuit', 2, 4), SEASONS, FLOWERS] },
        { suit: [suit('BambooSuit', 9, 4), suit('WindSuit', 4, 4), SEASONS, FLOWERS] },
        { suit: [suit('BambooSuit', 10, 4), suit('DragonSuit', 3, 4), SEASONS, FLOWERS] },
      ],
    ),
    boards(
      {
        position: layout('4.4 4.4 10 10 4.4 4.4', '4 4', '2 2'),
        hintCount: 3,
        bloquedTolerance: 0.35,
        targetScore: 185,
      },
      [
        { suit: [suit('BambooSuit', 12, 4), suit('WindSuit', 2, 4), SEASONS, FLOWERS] },
        { suit: [suit('BambooSuit', 10, 4), suit('WindSuit', 4, 4), SEASONS, FLOWERS] },
        { suit: [suit('BambooSuit', 14, 4), SEASONS, FLOWERS] },
      ],
    ),
    boards(
      {
        position: layout('4 8 10 10 8 4', '4 6 6 4', '4 4'),
        hintCount: 3,
        bloquedTolerance: 0.4,
        targetScore: 200,
      },
      [
        { suit: [suit('BambooSuit', 12, 4), suit('WindSuit', 4, 4), SEASONS, FLOWERS] },
        { suit: [suit('BambooSuit', 13, 4), suit('DragonSuit', 3, 4), SEASONS, FLOWERS] },
        { suit: [suit('BambooSuit', 16, 4), SEASONS, FLOWERS] },
      ],
    ),
  ],
});

/** Fewer tokens of a kind, and most boards get blocked whatever the player does. */
const LEAST_OF_A_KIND = 4;

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  return levels.flatMap(({ pairsPerPoints, sublevels }, i) =>
    sublevels.flatMap(({ position, suit: suits, targetScore = 0 }, id) => {
      const isTutorial = i === 0 && id === 0;
      const faces = getFrameNamesFromSuits(suits);
      const faults: string[] = [];

      if (faces.length !== position.length) {
        faults.push(`${faces.length} faces for ${position.length} places`);
      }
      const families = faces.map(familyOf);
      for (const family of new Set(families)) {
        const count = families.filter((other) => other === family).length;
        if (count % 2 === 1 || (count < LEAST_OF_A_KIND && !isTutorial)) {
          faults.push(`${count} of ${family}: must be even, and ${LEAST_OF_A_KIND} or more`);
        }
      }

      const isInOrder = position.every(
        (place, k) => k === 0 || inDrawingOrder(position[k - 1], place) < 0,
      );
      if (!isInOrder) faults.push('the places must stand layer by layer, column by column');
      const loose = position.find((place) => !restsOn(position, place));
      if (loose) faults.push(`nothing lies under a part of ${Object.values(loose).join(',')}`);

      const points = (i + 1) * Math.floor(position.length / 2 / pairsPerPoints);
      if (targetScore <= points) {
        faults.push(`targetScore must be above ${points}, the points of a whole board`);
      }
      return faults.map((fault) => `level ${i + 1} sublevel ${id}: ${fault}`);
    }),
  );
}

/** Each quarter of a token needs one below it. */
function restsOn(positions: readonly Position[], { layer, x, y }: Position): boolean {
  if (layer === 0) return true;
  const below = positions.filter((place) => place.layer === layer - 1);
  return [x, x + 1].every((column) =>
    [y, y + 1].every((row) =>
      below.some((place) => (column - place.x) >> 1 === 0 && (row - place.y) >> 1 === 0),
    ),
  );
}
