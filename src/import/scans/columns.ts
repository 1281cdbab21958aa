import type { TextFragment } from '@/platform/reader/types';
import { type Cell, groupCells, groupRows } from './rows';

/** Shorter columns may be the cells of a table. */
const FEWEST_LINES = 5;
/** More pieces than any readable page has. */
const MOST_PIECES = 5000;
/** Where to look for a gap between columns, in page widths. */
const PLACES = Array.from({ length: 141 }, (_, index) => 0.15 + index * 0.005);

type Split = { readonly left: readonly Cell[]; readonly right: readonly Cell[] };

/**
 * Splits a page into parts in reading order: the text above the columns, each column, and the text below. A table is
 * a single part, since it is read row by row.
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

/** The longest part of the page in which no line crosses `place`. */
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

/** Whether these are columns: both sides have running text, or the lines on each side have their own spacing. */
function isInColumns(split: Split): boolean {
  const { left, right } = split;
  if (linesIn(split) < FEWEST_LINES) return false;
  return (isRunningText(left) && isRunningText(right)) || isApart(left, right);
}

const median = (numbers: readonly number[]): number =>
  numbers.toSorted((a, b) => a - b)[Math.floor(numbers.length / 2)] ?? 0;

/** Whether the lines are long, and most of them as long as the longest. In a table, lengths vary. */
function isRunningText(cells: readonly Cell[]): boolean {
  const widths = cells.map(({ from, to }) => to - from);
  const full = 0.65 * Math.max(...widths);
  return (
    median(cells.map(({ text }) => text.length)) >= 25 &&
    widths.filter((width) => width >= full).length >= 0.7 * cells.length
  );
}

/**
 * Whether the lines on the two sides aren't level with each other, such as ingredients beside a method. In a table
 * they are.
 */
function isApart(left: readonly Cell[], right: readonly Cell[]): boolean {
  const [short, long] = left.length < right.length ? [left, right] : [right, left];
  const offsets = offsetsTo(long, short);
  const usual = median(offsets); // The paper may be slightly tilted in a photo.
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

/** For each cell, the vertical distance to the nearest one of the others. Both lists are sorted from top to bottom. */
function offsetsTo(others: readonly Cell[], cells: readonly Cell[]): readonly number[] {
  let at = 0;
  return cells.map(({ y }) => {
    const offset = (index: number) => (others[index]?.y ?? Number.POSITIVE_INFINITY) - y;
    while (Math.abs(offset(at + 1)) <= Math.abs(offset(at))) at += 1;
    return offset(at);
  });
}
