import { getRandom, shuffleArray } from '#task-framework/core/random';

/** A place on the table. `x` and `y` count half tokens, layer 0 lies on the table itself. */
export interface Position {
  readonly layer: number;
  readonly x: number;
  readonly y: number;
}

export interface Token extends Position {
  readonly face: string;
  /** Nothing lies on it, and one of its sides is open. */
  isFree: boolean;
}

export type Pair = readonly [Token, Token];

/** So many faces of a kind, each so many times. */
export interface Suit {
  readonly SuitName: string;
  readonly TotalFaces: number;
  readonly NumberOfEachFace: number;
}

export interface MahjongTrialOptions {
  readonly positions: readonly Position[];
  readonly suit: readonly Suit[];
  readonly hintCount: number;
  /** After so many pairs there are points, and after so many extra time. */
  readonly pairsPerPoints: number;
  readonly extraTimeChain: number;
  /** Blocked with more than this share of its tokens, a board is lost. */
  readonly bloquedTolerance: number;
}

/** One board from the deal to its last pair. */
export interface Round {
  readonly startingPositions: readonly Position[];
  readonly initialTokens: number;
  /** In the order in which they are drawn. */
  tokens: Token[];
  /** No token is in two of them. */
  freePairs: readonly Pair[];
  tokenSelected?: Token;
  /** Pairs that are gone. */
  correctsCount: number;
  hintCount: number;
}

const COMMON_SUITS = ['BambooSuit', 'BallSuit', 'CharacterSuit'];
const FRUITS = ['blue', 'green', 'pink', 'red', 'yellow'];
const numbered = (name: string, count: number) =>
  Array.from({ length: count }, (_, i) => `${name}${i + 1}`);

export const SUIT_MAP: Readonly<Record<string, readonly string[]>> = {
  common: numbered('', 6).flatMap((number) => FRUITS.map((fruit) => `${fruit}${number}`)),
  SeasonSuit: numbered('seasons', 4),
  WindSuit: numbered('figures', 4),
  FlowerSuit: numbered('flower', 4),
  DragonSuit: numbered('dragon', 3),
};

/** Any two seasons go together, as do any two flowers. */
const FAMILIES = ['season', 'flower'];

export const familyOf = (face: string) => FAMILIES.find((name) => face.includes(name)) ?? face;

/** The faces of a board. Each common suit goes on where the one before has stopped. */
export function getFrameNamesFromSuits(suits: readonly Suit[]): string[] {
  let nextCommon = 0;
  return suits.flatMap(({ SuitName, TotalFaces, NumberOfEachFace }) => {
    const isCommon = COMMON_SUITS.some((name) => SuitName.includes(name));
    const first = isCommon ? nextCommon : 0;
    if (isCommon) nextCommon += TotalFaces;
    return SUIT_MAP[isCommon ? 'common' : SuitName]
      .slice(first, first + TotalFaces)
      .flatMap((face) => Array<string>(NumberOfEachFace).fill(face));
  });
}

/** What lies higher is drawn later, and so is what lies further right, or further down in a column. */
export const inDrawingOrder = (a: Position, b: Position) =>
  a.layer - b.layer || a.x - b.x || a.y - b.y;

/** Three columns: only the middle one is blocked. */
export const TUTORIAL_POSITIONS: readonly Position[] = [0, 2, 4, 6, 8, 10].flatMap((y) =>
  [12, 14, 16].map((x) => ({ layer: 0, x, y })),
);

export const isOnTwoRows = ([a, b]: readonly [Position, Position]) => a.y !== b.y;

/** The tutorial marks such a pair: its tooltips stand on both sides of the board, the left one below the popup. */
export const isGoodExample = (pair: readonly [Position, Position]) => {
  const [left, right] = [...pair].sort(inDrawingOrder);
  return isOnTwoRows(pair) && left.x < 14 && right.x > 14 && left.y >= 6;
};

export function newRound(
  { positions, suit, hintCount }: Pick<MahjongTrialOptions, 'positions' | 'suit' | 'hintCount'>,
  isTutorial = false,
): Round {
  const startingPositions = isTutorial ? TUTORIAL_POSITIONS : positions;
  const faces = getFrameNamesFromSuits(suit);
  // Of two faces, so that one is left to mark when the first pair has gone.
  const tokens = isTutorial
    ? deal(startingPositions, faces, isGoodExample, 2)
    : deal(startingPositions, faces);
  return {
    startingPositions,
    initialTokens: tokens.length,
    tokens,
    freePairs: checkFree(tokens),
    correctsCount: 0,
    hintCount,
  };
}

/** Deals the faces that are left onto the first places of the layout. */
export function shuffle(round: Round): void {
  const faces = round.tokens.map(({ face }) => face);
  round.tokens = deal(round.startingPositions.slice(0, faces.length), faces);
  round.freePairs = checkFree(round.tokens);
  round.tokenSelected = undefined;
}

const MOST_DEALS = 200;

/**
 * Deals at random until wanted pairs of so many faces can be taken. Where chance doesn't help, one pair is laid on two
 * free places.
 */
function deal(
  positions: readonly Position[],
  faces: readonly string[],
  isWanted: (pair: readonly [Position, Position]) => boolean = () => true,
  wantedFaces = 1,
): Token[] {
  const places = [...positions].sort(inDrawingOrder);
  const lay = (dealt: readonly string[]) => {
    const tokens = places.map((place, i) => ({ ...place, face: dealt[i], isFree: false }));
    updateFree(tokens);
    return tokens;
  };
  for (let i = 0; i < MOST_DEALS; i++) {
    const tokens = lay(shuffleArray([...faces]));
    const wanted = checkFree(tokens).filter(isWanted);
    if (new Set(wanted.map(([{ face }]) => familyOf(face))).size >= wantedFaces) return tokens;
  }

  const tokens = lay(faces);
  const ends = pairsOf(tokens.filter(({ isFree }) => isFree)).find(isWanted);
  const match = pairsOf(tokens).find(([a, b]) => tokenMatch(a, b));
  if (!ends || !match) return tokens;
  const dealt = tokens.filter((token) => !match.includes(token)).map(({ face }) => face);
  const matching = match.map(({ face }) => face);
  return lay(tokens.map((token) => (ends.includes(token) ? matching : dealt).pop()!));
}

const pairsOf = (tokens: readonly Token[]): Pair[] =>
  tokens.flatMap((a, i) => tokens.slice(i + 1).map((b): Pair => [a, b]));

export function updateFree(tokens: readonly Token[]): void {
  const taken = new Set(tokens.map(nameOf));
  for (const token of tokens) token.isFree = isTokenAvailable(token, taken);
}

const nameOf = ({ layer, x, y }: Position) => `${layer},${x},${y}`;

/** `taken` holds the names of all places with a token. */
function isTokenAvailable({ layer, x, y }: Position, taken: ReadonlySet<string>): boolean {
  const near = [-1, 0, 1];
  const isAnyTaken = (onLayer: number, column: number) =>
    near.some((dy) => taken.has(nameOf({ layer: onLayer, x: column, y: y + dy })));
  const isCovered = near.some((dx) => isAnyTaken(layer + 1, x + dx));
  return !isCovered && !(isAnyTaken(layer, x - 2) && isAnyTaken(layer, x + 2));
}

export const tokenMatch = (a: Token, b: Token) => a !== b && familyOf(a.face) === familyOf(b.face);

/** The pairs that can be taken now. Of three free tokens with one face only two make a pair. */
function checkFree(tokens: readonly Token[]): Pair[] {
  const free = tokens.filter(({ isFree }) => isFree);
  const pairs: Pair[] = [];
  while (free.length > 0) {
    const token = free.pop()!;
    const partner = free.find((other) => tokenMatch(token, other));
    if (!partner) continue;
    pairs.push([token, partner]);
    free.splice(free.indexOf(partner), 1);
  }
  return pairs;
}

export type Tap = 'ignored' | 'selected' | 'unselected' | 'matched' | 'mismatched';

/** After a mismatch the token that was tapped last stays selected. */
export function tapToken(round: Round, token: Token): Tap {
  const { tokenSelected: selected } = round;
  if (!token.isFree || !round.tokens.includes(token)) return 'ignored';
  if (selected && tokenMatch(selected, token)) {
    removeTokens(round, [token, selected]);
    return 'matched';
  }
  round.tokenSelected = token === selected ? undefined : token;
  if (!selected) return 'selected';
  return token === selected ? 'unselected' : 'mismatched';
}

function removeTokens(round: Round, pair: Pair): void {
  round.tokens = round.tokens.filter((token) => !pair.includes(token));
  round.tokenSelected = undefined;
  round.correctsCount++;
  updateFree(round.tokens);
  round.freePairs = checkFree(round.tokens);
}

/** Spends a hint, if there are both a hint and a pair. A selected token of the pair is selected no more. */
export function takeHint(round: Round): Pair | undefined {
  const pair = round.hintCount > 0 ? getRandom(round.freePairs) : undefined;
  if (!pair) return undefined;
  round.hintCount--;
  if (round.tokenSelected && pair.includes(round.tokenSelected)) round.tokenSelected = undefined;
  return pair;
}

export type Verdict = 'open' | 'cleared' | 'abandoned' | 'blocked';

/** A blocked board is reshuffled, unless too much of it is left. */
export function judgeBoard(
  { tokens, freePairs, initialTokens }: Round,
  { bloquedTolerance }: Pick<MahjongTrialOptions, 'bloquedTolerance'>,
): Verdict {
  if (freePairs.length > 0) return 'open';
  if (tokens.length === 0) return 'cleared';
  return tokens.length > initialTokens * bloquedTolerance ? 'abandoned' : 'blocked';
}
