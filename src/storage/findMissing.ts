import { isPlainRecord, isText } from '@/model/exchange/checkRecords';
import { own } from '@/model/own';
import type { NoteData } from '@/model/records';

type Entries = Readonly<Record<string, unknown>>;

type Stored = Readonly<Record<keyof NoteData, Entries>>;

/** Ids of notes and of pages that no row holds. */
export type Missing = {
  readonly blocks: readonly string[];
  readonly pages: readonly string[];
};

/**
 * What day lists, pages and notes name and isn't there. A record is always saved together with what
 * names it, so only damage parts them: one wrong byte can hide a row from SQLite without a word.
 */
export function findMissing(stored: Stored, placed: NoteData): Missing {
  // What was put in its place was found, and nearly always that is all there is.
  const isWhole = placed.blocks === stored.blocks && countListed(placed) === countListed(stored);
  if (isWhole) return { blocks: [], pages: [] };
  const { blocks, days, pages } = stored;
  const missing = { blocks: new Set<string>(), pages: new Set<string>() };
  const look = (records: Entries, id: unknown, gone: Set<string>) => {
    if (isText(id) && !Object.hasOwn(records, id)) gone.add(id);
  };
  for (const ids of listsIn({ days, pages })) {
    for (const id of ids) look(blocks, id, missing.blocks);
  }
  for (const block of Object.values(blocks)) {
    if (isPlainRecord(block)) look(pages, block.pageId, missing.pages);
  }
  return { blocks: [...missing.blocks], pages: [...missing.pages] };
}

const listsIn = ({ days, pages }: Pick<Stored, 'days' | 'pages'>): (readonly unknown[])[] => {
  const onPages = Object.values(pages).map((page) => isPlainRecord(page) && page.blockIds);
  return [...Object.values(days), ...onPages].filter(Array.isArray);
};

const countListed = (stored: Stored) => listsIn(stored).reduce((sum, ids) => sum + ids.length, 0);

export const countMissing = ({ blocks, pages }: Missing) => blocks.length + pages.length;

/** Those of the missing notes and pages that these notes have. */
export function takeMissing({ blocks, pages }: Missing, from: NoteData) {
  return { blocks: pick(from.blocks, blocks), pages: pick(from.pages, pages) };
}

function pick<V>(records: Readonly<Record<string, V>>, ids: readonly string[]): Record<string, V> {
  const entries = ids.flatMap((id) => {
    const record = own(records, id);
    return record === undefined ? [] : [[id, record] as const];
  });
  return Object.fromEntries(entries);
}
