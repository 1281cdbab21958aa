import { isRowSegment } from '@/model/kinds';
import type { Row } from '@/model/records';
import { withRows } from '@/model/rows/segmentRows';
import { toggleStyle } from '@/model/text/inlineEdits';
import type { InlineStyle } from '@/model/text/inlineMarks';
import { useUI } from '@/state/useUI';
import { segmentOfKey } from './segmentOfKey';
import { segmentsOf, writeSegment } from './writeNote';

/** Gives the selected words a style, or takes it away. Only texts and rows hold styles. */
export function applyInline(blockId: string, style: InlineStyle): void {
  const { focusedKey, selection, markEdited, requestFocus } = useUI.getState();
  const segment = focusedKey && segmentOfKey(segmentsOf(blockId), focusedKey);
  if (!segment) return;

  const [field, id] = focusedKey.split(':');
  if (field === 'seg' && segment.type === 'text') {
    const styled = toggleStyle(segment.text, selection, style);
    markEdited(segment.id);
    writeSegment(blockId, segment.id, () => ({ ...segment, text: styled.text }));
    requestFocus(focusedKey, styled.selection, true);
  } else if (field === 'item' && isRowSegment(segment)) {
    const rows: readonly Row[] = segment.items;
    const row = rows.find((item) => item.id === id);
    if (!row) return;
    const styled = toggleStyle(row.text, selection, style);
    const changed = rows.with(rows.indexOf(row), { ...row, text: styled.text });
    markEdited(segment.id);
    writeSegment(blockId, segment.id, () => withRows(segment, changed));
    requestFocus(focusedKey, styled.selection, true);
  }
}
