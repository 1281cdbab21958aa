import { describe, expect, it } from 'vitest';
import { moveNoteToPage } from '@/model/pages/moveNoteToPage';
import { aNote, aPage, noteData } from '@/testing/notes';
import { canMoveToTomorrow, moveBlockToDay, nextDayKey, undoMoveToDay } from './moveToDay';

const TODAY = '2026-03-28';
const TOMORROW = '2026-03-29';
const data = noteData(
  [
    aNote('a', { dayKey: TODAY }),
    aNote('b', { dayKey: TODAY }),
    aNote('later', { dayKey: TOMORROW }),
    aNote('on page', { dayKey: TODAY, pageId: 'p' }),
  ],
  [aPage('p')],
);

describe('moving a note to another day', () => {
  it('puts it on top there and takes it back to its place', () => {
    const moved = moveBlockToDay(data, 'b', TOMORROW, 5);
    expect(moved?.data.days).toEqual({ [TODAY]: ['a'], [TOMORROW]: ['b', 'later'] });
    expect(moved?.data.blocks.b).toMatchObject({ dayKey: TOMORROW, updatedAt: 5 });
    expect(moved && undoMoveToDay(moved.data, moved.undo, Date.now()).days).toEqual(data.days);
    expect(moved && undoMoveToDay(data, moved.undo, Date.now())).toBe(data);
  });

  it('drops a day it empties and brings it back', () => {
    const moved = moveBlockToDay(data, 'later', TODAY, Date.now());
    expect(moved?.data.days).toEqual({ [TODAY]: ['later', 'a', 'b'] });
    expect(moved && undoMoveToDay(moved.data, moved.undo, Date.now()).days).toEqual(data.days);
  });

  it('refuses notes that stand on no day, or on that one', () => {
    expect(moveBlockToDay(data, 'a', TODAY, Date.now())).toBeNull();
    expect(moveBlockToDay(data, 'on page', TOMORROW, Date.now())).toBeNull();
    expect(moveBlockToDay(data, 'valueOf', TOMORROW, Date.now())).toBeNull();
  });

  it('leaves a note alone that went on to a page', () => {
    const moved = moveBlockToDay(data, 'a', TOMORROW, Date.now());
    const onPage = moved && moveNoteToPage(moved.data, 'a', { pageId: 'p' }, Date.now());
    expect(onPage && undoMoveToDay(onPage.data, moved.undo, Date.now())).toBe(onPage?.data);
  });
});

it('offers tomorrow only to ordinary notes of today', () => {
  expect(nextDayKey(TODAY)).toBe(TOMORROW);
  const note = aNote('a', { dayKey: TODAY });
  expect(canMoveToTomorrow(note, TODAY)).toBe(true);
  expect(canMoveToTomorrow({ ...note, pinned: false }, TODAY)).toBe(true);
  for (const field of [
    { pinned: true },
    { pageId: 'p' },
    { scheduleId: 's' },
    { dayKey: TOMORROW },
  ]) {
    expect(canMoveToTomorrow({ ...note, ...field }, TODAY)).toBe(false);
  }
});
