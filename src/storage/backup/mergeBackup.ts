import { lockTombstone } from '@/model/exchange/tombstone';
import { isSame } from '@/model/isSame';
import { valuesOf } from '@/model/layeredMap';
import { newId } from '@/model/newId';
import { withNewIds } from '@/model/notes/reuse';
import { isUntouchedCopy } from '@/model/notes/schedules';
import { own } from '@/model/own';
import { lockedPageOf } from '@/model/pages/lockedPageOf';
import type { Block, DayKey, NoteData, Page } from '@/model/records';
import type { Tombstones } from '@/model/settings';
import type { Backup } from './parseBackup';

/** What became of a backup's notes. A page counts as its notes, and as one when it has none. */
export type MergeCounts = {
  readonly added: number;
  readonly unchanged: number;
  /** Different here and in the backup, whose version came as a copy. */
  readonly conflictsKept: number;
  /** Entries of the backup's day lists that name no note. */
  readonly skipped: number;
  /** Shared when the backup was made, and now the user's own. */
  readonly detached: number;
};

/** The merge in progress. A backup may have thousands of notes, so they are added in place. */
type Merge = {
  readonly blocks: Record<string, Block>;
  readonly pages: Record<string, Page>;
  readonly tombstones: Tombstones;
  /** What each day gets, after the notes it has. */
  readonly arrivals: Map<DayKey, string[]>;
  readonly counts: { -readonly [K in keyof MergeCounts]: number };
  /** Whether an earlier restore has already added this content as a copy. */
  readonly hasCopy: (content: string) => boolean;
};

/**
 * Adds the notes of a backup to those on this device. Nothing here is changed or removed: a note that
 * differs in the backup is added as a copy. The backup may be older than a lock. So whatever is locked here,
 * was locked when it was deleted, or is now on a locked page, comes back behind that lock.
 */
export function mergeBackup(
  current: NoteData,
  backup: Backup,
  tombstones: Tombstones = {},
): { readonly data: NoteData; readonly counts: MergeCounts } {
  const merge: Merge = {
    blocks: { ...current.blocks },
    pages: { ...current.pages },
    tombstones,
    arrivals: new Map(),
    counts: { added: 0, unchanged: 0, conflictsKept: 0, skipped: 0, detached: 0 },
    hasCopy: copiesIn(current),
  };
  const waiting = new Map(backup.blocks.map((block) => [block.id, block]));
  const take = (ids: readonly string[], belongs: (block: Block) => boolean): Block[] =>
    ids.flatMap((id) => {
      const block = waiting.get(id);
      if (!block || !belongs(block)) return [];
      waiting.delete(id);
      return block;
    });

  // In a damaged backup, a page may not list all its notes. On a day, those of a locked page could be read by anyone.
  const idsByPage = new Map(backup.pages.map(({ id, blockIds }) => [id, [...blockIds]]));
  for (const { id, pageId = '' } of backup.blocks) idsByPage.get(pageId)?.push(id);
  const pages = backup.pages.map((page) => ({
    page,
    notes: take(idsByPage.get(page.id) ?? [], ({ pageId }) => pageId === page.id),
  }));
  const known = new Set(backup.blocks.map(({ id }) => id));
  for (const ids of Object.values(backup.days)) {
    merge.counts.skipped += ids.filter((id) => !known.has(id)).length;
    for (const block of take(ids, () => true)) addNote(merge, block, true);
  }
  for (const { page, notes } of pages) addPage(merge, page, notes);
  for (const block of waiting.values()) addNote(merge, block, !block.saved);

  const { blocks, arrivals, counts } = merge;
  if (counts.added + counts.conflictsKept === 0) return { data: current, counts };
  const days = { ...current.days };
  for (const [dayKey, ids] of arrivals) days[dayKey] = [...(own(days, dayKey) ?? []), ...ids];
  return { data: { blocks, days, pages: merge.pages }, counts };
}

/** Adds a note to its day, or else to the Saved list alone. */
function addNote(merge: Merge, block: Block, onDay: boolean): void {
  const { blocks, pages, arrivals, counts, hasCopy } = merge;
  const here = own(blocks, block.id);
  if (
    here &&
    (isSameContent(here, block) || isUntouchedCopy(block) || hasCopy(comparableContent(block)))
  ) {
    counts.unchanged += 1;
    return;
  }
  // An untouched copy of a repeating note is replaced: otherwise the day would have that note twice.
  const isOnDay = here && !here.pageId && here.dayKey === block.dayKey;
  const takesPlace = onDay && isOnDay && isUntouchedCopy(here);
  const isConflict = here && !takesPlace;
  counts[isConflict ? 'conflictsKept' : 'added'] += 1;
  if (block.shared) counts.detached += 1;
  const added = unshared(isConflict ? copyNote(block) : block);
  const { pageId: _page, standalone: _alone, ...note } = added;
  const locked = own(pages, lockedPageOf(merge, { blockId: block.id }) ?? '');
  if (locked) {
    blocks[note.id] = { ...note, pageId: locked.id };
    pages[locked.id] = { ...locked, blockIds: [...locked.blockIds, note.id] };
    return;
  }
  blocks[note.id] = !onDay && note.saved ? { ...note, standalone: true } : note;
  if (!onDay || takesPlace) return;
  const ids = arrivals.get(note.dayKey);
  if (ids) ids.push(note.id);
  else arrivals.set(note.dayKey, [note.id]);
}

function addPage(merge: Merge, page: Page, all: readonly Block[]): void {
  const { blocks, pages, tombstones, counts, hasCopy } = merge;
  const isLockedElsewhere = ({ id }: Block) =>
    ![null, page.id].includes(lockedPageOf(merge, { blockId: id }));
  const notes = all.filter((note) => !isLockedElsewhere(note));
  for (const note of all.filter(isLockedElsewhere)) addNote(merge, note, false);
  const here = own(pages, page.id);
  const isHere = here && isSameContent(here, page) && notes.every((note) => isIn(blocks, note));
  if (isHere || (here && hasCopy(comparableContent(page, notes)))) {
    counts.unchanged += notes.length;
    return;
  }
  counts[here ? 'conflictsKept' : 'added'] += Math.max(1, notes.length);
  counts.detached += [page, ...notes].filter(({ shared }) => shared).length;
  const id = here ? newId() : page.id;
  const placed = notes.map((note) => {
    const isTaken = here || own(blocks, note.id);
    return { ...unshared(isTaken ? copyNote(note) : note), pageId: id };
  });
  for (const note of placed) blocks[note.id] = note;
  const blockIds = placed.map((note) => note.id);
  const isLocked = here ? here.locked : Object.hasOwn(tombstones, lockTombstone(page.id));
  pages[id] = { ...unshared(page), id, blockIds, ...(isLocked && { locked: true }) };
}

const copyNote = (block: Block): Block => ({
  ...block,
  id: newId(),
  segments: block.segments.map((segment) => withNewIds(segment)),
});

function unshared<T extends Block | Page>({ shared: _, ...record }: T): Omit<T, 'shared'> {
  return record;
}

/** Compares two versions, but for their sharing, their lock and the time of their last edit. */
function isSameContent<T extends Block | Page>(a: T, b: T): boolean {
  const content = (record: T) => ({
    ...record,
    shared: undefined,
    locked: undefined,
    updatedAt: 0,
  });
  return isSame(content(a), content(b));
}

function isIn(blocks: Readonly<Record<string, Block>>, block: Block): boolean {
  const here = own(blocks, block.id);
  return here !== undefined && isSameContent(here, block);
}

/** Properties in which a copy may differ from its original. */
const DIFFERENT_IN_COPIES = new Set([
  'id',
  'updatedAt',
  'shared',
  'locked',
  'pageId',
  'standalone',
  'blockIds',
]);

/** What a copy has in common with its original, as JSON. */
function comparableContent(...records: readonly unknown[]): string {
  return JSON.stringify(records, (name, value) =>
    DIFFERENT_IN_COPIES.has(name) ? undefined : value,
  );
}

/** Recognises copies from an earlier restore: restoring the same backup again must not add them twice. */
function copiesIn({ blocks, pages }: NoteData): (content: string) => boolean {
  let contents: Set<string> | undefined;
  return (content) => {
    contents ??= new Set([
      ...valuesOf(blocks).map((block) => comparableContent(block)),
      ...Object.values(pages).map((page) =>
        comparableContent(
          page,
          page.blockIds.flatMap((id) => own(blocks, id) ?? []),
        ),
      ),
    ]);
    return contents.has(content);
  };
}
