/** Pixels of the game. */
const SHORTEST = 100;
const SHORTEST_SIDE = 50;

/** What the way of a finger from its press comes to; a way that is too short yet is nothing. */
export function swipeOf(across: number, down: number): 'up' | 'down' | 'aside' | undefined {
  const [width, height] = [Math.abs(across), Math.abs(down)];
  if (Math.hypot(width, height) < SHORTEST) return undefined;
  const isDiagonal = width > SHORTEST_SIDE && height > SHORTEST_SIDE;
  if (isDiagonal || height > SHORTEST) return down < 0 ? 'up' : 'down';
  return width > SHORTEST ? 'aside' : undefined;
}
