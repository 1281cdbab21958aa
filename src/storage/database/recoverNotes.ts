import { isPlainRecord } from '@/model/exchange/checkValues';
import { readBlock, readPage } from '@/model/exchange/readRecords';
import { copyWithChanges } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Block, DayKey, NoteData, Page } from '@/model/records';
import { isValidDayKey } from '@/model/time/dayKey';

type Blocks = Readonly<Record<string, Block>>;
type Pages = Readonly<Record<string, Page>>;

/**
 * Stored notes without anything unreadable, and with every note in exactly one place. `dropped` is the number
 * of notes and pages left out. Null when the data doesn't have the shape of notes at all.
 */
export function recoverNotesData(data: unknown): { data: NoteData; dropped: number } | null {
  if (!isPlainRecord(data) || !isPlainRecord(data.blocks) || !isPlainRecord(data.days)) return null;
  const blocks = keepReadable(data.blocks, readBlock);
  const pages = keepReadable(isPlainRecord(data.pages) ? data.pages : {}, readPage);
  return {
    data: placeNotes(blocks.found, data.days, pages.found),
    dropped: blocks.unreadable.length + pages.unreadable.length,
  };
}

/** The entries that can be read and are stored under their own id, and the keys of all others. */
export function keepReadable<T extends { readonly id: string }>(
  entries: Readonly<Record<string, unknown>>,
  read: (value: unknown) => T | undefined,
): { found: Readonly<Record<string, T>>; unreadable: readonly string[] } {
  const unreadable: string[] = [];
  const changes: [id: string, entry: T | undefined][] = [];
  for (const id of Object.keys(entries)) {
    const entry = read(entries[id]);
    if (entry?.id !== id) {
      unreadable.push(id);
      changes.push([id, undefined]);
    } else if (entry !== entries[id]) changes.push([id, entry]);
  }
  // Copy only if something changed: for thousands of notes that takes longer than checking them.
  const found =
    changes.length > 0 ? copyWithChanges(entries, Object.fromEntries(changes)) : entries;
  return { found: found as Readonly<Record<string, T>>, unreadable };
}

/**
 * Puts every note in exactly one place: the page in its `pageId`, else the first day list that has its id,
 * else the end of the day in its `dayKey`. The day lists are unchecked and may hold anything.
 */
export function placeNotes(
  blocks: Blocks,
  days: Readonly<Record<string, unknown>>,
  pages: Pages,
): NoteData {
  const listed = new Set<string>();
  /** Notes whose `dayKey` or `pageId` didn't match their place. */
  const corrected: Record<string, Block> = {};
  const placed = {
    days: placeOnDays(blocks, days, listed, corrected),
    pages: placeOnPages(blocks, pages, listed),
  };
  const ids = Object.keys(blocks);
  // Nearly always every note is listed already, and this loop has nothing to do.
  for (const id of ids.length > listed.size ? ids : []) {
    const block = blocks[id];
    if (!block || listed.has(id)) continue;
    const page = block.pageId === undefined ? undefined : own(placed.pages, block.pageId);
    if (page) {
      placed.pages[page.id] = { ...page, blockIds: [...page.blockIds, id] };
      continue;
    }
    if (block.pageId !== undefined) corrected[id] = withoutPage(block);
    if (needsDay(block)) placed.days[block.dayKey] = [...(placed.days[block.dayKey] ?? []), id];
  }
  const isWhole = Object.keys(corrected).length === 0;
  return { ...placed, blocks: isWhole ? blocks : { ...blocks, ...corrected } };
}

function placeOnDays(
  blocks: Blocks,
  days: Readonly<Record<string, unknown>>,
  listed: Set<string>,
  corrected: Record<string, Block>,
): Record<DayKey, readonly string[]> {
  const placed: Record<DayKey, readonly string[]> = {};
  for (const [dayKey, ids] of Object.entries(days)) {
    if (!isValidDayKey(dayKey) || !Array.isArray(ids)) continue;
    const kept = ids.filter((id) => {
      const block = typeof id === 'string' ? own(blocks, id) : undefined;
      if (!block || block.pageId !== undefined || isFromOthers(block)) return false;
      if (!isFirst(listed, id)) return false;
      // removeBlock looks for a note on the day in its dayKey.
      if (block.dayKey !== dayKey) corrected[id] = { ...block, dayKey };
      return true;
    });
    // Keep the same array if nothing changed: planWrites compares by identity.
    if (kept.length > 0) placed[dayKey] = kept.length === ids.length ? ids : kept;
  }
  return placed;
}

function placeOnPages(blocks: Blocks, pages: Pages, listed: Set<string>): Record<string, Page> {
  const placed: Record<string, Page> = {};
  for (const page of Object.values(pages)) {
    const belongs = (id: string) => own(blocks, id)?.pageId === page.id && isFirst(listed, id);
    const blockIds = page.blockIds.filter(belongs);
    placed[page.id] = blockIds.length === page.blockIds.length ? page : { ...page, blockIds };
  }
  return placed;
}

/** Notes shared by other people appear at the top of Today. On a day list they would show twice. */
const isFromOthers = ({ shared }: Block): boolean => shared?.mine === false;

const needsDay = (block: Block): boolean => !block.standalone && !isFromOthers(block);

function withoutPage({ pageId: _, ...block }: Block): Block {
  return block;
}

/** Adds the id to the set, and returns whether it was new. */
function isFirst(seen: Set<string>, id: string): boolean {
  return seen.size < seen.add(id).size;
}
