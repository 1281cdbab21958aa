import { abandonEdit } from '@/editor/edits/abandonEdit';
import { isListSegment } from '@/model/kinds';
import { mapChanged } from '@/model/mapChanged';
import { carriedItemId, type LooseEnd, notOnTodayYet } from '@/model/notes/looseEnds';
import { own } from '@/model/own';
import type { Block, ListItem, Segment } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { notificationAsync } from '@/ui/haptics';

/** Puts what was left open on Today's list. If there are several items, a toast offers to undo it. */
export function carryToToday(entries: readonly LooseEnd[]): void {
  const { data, addLooseEnds } = useNotes.getState();
  const { length } = notOnTodayYet(data, entries, todayKey());
  addLooseEnds(entries);
  void notificationAsync('success');
  // Today's list is a copy that only this user has. The other members still see the items in the shared note.
  const isShared = entries.some(({ blockId }) => own(data.blocks, blockId)?.shared);
  const message = messageFor(length) + (isShared && length > 0 ? ', only for you' : '');
  if (length > 1) offerUndo(message, undoCarry(entries, data.blocks));
  else useUI.getState().showToast({ kind: 'info', message, durationMs: isShared ? 4000 : 2200 });
}

function messageFor(added: number): string {
  if (added === 0) return 'Already on Today';
  return added === 1 ? 'Added to Today' : `${added} added to Today`;
}

/**
 * Returns a function that removes the added items from Today. Those that the user has ticked or changed since stay there,
 * and the calendar doesn't offer them again.
 */
function undoCarry(entries: readonly LooseEnd[], before: Readonly<Record<string, Block>>) {
  const { data } = useNotes.getState();
  const today = todayKey();
  const changed = (data.days[today] ?? [])
    .flatMap((id) => own(data.blocks, id) ?? [])
    .filter((note) => own(before, note.id) !== note);
  const listedBefore = new Set(changed.flatMap(({ id }) => itemsOf(own(before, id))));
  const added = new Set(changed.flatMap(itemsOf).filter((item) => !listedBefore.has(item)));
  return () => {
    const { deleteBlock, setSegments, updateSettings, settings } = useNotes.getState();
    const noteNow = (id: string) => own(useNotes.getState().data.blocks, id);
    for (const { id, segments } of changed) {
      const earlier = own(before, id)?.segments;
      if (noteNow(id)?.segments !== segments) setSegments(id, (now) => withoutItems(now, added));
      else if (earlier) setSegments(id, () => earlier);
      else if (deleteBlock(id)) abandonEdit(id);
    }
    const left = new Set(changed.flatMap(({ id }) => itemsOf(noteNow(id))).map(({ id }) => id));
    const removed = entries.filter((entry) => !left.has(carriedItemId(entry, today)));
    const open = new Set(removed.map(({ key }) => key));
    updateSettings({ looseEndsHandled: settings.looseEndsHandled.filter((key) => !open.has(key)) });
  };
}

const itemsOf = (note: Block | undefined): readonly ListItem[] =>
  note?.segments.filter(isListSegment).flatMap(({ items }) => items) ?? [];

/** The segments without these items. A list of nothing else stays as it is. */
const withoutItems = (segments: readonly Segment[], gone: ReadonlySet<ListItem>) =>
  mapChanged(segments, (segment) => {
    if (!isListSegment(segment)) return segment;
    const items = segment.items.filter((item) => !gone.has(item));
    const isChanged = items.length > 0 && items.length < segment.items.length;
    return isChanged ? { ...segment, items } : segment;
  });
