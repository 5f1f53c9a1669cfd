/*
 * Builds the background as one SVG text: air, sun, clouds, then hills. SVG paints in the order of
 * the text, so later parts cover earlier ones, and the nearest hills have to come last.
 */
import { svg } from '#task-framework/task-folder/drawing-kit';

/**
 * The sun, clouds and hills are placed in plain numbers for 1920 by 1080, so a new size here would
 * not move them.
 */
const WIDTH = 1920;
const HEIGHT = 1080;

/**
 * Runs from top to bottom; a stop is a share of the filled shape's height and a colour. The id has
 * to match the `url(#...)` that uses it.
 */
const gradient = (id: string, stops: readonly (readonly [number, string])[]) =>
  `<linearGradient id="${id}" x2="0" y2="1">${stops.map(([at, colour]) => `<stop offset="${at}" stop-color="${colour}"/>`).join('')}</linearGradient>`;

/** A long cloud with a flat lower edge. */
const cloud = (x: number, y: number, size: number, opacity: number) =>
  `<path transform="translate(${x} ${y}) scale(${size})" opacity="${opacity}" fill="#fff" d="M14 62C-6 62 -4 36 18 36C24 18 44 16 54 24C66 -2 106 -2 120 20C146 8 174 20 176 40C202 36 212 62 190 62Z"/>`;

/** A pale morning: the sun has just come up behind three ranges of hills. */
export const sky = svg(
  WIDTH,
  HEIGHT,
  gradient('air', [
    [0, '#CDE9F3'],
    [0.55, '#E6F3EF'],
    [0.85, '#FBEFD9'],
  ]) +
    gradient('near', [
      [0, '#A5D3BC'],
      [1, '#83BFA6'],
    ]) +
    `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="url(#air)"/>` +
    '<circle cx="330" cy="850" r="210" fill="#FFF3D6" opacity=".7"/><circle cx="330" cy="850" r="112" fill="#FFE3AE"/>' +
    cloud(120, 120, 1.5, 0.55) +
    cloud(980, 60, 1.9, 0.5) +
    cloud(1560, 210, 1.3, 0.5) +
    cloud(560, 330, 1.1, 0.4) +
    cloud(1240, 480, 1.5, 0.35) +
    '<path d="M0 900C180 850 330 858 520 892C760 836 980 830 1220 886C1450 838 1700 836 1920 884V1080H0Z" fill="#CFE6DA"/>' +
    '<path d="M0 946C260 902 470 900 700 944C960 896 1240 892 1480 940C1660 908 1800 908 1920 926V1080H0Z" fill="#B8DCCB"/>' +
    '<path d="M0 1000C320 962 620 964 900 996C1220 958 1600 960 1920 1002V1080H0Z" fill="url(#near)"/>',
);
