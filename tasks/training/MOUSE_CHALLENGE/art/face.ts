/** Eyes and cheeks on both sides of a middle. */
export function face(x: number, y: number, apart: number, eye: number): string {
  const sides = [-1, 1].map(
    (side) =>
      `<circle cx="${x + side * apart}" cy="${y}" r="${eye}" fill="#082022"/>` +
      `<circle cx="${x + side * apart - 0.35 * eye}" cy="${y - 0.35 * eye}" r="${0.35 * eye}" fill="#fff"/>` +
      `<ellipse cx="${x + side * (apart + 1.2 * eye)}" cy="${y + 2.1 * eye}" rx="${1.2 * eye}" ry="${0.8 * eye}" fill="#EF8470" opacity=".6"/>`,
  );
  return sides.join('');
}

export const smile = (x: number, y: number, width: number) =>
  `<path d="M${x - width / 2} ${y}Q${x} ${y + 0.6 * width} ${x + width / 2} ${y}" fill="none" stroke="#173E41" stroke-width="4" stroke-linecap="round"/>`;
