import { byId } from '@/model/byId';
import { importId } from '@/model/importId';
import { DEFAULT_TEXT_TITLE } from '@/model/kinds';
import { copyWithChanges } from '@/model/layeredMap';
import { own } from '@/model/own';
import { perRecord } from '@/model/perRecord';
import type { Block, DayKey, NoteData, Page, Segment } from '@/model/records';
import { dayKeyFor } from '@/model/time/dayKey';
import type { ImportNote } from './importNote';

const LONG_CHARS = 2000;
const LONG_LINES = 40;
const HEADING = /^#{1,3} \S/m;

/**
 * If a day would get more notes than this, they become pages. Some exports have no dates: thousands of notes would
 * appear on Today and make it unusable.
 */
const MOST_ON_A_DAY = 100;

type ImportPage = { readonly page: Page; readonly blocks: readonly Block[] };

export type ImportPlan = {
  /** The notes for the days on which they were written. */
  readonly notes: readonly Block[];
  readonly pages: readonly ImportPage[];
  /** How many are here already. */
  readonly skipped: number;
};

/** Whether a note becomes a page because it is long. */
export function isLong({ text, items = [] }: ImportNote): boolean {
  if (text.length > LONG_CHARS || HEADING.test(text)) return true;
  return text.split('\n').length + items.length > LONG_LINES;
}

/**
 * The record of an imported note. Cached, since thousands take a phone a second: `importers.ts` prepares them before
 * it calls `planImport`.
 */
export const makeRecords = perRecord((note: ImportNote): Block | ImportPage => {
  const id = importId(note.key);
  return isLong(note) ? importedPage(note, id) : importedDayNote(note, id);
});

/** What an import adds to the notes. Notes from an earlier import are recognised by their ids. */
export function planImport(data: NoteData, imported: readonly ImportNote[]): ImportPlan {
  const pages: ImportPage[] = [];
  const days = new Map<DayKey, { readonly note: ImportNote; readonly block: Block }[]>();
  const taken = new Map<string, number>();
  let skipped = 0;
  for (const original of imported) {
    // Two files of one name, out of different folders, are two notes.
    const before = taken.get(original.key) ?? 0;
    taken.set(original.key, before + 1);
    const note = before === 0 ? original : { ...original, key: `${original.key}:${before}` };
    const made = makeRecords(note);
    const { id } = 'page' in made ? made.page : made;
    if (own(data.blocks, id) || own(data.pages, id)) {
      skipped += 1;
    } else if ('page' in made) {
      pages.push(made);
    } else {
      const day = days.get(made.dayKey) ?? [];
      days.set(made.dayKey, day);
      day.push({ note, block: made });
    }
  }
  const notes: Block[] = [];
  for (const day of days.values()) {
    if (day.length <= MOST_ON_A_DAY) notes.push(...day.map(({ block }) => block));
    else pages.push(...day.map(({ note, block }) => importedPage(note, block.id)));
  }
  return { notes, pages, skipped };
}

/** Numbers the parts of one note. */
function partIds(id: string): () => string {
  let count = 0;
  return () => `${id}_${count++}`;
}

function importedDayNote(note: ImportNote, id: string): Block {
  return importedNote(note, id, note.title || DEFAULT_TEXT_TITLE, partIds(id));
}

function importedPage(note: ImportNote, id: string): ImportPage {
  const nextId = partIds(id);
  const block = { ...importedNote(note, nextId(), '', nextId), pageId: id };
  const { title, createdAt, editedAt: updatedAt } = note;
  const page = { id, title, subtitle: '', createdAt, updatedAt, blockIds: [block.id] };
  return { page, blocks: [block] };
}

function importedNote(note: ImportNote, id: string, title: string, nextId: () => string): Block {
  const { createdAt, editedAt } = note;
  return {
    id,
    dayKey: dayKeyFor(createdAt),
    createdAt,
    updatedAt: editedAt,
    title,
    segments: importedSegments(note, nextId),
    saved: false,
  };
}

function importedSegments({ text, items = [] }: ImportNote, nextId: () => string): Segment[] {
  const segments: Segment[] = [];
  if (text !== '' || items.length === 0) segments.push({ id: nextId(), type: 'text', text });
  if (items.length > 0) {
    const id = nextId();
    const rows = items.map((item) => ({ id: nextId(), ...item }));
    segments.push({ id, type: 'checklist', items: rows });
  }
  return segments;
}

/** The notes after the import. Each changed day is sorted by creation time. */
export function applyImport(data: NoteData, { notes, pages }: ImportPlan): NoteData {
  const added = [...notes, ...pages.flatMap((page) => page.blocks)];
  const blocks = copyWithChanges(data.blocks, byId(added));
  const arrivals = new Map<DayKey, string[]>();
  for (const { id, dayKey } of notes) {
    const ids = arrivals.get(dayKey) ?? [...(own(data.days, dayKey) ?? [])];
    arrivals.set(dayKey, ids);
    ids.push(id);
  }
  const madeAt = (id: string) => own(blocks, id)?.createdAt ?? 0;
  for (const ids of arrivals.values()) ids.sort((a, b) => madeAt(a) - madeAt(b));
  return {
    blocks,
    days: { ...data.days, ...Object.fromEntries(arrivals) },
    pages: copyWithChanges(data.pages, byId(pages.map(({ page }) => page))),
  };
}

/** The ids of all notes and pages that an import adds. */
export const importedIds = ({ notes, pages }: ImportPlan): readonly string[] => [
  ...notes.map(({ id }) => id),
  ...pages.flatMap(({ page, blocks }) => [page.id, ...blocks.map(({ id }) => id)]),
];

/** The notes without what an import has added. */
export function undoImport(data: NoteData, plan: ImportPlan): NoteData {
  const gone = Object.fromEntries(importedIds(plan).map((id) => [id, undefined]));
  const days = Object.entries(data.days).map(([dayKey, ids]) => {
    const left = ids.filter((id) => !Object.hasOwn(gone, id));
    return [dayKey, left.length < ids.length ? left : ids] as const;
  });
  return {
    blocks: copyWithChanges(data.blocks, gone),
    days: Object.fromEntries(days.filter(([, ids]) => ids.length > 0)),
    pages: copyWithChanges(data.pages, gone),
  };
}
