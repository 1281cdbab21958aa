import { expect, it } from 'vitest';
import { deletePage } from '@/model/pages/pages';
import type { ShareInfo } from '@/model/records';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { previewOf, titlesOf } from './daySummary';
import { deleteDayQuestion } from './deleteDayQuestion';

it('names each title once', () => {
  const notes = ['Shopping', ' ', 'Shopping', '**Trip**', 'Call'].map((title, index) =>
    aNote(`${index}`, { title }),
  );
  expect(titlesOf(notes, {})).toBe('Shopping · My Note · Trip');
});

it('names notes that moved to a page after that page', () => {
  const stubs = ['diary', 'blank', 'hidden', 'gone'].map((movedTo) =>
    aNote(movedTo, { title: 'Old secret', movedTo }),
  );
  const pages = {
    diary: aPage('diary', { title: 'Private', locked: true }),
    blank: aPage('blank'),
    hidden: aPage('hidden', { locked: true }),
  };
  expect(titlesOf(stubs.slice(0, 3), pages)).toBe('Private · Old secret · a page');
  const { data } = deletePage(noteData(stubs, [pages.diary]), 'diary', 9);
  expect(titlesOf([data.blocks.diary ?? aNote('')], data.pages)).toBe('Private');
});

it('shows the first note on one line', () => {
  const text = 'eggs \n\n **milk**\nDone.\nTea';
  const note = aNote('a', { segments: [{ id: 't', type: 'text', text }] });
  expect(previewOf([note, aNote('b')])).toBe('eggs, milk, Done. Tea');
  expect(previewOf([aNote('c', { segments: [aChecklist('l', ['Bread', ' '])] })])).toBe('Bread');
});

const shared = { shared: { mine: true } as ShareInfo };
const saved = aNote('saved', { saved: true });
const pinned = aNote('pinned', { pinned: true });
const trip = aNote('trip', { title: 'Trip', ...shared });

it.each([
  [[aNote('a')], 'This deletes every note on this day. This can’t be undone.'],
  [[aNote('a'), saved], 'This deletes the whole day. Its saved note stays in Saved.'],
  [[saved, saved], 'This deletes the whole day. Its 2 saved notes stay in Saved.'],
  [
    [saved, pinned],
    'This deletes the whole day. Its saved note stays in Saved. Its pinned note stays on Today.',
  ],
  [
    [trip],
    'This deletes every note on this day. “Trip” stays with the people you share it with. This can’t be undone.',
  ],
  [
    [trip, aNote('x', shared), { ...pinned, ...shared }],
    'This deletes the whole day. Its pinned note stays on Today. “Trip” and “My Note” stay with the people you share them with.',
  ],
])('asks before deleting a day, and says what stays (%#)', (notes, question) => {
  expect(deleteDayQuestion(notes)).toBe(question);
});
