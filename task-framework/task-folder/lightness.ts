/** A colour such as `#C23A2E`, lighter or darker by so many steps of L*, which runs from 0 for black to 100 for white. */
export function inLightness(colour: string, steps: number): string {
  const channels = [1, 3, 5].map((at) => toLinear(parseInt(colour.slice(at, at + 2), 16) / 255));
  const [red, green, blue] = channels;
  const from = 0.2126 * red + 0.7152 * green + 0.0722 * blue;
  const to = luminanceAt(Math.min(100, Math.max(0, lightnessOf(from) + steps)));
  // White is mixed in or light taken away: either keeps the hue.
  const shifted = channels.map((channel) =>
    to > from ? channel + ((1 - channel) * (to - from)) / (1 - from) : (channel * to) / from,
  );
  const hex = shifted.map((channel) =>
    Math.round(255 * fromLinear(channel))
      .toString(16)
      .padStart(2, '0'),
  );
  return `#${hex.join('').toUpperCase()}`;
}

const toLinear = (value: number) =>
  value > 0.04045 ? ((value + 0.055) / 1.055) ** 2.4 : value / 12.92;

const fromLinear = (value: number) =>
  value > 0.0031308 ? 1.055 * value ** (1 / 2.4) - 0.055 : 12.92 * value;

const lightnessOf = (luminance: number) =>
  luminance > 0.008856 ? 116 * Math.cbrt(luminance) - 16 : 903.3 * luminance;

const luminanceAt = (lightness: number) =>
  lightness > 8 ? ((lightness + 16) / 116) ** 3 : lightness / 903.3;
