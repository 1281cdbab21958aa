import { around, at, circle, everyWay, flame, type Point, star } from './pathShapes';

/** One piece of a picture in a box of 24 by 24. Later pieces lie on top. */
export type GlyphPart = {
  readonly d: string;
  /** A solid shape, not a line. */
  readonly fill?: true;
  /** A detail in the colour of what lies behind the picture, such as the veins of a leaf. */
  readonly paper?: true;
};

const CENTRE: Point = [12, 12];

const ray = (from: number, to: number) => (angle: number) =>
  `M${at(around(CENTRE, from, angle))}L${at(around(CENTRE, to, angle))}`;
const dot = (distance: number, radius: number) => (angle: number) =>
  circle(around(CENTRE, distance, angle), radius);

/** A spoke with two short branches, as of a snowflake. */
function spoke(angle: number): string {
  const fork = around(CENTRE, 6.5, angle);
  const branch = (side: number) => at(around(fork, 3.1, angle + side));
  return `${ray(0, 10)(angle)}M${branch(-50)}L${at(fork)}L${branch(50)}`;
}

export const GLYPHS = {
  sun: [{ d: circle(CENTRE, 5), fill: true }, { d: everyWay(8, 0, ray(7.6, 10.6)) }],
  leaf: [
    {
      d: 'M12 2.5C17 6 19.6 10.4 19.2 14.4C18.8 18.8 15.7 21.5 12 21.5C8.3 21.5 5.2 18.8 4.8 14.4C4.4 10.4 7 6 12 2.5Z',
      fill: true,
    },
    {
      d: 'M12 7V22M12 13.4C13.6 12.8 14.8 11.6 15.6 9.8M12 17.4C10.2 16.8 8.9 15.5 8.2 13.6',
      paper: true,
    },
  ],
  snowflake: [{ d: everyWay(6, 90, spoke) }],
  blossom: [
    { d: everyWay(5, -90, dot(5.2, 3.6)), fill: true },
    { d: circle(CENTRE, 1.8), fill: true, paper: true },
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
    { d: 'M12 2L17.4 9.4H15L19.5 16.5H4.5L9 9.4H6.6Z', fill: true },
    { d: 'M10.5 16.5H13.5V21.5H10.5Z', fill: true },
  ],
  gift: [
    { d: 'M4 10H20V20A1 1 0 0 1 19 21H5A1 1 0 0 1 4 20ZM3 7H21V10H3Z', fill: true },
    { d: 'M12 7V21M3 10.6H21', paper: true },
    {
      d: 'M12 6.8C11 4 8.6 2.1 7.2 3.1C5.6 4.3 7.6 6.6 12 6.8C16.4 6.6 18.4 4.3 16.8 3.1C15.4 2.1 13 4 12 6.8Z',
    },
  ],
  acorn: [
    { d: 'M6.6 12.9H17.4C17.2 16.8 15.2 19.6 12 21.8C8.8 19.6 6.8 16.8 6.6 12.9Z', fill: true },
    { d: 'M5 11C4.6 7.7 7.6 5.5 12 5.5C16.4 5.5 19.4 7.7 19 11Z', fill: true },
    { d: 'M12 5.4C11.9 3.9 12.5 2.8 13.9 2.2' },
  ],
  firework: [
    { d: everyWay(8, 0, ray(3.5, 8)) },
    { d: everyWay(8, 0, dot(10.5, 1.1)), fill: true },
    { d: circle(CENTRE, 1.4), fill: true },
  ],
  star: [{ d: star([12, 12.6], 10, 4.2), fill: true }],
  lantern: [
    { d: circle([12, 12.5], 7.5), fill: true },
    {
      d: 'M8.5 3.4A.8.8 0 0 1 9.3 2.6H14.7A.8.8 0 0 1 15.5 3.4V5.6H8.5ZM8.5 19.4H15.5V21.6A.8.8 0 0 1 14.7 22.4H9.3A.8.8 0 0 1 8.5 21.6Z',
      fill: true,
    },
    { d: 'M10 6.6C7.6 10.2 7.6 14.8 10 18.4M14 6.6C16.4 10.2 16.4 14.8 14 18.4', paper: true },
  ],
  crescent: [
    { d: 'M15.1 3.2A9.5 9.5 0 1 0 18.7 18.6A7.6 7.6 0 1 1 15.1 3.2Z', fill: true },
    { d: star([18, 9], 3.4, 1.5), fill: true },
  ],
  diya: [
    {
      d: 'M2.5 14.5C5.6 15.9 18.4 15.9 21.5 14.5C21.2 17.6 18.6 19.9 15 20.6L15.6 21.8H8.4L9 20.6C5.4 19.9 2.8 17.6 2.5 14.5Z',
      fill: true,
    },
    {
      d: 'M12 3.5C14 6.2 15.1 7.8 15.1 9.4A3.1 3.1 0 0 1 8.9 9.4C8.9 7.8 10 6.2 12 3.5Z',
      fill: true,
    },
  ],
  marigold: [
    { d: everyWay(10, 0, dot(6.4, 3)), fill: true },
    { d: everyWay(10, 18, dot(3.6, 2.2)), fill: true, paper: true },
    { d: circle(CENTRE, 2.2), fill: true },
  ],
  splash: [
    {
      d: 'M9.3 4.4C9.8 3.6 10.9 3.4 11.7 4C12.5 4.6 12.7 7 13.4 7.7C14.1 8.4 14.7 7.2 15.4 7.4C16 7.6 16.6 8.1 16.8 8.7C17.1 9.3 16.3 10.1 16.7 10.7C17.2 11.4 18.6 11.4 19 12.1C19.4 12.8 19.3 13.7 18.8 14.3C18.3 14.9 16.7 14.3 16.5 15C16.3 15.8 17.8 17.3 17.8 18.2C17.7 19 16.9 19.6 16 19.5C15.1 19.4 14.1 17.3 13.2 17.5C12.4 17.8 12.4 20.2 11.7 20.8C11 21.3 10 21.2 9.5 20.4C8.9 19.6 9.4 17.4 8.7 16.5C8.1 15.6 6.7 16.4 6.1 15.9C5.4 15.4 5.2 14.6 5.3 13.9C5.5 13.2 6.9 12.9 6.9 12.1C6.9 11.3 5.5 10.5 5.4 9.7C5.3 8.9 5.8 8.2 6.5 8C7.2 7.7 8.6 9.1 9.1 8.4C9.7 7.7 8.9 5.3 9.3 4.4Z',
      fill: true,
    },
    { d: circle([18.8, 4.8], 1.4) + circle([4, 19.6], 1.1), fill: true },
  ],
  dreidel: [
    { d: 'M11 2.2H13V6.5H11Z', fill: true },
    {
      d: 'M5.5 7.3A.8.8 0 0 1 6.3 6.5H17.7A.8.8 0 0 1 18.5 7.3V14.5L12 21.5L5.5 14.5Z',
      fill: true,
    },
    { d: 'M9 10.4H15M12 10.4V15.4', paper: true },
  ],
  candles: [
    {
      d: 'M3.5 19.5H20.5V21.5H3.5ZM5 12.5H7.6V19.5H5ZM10.7 10H13.3V19.5H10.7ZM16.4 12.5H19V19.5H16.4Z',
      fill: true,
    },
    { d: flame([6.3, 6], 5) + flame([12, 3], 5.4) + flame([17.7, 6], 5), fill: true },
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
      d: 'M12 2.5C14.4 6.7 19.5 10 19.5 14.8A7.5 7.5 0 0 1 4.5 14.8C4.5 10 9.6 6.7 12 2.5Z',
      fill: true,
    },
    { d: 'M12 7.6L16 14.4L12 19.8L8 14.4ZM4.6 14.4H19.4', paper: true },
  ],
  shard: [
    { d: 'M9.5 2L16 5L19.5 13L14.5 22L7 19L4.5 9.5Z', fill: true },
    { d: 'M11.5 10.5L9.5 2M11.5 10.5L16 5M11.5 10.5L14.5 22M11.5 10.5L4.5 9.5', paper: true },
  ],
  cabochon: [
    { d: circle(CENTRE, 8.5), fill: true },
    {
      d: 'M6.8 10.6C7.3 8.5 8.6 7.1 10.6 6.6M7 13.6L7.2 14.2M15.9 15.8C15.2 16.7 14.3 17.2 13.3 17.4',
      paper: true,
    },
  ],
  hotdog: [
    { d: 'M6.1 11.6H17.9A3.1 3.1 0 0 1 17.9 17.8H6.1A3.1 3.1 0 0 1 6.1 11.6Z', fill: true },
    { d: 'M5.6 14.7Q7.2 12.7 8.8 14.7T12 14.7T15.2 14.7T18.4 14.7', paper: true },
    { d: 'M8.2 9.8L7.2 4.4L10 6.6L12 3L14 6.6L16.8 4.4L15.8 9.8Z', fill: true },
  ],
  sword: [
    { d: 'M21.5 2.5L20.6 6.6L11.8 15.4L8.6 12.2L17.4 3.4Z', fill: true },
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

/** How faint a glyph stands for a box that isn't ticked. Themes choose `checkDone` to be seen so. */
export function untickedOpacity(kind: GlyphKind): number {
  return isJewel(kind) ? 0.7 : 0.5;
}
