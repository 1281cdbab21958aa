import type { Colour } from '../colour';
import { bothSides } from './markShapes';
import { around, at, circle, everyWay, flame, type Point, ruffle, star } from './pathShapes';

/** A part of a picture in a box of 24 by 24. Later parts are drawn on top. */
export type GlyphPart = {
  readonly d: string;
  /** A solid shape, not a line. */
  readonly fill?: true;
  /** A detail in the colour of the background, such as the veins of a leaf. */
  readonly paper?: true;
  /** Replaces the theme's colour. */
  readonly colour?: Colour;
};

const CENTRE: Point = [12, 12];

const ray = (from: number, to: number) => (angle: number) =>
  `M${at(around(CENTRE, from, angle))}L${at(around(CENTRE, to, angle))}`;

/** A petal with a notch at its tip, like a cherry blossom's. */
function petal(angle: number): string {
  const to = (distance: number, aside: number) => at(around(CENTRE, distance, angle + aside));
  return `M${to(0, 0)}C${to(5, -52)} ${to(10.4, -36)} ${to(10.2, -9)}L${to(8.8, 0)}L${to(10.2, 9)}C${to(10.4, 36)} ${to(5, 52)} ${to(0, 0)}Z`;
}

const candle = (x: number) => `M${x} 17.8V11.6`;

/** A spoke with two short branches, like a snowflake's. */
function spoke(angle: number): string {
  const fork = around(CENTRE, 6.5, angle);
  const branch = (side: number) => at(around(fork, 3.1, angle + side));
  return `${ray(0, 10)(angle)}M${branch(-50)}L${at(fork)}L${branch(50)}`;
}

export const GLYPHS = {
  sun: [{ d: circle(CENTRE, 5), fill: true }, { d: everyWay(8, 0, ray(7.6, 10.6)) }],
  leaf: [
    {
      d: bothSides(
        'M12 1.8L14.2 5.9L16.5 4.8L15.7 9.4L18.4 7L19 8.9L22 8.4L20.9 11.7L22.2 12.6L17.3 16.4L17.8 18.3L12 17.6Z',
        24,
      ),
      fill: true,
    },
    { d: 'M12 17V22.2' },
    { d: 'M12 16.2V8M12 15.4L7.4 11.8M12 15.4L16.6 11.8', paper: true },
  ],
  snowflake: [{ d: everyWay(6, 90, spoke) }],
  blossom: [
    { d: everyWay(5, -90, petal), fill: true },
    { d: everyWay(5, -90, ray(1.6, 4.4)), paper: true },
  ],
  pumpkin: [
    {
      d: 'M12 7C13.7 5.8 16 5.7 17.7 6.8C20 8.3 21 10.9 21 13.7C21 17.9 18.5 21 15.3 21C14.1 21 13 20.7 12 20.2C11 20.7 9.9 21 8.7 21C5.5 21 3 17.9 3 13.7C3 10.9 4 8.3 6.3 6.8C8 5.7 10.3 5.8 12 7Z',
      fill: true,
    },
    { d: 'M12 6.6C11.9 4.7 12.8 3.2 15 2.7' },
    {
      d: 'M7.5 12.4L8.8 10.3L10.1 12.4ZM13.9 12.4L15.2 10.3L16.5 12.4ZM7.6 15.7C10.4 17 13.6 17 16.4 15.7C15.5 17.6 14 18.3 12 18.3C10 18.3 8.5 17.6 7.6 15.7Z',
      fill: true,
      paper: true,
    },
  ],
  tree: [
    { d: 'M12 4L16.6 10.2H14.9L19.6 17.6H4.4L9.1 10.2H7.4ZM10.6 17.6H13.4V21.6H10.6Z', fill: true },
    { d: star([12, 3.4], 2.8, 1.2), fill: true },
    {
      d: circle([11, 9.4], 0.5) + circle([14, 12.8], 0.5) + circle([9, 14.6], 0.5),
      fill: true,
      paper: true,
    },
  ],
  gift: [
    { d: 'M4 10H20V20A1 1 0 0 1 19 21H5A1 1 0 0 1 4 20ZM3 7H21V10H3Z', fill: true },
    { d: 'M12 7V21M3 10.6H21', paper: true },
    {
      d: 'M12 6.8C11 4 8.6 2.1 7.2 3.1C5.6 4.3 7.6 6.6 12 6.8C16.4 6.6 18.4 4.3 16.8 3.1C15.4 2.1 13 4 12 6.8Z',
    },
  ],
  acorn: [
    {
      d: 'M6.4 12.6H17.6C17.6 17 15.6 19.6 12.7 20.6L12 21.8L11.3 20.6C8.4 19.6 6.4 17 6.4 12.6Z',
      fill: true,
    },
    { d: 'M4.8 10.9C4.6 7.6 7.6 5.4 12 5.4C16.4 5.4 19.4 7.6 19.2 10.9Z', fill: true },
    { d: 'M12 5.4C11.9 3.9 12.5 2.8 13.9 2.2' },
    { d: 'M9 15.2C9.3 16.8 9.9 17.8 10.9 18.6', paper: true },
  ],
  firework: [
    { d: everyWay(8, 0, ray(4.2, 7.4)) + everyWay(8, 22.5, ray(8.6, 10)) },
    { d: circle(CENTRE, 1.5), fill: true },
  ],
  star: [{ d: star([12, 12.6], 10, 4.2), fill: true }],
  lantern: [
    {
      d: 'M12 4.6C17.8 4.6 21 7.4 21 10.8S17.8 17 12 17S3 14.2 3 10.8S6.2 4.6 12 4.6Z',
      fill: true,
    },
    { d: 'M8.6 3.6H15.4V5.4H8.6ZM8.6 16.2H15.4V18H8.6Z', fill: true },
    { d: 'M12 3.4V1.6M10 18.4V21.4M12 18.4V22.6M14 18.4V21.4' },
    {
      d: 'M12 6.4V15.2M8.4 6.6C6.8 9 6.8 12.6 8.4 15M15.6 6.6C17.2 9 17.2 12.6 15.6 15',
      paper: true,
    },
  ],
  crescent: [
    { d: 'M15.1 3.2A9.5 9.5 0 1 0 18.7 18.6A7.6 7.6 0 1 1 15.1 3.2Z', fill: true },
    { d: star([18, 9], 3.4, 1.5), fill: true },
  ],
  diya: [
    {
      d: 'M2.2 13.6C3.4 14.6 7 15.2 12 15.2S20.6 14.6 21.8 13.6C21.6 17.6 18.4 20.2 14.6 20.8L15.2 22H8.8L9.4 20.8C5.6 20.2 2.4 17.6 2.2 13.6Z',
      fill: true,
    },
    {
      d: 'M12.6 1.8C13 4.6 15.8 6 15.8 9.2A3.8 3.8 0 0 1 8.2 9.2C8.2 7.4 9.4 6.6 9.8 5C11.2 5 12.4 3.6 12.6 1.8Z',
      fill: true,
    },
    { d: flame([12, 8.2], 3), fill: true, paper: true },
    { d: 'M6 17.2C7 18.1 8.4 18.6 9.8 18.8', paper: true },
  ],
  marigold: [
    { d: ruffle(CENTRE, 8.6, 11), fill: true },
    { d: ruffle(CENTRE, 5.5, 8, 20) + ruffle(CENTRE, 2.4, 5), paper: true },
  ],
  splash: [
    {
      d: 'M9.3 4.4C9.8 3.6 10.9 3.4 11.7 4C12.5 4.6 12.7 7 13.4 7.7C14.1 8.4 14.7 7.2 15.4 7.4C16 7.6 16.6 8.1 16.8 8.7C17.1 9.3 16.3 10.1 16.7 10.7C17.2 11.4 18.6 11.4 19 12.1C19.4 12.8 19.3 13.7 18.8 14.3C18.3 14.9 16.7 14.3 16.5 15C16.3 15.8 17.8 17.3 17.8 18.2C17.7 19 16.9 19.6 16 19.5C15.1 19.4 14.1 17.3 13.2 17.5C12.4 17.8 12.4 20.2 11.7 20.8C11 21.3 10 21.2 9.5 20.4C8.9 19.6 9.4 17.4 8.7 16.5C8.1 15.6 6.7 16.4 6.1 15.9C5.4 15.4 5.2 14.6 5.3 13.9C5.5 13.2 6.9 12.9 6.9 12.1C6.9 11.3 5.5 10.5 5.4 9.7C5.3 8.9 5.8 8.2 6.5 8C7.2 7.7 8.6 9.1 9.1 8.4C9.7 7.7 8.9 5.3 9.3 4.4Z',
      fill: true,
    },
    { d: circle([18.9, 4.6], 1.9), fill: true, colour: '#F4439A' },
    { d: circle([3.6, 19.8], 1.6), fill: true, colour: '#F5A700' },
    { d: circle([20.9, 18.6], 1.3), fill: true, colour: '#1FA7E0' },
    { d: circle([3.6, 5], 1.2), fill: true, colour: '#2BB673' },
  ],
  dreidel: [
    { d: 'M12 2.6V6.5' },
    {
      d: 'M5.4 8A1.6 1.6 0 0 1 7 6.4H17A1.6 1.6 0 0 1 18.6 8V14.4Q15.6 17.6 12 21.8Q8.4 17.6 5.4 14.4Z',
      fill: true,
    },
    { d: 'M8.8 9.6L9.4 14.4H13.2Q15.2 14.4 15.2 12V9.6M12 9.6V11.6L9.2 12.8', paper: true },
  ],
  candles: [
    { d: 'M2.4 19.4H21.6M12 19.4V21.8M8.4 21.8H15.6' },
    { d: [3, 6, 9].map(candle).join(''), colour: '#DC3B2E' },
    { d: `M12 17.8V9${[15, 18, 21].map(candle).join('')}` },
    { d: [3, 6, 9, 15, 18, 21].map((x) => flame([x, 6.2], 3.4)).join(''), fill: true },
    { d: flame([12, 3.4], 3.4), fill: true },
  ],
  gem: [
    { d: 'M7 3.5H17L21.5 9L12 21.5L2.5 9Z', fill: true },
    { d: 'M2.5 9H21.5M7 3.5L8.8 9L12 21.5L15.2 9L17 3.5M8.8 9L12 3.5L15.2 9', paper: true },
  ],
  emeraldcut: [
    { d: 'M7 3H17L21 7V17L17 21H7L3 17V7Z', fill: true },
    {
      d: 'M9.2 7.2H14.8L16.8 9.2V14.8L14.8 16.8H9.2L7.2 14.8V9.2ZM5 5L8.2 8.2M19 5L15.8 8.2M5 19L8.2 15.8M19 19L15.8 15.8',
      paper: true,
    },
  ],
  pear: [
    {
      d: 'M12 2.2C14.4 6.4 19.8 9.8 19.8 14.6A7.8 7.4 0 0 1 4.2 14.6C4.2 9.8 9.6 6.4 12 2.2Z',
      fill: true,
    },
    {
      d: 'M12 8.4C13.2 10.6 15.8 12 15.8 14.5A3.8 3.6 0 0 1 8.2 14.5C8.2 12 10.8 10.6 12 8.4ZM12 8.4V3.6M15.8 14.5H19.4M8.2 14.5H4.6M12 18.1V21.6',
      paper: true,
    },
  ],
  shard: [
    { d: 'M9.5 2L16 5L19.5 13L14.5 22L7 19L4.5 9.5Z', fill: true },
    { d: 'M11.5 10.5L9.5 2M11.5 10.5L16 5M11.5 10.5L14.5 22M11.5 10.5L4.5 9.5', paper: true },
  ],
  cabochon: [
    {
      d: 'M12 3.8C17.8 3.8 21.6 7.4 21.6 12S17.8 20.2 12 20.2S2.4 16.6 2.4 12S6.2 3.8 12 3.8Z',
      fill: true,
    },
    {
      d: 'M3.4 12.6C8 17.4 15.6 16.6 20.8 11C21 15.8 17 19.4 12 19.4C7.6 19.4 4 16.6 3.4 12.6Z',
      fill: true,
      colour: '#A78BFA',
    },
    {
      d: 'M4.6 15.6C9.4 18.6 15.4 17.8 20 14.2C18.8 17.4 15.6 19.4 12 19.4C8.8 19.4 6 18 4.6 15.6Z',
      fill: true,
      colour: '#F472B6',
    },
    {
      d: 'M13.6 5.4C16.8 5.8 19.2 7.4 20 9.4C17.8 10.2 14.6 8.6 13.6 5.4Z',
      fill: true,
      colour: '#FDE68A',
    },
  ],
  hotdog: [
    {
      d: 'M6.4 11H17.6C19.6 11 20.6 12.4 20.6 14V18C20.6 20.2 19 21.4 17 21.4H7C5 21.4 3.4 20.2 3.4 18V14C3.4 12.4 4.4 11 6.4 11Z',
      fill: true,
    },
    {
      d: 'M3.8 13.4H20.2A2.7 2.7 0 0 1 20.2 18.8H3.8A2.7 2.7 0 0 1 3.8 13.4Z',
      fill: true,
      colour: '#D9402A',
    },
    { d: 'M4.4 16.1Q6.3 13.7 8.2 16.1T12 16.1T15.8 16.1T19.6 16.1' },
    { d: 'M7.8 9.4L6.6 3.6L9.9 6L12 2L14.1 6L17.4 3.6L16.2 9.4Z', fill: true },
  ],
  sword: [
    { d: 'M21.5 2.5L20.6 6.6L11.8 15.4L8.6 12.2L17.4 3.4Z', fill: true },
    { d: 'M18.4 5.6L12 12', paper: true },
    { d: 'M6.4 11.2L12.8 17.6M5 12.6L11.4 19' },
    { d: 'M6.6 15.6L8.4 17.4L5.8 20L4 18.2Z', fill: true },
    { d: circle([4, 20], 1.6), fill: true },
  ],
  shamrock: [
    {
      d: 'M12 12C8 9.5 6.5 7 7.4 4.9C8.3 2.9 11 2.8 12 5C13 2.8 15.7 2.9 16.6 4.9C17.5 7 16 9.5 12 12ZM12 12C9.5 16 7 17.5 4.9 16.6C2.9 15.7 2.8 13 5 12C2.8 11 2.9 8.3 4.9 7.4C7 6.5 9.5 8 12 12ZM12 12C14.5 8 17 6.5 19.1 7.4C21.1 8.3 21.2 11 19 12C21.2 13 21.1 15.7 19.1 16.6C17 17.5 14.5 16 12 12Z',
      fill: true,
    },
    { d: 'M12 12.5C12.2 16.4 13.2 19.4 16 21.6' },
  ],
} satisfies Readonly<Record<string, readonly GlyphPart[]>>;

export type GlyphKind = keyof typeof GLYPHS;

/** How a theme names a glyph among the drawings of other kinds. */
export type GlyphStyle = `glyph:${GlyphKind}`;

export const isGlyph = <Other extends string>(style: Other | GlyphStyle): style is GlyphStyle =>
  style.startsWith('glyph:');

export const glyphOf = (style: GlyphStyle) => style.slice('glyph:'.length) as GlyphKind;

const JEWELS: ReadonlySet<GlyphKind> = new Set([
  'gem',
  'emeraldcut',
  'pear',
  'shard',
  'cabochon',
  'hotdog',
]);

/** Whether a glyph is a stone, which gleams as a check mark. */
export function isJewel(kind: GlyphKind): boolean {
  return JEWELS.has(kind);
}

/** The opacity of a glyph as an unticked box. Themes choose `outline` so that it is visible at this opacity. */
export function untickedOpacity(kind: GlyphKind): number {
  return isJewel(kind) ? 0.7 : 0.5;
}
