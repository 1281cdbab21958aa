import { expect, it } from 'vitest';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { daySoFar } from './daySoFar';

const DAY = '2026-03-02';
const done = aNote('done', { segments: [aChecklist('d', ['✓ Milk', '✓ Bread'])] });
const pinned = aNote('pinned', { pinned: true, segments: [aChecklist('p', ['Keys', ''])] });
const begun = aNote('begun', { title: 'My Note' });

it('counts the open items of a pinned list, but not the list as a note', () => {
  expect(daySoFar(noteData([done, pinned]), DAY)).toEqual({
    dayKey: DAY,
    notes: 1,
    open: 1,
    done: 2,
  });
});

it.each([
  ['an empty day', []],
  ['a day with nothing but pinned notes', [pinned]],
  ['a first note that was just begun', [begun]],
])('returns null for %s', (_, notes) => {
  expect(daySoFar(noteData(notes), DAY)).toBeNull();
});
