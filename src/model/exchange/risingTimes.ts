import { isSame } from '@/model/isSame';
import { whereTheyDiffer, withChanges } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Block, Millis, NoteData, Page } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import type { Tombstones } from '@/model/settings';

// Of two versions of a note the later one wins, but the clocks of two devices can differ by minutes. So each change
// or deletion gets a later time than the version that it replaces, even if that comes from a device whose clock is
// ahead.

type Records<T> = Readonly<Record<string, T>>;

/** The time of a change to a record that was last changed at `before`. */
export const laterThan = (before: Millis, now: Millis): Millis => Math.max(now, before + 1);

/** The state after an action, with every changed or deleted record later than it was before. */
export function withRisingTimes(before: SavedState, after: SavedState): SavedState {
  const data = before.data === after.data ? after.data : raiseData(before.data, after.data);
  const old = before.settings.syncTombstones;
  const recent = after.settings.syncTombstones;
  const syncTombstones = old === recent ? recent : raiseTombstones(before.data, old, recent);
  if (data === after.data && syncTombstones === recent) return after;
  return { data, settings: { ...after.settings, syncTombstones } };
}

function raiseData(before: NoteData, after: NoteData): NoteData {
  const blocks = raise(before.blocks, after.blocks, (block) => block);
  // Without `blockIds`: each note also names its page, so the page needs no new time for them.
  const pages = raise(before.pages, after.pages, (page) => ({ ...page, blockIds: [] }));
  const isUntouched = blocks === after.blocks && pages === after.pages;
  return isUntouched ? after : { ...after, blocks, pages };
}

function raise<T extends Block | Page>(
  before: Records<T>,
  after: Records<T>,
  contentOf: (record: T) => T,
): Records<T> {
  if (before === after) return after;
  const [old, recent] = whereTheyDiffer(before, after);
  const raised = Object.entries(recent).flatMap(([id, record]) => {
    const last = own(old, id);
    if (!last || record.updatedAt > last.updatedAt) return [];
    const isUnchanged =
      record.updatedAt === last.updatedAt && isSame(contentOf(record), contentOf(last));
    return isUnchanged ? [] : [[id, { ...record, updatedAt: last.updatedAt + 1 }] as const];
  });
  return raised.length > 0 ? withChanges(after, Object.fromEntries(raised)) : after;
}

function raiseTombstones(data: NoteData, before: Tombstones, after: Tombstones): Tombstones {
  const raised = Object.entries(after).flatMap(([id, deletedAt]) => {
    if (own(before, id) === deletedAt) return [];
    const last = own(data.blocks, id) ?? own(data.pages, id);
    return last && last.updatedAt > deletedAt ? [[id, last.updatedAt] as const] : [];
  });
  return raised.length > 0 ? { ...after, ...Object.fromEntries(raised) } : after;
}
