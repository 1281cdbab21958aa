import { around, at, type Point } from './pathShapes';

/** The wordmark's squiggle in the coordinates of the marks. Many marks are based on it. */
export const WAVE =
  'M1.1 16.4C7.4 8.5 13.7 8.5 20 16.4S32.6 24.3 38.9 16.4 51.5 8.5 57.8 16.4 69.5 23.7 73.8 14.6';

export const BANANA =
  'M7 1L11 -1C17 9 38 13 60 -2L62 -11L68 -10.5L68.5 -1C71 14 57 31 37 32C20 32.5 8 20 7 1Z';

const WIDTH = 76;

/** Adds the mirrored half to a shape. The path may only have absolute coordinates, in pairs. */
export function bothSides(half: string, width = WIDTH): string {
  let isX = false;
  const other = half.replace(/-?[\d.]+/g, (value) => {
    isX = !isX;
    return isX ? String(Number((width - Number(value)).toFixed(2))) : value;
  });
  return half + other;
}

/** A star with four points and curved sides. */
export function sparkle([x, y]: Point, reach: number): string {
  const waist = 0.28 * reach;
  const side = (right: number, down: number, to: Point) =>
    `Q${at([x + right * waist, y + down * waist])} ${at(to)}`;
  return [
    `M${at([x, y - reach])}`,
    side(1, -1, [x + reach, y]),
    side(1, 1, [x, y + reach]),
    side(-1, 1, [x - reach, y]),
    side(-1, -1, [x, y - reach]),
    'Z',
  ].join('');
}

/** A disc with soft bulges along its edge. */
export function frill(centre: Point, radius: number, bulges: number): string {
  const points = Array.from({ length: 72 }, (_, i) =>
    at(around(centre, radius * (1 + 0.11 * Math.sin((i * bulges * Math.PI) / 36)), i * 5)),
  );
  return `M${points.join('L')}Z`;
}

/** The black patches of a football: one in the middle, and the visible parts of five around it. */
export function patches(centre: Point, radius: number): string {
  const corner = (i: number, reach: number, aside = 0) =>
    at(around(centre, reach * radius, i * 72 - 90 + aside));
  const five = [0, 1, 2, 3, 4];
  const seams = five.map(
    (i) =>
      `M${corner(i, 0.37)}L${corner(i, 0.68)}L${corner(i, 1, -20)}A${radius} ${radius} 0 0 1 ${corner(i, 1, 20)}L${corner(i, 0.68)}`,
  );
  return `${seams.join('')}M${five.map((i) => corner(i, 0.37)).join('L')}Z`;
}

type Link = { readonly x: number; readonly y: number; readonly degrees: number };

/** The links of a chain along the wave. */
export const LINKS: readonly Link[] = [6, 14, 22, 30, 38, 46, 54].map((x) => {
  const phase = (Math.PI * (x - 1.1)) / 18.9;
  const slope = -7.9 * (Math.PI / 18.9) * Math.cos(phase);
  return { x, y: 16.4 - 7.9 * Math.sin(phase), degrees: (Math.atan(slope) * 180) / Math.PI };
});
