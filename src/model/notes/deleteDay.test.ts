import { expect, it } from 'vitest';
import type { ShareInfo } from '@/model/records';
import { aNote, noteData } from '@/testing/notes';
import { deleteDay } from './deleteDay';

const DAY = '2026-03-02';
const TODAY = '2026-03-09';

const notes = [
  aNote('plain'),
  aNote('saved', { saved: true, pinned: true }),
  aNote('pinned', { pinned: true }),
  aNote('fromAna', { shared: { mine: false } as ShareInfo }),
  aNote('toAna', { shared: { mine: true } as ShareInfo }),
];

it('keeps saved notes, and those at the top of Today', () => {
  const data = noteData([...notes, aNote('new', { dayKey: TODAY })]);
  const { blocks, days } = deleteDay(data, DAY, TODAY, 5);
  expect(days).toEqual({ [TODAY]: ['new', 'pinned', 'fromAna'] });
  expect(Object.keys(blocks)).toEqual(['saved', 'pinned', 'fromAna', 'new']);
  expect(blocks.saved).toMatchObject({ standalone: true, dayKey: DAY });
  expect(blocks.pinned?.dayKey).toBe(TODAY);
});

it('keeps the notes at the top of Today when today itself is deleted', () => {
  expect(deleteDay(noteData(notes), DAY, DAY, 5).days).toEqual({ [DAY]: ['pinned', 'fromAna'] });
});
