/** "#" and six hex digits, or rgba with whole channels and a decimal alpha. */
export type Colour = string;
export type Channels = readonly [red: number, green: number, blue: number];

const HEX = /^#[0-9a-f]{6}$/i;

export function isHex(colour: Colour): boolean {
  return HEX.test(colour);
}

/** The channels, 0 to 255, of a hex colour: `channelsOf('#2563EB')` is `[37, 99, 235]`. */
export function channelsOf(hex: Colour): Channels {
  const value = Number.parseInt(hex.slice(1), 16);
  return [value >> 16, (value >> 8) & 255, value & 255];
}

/**
 * Interpolates between two hex colours. `t` is 0 to 1.
 *
 *     mix('#000000', '#FFFFFF', 0.5) // '#808080'
 */
export function mix(a: Colour, b: Colour, t: number): Colour {
  const to = channelsOf(b);
  return toHex(channelsOf(a).map((from, i) => from + ((to[i] ?? 0) - from) * t));
}

/** The colour that results when a translucent one is drawn over another. */
export function over(colour: Colour, under: Colour): Colour {
  if (isHex(colour)) return colour;
  const [red = 0, green = 0, blue = 0, alpha = 1] = (colour.match(/[\d.]+/g) ?? []).map(Number);
  const below = channelsOf(under);
  return toHex([red, green, blue].map((c, i) => c * alpha + (below[i] ?? 0) * (1 - alpha)));
}

/** The contrast ratio of two hex colours as WCAG 2 measures it, 1 to 21. */
export function contrast(a: Colour, b: Colour): number {
  const [darker = 0, lighter = 0] = [luminance(a), luminance(b)].sort((x, y) => x - y);
  return (lighter + 0.05) / (darker + 0.05);
}

/** An approximate brightness, 0 to 255, without gamma. */
export function greyOf([red, green, blue]: Channels): number {
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

export function toHex(channels: readonly number[]): Colour {
  return `#${channels.map((c) => Math.round(c).toString(16).padStart(2, '0')).join('')}`;
}

function luminance(hex: Colour): number {
  const [red, green, blue] = channelsOf(hex);
  return 0.2126 * linear(red) + 0.7152 * linear(green) + 0.0722 * linear(blue);
}

function linear(channel: number): number {
  const c = channel / 255;
  return c <= 0.03928 ? c / 12.92 : ((c + 0.055) / 1.055) ** 2.4;
}
