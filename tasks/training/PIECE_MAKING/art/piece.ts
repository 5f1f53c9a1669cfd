import { svg } from '#task-framework/task-folder/drawing-kit';

/** A picture of a totem stone. Three side by side make one creature: they meet half way up, over 40 pixels. */
export const PIECE = { width: 130, height: 314 };

export const piece = (content: string) => svg(PIECE.width, PIECE.height, content);
