import { getRandom, randomFraction } from '#task-framework/core/random';

export type Triple = readonly [x: number, y: number, z: number];
/** The cells of a piece, seen from the one about which it turns. y goes up. */
export type Shape = readonly Triple[];

/** Three groups of pieces: small flat ones, larger flat ones, and some that don't lie flat. */
export const SHAPES: readonly (readonly Shape[])[] = [
  [
    lay('000'),
    lay('000 010'),
    lay('000 010 020'),
    lay('000 010 100'),
    lay('000 010 100 110'),
    lay('000 010 020 110'),
    lay('000 010 110 120'),
    lay('000 010 020 100'),
  ],
  [
    lay('000 010 020 100 200'),
    lay('000 010 020 030'),
    lay('000 010 020 110 210'),
    lay('010 100 110 120 200'),
    lay('020 100 110 120 200'),
    lay('010 020 100 110 200'),
    lay('000 010 020 030 100'),
    lay('000 010 020 030 110'),
    lay('000 010 020 100 120'),
    lay('010 020 030 100 110'),
    lay('000 010 020 100 110'),
    lay('010 100 110 120 210'),
  ],
  [
    lay('001 101 100 110'),
    lay('001 000 010 100'),
    lay('000 001 002 100 110'),
    lay('000 001 002 011 102'),
    lay('000 010 001 101 102'),
    lay('000 010 001 002 102'),
    lay('000 010 001 101'),
    lay('000 001 002 011 101'),
    lay('000 001 100 101 111'),
    lay('000 010 100 001 002'),
    lay('001 100 101 102 201'),
  ],
];

/** Reads cells that stand upright, a digit for x, y and z each, and lays them down about their middle. */
function lay(drawing: string): Shape {
  const cells = drawing.split(' ').map((cell) => [...cell].map(Number));
  const middle = (axis: number) => Math.floor(Math.max(...cells.map((cell) => cell[axis])) / 2);
  const [a, b] = [middle(0), middle(1)];
  return cells.map(([x, y, z]) => [x - a, z, b - y]);
}

/** Draws a piece. The shares of the three groups are percentages, such as "80,15,5". */
export function drawShape(shares: string): Shape {
  let draw = Math.floor(100 * randomFraction()) + 1;
  const group = shares.split(',').findIndex((share) => {
    draw -= Number(share);
    return draw <= 0;
  });
  return getRandom(SHAPES[group])!;
}
