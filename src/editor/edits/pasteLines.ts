import { isRowSegment } from '@/model/kinds';
import type { EditOutcome } from '@/model/notes/editing';
import { focusKeys } from '@/model/notes/focusKeys';
import { itemFromLine } from '@/model/notes/listTools';
import { makeRow } from '@/model/notes/makeBlock';
import type { Row, Segment } from '@/model/records';
import { withRows } from '@/model/segmentRows';
import { findChange } from '@/model/text/inlineEdits';

/**
 * Several lines in the text of one row become rows of their own, without the bullets and boxes that
 * they had elsewhere.
 */
export function pasteLines(
  segments: readonly Segment[],
  segId: string,
  rowId: string,
  text: string,
): EditOutcome | null {
  const at = segments.findIndex(({ id }) => id === segId);
  const segment = segments[at];
  if (!segment || !isRowSegment(segment)) return null;
  const rows: readonly Row[] = segment.items;
  const index = rows.findIndex(({ id }) => id === rowId);
  const row = rows[index];
  if (!row) return null;

  const lines = text.split('\n').filter((line) => line.trim());
  const pasted = lines.map((line, place): Row => {
    if (place === 0 && row.text) return { ...row, text: line };
    const { text: words, done } = itemFromLine(line);
    const made = place === 0 ? { ...row, text: words } : makeRow(segment.type, words);
    return 'done' in made ? { ...made, done: made.done || done } : made;
  });
  const last = pasted.at(-1);
  if (!last) return null;

  const textAfter = row.text.length - findChange(row.text, text).replaced.end;
  return {
    segments: segments.with(at, withRows(segment, rows.toSpliced(index, 1, ...pasted))),
    focus: focusKeys.item(last.id),
    end: last.text.length - textAfter,
  };
}
