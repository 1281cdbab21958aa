import { visibleToRaw } from '@/model/text/inlineMarks';
import { useUI } from '@/state/useUI';
import { selectedLinesToChecklist } from '../actions/listActions';
import { addInsideBlock } from '../edits/addInsideBlock';
import { segmentOfKey } from '../edits/segmentOfKey';
import { segmentsOf } from '../edits/writeNote';

/** Makes the selected lines a checklist; without a selection, adds one where the caret is. */
export function checklistOrLines(blockId: string): void {
  const { focusedKey, selection } = useUI.getState();
  const segment = focusedKey ? segmentOfKey(segmentsOf(blockId), focusedKey) : undefined;
  const made =
    segment?.type === 'text' &&
    selection.end > selection.start &&
    selectedLinesToChecklist(
      blockId,
      segment.id,
      visibleToRaw(segment.text, selection.start),
      visibleToRaw(segment.text, selection.end),
    );
  if (!made) addInsideBlock(blockId, 'checklist');
}
