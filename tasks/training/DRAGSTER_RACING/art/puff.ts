/** The round outline of a tree or a cloud, in eight bows. */
export function puff(x: number, y: number, radius: number): string {
  const points = Array.from({ length: 8 }, (_, i) => {
    const angle = (Math.PI * i) / 4;
    return `${(x + 0.84 * radius * Math.cos(angle)).toFixed(1)} ${(y + 0.84 * radius * Math.sin(angle)).toFixed(1)}`;
  });
  const bow = (0.36 * radius).toFixed(1);
  const bows = [...points.slice(1), points[0]].map((point) => `A${bow} ${bow} 0 0 1 ${point}`);
  return `M${points[0]}${bows.join('')}Z`;
}
