// Where a dragged row would land, from the heights of the rows in their order. Worklets: they run
// on the UI thread, for every movement of the finger.

/** The index of the row that the middle of the dragged one is over. */
export function targetOf(heights: readonly number[], from: number, translation: number): number {
  'worklet';
  const above = heights.slice(0, from).reduce((sum, height) => sum + height, 0);
  const middle = above + (heights[from] ?? 0) / 2 + translation;
  let bottom = 0;
  for (let index = 0; index < heights.length; index++) {
    bottom += heights[index] ?? 0;
    if (middle < bottom) return index;
  }
  return heights.length - 1;
}

/** How far the dragged row travels from its own place to another. */
export function distanceTo(heights: readonly number[], from: number, to: number): number {
  'worklet';
  const passed = to > from ? heights.slice(from + 1, to + 1) : heights.slice(to, from);
  const sum = passed.reduce((total, height) => total + height, 0);
  return to > from ? sum : -sum;
}

/** How far a row moves to make room for the dragged one. */
export function shiftOf(index: number, from: number, to: number, height: number): number {
  'worklet';
  if (from < index && index <= to) return -height;
  return to <= index && index < from ? height : 0;
}

/**
 * The move of a row that was dropped when others had come and gone since it was lifted: it lands below the same
 * row. Null when there is nothing to move.
 *
 *     moveAmong(['a', 'b', 'c'], ['new', 'a', 'b', 'c'], 0, 1) // [1, 2]: 'a' below 'b'
 */
export function moveAmong(
  before: readonly string[],
  now: readonly string[],
  from: number,
  to: number,
): readonly [from: number, to: number] | null {
  const id = before[from] ?? '';
  const start = now.indexOf(id);
  const others = now.filter((key) => key !== id);
  const above = before.filter((key) => key !== id).slice(0, to);
  const end = others.indexOf(above.findLast((key) => others.includes(key)) ?? '') + 1;
  return start < 0 || start === end ? null : [start, end];
}
