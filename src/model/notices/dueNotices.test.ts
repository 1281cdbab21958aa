import { expect, it } from 'vitest';
import { dueNotices } from './dueNotices';

const planned = (local: string, title: string, body = '') => ({
  at: new Date(local).getTime(),
  notice: { id: title, title, body },
});
const said = (local: string, ...due: ReturnType<typeof planned>[]) =>
  dueNotices(due, new Date(local).getTime()).map(({ title, body }) => [title, body]);

it('drops notices of earlier days, and joins several missed ones into one', () => {
  const due = [
    planned('2026-03-01T18:00', 'Tomorrow: Island trip'),
    planned('2026-03-11T08:00', 'Pills', 'It’s back on Today'),
    planned('2026-03-11T09:00', 'Call the bank'),
    planned('2026-03-11T09:30', 'Dentist', 'Health'),
  ];
  expect(said('2026-03-11T11:00', ...due)).toEqual([
    ['Dentist', 'Health\nAlso: Pills, Call the bank'],
  ]);
  expect(said('2026-03-12T07:00', ...due)).toEqual([]);
});

it('shows notices that are on time separately, also just after midnight', () => {
  const due = [planned('2026-03-01T23:59:59', 'Sleep'), planned('2026-03-01T23:59:59', 'Lights')];
  expect(said('2026-03-02T00:00:01', ...due)).toEqual([
    ['Sleep', ''],
    ['Lights', ''],
  ]);
});
