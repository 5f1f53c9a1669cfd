import { type Arrow, type Bird, type Board, MIDDLE_ROW, isSolved, shiftLine } from './rules';

/**
 * Solves a board as a player with a plan does: for each column from the left, turn the letter's row until it stands in
 * the column, and then the column until it stands in the middle. Answers the moves.
 */
export function solve(board: Board): number {
  let moves = 0;
  const move = (arrow: Arrow) => {
    shiftLine(board, arrow);
    moves++;
  };
  board.word.forEach((letter, col) => {
    if (isSolved(board)) return;
    const bird = nearest(board, letter, col);
    if (bird.row === MIDDLE_ROW && bird.col === col) return;
    // The middle row must stay as it is up to this column.
    if (bird.row === MIDDLE_ROW) move({ col: bird.col, direction: 1 });
    const isShorterRound = 2 * Math.abs(bird.col - col) > board.word.length;
    const direction = bird.col < col === isShorterRound ? -1 : 1;
    while (bird.col !== col) move({ row: bird.row, direction });
    while (bird.row !== MIDDLE_ROW) move({ col, direction: bird.row < MIDDLE_ROW ? 1 : -1 });
  });
  return moves;
}

/** Among the birds with the letter that no earlier column needs. */
function nearest({ birds, word }: Board, letter: string, col: number): Bird {
  const way = (bird: Bird) => {
    const across = Math.abs(bird.col - col);
    return Math.abs(bird.row - MIDDLE_ROW) + Math.min(across, word.length - across);
  };
  return birds
    .filter((bird) => bird.letter === letter && !(bird.row === MIDDLE_ROW && bird.col < col))
    .sort((a, b) => way(a) - way(b))[0];
}
