import { afterAll, expect, it } from 'vitest';
import { newId } from '@/model/newId';
import type { ListItem } from '@/model/records';
import { setPhoneLocale } from '@/model/text/phoneLocale';
import { setClockPref } from '@/model/time/clockTime';
import { aNote } from '@/testing/notes';
import { readItemTime } from './readItemTime';

afterAll(() => {
  setPhoneLocale('en-US');
  setClockPref('12');
});

/** Thursday. */
const DAY = '2026-06-11';

// In each line: the phone's clock, the time of writing, the note's title before '>', the items up to the one
// that is read, and when to remind.
const ITEMS = `
  12 09:10 Call mum at 8 | 11 20:00
  12 09:10 Standup 8:30 | -
  12 09:40 Call with Ana 9:30 | -
  12 13:00 Coffee with Ana 10:30 | -
  12 17:40 Dentist 8:30 | 12 08:30
  12 17:40 Flu jab 8:30 | 12 08:30
  12 17:40 Quiz 8:30 | 11 20:30
  12 20:20 Check again at 10 | 11 22:00
  12 20:20 Temp 38.4 at 8 | -
  12 16:20 Cleaner at 9 | -
  12 21:40 Lunch with Al 1:00 | 12 13:00
  12 21:40 Lunch with Al 8:30pm | -
  12 21:10 Ring work at 7 | 12 07:00
  12 22:00 Up at 6 | 12 06:00
  12 22:00 Today > Set alarm 6:30 | 12 06:30
  12 22:00 Today > Ring the surgery 8am | -
  12 22:00 Get up 3:30 | 12 03:30
  24 09:10 Saturday > Fireworks 23:00 / Cake 00:00 / Home 00:45 | 14 00:45
  24 09:10 Saturday > Home 00:45 | 13 00:45
  24 00:10 Feed 23:00 / Feed 02:00 | 11 02:00
  12 22:00 Calpol at 12 | 12 00:00
  12 22:00 Feed at 2 | 12 02:00
  12 22:00 Up at 4 / Taxi at 5 | 12 05:00
  12 22:00 Up at 4 / Taxi at 5pm | 12 17:00
  12 18:30 Up at 4 / Flight 7:15 | 12 07:15
  12 18:30 Up at 4 / Taxi 9pm | 11 21:00
  12 08:00 Up at 5 / Taxi at 6 | 11 18:00
  12 22:00 Tomorrow > Up at 4 / Shower / Taxi at 5 | 12 05:00
  12 22:00 Up at 7 / Train at 5 | 12 17:00
  12 22:00 Feed the cat at 5 | 12 17:00
  12 22:00 Alarm 6.45 | 12 06:45
  12 22:00 Wake Tom 7.10 | 12 07:10
  12 22:00 Call Jo at 12 | 12 12:00
  12 22:00 Call Jo tonight at 12 | 12 00:00
  12 01:10 Feed at 4 | 11 04:00
  12 01:10 Pill at 6 | 11 06:00
  12 01:10 Call Jo at 4 | 11 16:00
  12 05:10 Up at 4 | -
  24 21:00 Gym 7:30 | 12 07:30
  24 21:00 Bus 3:15 | -
  24 21:00 Alarm 5:15 | 12 05:15
  12 10:00 Reservation for 2 Sat at 7:30 | 13 19:30
  12 10:00 Dinner Sat at 10 | 13 22:00
  12 10:00 Barbecue next weekend 3pm | 13 15:00
  12 10:00 Barbecue at the weekend 3pm | 13 15:00
  12 10:00 Fri wk party 7.30 | 19 19:30
  12 10:00 Eye test in 2 wks 10am | 25 10:00
  12 10:00 Eye test 2 days time 10am | 13 10:00
  12 10:00 Next week > Fri 3pm MOT | 19 15:00
  12 10:00 Next week > Call Jo Mon 9am | 15 09:00
  12 10:00 Next week > Fri / MOT 3pm | 19 15:00
  12 10:00 W/c 22 June > Tue 9am bank | 23 09:00
  12 10:00 Fri 26 June / Football 10:00 | 26 10:00
  12 10:00 Sat 20 June / Pack / Sunday / Ferry 10:00 | 21 10:00
  12 10:00 Sat 6 June / Pack / Sunday / Ferry 10:00 | 14 10:00
  12 10:00 Saturday: / Milk / Football 10:00 | 13 10:00
  12 10:00 fri / ferry 10:45 / sat / boat trip 9:30 | 13 09:30
  12 10:00 sat > football 10:00 | 13 10:00
  12 10:00 Supper club Fri 7 for 7:30 | 12 19:30
  12 10:00 Tonight > Fri / Sat evening / Call Jo 7:30 | 13 19:30
  12 10:00 Buy Saturday's paper / Football 10:30 | 11 10:30
  12 10:00 Vet 15.45 | 11 15:45
  12 10:00 Vet bill 15.45 | -
  12 10:00 Sandwich 12.45 | -
  12 10:00 Sat > Swimming 9.30 | 13 09:30
  12 10:00 Today / Shoes / Swimming 11.30 | 11 11:30
  12 10:00 Sat shopping > Cake 9.30 | -
  12 10:00 Sat > Cake 9.99 | -
  12 10:00 2pm meeting cancelled | -
  12 10:00 Haircut cancelled Fri 2pm | -
  12 10:00 Cancelled: dinner Friday 19:00 | -
  12 10:00 No gym at 7 tonight | -
  12 10:00 Nothing to eat after midnight | -
  12 10:00 No later than 5pm: send the form | 11 17:00
  12 10:00 Refund the cancelled train 3pm | 11 15:00
  12 10:00 No hot water - call Jo at 7pm | 11 19:00
  12 10:00 No bread. Shop closes 5pm | 11 17:00
  12 10:00 No answer try again at 3 | 11 15:00
`;

const cases = ITEMS.trim()
  .split('\n')
  .map((line) => {
    const [, clock = '', time = '', typed = '', due = ''] =
      /^\s*(\d\d) (\S+) (.+) \| (.+)$/.exec(line) ?? [];
    return { clock, time, typed, due };
  });

it.each(cases)('“$typed”, written at $time ($clock hours), is for $due', (given) => {
  setPhoneLocale('en-GB');
  setClockPref(given.clock === '24' ? '24' : '12');
  const createdAt = new Date(`${DAY}T${given.time}`).getTime();
  const [text = '', title = ''] = given.typed.split(' > ').reverse();
  const items = text.split(' / ').map((row) => ({ id: newId(createdAt), text: row, done: false }));
  const item = items.at(-1) as ListItem;
  const list = { id: 'list', type: 'checklist', items } as const;
  const note = aNote('note', { dayKey: DAY, createdAt, title, segments: [list] });

  const due = readItemTime(note, 'list', item);
  const { hours = 0, minutes = 0 } = due?.when.time ?? {};
  const at = due && new Date(Date.UTC(2026, 5, Number(due.day.slice(8)), hours, minutes));
  const isToCome = at && at.toISOString() > `${DAY}T${given.time}`;
  expect(isToCome ? at.toISOString().slice(8, 16).replace('T', ' ') : '-').toBe(given.due);
});

it.each([
  ['Ferry Sunday 10:00', 'Car Sat 20 June 9:00', 'Cave tour Tue 23 June', '2026-06-21'],
  ['Ferry Sunday 10:00', 'Car Sat 20 June 9:00', 'Dentist 9 July 9:00', '2026-06-14'],
  ['Call Jo Friday 10:00', 'Car Sat 20 June 9:00', 'Cave tour Tue 23 June', '2026-06-12'],
])('“%s” between “%s” and “%s” is for %s', (text, above, below, day) => {
  const items = [above, text, below].map((row, index) => ({ id: `${index}`, text: row }));
  const list = { id: 'list', type: 'bullets', items } as const;
  const note = aNote('note', { dayKey: DAY, segments: [list] });
  expect(readItemTime(note, 'list', items[1] as ListItem)?.day).toBe(day);
});

it.each([
  ['de-DE', 'Flug 13.6. 4:45', '2026-06-13 4:45'],
  ['fr-FR', 'Train 13/6 5:12', '2026-06-13 5:12'],
  ['en-DE', 'Schicht 13.6. 5:30', '2026-06-13 5:30'],
  ['de-DE', 'Wecker 5:30', '2026-06-12 5:30'],
  ['en-GB', 'Coffee 13/6 2:30', '2026-06-13 14:30'],
])('on a %s phone with the 24-hour clock, “%s” is for %s', (phone, text, due) => {
  setPhoneLocale(phone);
  setClockPref('24');
  const createdAt = new Date(`${DAY}T21:10`).getTime();
  const item = { id: newId(createdAt), text, done: false };
  const list = { id: 'list', type: 'checklist', items: [item] } as const;
  const note = aNote('note', { dayKey: DAY, createdAt, segments: [list] });
  const { day, when } = readItemTime(note, 'list', item) ?? {};
  expect(`${day} ${when?.time?.hours}:${when?.time?.minutes}`).toBe(due);
});
