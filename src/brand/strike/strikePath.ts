// A hand-drawn stroke in a band 12 high: its starting point, then the points of three curves.
const WIDTH = 54;
const POINTS = [
  [2, 7],
  [8, 3],
  [12, 10],
  [18, 7],
  [24, 4],
  [28, 3],
  [34, 6],
  [40, 8],
  [44, 8],
  [52, 4],
] as const;

/**
 * The line through a ticked text, as path data. It is stretched to the width, but not in height.
 *
 *     strikePath(108) // 'M4.0 7 C16.0 3 24.0 10 36.0 7 C48.0 4 …'
 */
export function strikePath(width: number): string {
  const [start, ...curves] = POINTS.map(([x, y]) => `${((x * width) / WIDTH).toFixed(1)} ${y}`);
  const curve = (from: number) => ` C${curves.slice(from, from + 3).join(' ')}`;
  return `M${start}${curve(0)}${curve(3)}${curve(6)}`;
}
