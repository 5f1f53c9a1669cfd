/*
 * Draws the side panel as one fixed picture, and the two lamps as frames of their own. The panel
 * is layered from back to front: wooden body, paper, slate, then the fields, signs and sockets.
 * Positions are written out in the panel's own pixels, so whatever is placed on top of it at run
 * time has to use matching coordinates.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  type Material,
  circle,
  cutTo,
  glint,
  ground,
  line,
  roundedBox,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import { PANEL } from '../layout';
import { YELLOW } from '../panel';
import { leaf } from './leaves';
import { sunk } from './sunk';

const BODY = roundedBox(14, 16, 762, 1048, 48);
const SHEET = roundedBox(34, 36, 722, 1008, 32);
/**
 * Wider than the sheet on both sides; cutTo trims it to the sheet's round corners.
 */
const SLATE = 'M0 0H790V404H0Z';

/**
 * Both marks are drawn around 0, 0, so that sockets and lamps can move them to their own centres.
 */
const CHECK = 'M-20 2L-6 16L22-14';
const CROSS = 'M-15-15L15 15M15-15L-15 15';

/** For amber figures on the slate or on the paper, and for dark ones. */
const onSlate = (shape: string) => sunk(shape, '#0F3538', '#06191B') + line(shape, '#9DBDBB', 3);
/**
 * Sunk fields for the paper, without the light outline that fields on the dark slate get.
 */
const onPaper = (shape: string) => sunk(shape, '#1B4D50', '#0D2D30');
const plate = (shape: string) => solid(shape, 'cream', { depth: 6, shade: 0.4 });

/**
 * The corner follows the height up to a limit of 24: a height of 54 gives 15.12, while 122 would
 * give 34.16 and is held at 24.
 */
const box = (x: number, y: number, width: number, height: number) =>
  roundedBox(x, y, width, height, Math.min(24, 0.28 * height));

/** What somebody has calculated before, and wiped off. */
const chalkDust =
  '<g fill="#fff" opacity=".06" filter="url(#soft16)"><ellipse cx="210" cy="90" rx="150" ry="34" transform="rotate(-8 210 90)"/><ellipse cx="590" cy="370" rx="170" ry="30" transform="rotate(-6 590 370)"/></g>';

/** Between the figures of the clock. */
const clockSigns =
  `<g fill="${YELLOW}"><circle cx="469" cy="527" r="3.6"/><circle cx="469" cy="541" r="3.6"/><circle cx="529" cy="543" r="3.6"/></g>`;

/**
 * The empty place of a lamp. Its radius of 49 equals that of the lamp's disc, and the mark sits 2
 * below the centre in both, so a lit lamp centred here covers the pale mark with its own.
 */
const socket = (x: number, mark: string) =>
  sunk(circle(x, 779, 49), '#EADCC3', '#B99E70') +
  line(mark, '#CBB591', 11, `transform="translate(${x} 781)"`);

/**
 * The stick is drawn from its upper left corner, which is also the point it turns around: shadow,
 * body, then a light stripe.
 */
const chalk = (x: number, y: number, turn: number, colour: string) =>
  `<g transform="translate(${x} ${y}) rotate(${turn})">` +
  `<path d="${roundedBox(4, 8, 110, 24, 8)}" fill="#003536" opacity=".2" filter="url(#soft4)"/>` +
  `<path d="${roundedBox(0, 0, 110, 24, 8)}" fill="${colour}"/>` +
  `<path d="${roundedBox(4, 3, 100, 6, 3)}" fill="#fff" opacity=".6"/></g>`;

/** A slate with the sum, and on the paper below it the clock and two lamps. The page's button lies under them. */
export const panel = svg(
  PANEL.width,
  PANEL.height,
  solid(BODY, 'wood', { depth: 10, shade: 0.5 }) +
    `<path d="${SHEET}" fill="${ground('cream')}"/>` +
    cutTo(
      SHEET,
      `<path d="${SLATE}" fill="${ground('ink', 'dark')}"/>${chalkDust}` +
        '<path d="M0 404H790V416H0Z" fill="#B98650"/><path d="M0 416H790V424H0Z" fill="#8A5C31" opacity=".3"/>' +
        line(SHEET, '#5C3A1B', 8, 'opacity=".35"'),
    ) +
    plate(box(55, 135, 687, 84)) +
    onSlate(box(112, 241, 122, 122)) +
    onSlate(box(340, 241, 122, 122)) +
    plate(box(565, 241, 122, 122)) +
    line('M268 302H306M287 283V321', '#F7EFE0', 12) +
    line('M494 292H532M494 314H532', '#F7EFE0', 12) +
    line('M118 582H665', '#DFD1B6', 4, 'stroke-dasharray="1 14"') +
    onPaper(box(405, 505, 200, 54)) +
    onPaper(box(575, 600, 90, 54)) +
    clockSigns +
    socket(352, CHECK) +
    socket(458, CROSS) +
    leaf(600, 1010, 1, -30) +
    leaf(636, 1014, 0.8, 12) +
    chalk(120, 968, 8, '#F6A08D') +
    chalk(196, 994, -6, '#FFFDF8'),
);

/**
 * The disc is smaller than the picture, 98 of 134, to leave room for the blurred glow around it.
 */
const lamp = (material: Material, mark: string) =>
  svg(
    134,
    134,
    `<circle cx="67" cy="67" r="56" fill="${tonesOf(material).base}" opacity=".7" filter="url(#soft4)"/>` +
      solid(circle(67, 67, 49), material, { depth: 7 }) +
      line(mark, '#fff', 11, 'transform="translate(67 69)"') +
      glint(44, 42, 11, 5),
  );

/**
 * The marks tell the lamps apart without their colours.
 */
export const lamps: Frames = {
  'green_light.png': lamp('leaf', CHECK),
  'red_light.png': lamp('red', CROSS),
};
