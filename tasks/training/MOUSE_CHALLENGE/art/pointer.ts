import type { Frames } from '#task-framework/task-folder/art';
import { svg } from '#task-framework/task-folder/drawing-kit';
import { POINTER } from '../pointer';

const CORNER = 'M7 37V19Q7 7 19 7H37';

const corner = (degrees: number) =>
  svg(
    40,
    40,
    `<g transform="rotate(${degrees} 20 20)" fill="none" stroke-linecap="round">` +
      `<path d="${CORNER}" stroke="#FFFDF8" stroke-width="13"/><path d="${CORNER}" stroke="#00484A" stroke-width="7"/></g>`,
  );

const ARROW = 'M4 24L44 5L38 18H66Q68 18 68 20V28Q68 30 66 30H38L44 43Z';

export const pointer: Frames = {
  /** Points to the left. */
  raton: svg(
    POINTER.width,
    POINTER.height,
    `<g stroke-linejoin="round"><path d="${ARROW}" fill="#FFFDF8" stroke="#FFFDF8" stroke-width="8"/>` +
      `<path d="${ARROW}" fill="#FFBB01" stroke="#00484A" stroke-width="4.5"/>` +
      '<path d="M14 22L34 12" stroke="#FFF0BF" stroke-width="4" stroke-linecap="round"/></g>',
  ),
  esq_sup_izq: corner(0),
  esq_sup_der: corner(90),
  esq_inf_der: corner(180),
  esq_inf_izq: corner(270),
};
