import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import { pick } from '@/model/exchange/settingsKinds';
import { own } from '@/model/own';
import type { NoteData } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import { countNotes } from './writePlan';

type Entries = Readonly<Record<string, unknown>>;

type Stored = Readonly<Record<keyof NoteData, Entries>>;

/** What was saved but is in no row any more. One damaged byte can hide a row from SQLite without an error. */
export type Missing = {
  /** The number of notes and pages. */
  readonly notes: number;
  /** Those of their ids that are still listed on days, on pages or in notes. */
  readonly named: ReadonlySet<string>;
  /** The names of settings. */
  readonly settings: readonly string[];
};

const NONE: ReadonlySet<string> = new Set();

/** Finds what a stored state has lost. `count` is the number of notes and pages saved, if that is known. */
export function findMissing(stored: Stored, count: number | null): Omit<Missing, 'settings'> {
  const notes = count === null ? null : count - countNotes(stored);
  if (notes !== null && notes <= 0) return { notes: 0, named: NONE };
  const named = findNamed(stored);
  return { notes: notes ?? named.size, named };
}

/**
 * Listed ids without a record. A record and the lists with its id are saved together, so it must have been
 * lost.
 */
function findNamed({ blocks, days, pages }: Stored): Set<string> {
  const onPages = Object.values(pages).map((page) => isPlainRecord(page) && page.blockIds);
  const listed = [...Object.values(days), ...onPages].filter(Array.isArray).flat();
  const pagesOfNotes = Object.values(blocks).map((block) => isPlainRecord(block) && block.pageId);
  return new Set([
    ...listed.filter(isText).filter((id) => !Object.hasOwn(blocks, id)),
    ...pagesOfNotes.filter(isText).filter((id) => !Object.hasOwn(pages, id)),
  ]);
}

/** Any number of missing settings counts as one note. */
export const countMissing = ({ notes, settings }: Missing) => notes + Math.min(settings.length, 1);

/**
 * Takes the missing notes and pages from an older state: first those whose ids are known, then the latest
 * that were never deleted, and no more than are missing.
 */
export function takeMissing(
  { notes, named }: Missing,
  { data, settings }: SavedState,
  older: NoteData,
): Pick<NoteData, 'blocks' | 'pages'> {
  const isGone = ({ id }: { readonly id: string }) =>
    !own(data.blocks, id) && !own(data.pages, id) && !own(settings.syncTombstones, id);
  const gone = [...Object.values(older.blocks), ...Object.values(older.pages)]
    .filter(isGone)
    .sort((a, b) => Number(named.has(b.id)) - Number(named.has(a.id)) || b.updatedAt - a.updatedAt);
  const taken = new Set(gone.slice(0, notes).map(({ id }) => id));
  const isTaken = (id: string) => taken.has(id);
  return { blocks: pick(older.blocks, isTaken), pages: pick(older.pages, isTaken) } as NoteData;
}
