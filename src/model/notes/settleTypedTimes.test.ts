import { describe, expect, it } from 'vitest';
import type { Block, Page } from '@/model/records';
import { aNote, aPage, aPageDate, frozen } from '@/testing/notes';
import { settleTypedTimes } from './settleTypedTimes';

const at = (hours: number) => new Date(2026, 4, 5, hours, 7).getTime();

const planOf = (labels: readonly string[], fields: Partial<Block> = {}): Block => {
  const items = labels.map((label, index) => ({ id: `row${index}`, label, text: '' }));
  const segments = [{ id: 'plan', type: 'timeline', items } as const];
  return frozen(aNote('a', { dayKey: '2026-05-05', segments, ...fields }));
};

it('reads the times of a plan in their order', () => {
  const edited = new Set(['row0', 'row1', 'row2']);
  const plan = planOf(['12:30', '3:15', '19:00']);
  expect(settleTypedTimes(plan, edited, at(12), undefined, '12')).toEqual(
    planOf(['12:30', '15:15', '19:00']),
  );
});

it('uses the current time only for a timeline of today', () => {
  const label = (fields: Partial<Block>, page?: Page) => {
    const block = settleTypedTimes(planOf(['9:00'], fields), new Set(['row0']), at(14), page, '12');
    return block.segments.flatMap((segment) =>
      segment.type === 'timeline' ? segment.items.map((row) => row.label) : [],
    );
  };
  const pageOn = (start: string) =>
    aPage('trip', { date: { start, showOnToday: false, liveActivity: false, remind: false } });
  expect(label({})).toEqual(['21:00']);
  expect(label({ dayKey: '2026-05-06' })).toEqual(['09:00']);
  expect(label({ title: 'Tomorrow' })).toEqual(['09:00']);
  expect(label({ pageId: 'trip' }, pageOn('2026-05-05'))).toEqual(['21:00']);
  expect(label({ pageId: 'trip' }, pageOn('2026-05-09'))).toEqual(['09:00']);
});

describe.each(['12', '24'] as const)('the plan of a trip (%s hours)', (pref) => {
  it.each([
    ['Tue 5', 'Wed 6', 'Day 3'],
    ['Day 1', 'Day 2', 'Day 3'],
    ['5 May', '6 May', '7 May'],
    ['Today', 'Tomorrow', 'Thursday'],
  ])('is read day by day below %s, %s and %s', (first, second, third) => {
    const trip = [first, '14:00', second, '9:30', '11:15', third, '8:00'];
    const typed = new Set(trip.map((_, index) => `row${index}`));
    const page = aPage('trip', { date: aPageDate('2026-05-05', { end: '2026-05-07' }) });
    const settled = settleTypedTimes(planOf(trip, { pageId: 'trip' }), typed, at(15), page, pref);
    const labels = [first, '14:00', second, '09:30', '11:15', third, '08:00'];
    expect(settled).toEqual(planOf(labels, { pageId: 'trip' }));
  });
});

it.each(['12', '24'] as const)(
  'reads the times below "Sat night" as late ones (%s hours)',
  (pref) => {
    const rows = new Set(['row0', 'row1', 'row2']);
    const settled = (labels: readonly string[], title: string) =>
      settleTypedTimes(planOf(labels, { title }), rows, at(10), undefined, pref);
    expect(settled(['7:30', '9:00', '12:30'], 'Sat night')).toEqual(
      planOf(['19:30', '21:00', '00:30'], { title: 'Sat night' }),
    );
    // The helpers come in the morning.
    expect(settled(['10:30', '19:00'], 'Quiz night')).toEqual(
      planOf(['10:30', '19:00'], { title: 'Quiz night' }),
    );
  },
);

it('leaves rows that weren’t edited, and labels that aren’t times', () => {
  const block = planOf(['08:00', '9pm', '10']);
  expect(
    settleTypedTimes(block, new Set(['row0', 'row2', 'elsewhere']), at(12), undefined, '12'),
  ).toBe(block);
});

it('reads the times of a log as times in the past', () => {
  const items = [
    { id: 'fed', time: '9:30', text: 'Fed' },
    { id: 'walk', time: '1:15', text: 'Walk' },
  ];
  const block = frozen(aNote('a', { segments: [{ id: 'log', type: 'log', items }] }));
  const [log] = settleTypedTimes(block, new Set(['fed', 'walk']), at(14), undefined, '12').segments;
  expect(log?.type === 'log' && log.items.map((row) => row.time)).toEqual(['09:30', '13:15']);
});
