import { describe, expect, it } from 'vitest';
import { itemTimesIn } from '@/model/notices/itemTimes';
import type { Block, NoteData } from '@/model/records';
import { addDays } from '@/model/time/dayKey';
import { inTimeZones } from '@/testing/inTimeZones';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { addLooseEnds, dayStatus, looseEnds, looseEndsId, pruneHandled } from './looseEnds';

const TODAY = '2026-03-10';
const NOW = 5000;

const onDay = (id: string, daysAgo: number, texts: string[], fields: Partial<Block> = {}) =>
  aNote(id, {
    dayKey: addDays(TODAY, -daysAgo),
    segments: [aChecklist(`${id}-`, texts)],
    ...fields,
  });

const keys = (data: NoteData, handled: string[] = [], days?: number, limit?: number) =>
  looseEnds(data, TODAY, handled, days, limit).map((looseEnd) => looseEnd.key);

inTimeZones(() => {
  it('finds what is still open from the seven days before today, newest day first', () => {
    const data = noteData([
      onDay('today', 0, ['Later']),
      onDay('eighth', 8, ['Too old']),
      onDay('seventh', 7, ['Just in time']),
      onDay('first', 1, ['✓ Done', ' ', ' Call ', 'Post'], { title: ' Errands ' }),
      onDay('second', 1, ['Sweep'], { saved: true }),
      onDay('pinned', 1, ['On Today anyway'], { pinned: true }),
      onDay('stub', 1, ['Gone'], { movedTo: 'page' }),
    ]);
    expect(keys(data)).toEqual([
      'first:first-2',
      'first:first-3',
      'second:second-0',
      'seventh:seventh-0',
    ]);
    expect(keys(data, ['first:first-2'], 1)).toEqual(['first:first-3', 'second:second-0']);
    expect(keys(data, [], 7, 1)).toEqual(['first:first-2']);
    expect(looseEnds(data, TODAY, [])[0]).toEqual({
      key: 'first:first-2',
      blockId: 'first',
      itemId: 'first-2',
      segId: 'first-',
      text: 'Call',
      dayKey: '2026-03-09',
      title: 'Errands',
    });
  });
});

it('returns the same list while the user writes in another note', () => {
  const data = noteData([onDay('old', 1, ['Call']), aNote('typing', { dayKey: TODAY })]);
  const typed = { ...data.blocks, typing: aNote('typing', { dayKey: TODAY, title: 'A' }) };
  const before = looseEnds(data, TODAY, []);
  expect(before).toHaveLength(1);
  expect(looseEnds({ ...data, blocks: typed }, TODAY, [])).toBe(before);
});

describe('bringing items to today', () => {
  const data = noteData(
    [
      aNote('own', { dayKey: TODAY }),
      onDay('a', 1, ['Call', 'Post', 'Mend'], { title: 'Errands' }),
      onDay('b', 2, ['Sweep']),
    ],
    [aPage('page')],
  );
  const open = looseEnds(data, TODAY, []);
  const [call, post, mend, sweep] = open;
  if (!call || !post || !mend || !sweep) throw new Error('Four items are open');
  const texts = (from: NoteData, id: string) =>
    from.blocks[id]?.segments.flatMap((segment) =>
      segment.type === 'checklist' ? segment.items.map((item) => item.text) : [],
    );
  const idA = looseEndsId('a', TODAY);
  const idB = looseEndsId('b', TODAY);

  it('makes one checklist for each note they come from, at the top', () => {
    const added = addLooseEnds(data, [call, sweep, post], TODAY, NOW);
    expect(added.blockId).toBe(idA);
    expect(added.data.days[TODAY]).toEqual([idA, idB, 'own']);
    expect(texts(added.data, idA)).toEqual(['Call', 'Post']);
    expect(added.data.blocks[idA]).toMatchObject({ title: 'Errands', createdAt: NOW });
    expect(added.data.blocks[idB]?.title).toBe('Still to do');
  });

  it.each([
    ['Monday', 'Monday'],
    ['9 March', '9 March'],
    ['Tomorrow', 'Today'],
    ['Today', 'Today'],
    ['Tonight', 'Tonight'],
  ])('reminds today of items from a list titled “%s”', (title, titleToday) => {
    const planned = noteData([onDay('plan', 1, ['Call at 3pm'], { title })]);
    const id = looseEndsId('plan', TODAY);
    const list = addLooseEnds(planned, looseEnds(planned, TODAY, []), TODAY, NOW).data.blocks[id];
    expect(list?.title).toBe(titleToday);
    expect(list && itemTimesIn(list).map(({ day }) => day)).toEqual([TODAY]);
  });

  it.each([
    ['Call mum tonight at 8', TODAY],
    ['Call mum today 3pm', TODAY],
    ['Call mum this evening at 7', TODAY],
    ['Call mum tomorrow at 3pm', TODAY],
    ['Call mum Monday 3pm', '2026-03-09'],
    ['Call mum 9 March 3pm', '2026-03-09'],
    ['Call mum Thursday 3pm', '2026-03-12'],
  ])('reads the day of “%s” from yesterday', (text, day) => {
    const calls = noteData([onDay('calls', 1, [text])]);
    const added = addLooseEnds(calls, looseEnds(calls, TODAY, []), TODAY, NOW);
    const list = added.data.blocks[added.blockId];
    expect(list && itemTimesIn(list)).toMatchObject([{ day }]);
  });

  it('still reads “at 8” from an evening as the evening', () => {
    const createdAt = new Date(`${addDays(TODAY, -1)}T19:00`).getTime();
    const evening = noteData([onDay('calls', 1, ['Call mum at 8'], { createdAt })]);
    const added = addLooseEnds(evening, looseEnds(evening, TODAY, []), TODAY, NOW);
    expect(texts(added.data, added.blockId)).toEqual(['Call mum at 8pm']);
  });

  it('still reads “at 8” from a morning as the morning, also when it is carried on in the afternoon', () => {
    const createdAt = new Date('2026-03-09T07:00').getTime();
    const now = new Date(`${TODAY}T14:00`).getTime();
    const morning = noteData([onDay('gym', 1, ['Gym at 8'], { createdAt })]);
    const { data, blockId } = addLooseEnds(morning, looseEnds(morning, TODAY, []), TODAY, now);
    const carried = data.blocks[blockId];
    expect(carried && itemTimesIn(carried)).toMatchObject([
      { day: TODAY, when: { time: { hours: 8 } } },
    ]);
  });

  it('adds later ones to the same checklist', () => {
    const first = addLooseEnds(data, [call], TODAY, NOW).data;
    const second = addLooseEnds(first, [mend], TODAY, NOW + 1);
    expect(second.blockId).toBe(idA);
    expect(second.data.days[TODAY]).toEqual([idA, 'own']);
    expect(texts(second.data, idA)).toEqual(['Call', 'Mend']);
    expect(second.data.blocks[idA]?.updatedAt).toBe(NOW + 1);
  });

  it.each<[string, Partial<Block>]>([
    ['was moved to another day', { dayKey: '2026-03-11' }],
    ['is on a page now', { pageId: 'page' }],
    ['is no checklist any more', { segments: [{ id: 's', type: 'text', text: 'Call' }] }],
  ])('leaves the earlier note alone when it %s', (_, fields) => {
    const earlier = aNote(idA, { dayKey: TODAY, ...fields });
    const changed = noteData([earlier, ...Object.values(data.blocks)], [aPage('page')]);
    const added = addLooseEnds(changed, [call], TODAY, NOW);
    expect(added.data.blocks[idA]).toBe(earlier);
    expect(added.data.days[TODAY]?.[0]).toBe(added.blockId);
    expect(texts(added.data, added.blockId)).toEqual(['Call']);
  });

  it('leaves out what today’s copy of a repeating note has, and repeats nothing missed on several days', () => {
    const pills = { scheduleId: 'pills' };
    const missed = noteData([
      onDay('c0', 0, ['✓ Pill at 8', 'Pill at 20'], pills),
      onDay('c1', 1, ['Pill at 8', 'Pill at 20', 'Drops at 9'], pills),
      onDay('c2', 2, ['Pill at 8', 'Drops at 9'], pills),
      onDay('other', 2, ['Drops at 9']),
    ]);
    const { data: added } = addLooseEnds(missed, looseEnds(missed, TODAY, []), TODAY, NOW);
    expect(added.days[TODAY]?.map((id) => texts(added, id))).toEqual([
      ['Drops at 9'],
      ['Drops at 9'],
      ['Pill at 8', 'Pill at 20'],
    ]);
    expect(added.days[TODAY]?.[0]).toBe(looseEndsId('c1', TODAY));
  });

  it('does nothing without items', () => {
    expect(addLooseEnds(data, [], TODAY, Date.now())).toEqual({ data, blockId: '' });
  });
});

it('forgets handled items that are no longer open, and the oldest beyond three hundred', () => {
  const texts = Array.from({ length: 400 }, (_, index) => `Item ${index}`);
  const data = noteData([onDay('long', 1, [...texts, '✓ Done'])]);
  const open = keys(data, [], 7, 1000);
  const handled = [...open, 'long:long-400', 'gone:item'];
  expect(pruneHandled(handled, data, TODAY)).toEqual(open.slice(-300));
  const few = open.slice(0, 2);
  expect(pruneHandled(few, data, TODAY)).toBe(few);
});

it.each([
  ['open', ['✓ Call', 'Post']],
  ['done', ['✓ Call', ' ']],
  ['notes', [' ']],
])('marks a day as %s', (status, texts) => {
  const data = noteData([
    onDay('note', 1, texts),
    onDay('pinned', 1, ['Open', '✓ Done'], { pinned: true }),
  ]);
  expect(dayStatus(data, '2026-03-09')).toBe(status);
});
