import { expect, it } from 'vitest';
import { FRAME, PANEL, placesOn, tableFor } from './layout';

it.each([
  { page: 'a phone on its side', width: 844, height: 340, panel: 'beside' },
  { page: 'a phone held upright', width: 390, height: 784, panel: 'below' },
  { page: 'a tablet held upright', width: 768, height: 964, panel: 'below' },
  { page: 'a large screen', width: 2560, height: 1440, panel: 'beside' },
])('on $page the panel lies $panel the board, and both are seen whole', (row) => {
  const table = tableFor(row);
  const { board, panel } = placesOn(table);
  const isBelow = row.panel === 'below';
  expect(panel.y >= board.y + FRAME.height).toBe(isBelow);
  expect(panel.x >= board.x + FRAME.width).toBe(!isBelow);
  expect(table.width / table.height).toBeCloseTo(row.width / row.height, 2);
  // A pixel may be lost to rounding.
  expect(Math.min(board.x, board.y, panel.x, panel.y)).toBeGreaterThan(-1);
  expect(panel.x + PANEL.width).toBeLessThan(table.width + 1);
  expect(panel.y + PANEL.height).toBeLessThan(table.height + 1);
});
