import { focusKeys } from '@/model/notes/focusKeys';
import type { Block } from '@/model/records';
import { useUI } from '@/state/useUI';
import { impactAsync } from '@/ui/haptics';
import { beginEdit } from '../edits/editSession';
import { openPickerFor } from '../toolbar/picker/picker';

/** Opens a note that was just added, and asks what it shall hold. */
export function beginWithPicker({ id, dayKey, segments: [first] }: Block): void {
  if (!first) return;
  void impactAsync('light');
  beginEdit(id, dayKey);
  useUI.getState().markEdited(first.id);
  openPickerFor(focusKeys.seg(first.id));
}
