import { describe, expect, it } from 'vitest';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { checkInFor } from './checkInFor';

const DAY = '2026-03-02';
const at = (time: string) => new Date(`${DAY}T${time}`);
const list = (id: string, items: readonly string[], fields = {}) =>
  aNote(id, { dayKey: DAY, segments: [aChecklist(id, items)], ...fields });

const data = noteData([
  list('done', ['✓ Post']),
  list('shop', ['Milk', 'Eggs', 'Tea', ' ', '✓ Bread'], { title: '*Shopping*' }),
  list('home', ['Plants']),
  list('pin', ['Pinned'], { pinned: true }),
]);

describe('the daily check-in', () => {
  it('counts what is open on today’s lists', () => {
    expect(checkInFor(data, at('17:00'), true, '18:00')).toEqual({
      at: at('18:00').getTime(),
      blockId: 'shop',
      count: '4 things',
      list: 'Shopping and 1 more list',
    });
    const one = noteData([list('a', ['Milk'])]);
    expect(checkInFor(one, at('07:00'), true, '7:05')).toMatchObject({
      at: at('07:05').getTime(),
      count: '1 thing',
      list: 'your list',
    });
  });

  it.each([
    ['once its time has passed', at('18:00'), true, '18:00'],
    ['while it is switched off', at('17:00'), false, '18:00'],
    ['at a time that no clock shows', at('17:00'), true, '25:99'],
    ['without a time', at('17:00'), true, ''],
    ['on a day without open lists', new Date('2026-03-03T17:00'), true, '18:00'],
  ])('says nothing %s', (_, now, enabled, time) => {
    expect(checkInFor(data, now, enabled, time)).toBeNull();
  });
});
