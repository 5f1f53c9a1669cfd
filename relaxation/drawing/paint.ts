import { svg } from '#task-framework/task-folder/drawing-kit';

/*
 * A paint's name says what it is made of, as in "down_BFE3DF_F6E9CF": `painted` writes the definitions of those in
 * use. Colours are "#rrggbb", or "#rrggbbaa" where they let something through.
 */
const named = (kind: string, colours: readonly string[]) =>
  `url(#${kind}_${colours.join('_').replaceAll('#', '')})`;

/** From the top to the bottom of a shape, in even steps. */
export const down = (...colours: string[]) => named('down', colours);
/** From the left to the right. */
export const across = (...colours: string[]) => named('across', colours);
/** From the upper left, where the light comes from, to the lower right. */
export const lit = (...colours: string[]) => named('lit', colours);
/** From the middle outwards. */
export const round = (...colours: string[]) => named('round', colours);

/** The attribute that softens a shape by so many pixels. */
export const soft = (pixels: number) => `filter="url(#soft_${pixels})"`;

const DIRECTIONS: Record<string, string> = {
  down: 'x1="0" y1="0" x2="0" y2="1"',
  across: 'x1="0" y1="0" x2="1" y2="0"',
  lit: 'x1=".1" y1="0" x2=".8" y2="1"',
};

function definitionOf(id: string): string {
  const [kind, ...colours] = id.split('_');
  if (kind === 'soft') {
    return `<filter id="${id}" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="${colours[0]}"/></filter>`;
  }
  const stops = colours.map((colour, i) => {
    const opacity = parseInt(colour.slice(6) || 'ff', 16) / 255;
    return `<stop offset="${i / (colours.length - 1)}" stop-color="#${colour.slice(0, 6)}" stop-opacity="${opacity}"/>`;
  });
  const element = kind === 'round' ? 'radialGradient' : 'linearGradient';
  return `<${element} id="${id}" ${DIRECTIONS[kind] ?? ''}>${stops.join('')}</${element}>`;
}

/** A whole picture with the paints that it uses. */
export function painted(size: number, content: string): string {
  const ids = new Set(
    Array.from(content.matchAll(/url\(#((?:down|across|lit|round|soft)_[\w]+)\)/g), ([, id]) => id),
  );
  return svg(size, size, `<defs>${[...ids].map(definitionOf).join('')}</defs>${content}`);
}
