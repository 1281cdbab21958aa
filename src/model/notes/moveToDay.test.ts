import { describe, expect, it } from 'vitest';
import { desiredReminders } from '@/model/notices/desiredReminders';
import { moveNoteToPage } from '@/model/pages/moveNoteToPage';
import { isOnDay } from '@/model/plans/nowNext';
import type { Block, NoteData } from '@/model/records';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { canMoveToTomorrow, moveBlockToDay, nextDayKey, undoMoveToDay } from './moveToDay';
import { updateBlock } from './noteOperations';
import { titleOnItsDay } from './titleOnItsDay';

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
  it('puts it first on that day, and Undo returns it to its place', () => {
    const moved = moveBlockToDay(data, 'b', TOMORROW, 5);
    expect(moved?.data.days).toEqual({ [TODAY]: ['a'], [TOMORROW]: ['b', 'later'] });
    expect(moved?.data.blocks.b).toMatchObject({ dayKey: TOMORROW, updatedAt: 5 });
    expect(moved && undoMoveToDay(moved.data, moved.undo, Date.now()).days).toEqual(data.days);
    expect(moved && undoMoveToDay(data, moved.undo, Date.now())).toBe(data);
  });

  it('removes an emptied day, and Undo restores it', () => {
    const moved = moveBlockToDay(data, 'later', TODAY, Date.now());
    expect(moved?.data.days).toEqual({ [TODAY]: ['later', 'a', 'b'] });
    expect(moved && undoMoveToDay(moved.data, moved.undo, Date.now()).days).toEqual(data.days);
  });

  it('refuses notes on pages, and notes that are already on that day', () => {
    expect(moveBlockToDay(data, 'a', TODAY, Date.now())).toBeNull();
    expect(moveBlockToDay(data, 'on page', TOMORROW, Date.now())).toBeNull();
    expect(moveBlockToDay(data, 'valueOf', TOMORROW, Date.now())).toBeNull();
  });

  it('doesn’t undo the move of a note that was then moved to a page', () => {
    const moved = moveBlockToDay(data, 'a', TOMORROW, Date.now());
    const onPage = moved && moveNoteToPage(moved.data, 'a', { pageId: 'p' }, Date.now());
    expect(onPage && undoMoveToDay(onPage.data, moved.undo, Date.now())).toBe(onPage?.data);
  });
});

it('renames a timeline titled “Tomorrow” when it moves to tomorrow, and keeps its times', () => {
  const rows = [{ id: 'r', label: '09:30', text: 'Exam' }];
  const planned = noteData([
    aNote('plan', {
      dayKey: TODAY,
      title: 'Tomorrow',
      segments: [aChecklist('calls', ['Call at 3pm']), { id: 't', type: 'timeline', items: rows }],
    }),
  ]);
  const evening = new Date(2026, 2, 28, 20);
  const rings = (notes: NoteData) => desiredReminders(notes, evening).map(({ at }) => new Date(at));
  const atThree = [new Date(2026, 2, 29, 15)];
  expect(rings(planned)).toEqual(atThree);

  const moved = moveBlockToDay(planned, 'plan', TOMORROW, 5);
  const plan = moved?.data.blocks.plan as Block;
  expect(plan.title).toBe('Today');
  expect(isOnDay(plan, undefined, 'calls', TOMORROW)).toBe(true);
  expect(moved && rings(moved.data)).toEqual(atThree);
  expect(moved && undoMoveToDay(moved.data, moved.undo, 6).blocks.plan).toEqual({
    ...planned.blocks.plan,
    updatedAt: 6,
  });
});

it('reminds on the next evening of “at 8” from a list of this evening', () => {
  const segments = [aChecklist('calls', ['Call mum at 8', 'Bins'])];
  const createdAt = new Date(2026, 2, 28, 19).getTime();
  const list = noteData([aNote('list', { dayKey: TODAY, createdAt, segments })]);
  const moved = moveBlockToDay(list, 'list', TOMORROW, 5);
  const rings = moved && desiredReminders(moved.data, new Date(createdAt));
  expect(rings?.map(({ at }) => new Date(at))).toEqual([new Date(2026, 2, 29, 20)]);
  const back = moved && undoMoveToDay(moved.data, moved.undo, 6);
  expect(back?.blocks.list?.segments).toEqual(segments);
});

it('reminds on the next evening of “tonight” in a list that was put off', () => {
  const texts = ['Call mum tonight at 8', 'Print marks today 6pm', 'Taxi tomorrow 10pm'];
  const segments = [aChecklist('calls', texts)];
  const list = noteData([aNote('list', { dayKey: TODAY, segments })]);
  const moved = moveBlockToDay(list, 'list', TOMORROW, 5);
  const ringsOf = (notes: NoteData) =>
    desiredReminders(notes, new Date(2026, 2, 28, 14)).map(({ at }) => new Date(at));
  const onDay = (day: number, hour: number) => new Date(2026, 2, day, hour);
  expect(moved && ringsOf(moved.data)).toEqual([onDay(29, 18), onDay(29, 20), onDay(29, 22)]);

  // Undo also after the user has written more.
  const more = aChecklist('more', ['Bins']);
  const edited =
    moved &&
    updateBlock(
      moved.data,
      'list',
      (block) => ({ ...block, segments: [...block.segments, more] }),
      6,
    );
  expect(edited && ringsOf(undoMoveToDay(edited, moved.undo, 7))).toEqual([
    onDay(28, 18),
    onDay(28, 20),
    onDay(29, 22),
  ]);
});

it.each(['Sat', 'Saturday jobs', '28 March', 'Today', 'Jobs'])(
  'reminds on the next day of a list titled “%s” that was put off',
  (title) => {
    const segments = [aChecklist('calls', ['Call at 3pm'])];
    const list = noteData([aNote('list', { dayKey: TODAY, title, segments })]);
    const moved = moveBlockToDay(list, 'list', TOMORROW, 5);
    const rings = moved && desiredReminders(moved.data, new Date(2026, 2, 28, 14));
    expect(rings?.map(({ at }) => new Date(at))).toEqual([new Date(2026, 2, 29, 15)]);
  },
);

it.each([
  ['TOMORROW:', 'TODAY:'],
  ['Packing for tmrw', 'Packing for today'],
  ['Tomorrow’s plan', 'Today’s plan'],
  ['Tomorrow Never Dies', 'Tomorrow Never Dies'],
])('renames “%s” to “%s” on its day', (title, onItsDay) => {
  expect(titleOnItsDay(title)).toBe(onItsDay);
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
