import type { Frames } from '#task-framework/task-folder/art';
import {
  type Material,
  circle,
  glint,
  roundedBox,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import type { Size } from '#task-framework/game/phaser/fit';
import { BUTTON, HINTS_BUTTON, WIDE_BUTTON } from '../layout';

/** Above the edge on which a button stands. */
const FACE_HEIGHT = 148;
const FACE_MIDDLE = 7 + FACE_HEIGHT / 2;

interface Paint {
  material: Material;
  /** Over the material, where none has the colour. */
  coat?: string;
}

const TEAL: Paint = { material: 'teal' };
/** As the notes on the tiles. */
const BROWN: Paint = { material: 'orange', coat: '#A85F00' };
const PALE: Paint = { material: 'coral', coat: '#FFDCD2' };
const RED: Paint = { material: 'red' };

function button({ width, height }: Size, { material, coat }: Paint, content = ''): string {
  const face = roundedBox(8, 7, width - 16, FACE_HEIGHT, 40);
  return svg(
    width,
    height,
    `<path d="${face}" fill="${tonesOf(material).deep}" transform="translate(0 11)"/>` +
      solid(face, material, {
        ground: 'even',
        pattern: coat && `<path d="${face}" fill="${coat}" opacity=".85"/>`,
        depth: 6,
        shade: 0.5,
        rim: 0.5,
      }) +
      content,
  );
}

/** Lies aslant around a point, its tip at the lower left. */
const pencil = (x: number, y: number, scale = 1) =>
  `<g transform="translate(${x} ${y}) rotate(-45) scale(${scale})">` +
  '<path d="M-58 0L-30-17V17Z" fill="#F0D2A6"/><path d="M-58 0L-47-6.7V6.7Z" fill="#173E41"/>' +
  '<path d="M-30-17H34V17H-30Z" fill="#FFBB01"/><path d="M-30-17H34V-6H-30Z" fill="#FFE08A"/>' +
  '<path d="M-30 6H34V17H-30Z" fill="#DE9100"/><path d="M34-17H43V17H34Z" fill="#DFE8E6"/>' +
  '<path d="M43-17H50a8 8 0 0 1 8 8V9a8 8 0 0 1-8 8H43Z" fill="#EF8470"/></g>';

/** A rubber in its sleeve. */
const eraser = (x: number, y: number) =>
  `<g transform="translate(${x} ${y}) rotate(-32)">` +
  `<path d="${roundedBox(-60, -27, 120, 54, 13)}" fill="#003536" opacity=".18" transform="translate(3 8)"/>` +
  solid(roundedBox(-60, -27, 120, 54, 13), 'cream', { depth: 5, shade: 0.5 }) +
  '<path d="M-14-27H47a13 13 0 0 1 13 13V14a13 13 0 0 1-13 13H-14Z" fill="#17827A"/>' +
  '<path d="M-14-27H47a13 13 0 0 1 13 13V-12H-14Z" fill="#6FBDB3" opacity=".6"/></g>';

const bulb = (x: number, y: number) =>
  `<g transform="translate(${x} ${y})"><circle cy="-8" r="46" fill="url(#glow)" opacity=".6"/>` +
  solid(circle(0, -10, 29), 'amber', { depth: 5 }) +
  solid(roundedBox(-14, 16, 28, 22, 7), 'cream', { depth: 3 }) +
  `${glint(-11, -20, 8, 4)}</g>`;

const inMiddle = ({ width }: Size, draw: (x: number, y: number) => string) =>
  draw(width / 2, FACE_MIDDLE);
const withPencil = (paint: Paint) => button(WIDE_BUTTON, paint, inMiddle(WIDE_BUTTON, pencil));
const withEraser = (size: Size, paint: Paint) => button(size, paint, inMiddle(size, eraser));

export const buttons: Frames = {
  'bot.png': button(HINTS_BUTTON, TEAL, bulb(82, FACE_MIDDLE)),
  'bot_p_negro.png': button(BUTTON, TEAL),
  'bot_p_marron.png': button(BUTTON, BROWN),
  'goma-p-rojo.png': withEraser(BUTTON, PALE),
  'goma-p-activa.png': withEraser(BUTTON, RED),
  'goma-g-rojo.png': withEraser(WIDE_BUTTON, PALE),
  'goma-g-activa.png': withEraser(WIDE_BUTTON, RED),
  'lapiz-g-negro.png': withPencil(TEAL),
  'lapiz-g-marron.png': withPencil(BROWN),
  'icon-lapiz-p.png': svg(110, 110, pencil(55, 55)),
};
