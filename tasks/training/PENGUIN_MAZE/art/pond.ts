import { seededSource } from '#task-framework/core/random';
import { svg } from '#task-framework/task-folder/drawing-kit';

const random = seededSource(12);

const fir = (x: number, y: number, scale: number) => {
  const tier = (top: number, width: number, height: number) =>
    `<path d="M0 ${top}L${width} ${top + height}Q0 ${top + height + 24} ${-width} ${top + height}Z" fill="#3C6E86"/>` +
    `<path d="M0 ${top}L${0.62 * width} ${top + 0.62 * height}Q${0.2 * width} ${top + 0.5 * height} 0 ${top + 0.7 * height}T${-0.62 * width} ${top + 0.62 * height}Z" fill="#F4F8FF"/>`;
  return `<g transform="translate(${x} ${y}) scale(${scale})"><ellipse cx="30" cy="8" rx="110" ry="22" fill="#6C86BD" opacity=".35"/><path d="M-12-30H12V6H-12Z" fill="#6B4A3C"/>${tier(-150, 92, 120)}${tier(-220, 74, 110)}${tier(-280, 54, 100)}</g>`;
};

const hut =
  '<g transform="translate(1640 236)"><ellipse cx="20" cy="84" rx="170" ry="24" fill="#6C86BD" opacity=".35"/>' +
  '<path d="M-110-20H110V82H-110Z" fill="#8A5C4A"/><path d="M-110-20H110V4H-110Z" fill="#5F3D33"/>' +
  '<path d="M-76 14H-26V58H-76ZM28 10H72V82H28Z" fill="#FFD56B"/><path d="M-51 14V58M-76 36H-26" stroke="#5F3D33" stroke-width="5"/>' +
  '<path d="M-140-14L-70-104Q0-122 70-104L140-14Q0 6-140-14Z" fill="#F4F8FF"/><path d="M-140-14Q0 6 140-14L132-2Q0 20-132-2Z" fill="#A9BDE2"/></g>';

const drift = (x: number, y: number, width: number, opacity: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="${width}" ry="${0.16 * width}" fill="#fff" opacity="${opacity}"/>`;

/** Snow at dusk, with things at its edges, where there is room. The maze lies in the middle. */
const scene = (width: number, height: number, things: string) =>
  svg(
    width,
    height,
    '<defs><linearGradient id="dusk" x1="0" y1="0" x2=".35" y2="1"><stop stop-color="#C6CFEE"/><stop offset=".55" stop-color="#BBCBEA"/><stop offset="1" stop-color="#A9C2E6"/></linearGradient></defs>' +
      `<path d="M0 0H${width}V${height}H0Z" fill="url(#dusk)"/>` +
      Array.from({ length: 22 }, () =>
        drift(width * random(), height * random(), 120 + 160 * random(), 0.16),
      ).join('') +
      things,
  );

export const pond = scene(
  1920,
  1080,
  fir(120, 240, 0.9) +
    fir(270, 190, 0.62) +
    hut +
    fir(1830, 330, 0.8) +
    fir(70, 900, 1) +
    fir(210, 1010, 0.75) +
    fir(1800, 1010, 1) +
    fir(1660, 1050, 0.62),
);

/** The controls stand in its lower left corner. */
export const uprightPond = scene(
  1080,
  1920,
  fir(900, 1850, 0.72) + fir(760, 1890, 0.5) + fir(640, 1870, 0.36),
);
