import { beginEdit } from '@/editor/edits/editSession';
import { firstContentKey } from '@/model/notes/focusKeys';
import { tomorrowList } from '@/model/notes/tomorrowList';
import { own } from '@/model/own';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/state/useNotes';

/** Opens the list for tomorrow, and closes the card that asked for it. */
export function startTomorrow(today: DayKey): void {
  const { data, addBlock, updateSettings } = useNotes.getState();
  const list = tomorrowList(data, today, Date.now());
  if (!own(data.blocks, list.id)) addBlock(list);
  updateSettings({ windDownDismissed: today });
  beginEdit(list.id, today, firstContentKey(list.segments) ?? undefined);
}
