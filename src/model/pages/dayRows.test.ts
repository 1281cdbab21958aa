import { describe, expect, it } from 'vitest';
import type { PageDate, TimelineRow } from '@/model/records';
import { aNote, aPage, aPageDate, noteData } from '@/testing/notes';
import { relabelDays } from './dayRows';
import { setPageDate } from './setPageDate';

const date = (start: string, end?: string) => aPageDate(start, { ...(end && { end }) });

describe('a timeline on a date of several days', () => {
  const trip = date('2026-03-02', '2026-03-04');

  it('gets a row for each day while nothing is planned', () => {
    const rows = [
      { id: 'a', label: 'Fri', text: '' },
      { id: 'b', label: '', text: ' ' },
    ];
    const relabelled = relabelDays(rows, trip, 'en-US');
    expect(relabelled.map((row) => [row.id, row.label])).toEqual([
      ['a', 'Mon 2'],
      ['b', 'Tue 3'],
      ['day-2026-03-04', 'Wed 4'],
    ]);
    expect(relabelDays(relabelled, date('2026-04-01', '2026-04-09'))).toBe(relabelled);
    expect(relabelDays([], trip)).toHaveLength(3);
  });

  it('gets rows with distinct ids when the date then begins earlier', () => {
    const rows = relabelDays(relabelDays([], trip), date('2026-03-01', '2026-03-04'));
    expect(new Set(rows.map(({ id }) => id)).size).toBe(4);
  });

  it.each([
    { id: 'a', label: 'Fri', text: 'Leave' },
    { id: 'a', label: '9:00', text: '' },
  ])('keeps what is planned: %j', (row) => {
    const rows = [row];
    expect(relabelDays(rows, trip)).toBe(rows);
  });
});

describe('a page that gets another date', () => {
  const row = (label: string, text = ''): TimelineRow => ({ id: label, label, text });

  function labelsAfter(rows: readonly TimelineRow[], from: PageDate, to: PageDate) {
    const segments = [{ id: 'plan', type: 'timeline', items: rows } as const];
    const data = noteData(
      [aNote('note', { pageId: 'trip', segments })],
      [aPage('trip', { date: from })],
    );
    const [plan] = setPageDate(data, 'trip', to, Date.now()).blocks.note?.segments ?? [];
    return plan?.type === 'timeline' ? plan.items.map(({ label }) => label) : [];
  }

  const planned = [row('Fri 5', 'Leave'), row('Sat 6'), row('Last day'), row('Mon'), row('09:00')];
  it.each([
    ['moves', planned, date('2026-06-08', '2026-06-10'), 'Mon 8, Tue 9, Last day, Mon, 09:00'],
    ['is one day', planned, date('2026-06-08'), 'Mon 8, Tue 9, Last day, Mon, 09:00'],
    [
      'grows',
      [row('Fri 5'), row('Sat 6')],
      date('2026-06-06', '2026-06-08'),
      'Sat 6, Sun 7, Mon 8',
    ],
    [
      'shrinks',
      [row('Fri 5'), row('Sat 6'), row('Sun 7')],
      date('2026-06-08', '2026-06-09'),
      'Mon 8, Tue 9',
    ],
    [
      'begins earlier',
      [row('Fri 5'), row('Sat 6'), row('Sun 7')],
      date('2026-06-04', '2026-06-07'),
      'Thu 4, Fri 5, Sat 6, Sun 7',
    ],
  ])('renames the rows of its days when it %s', (_how, rows, to, labels) => {
    expect(labelsAfter(rows, date('2026-06-05', '2026-06-07'), to).join(', ')).toBe(labels);
  });

  it.each([
    ['begins a day earlier', date('2026-06-04', '2026-06-07')],
    ['begins a day later', date('2026-06-06', '2026-06-07')],
  ])('leaves plans on their days when it only %s', (_how, to) => {
    const labels = planned.map(({ label }) => label);
    expect(labelsAfter(planned, date('2026-06-05', '2026-06-07'), to)).toEqual(labels);
  });

  it('distinguishes two days with the same label', () => {
    const rows = [row('Thu 5', 'a'), row('Thu 5', 'b')];
    const from = date('2026-02-01', '2026-03-20');
    expect(labelsAfter(rows, from, date('2026-02-02', '2026-03-21'))).toEqual(['Fri 6', 'Fri 6']);
    expect(labelsAfter(rows, from, date('2026-03-01', '2026-04-17'))).toEqual(['Thu 5', 'Thu 2']);
  });
});
