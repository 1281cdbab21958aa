import type { Row, Segment } from '@/model/records';
import type { EditOutcome } from './editOutcome';
import { focusKeys } from './focusKeys';
import { makeTextSegment } from './makeBlock';
import { type RowList, rowListAround } from './rowLists';
import { endOfTable } from './tables';

/** Backspace in an empty text removes it. The line above it, which has no field, goes before it. */
export function backspaceEmptyText(
  segments: readonly Segment[],
  segId: string,
): EditOutcome | null {
  const at = segments.findIndex((segment) => segment.id === segId);
  if (segments[at - 1]?.type !== 'divider') return removeAt(segments, at);
  return { segments: segments.toSpliced(at - 1, 1), focus: focusKeys.seg(segId), end: 0 };
}

/** The writer goes on beside it. In the place of a note's only segment there is a text to write in. */
export function removeSegment(segments: readonly Segment[], segId: string): EditOutcome | null {
  const at = segments.findIndex((segment) => segment.id === segId);
  if (at < 0 || segments.length > 1) return removeAt(segments, at);
  const text = makeTextSegment();
  return { segments: [text], focus: focusKeys.seg(text.id) };
}

/** Removes a segment that isn't the note's only one, and goes to its neighbour. */
export function removeAt(segments: readonly Segment[], at: number): EditOutcome | null {
  const neighbour = segments[at === 0 ? 1 : at - 1];
  if (at < 0 || !neighbour) return null;
  return { segments: segments.toSpliced(at, 1), ...endOfSegment(neighbour) };
}

/** Where the caret goes. */
type Caret = Pick<EditOutcome, 'focus' | 'end'>;

const endOf = (focus: string, text: string): Caret => ({ focus, end: text.length });
export const endOfRow = (list: RowList, row: Row) => endOf(list.keyOf(row), row.text);

/** Behind the last words of a segment. */
function endOfSegment(segment: Segment): Caret {
  const { id } = segment;
  switch (segment.type) {
    case 'text':
    case 'heading':
    case 'callout':
    case 'toggle':
      return endOf(focusKeys.seg(id), segment.text);
    case 'quote':
      return segment.who
        ? endOf(focusKeys.who(id), segment.who)
        : endOf(focusKeys.seg(id), segment.text);
    case 'link':
      return { focus: focusKeys.link(id) };
    case 'sketch':
      return { focus: focusKeys.sketch(id) };
    case 'table':
      return endOfTable(segment);
    case 'divider':
    case 'location':
    case 'photo':
      return { focus: null };
    default: {
      const last: Row | undefined =
        segment.type === 'columns' ? segment.right.items.at(-1) : segment.items.at(-1);
      const list = last && rowListAround(segment, last.id);
      return list ? endOfRow(list, last) : { focus: null };
    }
  }
}
