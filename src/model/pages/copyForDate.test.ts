import { describe, expect, it } from 'vitest';
import type { PageDate } from '@/model/records';
import { inTimeZones } from '@/testing/inTimeZones';
import { aChecklist, aNote, aPage, aShare, noteData } from '@/testing/notes';
import { type DuplicateOptions, duplicateForDate, suggestTitle } from './copyForDate';
import { pageBlocks } from './pages';

const NOW = 5000;
const shared = aShare();
const trip: PageDate = {
  start: '2026-03-27',
  end: '2026-03-30',
  from: '09:00',
  to: '18:00',
  showOnToday: false,
  liveActivity: true,
  remind: true,
};

const data = noteData(
  [
    aNote('plan', {
      pageId: 'trip',
      title: 'Plan',
      saved: true,
      shared,
      segments: [
        aChecklist('list', ['✓ Tent']),
        {
          id: 'rows',
          type: 'timeline',
          items: [
            { id: 'row', label: '09:00', text: 'Leave' },
            { id: 'day', label: 'Sat 28', text: 'Swim' },
            { id: 'named', label: 'Set-up', text: '' },
          ],
        },
        { id: 'log', type: 'log', items: [{ id: 'entry', time: '08:15', text: 'Woke' }] },
      ],
    }),
    aNote('stub', { pageId: 'trip', movedTo: 'other' }),
  ],
  [
    aPage('trip', { title: 'Trip', emoji: '🏕️', pinned: true, shared, date: trip }),
    aPage('undated'),
  ],
);

function copy(pageId: string, options: Partial<DuplicateOptions> = {}) {
  const all = { title: 'Next', start: '2026-04-10', keepTimes: true, resetChecklists: true };
  const copied = duplicateForDate(data, pageId, { ...all, ...options }, NOW);
  const page = copied?.data.pages[copied.pageId];
  if (!copied || !page) throw new Error('No copy');
  return { page, notes: pageBlocks(copied.data, page.id) };
}

describe('a page copied for another date', () => {
  it('keeps its looks and content, under new ids', () => {
    const { page, notes } = copy('trip');
    expect(page).toMatchObject({ title: 'Next', emoji: '🏕️', pinned: false, createdAt: NOW });
    expect(page.shared).toBeUndefined();
    expect(notes).toHaveLength(1);
    expect(notes[0]).toMatchObject({ title: 'Plan', saved: false, pageId: page.id });
    expect(notes[0]?.shared).toBeUndefined();
    const ids = JSON.stringify([page, notes]).match(/"id":"[^"]+"/g);
    for (const id of ['trip', 'plan', 'list', 'list0', 'rows', 'row', 'log', 'entry']) {
      expect(ids).not.toContain(`"id":"${id}"`);
    }
  });

  it.each([
    [{ keepTimes: true, resetChecklists: false }, true, '09:00'],
    [{ keepTimes: false, resetChecklists: true }, false, ''],
  ])('renames the days, and resets times and ticks as chosen: %j', (options, done, label) => {
    const { page, notes } = copy('trip', options);
    expect(notes[0]?.segments).toMatchObject([
      { items: [{ text: 'Tent', done }] },
      { items: [{ text: 'Leave', label }, { label: 'Sat 11' }, { label: 'Set-up' }] },
      { items: [{ text: 'Woke', time: '' }] },
    ]);
    expect(page.date?.from).toBe(options.keepTimes ? '09:00' : undefined);
    expect(page.date?.to).toBe(options.keepTimes ? '18:00' : undefined);
  });

  it('doesn’t exist for a missing page', () => {
    const options = { title: '', start: '2026-04-10', keepTimes: true, resetChecklists: true };
    expect(duplicateForDate(data, 'toString', options, Date.now())).toBeNull();
  });
});

inTimeZones(() => {
  it('lasts as many days as before', () => {
    expect(copy('trip').page.date).toEqual({ ...trip, start: '2026-04-10', end: '2026-04-13' });
    expect(copy('undated').page.date).toEqual({
      start: '2026-04-10',
      showOnToday: true,
      liveActivity: true,
      remind: false,
    });
  });
});

it.each([
  ['Weekend away (3 days)', 'Weekend away (copy)'],
  [' Trip (Copy) ', 'Trip (copy)'],
  ['Trip (copy) 2', 'Trip (copy) 2 (copy)'],
  ['(copy)', 'Untitled page (copy)'],
  ['', 'Untitled page (copy)'],
])('suggests for a copy of %j the title %j', (title, suggested) => {
  expect(suggestTitle(title)).toBe(suggested);
});
