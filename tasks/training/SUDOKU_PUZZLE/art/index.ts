import type { Art } from '#task-framework/task-folder/art';
import { MARKS, answerMarks, svg } from '#task-framework/task-folder/drawing-kit';
import { buttons } from './buttons';
import { errorsBox } from './errors-box';
import { table } from './table';
import { tiles } from './tiles';
import { tray } from './tray';

const marks = answerMarks(400);
const onSquare = (mark: string) => svg(420, 420, `<g transform="translate(10 0)">${mark}</g>`);

export default {
  css_background: table,
  atlas: {
    ...tiles,
    ...buttons,
    'caja-errores.png': errorsBox,
    'bien.png': onSquare(marks.ok),
    'mal.png': onSquare(marks.ko),
    star: MARKS.star,
  },
  'atlas-background': { 'fondo-cajas.png': tray },
} satisfies Art;
