import { newId } from '@/model/newId';
import { insertBlock } from '@/model/notes/noteOperations';
import type { Block, DayKey, Millis, NoteData, Page } from '@/model/records';
import { addDays } from '@/model/time/dayKey';
import { folderPatch } from './folders';
import { addPage, insertPageBlocks, makePage } from './pages';
import {
  earlierDays,
  type SampleNote,
  type SamplePage,
  samplePages,
  todaysNotes,
} from './sampleContent';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

/** The data with sample notes and pages around the day. What was there stays as it is. */
export function sampleData(data: NoteData, dayKey: DayKey, now: Millis): NoteData {
  const today = todaysNotes().map((note, index, { length }) =>
    makeNote(note, dayKey, now - (length - index) * MINUTE),
  );
  const earlier = earlierDays().flatMap(({ daysBack, notes }) =>
    notes.map((note, index) =>
      makeNote(note, addDays(dayKey, -daysBack), now - daysBack * DAY + index * MINUTE),
    ),
  );
  const withNotes = [...today, ...earlier].reduce(
    (filled, block) => insertBlock(filled, block),
    data,
  );
  return samplePages().reduce(
    (filled, page, index) => addSamplePage(filled, page, dayKey, now - index * 10 * MINUTE),
    withNotes,
  );
}

const makeNote = (note: SampleNote, dayKey: DayKey, createdAt: Millis): Block => ({
  id: newId(),
  dayKey,
  createdAt,
  updatedAt: createdAt,
  title: note.title,
  segments: [note.segment],
  saved: note.saved ?? false,
});

function addSamplePage(
  data: NoteData,
  { title, folders, notes, ...looks }: SamplePage,
  dayKey: DayKey,
  createdAt: Millis,
): NoteData {
  const page: Page = { ...makePage(title, createdAt), ...looks, ...folderPatch(folders) };
  const blocks = notes.map((note) => makeNote(note, dayKey, createdAt));
  return insertPageBlocks(addPage(data, page), page.id, blocks, undefined, createdAt);
}
