/*
 * Holds the task's pictures: the background as SVG text, shared marks for right and wrong, a heart
 * drawn from a path, and an icon by name. The keys match the picture names in `assets.ts`.
 */
import type { Art } from '#task-framework/task-folder/art';
import { MARKS, glint, solid, svg } from '#task-framework/task-folder/drawing-kit';

const HEART = 'M50 88C18 66 8 50 8 34C8 19 19 10 31 10C39 10 46 14 50 21C54 14 61 10 69 10C81 10 92 19 92 34C92 50 82 66 50 88Z';

export default {
  backgroundImage: `<svg xmlns="http://www.w3.org/2000/svg" width="960" height="540"><defs><linearGradient id="air" x2=".25" y2="1"><stop stop-color="#E4F3EA"/><stop offset="1" stop-color="#B9DFD2"/></linearGradient></defs><path fill="url(#air)" d="M0 0H960V540H0Z"/></svg>`,
  ok: MARKS.ok,
  ko: MARKS.ko,
  heart: svg(100, 100, solid(HEART, 'coral', { depth: 6 }) + glint(29, 29, 10, 5)),
  hint: { icon: 'fluent-emoji-flat:light-bulb', frame: 96 },
} satisfies Art;
