import type { Frames } from '#task-framework/task-folder/art';
import { type Material, circle, roundedBox, shape, svg, tonesOf } from '#task-framework/task-folder/drawing-kit';
import { SIZES } from '../vehicle-kinds';

/**
 * All drive to the right, and are turned and mirrored in play: so their light comes from straight above. Both ends
 * stay free, where a queue leaves its gaps.
 */
const END = 6;
const GLASS = '#2F5558';
const GLEAM = '#BFE0E3';
const INK = '#173E41';

/** Wheels, the body with its darker edge, and the lights at both ends. */
function body(length: number, breadth: number, material: Material, corner: number): string {
  const { base, shade, deep } = tonesOf(material);
  const [width, height] = [length - 2 * END, breadth - 8];
  const wheels = [0.2, 0.76]
    .map((share) => roundedBox(END + share * width - 9, 1, 18, breadth - 2, 3))
    .join('');
  const lamps = (x: number, colour: string) =>
    [9, breadth - 17].map((y) => shape(roundedBox(x, y, 5, 8, 2), colour)).join('');
  return (
    `<path d="${roundedBox(END - 2, 3, width + 4, height + 4, corner)}" fill="#003536" opacity=".22"/>` +
    shape(wheels, INK) +
    shape(roundedBox(END, 4, width, height, corner), deep) +
    shape(roundedBox(END + 2, 6, width - 4, height - 4, corner - 2), shade) +
    shape(roundedBox(END + 4, 9, width - 8, height - 10, corner - 3), base) +
    lamps(length - END - 6, '#FFF7D6') +
    lamps(END + 1, '#C23A2E')
  );
}

/** Windows all round, and the roof on them. */
function cabin(breadth: number, from: number, to: number, roof: Material): string {
  const { light, base } = tonesOf(roof);
  return (
    shape(roundedBox(from, 8, to - from, breadth - 16, 9), GLASS) +
    shape(roundedBox(to - 8, 13, 3, breadth - 26, 1.5), GLEAM) +
    shape(roundedBox(from + 9, 10, to - from - 24, breadth - 20, 6), base) +
    shape(roundedBox(from + 12, 14, to - from - 30, breadth - 28, 4), light)
  );
}

const car = (material: Material, roof = material, sign = '') => {
  const [length, breadth] = SIZES.coche;
  return svg(length, breadth, body(length, breadth, material, 13) + cabin(breadth, 26, 80, roof) + sign);
};

const blueLight =
  shape(roundedBox(44, 12, 8, 26, 3), '#2D55A6') + shape(roundedBox(44, 21, 8, 8, 1), '#FFFDF8');

const van = (material: Material) => {
  const [length, breadth] = SIZES.furgoneta;
  const { light, shade } = tonesOf(material);
  return svg(
    length,
    breadth,
    body(length, breadth, material, 9) +
      shape(roundedBox(96, 9, 17, breadth - 18, 6), GLASS) +
      shape(roundedBox(107, 14, 3, breadth - 28, 1.5), GLEAM) +
      shape(roundedBox(14, 10, 80, breadth - 20, 5), light) +
      shape([32, 52, 72].map((x) => roundedBox(x, 13, 3, breadth - 26, 1)).join(''), shade),
  );
};

/** A driver's cab, and what it carries behind it. */
function lorry(size: readonly [number, number], material: Material, cab: number, load: string): string {
  const [length, breadth] = size;
  const { base, light, deep } = tonesOf(material);
  const start = length - END - cab;
  return svg(
    length,
    breadth,
    shape(roundedBox(END + 8, 14, length - 2 * END - 20, breadth - 28, 3), INK) +
      shape([20, 42, length - 46].map((x) => roundedBox(x, 1, 18, breadth - 2, 3)).join(''), INK) +
      load +
      shape(roundedBox(start, 5, cab, breadth - 10, 9), deep) +
      shape(roundedBox(start + 2, 7, cab - 4, breadth - 14, 7), base) +
      shape(roundedBox(start + cab - 17, 9, 11, breadth - 18, 5), GLASS) +
      shape(roundedBox(start + cab - 10, 14, 3, breadth - 28, 1.5), GLEAM) +
      shape(roundedBox(start + 5, 11, cab - 25, breadth - 22, 4), light),
  );
}

/** A closed box with ribs over it. */
function box(from: number, to: number, breadth: number, material: Material, everyPixels: number): string {
  const { light, base, deep } = tonesOf(material);
  const ribs = Array.from(
    { length: Math.floor((to - from - 12) / everyPixels) },
    (_, i) => roundedBox(from + (i + 1) * everyPixels, 8, 3, breadth - 16, 1),
  );
  return (
    shape(roundedBox(from, 3, to - from, breadth - 6, 5), deep) +
    shape(roundedBox(from + 2, 5, to - from - 4, breadth - 10, 4), base) +
    shape(roundedBox(from + 6, 9, to - from - 12, breadth - 18, 3), light) +
    shape(ribs.join(''), base)
  );
}

const truck = (material: Material) =>
  lorry(
    SIZES.camion,
    material,
    46,
    box(END, 124, SIZES.camion[1], 'cream', 22) +
      shape(roundedBox(END + 4, 19, 110, 12, 2), tonesOf(material).base),
  );

const articulated = (material: Material) =>
  lorry(
    SIZES.trailer,
    material,
    50,
    box(END, 194, SIZES.trailer[1], material, 26) +
      shape(roundedBox(80, 14, 40, 22, 11), '#FFFDF8'),
  );

function motorbike(material: Material): string {
  const [length, breadth] = SIZES.moto;
  const { light, base, deep } = tonesOf(material);
  const middle = breadth / 2;
  return svg(
    length,
    breadth,
    shape(roundedBox(END, middle - 5, 20, 10, 5) + roundedBox(58, middle - 5, 20, 10, 5), INK) +
      `<path d="M60 4L54 ${middle}L60 ${breadth - 4}" fill="none" stroke="${INK}" stroke-width="5" stroke-linecap="round"/>` +
      shape(roundedBox(14, middle - 8, 54, 16, 8), deep) +
      shape(roundedBox(16, middle - 6, 50, 12, 6), base) +
      `<path d="M36 6Q50 4 57 7M36 ${breadth - 6}Q50 ${breadth - 4} 57 ${breadth - 7}" fill="none" stroke="#4B6163" stroke-width="7" stroke-linecap="round"/>` +
      shape(roundedBox(24, 4, 20, breadth - 8, 9), '#4B6163') +
      shape(circle(41, middle, 10), deep) +
      shape(circle(41, middle, 8), light) +
      `<path d="M47 ${middle - 6}Q50 ${middle} 47 ${middle + 6}" fill="none" stroke="${INK}" stroke-width="4" stroke-linecap="round"/>`,
  );
}

/** An engine with a round nose and four carriages. */
function train(): string {
  const [length, breadth] = SIZES.tren;
  const { light, base, shade, deep } = tonesOf('teal');
  const carriage = 196;
  const carriages = Array.from({ length: 4 }, (_, i) => {
    const x = END + i * (carriage + 4);
    const windows = Array.from({ length: 5 }, (_row, k) => roundedBox(x + 18 + 34 * k, 18, 24, breadth - 36, 5));
    return (
      shape(roundedBox(x, 3, carriage - 4, breadth - 6, 8), deep) +
      shape(roundedBox(x + 2, 5, carriage - 8, breadth - 10, 6), '#FBF3E4') +
      shape(`M${x + 2} 12h${carriage - 8}v5h${8 - carriage}ZM${x + 2} ${breadth - 17}h${carriage - 8}v5h${8 - carriage}Z`, base) +
      shape(windows.join(''), '#EADCC3')
    );
  });
  const x = END + 4 * (carriage + 4);
  const nose = (inset: number) => {
    const [top, bottom, end] = [3 + inset, breadth - 3 - inset, length - END - inset];
    return `M${x + 8 + inset} ${top}H${end - 54}Q${end} ${top + 4} ${end} ${breadth / 2}T${end - 54} ${bottom}H${x + 8 + inset}Q${x + inset} ${bottom} ${x + inset} ${bottom - 8}V${top + 8}Q${x + inset} ${top} ${x + 8 + inset} ${top}Z`;
  };
  return svg(
    length,
    breadth,
    shape(roundedBox(END + 20, breadth / 2 - 5, length - 120, 10, 2), INK) +
      carriages.join('') +
      shape(nose(0), deep) +
      shape(nose(2), shade) +
      shape(nose(6), base) +
      shape(roundedBox(x + 16, 16, 84, breadth - 32, 8), light) +
      `<path d="M${x + 138} 14Q${x + 152} ${breadth / 2} ${x + 138} ${breadth - 14}" fill="none" stroke="${GLASS}" stroke-width="14" stroke-linecap="round"/>` +
      `<path d="M${x + 144} 20Q${x + 151} ${breadth / 2} ${x + 144} ${breadth - 20}" fill="none" stroke="${GLEAM}" stroke-width="3" stroke-linecap="round"/>` +
      shape(circle(length - 24, 18, 4) + circle(length - 24, breadth - 18, 4), '#FFF7D6'),
  );
}

export const vehicles: Frames = {
  coche_blanco: car('cream', 'cream', blueLight),
  coche_azul: car('navy'),
  coche_morado: car('violet'),
  coche_rojo: car('red'),
  coche_verde: car('leaf'),
  coche_amarillo: car('sun'),
  furgoneta_azul: van('blue'),
  furgoneta_verde: van('green'),
  camion_naranja: truck('orange'),
  camion_verde: truck('green'),
  trailer_amarillo: articulated('amber'),
  trailer_rojo: articulated('red'),
  moto_amarillo: motorbike('amber'),
  moto_azul: motorbike('navy'),
  tren: train(),
};
