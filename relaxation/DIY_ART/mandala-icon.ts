import { readFileSync } from 'node:fs';
import { disc } from '#task-framework/task-folder/drawing-kit';
import { icon } from '../drawing/icon';

const drawings = new URL('../../tasks/training/MANDALA/art/mandalas/', import.meta.url);

/** The game's own drawing, as it looks when it is coloured. */
export function mandalaIcon(name: string): string {
  const drawing = readFileSync(new URL(`${name}.svg`, drawings), 'utf8');
  const placed = drawing.replace('<svg', '<svg x="8" y="8" width="80" height="80"');
  return icon(['#F1EBFB', '#CFC0EE'], disc(49, 50, 41, '#46307C', 'opacity=".18"') + placed);
}
