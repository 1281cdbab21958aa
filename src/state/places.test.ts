import * as fc from 'fast-check';
import { expect, it } from 'vitest';
import { newId } from '@/model/newId';
import { looseEnds } from '@/model/notes/looseEnds';
import type { NoteData } from '@/model/records';
import { addDays, todayKey } from '@/model/time/dayKey';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { START_STATE } from './notesState';
import { useNotes } from './useNotes';

const notes = useNotes.getState;
const today = todayKey();
const days = [today, addDays(today, 1), addDays(today, -1)];

type Chosen = { readonly id: string; readonly pageId: string; readonly dayKey: string };
type Undo = () => void;

const undoBy = <T>(undo: (was: T) => void, was: T | null) => was && (() => undo(was));

/** All actions that add a note to a list, move it or remove it. Some return a function that undoes them. */
const ACTIONS: Readonly<Record<string, (chosen: Chosen) => unknown>> = {
  write: ({ dayKey }) =>
    notes().addBlock(aNote(newId(), { dayKey, segments: [aChecklist(newId(), ['Call'])] }), 0),
  save: ({ id }) => notes().toggleSaved(id),
  pin: ({ id }) => notes().togglePinned(id),
  delete: ({ id }) => undoBy(notes().restoreBlock, notes().deleteBlock(id)),
  moveToDay: ({ id, dayKey }) => undoBy(notes().undoMoveToDay, notes().moveToDay(id, dayKey)),
  moveToPage: ({ id, pageId }) =>
    undoBy(notes().undoMoveNote, notes().moveNoteToPage(id, { pageId })),
  moveToNewPage: ({ id }) =>
    undoBy(notes().undoMoveNote, notes().moveNoteToPage(id, { newPage: true })),
  deleteDay: ({ dayKey }) => notes().deleteDay(dayKey),
  deletePage: ({ pageId }) => notes().deletePage(pageId),
  repeat: ({ id }) => notes().setSchedule(id, { days: [0, 1, 2, 3, 4, 5, 6] }),
  makeCopies: ({ dayKey }) => notes().makeScheduledCopies(dayKey),
  bringLooseEnds: () => notes().addLooseEnds(looseEnds(notes().data, today, [])),
};

const steps = fc.array(
  fc.record({
    act: fc.constantFrom('undo', ...Object.keys(ACTIONS)),
    note: fc.nat(9),
    page: fc.nat(2),
    day: fc.nat(2),
  }),
  { maxLength: 60, size: 'max' },
);

const at = (keys: readonly string[], index: number) => keys[index % keys.length] ?? 'none';

/** Each note with every list that has its id. */
function listedPlaces({ days: dayLists, pages }: NoteData): string[] {
  return [
    ...Object.entries(dayLists).flatMap(([dayKey, ids]) => ids.map((id) => `${id} on ${dayKey}`)),
    ...Object.values(pages).flatMap((page) => page.blockIds.map((id) => `${id} on ${page.id}`)),
  ].sort();
}

/** Each note with the day or page in its own fields. A saved note may have none. */
const ownPlaces = ({ blocks }: NoteData): string[] =>
  Object.values(blocks)
    .filter((block) => !(block.saved && block.standalone))
    .map(({ id, pageId, dayKey }) => `${id} on ${pageId ?? dayKey}`)
    .sort();

it('keeps every note in exactly one place during random actions and undos', async () => {
  await fc.assert(
    fc.property(steps, (taken) => {
      const data = noteData([aNote('a'), aNote('b', { pageId: 'p' })], [aPage('p')]);
      useNotes.setState({ ...START_STATE, data });
      const undos: Undo[] = [];
      for (const { act, note, page, day } of taken) {
        const { blocks, pages } = notes().data;
        const chosen = {
          id: at(Object.keys(blocks), note),
          pageId: at(Object.keys(pages), page),
          dayKey: at(days, day),
        };
        const undo = act === 'undo' ? undos.splice(note, 1)[0]?.() : ACTIONS[act]?.(chosen);
        if (typeof undo === 'function') undos.push(undo as Undo);
        expect(listedPlaces(notes().data)).toEqual(ownPlaces(notes().data));
      }
    }),
    { numRuns: 300 },
  );
});
