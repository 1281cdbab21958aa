import type { EditOutcome } from '@/model/notes/editOutcome';
import { makeRow } from '@/model/notes/makeBlock';
import type { Row, Segment } from '@/model/records';
import { itemFromLine } from '@/model/rows/listTools';
import { rowListAround } from '@/model/rows/rowLists';
import { visibleText, visibleToRaw } from '@/model/text/inlineMarks';
import { readMark } from '@/model/text/listMarks';
import { settleTimelineRow, settleTypedRow } from '@/smart/typedRow';

type PastedLines = EditOutcome & {
  /** The rows that were split into their columns: their times are typed ones, and not yet settled. */
  readonly split: readonly string[];
};

/**
 * Several lines in the text of one row become rows of their own, without the bullets and boxes that
 * they had elsewhere. `caret` is where they were pasted, in visible characters: "mango" in front of
 * "milk" could as well have come behind its first letter.
 */
export function pasteLines(
  segments: readonly Segment[],
  segId: string,
  rowId: string,
  text: string,
  caret: number,
): PastedLines | null {
  const at = segments.findIndex(({ id }) => id === segId);
  const segment = segments[at];
  const list = segment && rowListAround(segment, rowId);
  if (!list) return null;
  const { rows } = list;
  const index = rows.findIndex(({ id }) => id === rowId);
  const row = rows[index];
  if (!row) return null;

  const before = row.text.slice(0, visibleToRaw(row.text, caret));
  const lines = onLinesOfTheirOwn(text, before)
    .split('\n')
    .filter((line) => line.trim());
  // A tick, a time or an amount stays with the words it was for.
  const kept = row.text && caret === 0 ? lines.length - 1 : 0;
  const behind = visibleText(row.text).length - caret;
  const split: string[] = [];
  const pasted = lines.map((line, place): Row => {
    if (place === 0 && kept === 0 && row.text) return { ...row, text: line };
    const { text: words, done } = itemFromLine(line);
    const made = place === kept ? { ...row, text: words } : makeRow(list.kind, words);
    if ('done' in made) return { ...made, done: made.done || done };
    // The last line may go on with words that stood there.
    if (behind > 0 && place === lines.length - 1) return made;
    const placed = inColumns(made, rows.slice(0, index));
    if (placed !== made) split.push(made.id);
    return placed;
  });
  const last = pasted.at(-1);
  if (!last) return null;

  return {
    segments: segments.with(at, list.put(rows.toSpliced(index, 1, ...pasted))),
    split,
    focus: list.focusKey(last),
    end: visibleToRaw(last.text, Math.max(0, visibleText(last.text).length - behind)),
  };
}

/** Splits a line into the row's columns, as if it were typed: 'Cake 38,50' has an amount. */
function inColumns(row: Row, above: readonly Row[]): Row {
  if ('label' in row) {
    const typed = { ...row, label: row.text, text: '' };
    const placed = settleTimelineRow([...above.filter((other) => 'label' in other), typed], typed);
    if (placed.label && placed.text) return placed;
  }
  return 'label' in row || 'time' in row || 'count' in row || 'amount' in row
    ? settleTypedRow(row, true)
    : row;
}

/**
 * Puts pasted list items on lines of their own, so that the first doesn't join the words before the
 * caret.
 */
function onLinesOfTheirOwn(text: string, before: string): string {
  if (!before.trim() || !text.startsWith(before)) return text;
  const pasted = text.slice(before.length);
  const [first = ''] = pasted.split('\n', 1);
  return readMark(first) ? `${before}\n${pasted}` : text;
}
