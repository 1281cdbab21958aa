import { isPlainRecord, isText } from '@/model/exchange/checkRecords';
import { own } from '@/model/own';
import type { NoteData } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import { countNotes } from './writePlan';

type Entries = Readonly<Record<string, unknown>>;

type Stored = Readonly<Record<keyof NoteData, Entries>>;

/** What was saved and no row holds. One wrong byte can hide a row from SQLite without a word. */
export type Missing = {
  /** Ids of notes and of pages. */
  readonly blocks: readonly string[];
  readonly pages: readonly string[];
  /** How many more notes and pages there were. Nothing names them. */
  readonly others: number;
  /** Names of settings. */
  readonly settings: readonly string[];
};

/** What is gone of a stored state. `count` is how many notes and pages there were, if that is known. */
export function findMissing(
  stored: Stored,
  placed: NoteData,
  count: number | null,
  settings: readonly string[],
): Missing {
  const named = findNamed(stored, placed);
  const known = countNotes(stored) + named.blocks.length + named.pages.length;
  return { ...named, others: Math.max(0, (count ?? 0) - known), settings };
}

/** Notes and pages that others name and that aren't there: they are always saved together. */
function findNamed(stored: Stored, placed: NoteData): Pick<Missing, 'blocks' | 'pages'> {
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

/** The settings count as one more note. */
export const countMissing = ({ blocks, pages, others, settings }: Missing) =>
  blocks.length + pages.length + others + Math.min(settings.length, 1);

/** The missing notes and pages that older ones include. What was deleted since isn't missing. */
export function takeMissing(
  missing: Missing,
  { data, settings }: SavedState,
  older: NoteData,
): Pick<NoteData, 'blocks' | 'pages'> {
  const pick = <R>(records: Entries, ids: readonly string[], from: Readonly<Record<string, R>>) => {
    const named = new Set(ids);
    const isMissing = (id: string) =>
      named.has(id) ||
      (missing.others > 0 && !own(records, id) && !own(settings.syncTombstones, id));
    return Object.fromEntries(Object.entries(from).filter(([id]) => isMissing(id)));
  };
  return {
    blocks: pick(data.blocks, missing.blocks, older.blocks),
    pages: pick(data.pages, missing.pages, older.pages),
  };
}
