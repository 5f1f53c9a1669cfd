import { roundedBox, solid, svg, tonesOf } from '#task-framework/task-folder/drawing-kit';

const WOOD = tonesOf('wood');

/** Raked sand in a narrow wooden frame, with every other cell a little lighter. */
function bed(width: number, height: number, columns: number, rows: number): string {
  const [left, top] = [0.005 * width, 0.006 * height];
  const cellWidth = (0.989 * width) / columns;
  const cellHeight = (0.986 * height) / rows;
  const cells = Array.from({ length: columns * rows }, (_, i) => [i % columns, Math.floor(i / columns)])
    .filter(([x, y]) => (x + y) % 2 === 0)
    .map(
      ([x, y]) =>
        `M${(left + x * cellWidth).toFixed(1)} ${(top + y * cellHeight).toFixed(1)}h${cellWidth.toFixed(1)}v${cellHeight.toFixed(1)}h-${cellWidth.toFixed(1)}Z`,
    )
    .join('');
  return svg(
    width,
    height,
    `<path d="${roundedBox(0, 0, width, height, 12)}" fill="${WOOD.shade}"/>` +
      `<path d="M${left} ${top}H${left + columns * cellWidth}V${top + rows * cellHeight}H${left}Z" fill="#F3E4C4"/>` +
      `<path d="${cells}" fill="#F8ECD1"/>` +
      `<path d="M${left} ${top}H${left + columns * cellWidth}V${top + 7}H${left + 7}V${top + rows * cellHeight}H${left}Z" fill="#8A5C31" opacity=".22"/>`,
  );
}

export const beds = {
  board_desktop: () => bed(1593, 1123, 37, 26),
  board_mobile: () => bed(1633, 1068, 23, 15),
};

/** A shelf with a sunk place for each target. */
function shelf(width: number, height: number, places: number): string {
  const left = 0.006 * width;
  const place = (width - 2 * left) / places;
  const y = 0.06 * height + 1 + place / 2;
  const radius = Math.min(0.46 * place, height - y - 8);
  const holes = Array.from({ length: places }, (_, i) => {
    const x = left + (i + 0.5) * place - 3;
    return (
      `<circle cx="${x}" cy="${y}" r="${radius}" fill="#D9C7A3"/>` +
      `<circle cx="${x + 2}" cy="${y + 3}" r="${radius - 3}" fill="#EADCC3"/>`
    );
  }).join('');
  return svg(
    width,
    height,
    solid(roundedBox(1, 1, width - 2, height - 2, 22), 'cream', { depth: 4 }) + holes,
  );
}

export const bars = {
  targets_bar: shelf(1593, 110, 17),
  targets_bar_mobile: shelf(1633, 131, 15),
};

const FRAME = roundedBox(9, 5, 82, 74, 20);

/** Round the next colour, without touching its neighbours. */
export const marker = svg(
  100,
  84,
  `<path d="${FRAME}" fill="none" stroke="#DE9100" stroke-width="9"/>` +
    `<path d="${FRAME}" fill="none" stroke="#FFBB01" stroke-width="6"/>`,
);
