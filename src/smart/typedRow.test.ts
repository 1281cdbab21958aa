import { expect, it } from 'vitest';
import { frozen } from '@/testing/notes';
import { type ColumnRow, settleTimelineRow, settleTypedRow, splitJoinedRow } from './typedRow';

const id = 'row';

it.each<[ColumnRow, Partial<Record<'text' | 'amount' | 'label' | 'time' | 'count', unknown>>]>([
  [
    { id, text: 'gelato 6,40', amount: '' },
    { text: 'gelato', amount: '6,40' },
  ],
  [
    { id, text: '', amount: 'taxi €12' },
    { text: 'taxi', amount: '€12' },
  ],
  [
    { id, text: '6,40', amount: '' },
    { text: '', amount: '6,40' },
  ],
  [
    { id, text: '', amount: 'gelato' },
    { text: 'gelato', amount: '' },
  ],
  [
    { id, label: '16:00 gym', text: '' },
    { label: '16:00', text: 'gym' },
  ],
  [
    { id, label: '', text: '9-10am gym' },
    { label: '9-10am', text: 'gym' },
  ],
  [
    { id, label: '', text: '9.30 gym' },
    { label: '9:30', text: 'gym' },
  ],
  [
    { id, label: '', text: '4pm' },
    { label: '4pm', text: '' },
  ],
  [
    { id, label: 'Mon: gym', text: '' },
    { label: 'Mon', text: 'gym' },
  ],
  [
    { id, label: 'van comes', text: '' },
    { label: '', text: 'van comes' },
  ],
  [
    { id, label: 'Museum 14:00', text: '' },
    { label: '14:00', text: 'Museum' },
  ],
  [
    { id, label: 'Meet Ann at 9:30', text: '' },
    { label: '9:30', text: 'Meet Ann' },
  ],
  [
    { id, label: '', text: 'Sat 9   Castle' },
    { label: 'Sat 9', text: 'Castle' },
  ],
  [
    { id, label: 'Bus 2.10pm', text: '' },
    { label: '2.10pm', text: 'Bus' },
  ],
  [
    { id, label: 'Thu fish pie', text: '' },
    { label: 'Thu', text: 'fish pie' },
  ],
  [
    { id, label: 'Wednesday leftovers', text: '' },
    { label: 'Wednesday', text: 'leftovers' },
  ],
  [
    { id, label: 'Fri 4 miles', text: '' },
    { label: 'Fri', text: '4 miles' },
  ],
  [
    { id, label: '3 Bücher lesen', text: '' },
    { label: '', text: '3 Bücher lesen' },
  ],
  [
    { id, time: '', text: '7:40 nap' },
    { time: '7:40', text: 'nap' },
  ],
  [
    { id, text: 'Coffee x3', count: 0 },
    { text: 'Coffee', count: 3 },
  ],
])('moves %j to its columns', (row, moved) => {
  expect(settleTypedRow(frozen(row))).toEqual({ ...row, ...moved });
});

it.each([
  ['9:00 gym/13:00 lunch', '3 collect Ann', '3:00 PM', 'collect Ann'],
  ['9:00 gym/13:00 lunch', 'Dinner at 6', '6:00', 'Dinner'],
  ['9:00 Arzt/13:00 Oma', 'Kino 20 Uhr', '20 Uhr', 'Kino'],
  ['9:00 Arzt/13:00 Oma', '14 Uhr', '14 Uhr', ''],
  ['9:00 Arzt/13:00 Oma', '14:30 Uhr Sport', '14:30 Uhr', 'Sport'],
  ['9:00 gym/13:00 lunch', '3 pills', '', '3 pills'],
  ['9:00 gym/13:00 lunch', '5 min break', '5 min break', ''],
  ['9:00 gym/13:00 lunch', 'after lunch', 'after lunch', ''],
  ['9:00 gym/13:00 lunch', 'early evening', 'early evening', ''],
  ['9:00 gym/13:00 lunch', 'Evening film', '', 'Evening film'],
  ['Mon 9-5/Tue off', 'Wed 10-6', 'Wed', '10-6'],
  ['Mon gym/Tue choir', 'Wed dentist 14:00', 'Wed', 'dentist 14:00'],
  ['Mon gym/Tue choir', 'Wed evening', 'Wed evening', ''],
])('below %j, reads %j as the row of a timeline', (above, typed, label, text) => {
  const rows = above.split('/').map((line, index) => {
    const [when = '', ...what] = line.split(' ');
    return { id: `${index}`, label: when, text: what.join(' ') };
  });
  const row = { id, label: typed, text: '' };
  expect(settleTimelineRow(frozen([...rows, row]), row)).toEqual({ id, label, text });
});

it.each<[ColumnRow]>([
  [{ id, text: 'gelato 6,40', amount: '7' }],
  [{ id, text: 'Room 12', amount: '' }],
  [{ id, text: 'Hotel', amount: 'tbc' }],
  [{ id, text: '', amount: '3 x 4' }],
  [{ id, label: 'Doors open', text: 'with tickets' }],
  [{ id, label: 'after lunch', text: '' }],
  [{ id, label: 'until 14:00', text: '' }],
  [{ id, label: 'ca. 14:00', text: '' }],
  [{ id, label: 'Sat 14:00', text: '' }],
  [{ id, label: '9:00 am - 10:30 am', text: '' }],
  [{ id, label: 'Monday evening', text: '' }],
  [{ id, label: 'Mon 9-5', text: '' }],
  [{ id, label: 'by 5pm', text: '' }],
  [{ id, label: 'Fri 3 May', text: '' }],
  [{ id, label: '20 Uhr', text: '' }],
  [{ id, label: '14:30 Uhr', text: '' }],
  [{ id, label: '16:00 sharp', text: 'gym' }],
  [{ id, label: '7pm', text: '' }],
  [{ id, label: '9:00 - 10:30', text: '' }],
  [{ id, label: '9am-5', text: '' }],
  [{ id, time: '14:07', text: '13:30 fed' }],
  [{ id, text: 'Player 1', count: 0 }],
  [{ id, text: 'Beans 4', count: 2 }],
])('moves nothing in %j', (row) => {
  expect(settleTypedRow(row)).toBe(row);
});

it('replaces the automatic time of a log entry with a typed one', () => {
  const row = { id, time: '14:07', text: '13:30 fed' };
  expect(settleTypedRow(row, true)).toEqual({ id, time: '13:30', text: 'fed' });
  expect(settleTypedRow({ ...row, text: 'fed' }, true)).toMatchObject({ time: '14:07' });
});

it.each<[string, readonly string[]]>([
  ['£4Dinner 32.50', ['£4', 'Dinner 32.50']],
  ['tape £5', ['', 'tape £5']],
])('splits the amount %j into %j', (amount, amounts) => {
  const rows = splitJoinedRow({ id, text: 'Bus', amount });
  expect([rows?.[0].amount, `${rows?.[1].text} ${rows?.[1].amount}`]).toEqual(amounts);
});

it.each(['£4', 'EUR 50', 'about 50', '3 for 10', '12 each', 'tbc'])(
  'keeps the amount %j in one row',
  (amount) => expect(splitJoinedRow({ id, text: 'Bus', amount })).toBeNull(),
);
