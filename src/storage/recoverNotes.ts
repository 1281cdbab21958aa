import { isPlainRecord, validBlock, validPage } from '@/model/checkRecords';
import { isValidDayKey } from '@/model/dayKey';
import { own } from '@/model/own';
import type { Block, DayKey, NoteData, Page } from '@/model/records';

type Blocks = Readonly<Record<string, Block>>;
type Pages = Readonly<Record<string, Page>>;

/**
 * Stored notes with everything unusable left out and every note in exactly one place. `dropped`
 * counts the notes and pages left out. Null when the data doesn't have the shape of notes at all.
 */
export function recoverNotesData(data: unknown): { data: NoteData; dropped: number } | null {
  if (!isPlainRecord(data) || !isPlainRecord(data.blocks) || !isPlainRecord(data.days)) return null;
  const storedPages = isPlainRecord(data.pages) ? data.pages : {};
  const blocks = pickValid(data.blocks, validBlock);
  const pages = pickValid(storedPages, validPage);
  return {
    data: placeNotes(blocks, data.days, pages),
    dropped: count(data.blocks) - count(blocks) + count(storedPages) - count(pages),
  };
}

const count = (map: object) => Object.keys(map).length;

/** The entries that pass the check and stand under their own id. */
function pickValid<T extends { readonly id: string }>(
  entries: Readonly<Record<string, unknown>>,
  isValid: (value: unknown) => value is T,
): Record<string, T> {
  const valid: Record<string, T> = {};
  for (const [id, value] of Object.entries(entries)) {
    if (isValid(value) && value.id === id) valid[id] = value;
  }
  return valid;
}

/**
 * Puts every note in its one place: the page it names, else the first day list that names it, else
 * the end of its own day. The day lists may hold anything.
 */
export function placeNotes(
  blocks: Blocks,
  days: Readonly<Record<string, unknown>>,
  pages: Pages,
): NoteData {
  const onPages = placeOnPages(blocks, pages);
  return { ...onPages, days: placeOnDays(onPages.blocks, days) };
}

function placeOnPages(blocks: Blocks, pages: Pages): { blocks: Blocks; pages: Pages } {
  const placedBlocks: Record<string, Block> = { ...blocks };
  const placedPages: Record<string, Page> = {};
  const listed = new Set<string>();
  for (const page of Object.values(pages)) {
    const blockIds = page.blockIds.filter(
      (id) => own(blocks, id)?.pageId === page.id && isFirst(listed, id),
    );
    placedPages[page.id] = blockIds.length === page.blockIds.length ? page : { ...page, blockIds };
  }
  for (const block of Object.values(blocks)) {
    if (block.pageId === undefined || listed.has(block.id)) continue;
    const page = own(placedPages, block.pageId);
    if (page) placedPages[page.id] = { ...page, blockIds: [...page.blockIds, block.id] };
    else placedBlocks[block.id] = withoutPage(block);
  }
  return { blocks: placedBlocks, pages: placedPages };
}

function placeOnDays(
  blocks: Blocks,
  days: Readonly<Record<string, unknown>>,
): Record<DayKey, readonly string[]> {
  const placed: Record<DayKey, string[]> = {};
  const listed = new Set<string>();
  const belongs = (id: unknown) => {
    const block = typeof id === 'string' ? own(blocks, id) : undefined;
    return block !== undefined && block.pageId === undefined && isFirst(listed, block.id);
  };
  for (const [dayKey, ids] of Object.entries(days)) {
    if (!isValidDayKey(dayKey) || !Array.isArray(ids)) continue;
    const kept = ids.filter(belongs);
    if (kept.length > 0) placed[dayKey] = kept;
  }
  for (const block of Object.values(blocks)) {
    if (listed.has(block.id) || !needsDay(block)) continue;
    placed[block.dayKey] ??= [];
    placed[block.dayKey]?.push(block.id);
  }
  return placed;
}

/** Notes received from other people stand at the top of Today: on a day list they'd show twice. */
function needsDay(block: Block): boolean {
  const isReceived = block.shared?.mine === false;
  return block.pageId === undefined && !block.standalone && !isReceived;
}

function withoutPage({ pageId: _, ...block }: Block): Block {
  return block;
}

/** Remembers the id and tells whether it is new. */
function isFirst(seen: Set<string>, id: string): boolean {
  return seen.size < seen.add(id).size;
}
