import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import { pick } from '@/model/exchange/settingsKinds';
import { own } from '@/model/own';
import type { NoteData } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import { countNotes } from './writePlan';

type Entries = Readonly<Record<string, unknown>>;

type Stored = Readonly<Record<keyof NoteData, Entries>>;

/** What was saved and no row holds. One wrong byte can hide a row from SQLite without a word. */
export type Missing = {
  /** How many notes and pages. */
  readonly notes: number;
  /** Their ids, as far as others name them. */
  readonly named: ReadonlySet<string>;
  /** The names of settings. */
  readonly settings: readonly string[];
};

const NONE: ReadonlySet<string> = new Set();

/** The notes and pages gone of a stored state. `count` is how many there were; earlier versions never counted. */
export function findMissing(stored: Stored, count: number | null): Omit<Missing, 'settings'> {
  const notes = count === null ? null : count - countNotes(stored);
  if (notes !== null && notes <= 0) return { notes: 0, named: NONE };
  const named = findNamed(stored);
  return { notes: notes ?? named.size, named };
}

/** The ids that lists and notes name and that aren't there: a record is saved together with what names it. */
function findNamed({ blocks, days, pages }: Stored): Set<string> {
  const onPages = Object.values(pages).map((page) => isPlainRecord(page) && page.blockIds);
  const listed = [...Object.values(days), ...onPages].filter(Array.isArray).flat();
  const pagesOfNotes = Object.values(blocks).map((block) => isPlainRecord(block) && block.pageId);
  return new Set([
    ...listed.filter(isText).filter((id) => !Object.hasOwn(blocks, id)),
    ...pagesOfNotes.filter(isText).filter((id) => !Object.hasOwn(pages, id)),
  ]);
}

/** The settings count as one more note. */
export const countMissing = ({ notes, settings }: Missing) => notes + Math.min(settings.length, 1);

/**
 * The missing notes and pages that an older state has: those that are named, then the latest of what was
 * never deleted, and no more than are missing.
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
