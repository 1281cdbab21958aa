import type { TextFragment } from '@/platform/reader/types';
import { type Cell, groupCells, groupRows } from './rows';

/** Columns of fewer lines may as well be the cells of a table. */
const FEWEST_LINES = 5;
/** No page that people read holds more pieces. */
const MOST_PIECES = 5000;
/** The places to look for a gap between columns, in page widths. */
const PLACES = Array.from({ length: 141 }, (_, index) => 0.15 + index * 0.005);

type Split = { readonly left: readonly Cell[]; readonly right: readonly Cell[] };

/**
 * The parts of a page one after the other, as they are read: what stands above its columns, each
 * column, and what stands below. A table is one part, since it is read across.
 */
export function partsInOrder(page: readonly TextFragment[]): readonly (readonly TextFragment[])[] {
  if (page.length > MOST_PIECES) return [page];
  const cells = groupRows(page).flatMap(groupCells);
  const splits = PLACES.map((place) => splitAt(cells, place)).filter(isInColumns);
  const [best] = splits.sort((a, b) => linesIn(b) - linesIn(a));
  if (!best) return [page];

  const inside = new Set([...best.left, ...best.right]);
  const top = Math.min(...[...inside].map(({ y }) => y));
  const others = cells.filter((cell) => !inside.has(cell));
  const parts = [
    others.filter(({ y }) => y < top),
    best.left,
    best.right,
    others.filter(({ y }) => y >= top),
  ];
  return parts
    .filter((part) => part.length > 0)
    .flatMap((part) => partsInOrder(part.flatMap(({ fragments }) => fragments)));
}

const linesIn = ({ left, right }: Split) => Math.min(left.length, right.length);

/** The longest stretch of the page in which nothing crosses that place. */
function splitAt(cells: readonly Cell[], place: number): Split {
  let best: Split = { left: [], right: [] };
  let left: Cell[] = [];
  let right: Cell[] = [];
  const finish = () => {
    const found = { left: withoutEnd(left, right), right };
    if (linesIn(found) > linesIn(best)) best = found;
    left = [];
    right = [];
  };
  for (const cell of cells) {
    if (cell.to <= place) left.push(cell);
    else if (cell.from >= place) right.push(cell);
    else finish();
  }
  finish();
  return best;
}

/** A short line far below both columns belongs to neither. */
function withoutEnd(left: readonly Cell[], right: readonly Cell[]): readonly Cell[] {
  const end = right.at(-1)?.y ?? 0;
  const gap = left.findIndex((cell, index) => {
    const above = left[index - 1];
    return above && cell.y > end && cell.y - above.y > 2.5 * above.h;
  });
  return gap === -1 ? left : left.slice(0, gap);
}

/** Running text on both sides, or lines that keep to their own distance on each. */
function isInColumns(split: Split): boolean {
  const { left, right } = split;
  if (linesIn(split) < FEWEST_LINES) return false;
  return (isRunningText(left) && isRunningText(right)) || isApart(left, right);
}

const median = (numbers: readonly number[]): number =>
  numbers.toSorted((a, b) => a - b)[Math.floor(numbers.length / 2)] ?? 0;

/** Long lines, most of which reach as far as the longest. The cells of tables end anywhere. */
function isRunningText(cells: readonly Cell[]): boolean {
  const widths = cells.map(({ from, to }) => to - from);
  const full = 0.65 * Math.max(...widths);
  return (
    median(cells.map(({ text }) => text.length)) >= 25 &&
    widths.filter((width) => width >= full).length >= 0.7 * cells.length
  );
}

/**
 * Whether the lines on each side keep to distances of their own, as ingredients beside a method do. In a table
 * they don't, since a row is as high as its highest cell.
 */
function isApart(left: readonly Cell[], right: readonly Cell[]): boolean {
  const [short, long] = left.length < right.length ? [left, right] : [right, left];
  const offsets = offsetsTo(long, short);
  const usual = median(offsets); // Paper lies a little askew in a photograph.
  const beside = offsets.filter((offset) => Math.abs(offset - usual) < (short[0]?.h ?? 0) / 4);
  const distances = [short, long].map((cells) =>
    median(cells.slice(1).map((cell, index) => cell.y - (cells[index]?.y ?? 0))),
  );
  const [a = 0, b = 0] = distances;
  const hasWords = [left, right].every(
    (cells) => median(cells.map((cell) => cell.text.length)) >= 8,
  );
  return hasWords && beside.length < 0.6 * short.length && a < 1.6 * b;
}

/** How far above or below each cell the nearest of the others stands. Both go down the page. */
function offsetsTo(others: readonly Cell[], cells: readonly Cell[]): readonly number[] {
  let at = 0;
  return cells.map(({ y }) => {
    const offset = (index: number) => (others[index]?.y ?? Number.POSITIVE_INFINITY) - y;
    while (Math.abs(offset(at + 1)) <= Math.abs(offset(at))) at += 1;
    return offset(at);
  });
}
