import { expect, it } from 'vitest';
import type { Segment } from '@/model/records';
import { aChecklist } from '@/testing/notes';
import { blockShareText } from './shareText';

const rows = (type: string, ...items: object[]) =>
  ({ id: type, type, items: items.map((item, id) => ({ id: String(id), ...item })) }) as Segment;

it.each<[string, Segment, string]>([
  [
    'a list without its empty items',
    aChecklist('l', ['✓ Tent', ' ', '*Stove*']),
    '☑ Tent\n☐ Stove',
  ],
  [
    'numbers that count only what is written',
    rows('numbered', { text: 'Stir' }, { text: '' }, { text: 'Serve' }),
    '1. Stir\n2. Serve',
  ],
  [
    'counts of something',
    rows('tally', { text: 'Laps', count: 0 }, { text: '', count: 3 }),
    'Laps: 0',
  ],
  [
    'amounts with their total',
    rows('sum', { text: 'Fuel', amount: '€42' }, { text: '', amount: '€9.50' }),
    'Fuel €42\n€9.50\nTotal €51.50',
  ],
  ['a sum of nothing', rows('sum', { text: '', amount: '' }), 'Total 0'],
  [
    'times as the phone’s clock writes them',
    rows(
      'timeline',
      { label: '09:00', text: 'Leave' },
      { label: '', text: '' },
      { label: '21:00', text: '' },
    ),
    '9:00 AM Leave\n9:00 PM',
  ],
  [
    'the half of the day that a plan shows',
    rows('timeline', { label: '10:30', text: 'Talk' }, { label: '1:00', text: 'Lunch' }),
    '10:30 AM Talk\n1:00 PM Lunch',
  ],
  [
    'a place with its address',
    { id: 'p', type: 'location', name: 'Hut', address: 'Hill 1' },
    'Hut — Hill 1',
  ],
  ['a place without', { id: 'p', type: 'location', name: 'Hut', address: '' }, 'Hut'],
  [
    'an address as it is',
    { id: 'l', type: 'link', url: 'https://a.org/ *a* _b_', title: '*T*' },
    '*T* https://a.org/ *a* _b_',
  ],
  [
    'lines without gaps',
    { id: 't', type: 'text', text: 'One **two**\n\n\nthree' },
    'One two\nthree',
  ],
  ['nothing for a divider', { id: 'd', type: 'divider' }, ''],
])('shares %s', (_, segment, text) => {
  expect(blockShareText({ title: 'My Note', segments: [segment] })).toBe(text);
  expect(blockShareText({ title: ' **For you** ', segments: [segment] })).toBe(
    `For you\n${text}`.trim(),
  );
});
