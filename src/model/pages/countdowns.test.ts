import { expect, it } from 'vitest';
import type { Page } from '@/model/records';
import { aPage, noteData } from '@/testing/notes';
import { countdownsFor } from './countdowns';

const page = (id: string, start: string, fields: Partial<Page> = {}) =>
  aPage(id, {
    title: id,
    date: { start, showOnToday: true, liveActivity: true, remind: false, countdown: true },
    ...fields,
  });

it('counts down to the first day of a page, across 29 February and a change of the clocks', () => {
  const data = noteData(
    [],
    [
      page('spring', '2028-04-01'),
      page('Zoo', '2028-03-01'),
      page('ärger', '2028-03-01', { title: ' **Art** ' }),
      page('blank', '2028-02-29', { title: ' ' }),
      page('begun', '2028-02-28'),
      page('secret', '2028-03-01', { locked: true }),
      page('quiet', '2028-03-01', { date: undefined }),
    ],
  );
  const rows = (today: string) =>
    countdownsFor(data, today).map(({ title, left }) => `${title}: ${left}`);
  expect(rows('2028-02-28')).toEqual([
    'Untitled page: Tomorrow',
    'Art: 2 days to go',
    'Zoo: 2 days to go',
    'spring: 33 days to go',
  ]);
  expect(rows('2028-03-31')).toEqual(['spring: Tomorrow']);
});
