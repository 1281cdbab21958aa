import { isRowSegment } from '@/model/kinds';
import type { Row } from '@/model/records';
import { toggleStyle } from '@/model/text/inlineEdits';
import type { InlineStyle } from '@/model/text/inlineMarks';
import { useUI } from '@/state/useUI';
import { changeItem } from './operations';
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
    const row = segment.items.find((item: Row) => item.id === id);
    if (!row) return;
    const styled = toggleStyle(row.text, selection, style);
    changeItem(blockId, segment.id, row.id, styled.text);
    requestFocus(focusedKey, styled.selection, true);
  }
}
